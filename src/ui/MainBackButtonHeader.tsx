import { useIsFocused } from '@react-navigation/native'
import type { ReactNode } from 'react'
import { StatusBar, StyleSheet, View } from 'react-native'
import { useHeader } from '#/ui/headerInFront'
import { backwards, Icon } from '#/ui/Icon'
import { nameOf } from '#/ui/names'
import { Row } from '#/ui/Row'
import { Text } from '#/ui/Text'
import { Touchable } from '#/ui/Touchable'
import { colors, disc, edge } from '#/ui/theme'

type MainBackButtonHeaderProps = {
  title?: string
  /** Shown after the title, for a greeting. A text of its own, so that a long name is cut at its end in any script. */
  name?: string
  /** Called by the round button. Without a handler there is no button. */
  onPress?: () => void
  /** Shows a menu icon on the button instead of an arrow. */
  isHome?: boolean
  /** Makes the band higher, for a panel with rounded corners that covers its lower edge. */
  isCurve?: boolean
  isCurveBottom?: boolean
  /** Shown at the end of the row. */
  extraComponent?: ReactNode
}

/** The green band at the top of a screen, behind the status bar. */
export function MainBackButtonHeader({
  title,
  name,
  onPress,
  isHome = false,
  isCurve = false,
  isCurveBottom = false,
  extraComponent,
}: MainBackButtonHeaderProps) {
  // Also for a higher band, whose additional part is covered by a panel.
  const onTitleLayout = useHeader(bandHeight)
  return (
    <View
      style={[
        styles.band,
        { height: isCurve ? bandHeight + 20 : bandHeight, paddingBottom: isCurve ? 30 : 10 },
        isCurveBottom && styles.curve,
      ]}
    >
      {useIsFocused() && <StatusBar barStyle="light-content" />}
      {onPress && (
        <Touchable
          accessibilityLabel={nameOf(isHome ? 'menu' : 'back')}
          hitSlop={4}
          onPress={onPress}
          style={styles.button}
        >
          {isHome ? (
            <Icon name="menu" size={20} color="#000" />
          ) : (
            <Icon fontAwesome={backwards('angle-left', 'angle-right')} size={20} color="#000" />
          )}
        </Touchable>
      )}
      <View style={styles.title} onLayout={onTitleLayout}>
        {title && (
          <Row accessible role="heading" gap={0} style={{ maxWidth: 250 }}>
            <Text {...line} style={name ? { flexShrink: 0 } : undefined}>
              {name ? `${title}\u00a0` : title}
            </Text>
            {name && <Text {...line}>{name}</Text>}
          </Row>
        )}
      </View>
      {extraComponent && <View style={styles.extra}>{extraComponent}</View>}
    </View>
  )
}

const bandHeight = 120

const line = {
  size: 16,
  font: 'bold',
  color: colors.WHITE_COLOR,
  numberOfLines: 1,
  maxFontSizeMultiplier: 1.1,
} as const

const styles = StyleSheet.create({
  band: {
    flexDirection: 'row',
    alignItems: 'flex-end',
    gap: 12,
    paddingHorizontal: edge,
    backgroundColor: colors.PRIMARY_GREEN,
  },
  curve: { borderBottomStartRadius: 20, borderBottomEndRadius: 20 },
  button: { ...disc(40), backgroundColor: colors.WHITE_COLOR },
  title: { flex: 1, height: 40, justifyContent: 'center' },
  extra: { height: 40, justifyContent: 'center' },
})
