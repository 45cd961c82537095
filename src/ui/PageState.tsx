import type { ReactNode } from 'react'
import { StyleSheet, useWindowDimensions, View } from 'react-native'
import noAnswer from '#/assets/images/noAnswer.png'
import { t } from '#/core/translations'
import { FullButton } from '#/ui/FullButton'
import { LoadingIndicator } from '#/ui/LoadingIndicator'
import { Picture } from '#/ui/Picture'
import { Text } from '#/ui/Text'
import { edge } from '#/ui/theme'

type PageStateProps = {
  /** Unless given, the one for what did not come. */
  picture?: number
  heading?: string
  text?: string
  /** Only where trying again helps. */
  onRetry?: () => void
  /** What else can be done from here. */
  children?: ReactNode
}

/** In place of what a page or a list would show: that there is nothing, or why it is not there. */
export const PageState = ({ picture = noAnswer, heading, text, onRetry, children }: PageStateProps) => (
  <Middle>
    <Picture source={picture} turns width={120} height={120} />
    {heading && (
      <Text variant="heading" align="center">
        {heading}
      </Text>
    )}
    {text && <Text align="center">{text}</Text>}
    {onRetry && <FullButton outline text={t('Try_again')} onPress={onRetry} style={styles.button} />}
    {children}
  </Middle>
)

/** What should stand here did not come. */
export const Failed = ({ onRetry }: { onRetry: () => void }) => (
  <PageState heading={t('Something_went_wrong')} text={t('Please_try_again_after_sometime')} onRetry={onRetry} />
)

/** What is on its way stands in the same place. */
export const Waiting = () => (
  <Middle>
    <LoadingIndicator />
  </Middle>
)

/** A little above the middle, at 35 percent of the height, where the eye looks first. */
const Middle = ({ children }: { children: ReactNode }) => (
  <View style={styles.page}>
    <View style={styles.content}>{children}</View>
    <View style={{ flexShrink: 1, height: useWindowDimensions().height * 0.24 }} />
  </View>
)

const styles = StyleSheet.create({
  page: { flexGrow: 1, justifyContent: 'center' },
  content: { alignItems: 'center', gap: 12, paddingVertical: edge, paddingHorizontal: 2 * edge },
  button: { alignSelf: 'center', minWidth: 200, paddingHorizontal: edge, marginTop: 8 },
})
