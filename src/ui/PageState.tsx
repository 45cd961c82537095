import type { ReactNode } from 'react'
import { StyleSheet, useWindowDimensions, View } from 'react-native'
import noAnswer from '#/assets/images/noAnswer.png'
import { t } from '#/core/translations'
import { FullButton } from '#/ui/FullButton'
import { useWasInView } from '#/ui/inView'
import { LoadingIndicator } from '#/ui/LoadingIndicator'
import { Picture } from '#/ui/Picture'
import { SpokenText } from '#/ui/SpokenText'
import { Text } from '#/ui/Text'
import { edge } from '#/ui/theme'

type PageStateProps = {
  /** By default the picture for data that could not be loaded. */
  picture?: number
  heading?: string
  /** Lets screen readers speak the heading by themselves. */
  isSpoken?: boolean
  text?: string
  /** Adds a button to try again. */
  onRetry?: () => void
  /** Further actions below the text. */
  children?: ReactNode
}

/** Replaces the content of a page or a list that is empty or could not be loaded. */
export function PageState({ picture = noAnswer, heading, isSpoken, text, onRetry, children }: PageStateProps) {
  const Heading = isSpoken ? SpokenText : Text
  return (
    <Middle>
      <Picture source={picture} turns width={120} height={120} />
      {heading && (
        <Heading variant="heading" align="center">
          {heading}
        </Heading>
      )}
      {text && <Text align="center">{text}</Text>}
      {onRetry && <FullButton outline text={t('Try_again')} onPress={onRetry} style={styles.button} />}
      {children}
    </Middle>
  )
}

/** Says that the data could not be loaded. */
export const Failed = ({ onRetry }: { onRetry: () => void }) => (
  <PageState
    heading={t('Something_went_wrong')}
    // Lists that are not in view can fail too. They are spoken when the customer comes to them.
    isSpoken={useWasInView()}
    text={t('Please_try_again_after_sometime')}
    onRetry={onRetry}
  />
)

/** Shown while the data is loading. */
export const Waiting = () => (
  <Middle>
    <LoadingIndicator />
  </Middle>
)

/** Places its content a little above the middle of the page, at about 35 percent of its height if there is room. */
const Middle = ({ children }: { children: ReactNode }) => (
  <View style={styles.page}>
    <View style={styles.content}>{children}</View>
    <View style={{ flexGrow: 1, maxHeight: useWindowDimensions().height * 0.24 }} />
  </View>
)

const styles = StyleSheet.create({
  page: { flexGrow: 1, justifyContent: 'center' },
  content: { alignItems: 'center', gap: 12, paddingVertical: edge, paddingHorizontal: 2 * edge },
  button: { alignSelf: 'center', minWidth: 200, paddingHorizontal: edge, marginTop: 8 },
})
