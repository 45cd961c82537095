import type { ReactNode } from 'react'
import { StyleSheet, useWindowDimensions, View } from 'react-native'
import { t } from '#/core/translations'
import { FullButton } from '#/ui/FullButton'
import { LoadingIndicator } from '#/ui/LoadingIndicator'
import { Picture } from '#/ui/Picture'
import { Text } from '#/ui/Text'
import { edge } from '#/ui/theme'

type PageStateProps = {
  picture?: number
  heading?: string
  text?: string
  /** Only where trying again helps. */
  onRetry?: () => void
  /** What else can be done from here. */
  children?: ReactNode
}

/** In place of what a page or a list would show: that there is nothing, or why it is not there. */
export function PageState({ picture, heading, text, onRetry, children }: PageStateProps) {
  return (
    <View style={[styles.box, { paddingTop: useTop() }]}>
      {picture !== undefined && <Picture source={picture} width={120} height={120} />}
      {heading && (
        <Text variant="heading" align="center">
          {heading}
        </Text>
      )}
      {text && <Text align="center">{text}</Text>}
      {onRetry && <FullButton outline text={t('Try_again')} onPress={onRetry} style={styles.button} />}
      {children}
    </View>
  )
}

/** What is on its way stands in the same place. */
export const Waiting = () => (
  <View style={{ alignItems: 'center', paddingTop: useTop() }}>
    <LoadingIndicator />
  </View>
)

/** The middle of what is shown stands at 35 percent of the height. */
const useTop = () => Math.max(24, useWindowDimensions().height * 0.35 - 200)

const styles = StyleSheet.create({
  box: { alignItems: 'center', gap: 12, paddingHorizontal: 2 * edge },
  button: { width: 200, marginTop: 8 },
})
