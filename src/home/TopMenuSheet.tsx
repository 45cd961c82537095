import { useEffect } from 'react'
import { StyleSheet, useWindowDimensions, View } from 'react-native'
import settings from '#/assets/images/geartop.png'
import favourite from '#/assets/images/hearttop.png'
import contracts from '#/assets/images/monthlyContractgrey.png'
import profile from '#/assets/images/usertop.png'
import { DropDownHolder } from '#/core/DropDownHolder'
import { useOpenRoute } from '#/core/navigation'
import { useProfile } from '#/core/store'
import { type TextKey, t } from '#/core/translations'
import { phone } from '#/platform/phone'
import { nameOf } from '#/ui/names'
import { Picture } from '#/ui/Picture'
import { Sheet } from '#/ui/Sheet'
import { Text } from '#/ui/Text'
import { Touchable } from '#/ui/Touchable'
import { colors, disc, radii } from '#/ui/theme'

type TopMenuSheetProps = {
  open: boolean
  onClose: () => void
  /** Adds the entry "Contracts" for companies. */
  hasContracts?: boolean
}

/** The menu that the home screens open from their header. */
export function TopMenuSheet({ open, onClose, hasContracts = false }: TopMenuSheetProps) {
  const { height } = useWindowDimensions()
  const openRoute = useOpenRoute()
  const { registeredAs } = useProfile()
  const isCompany = registeredAs === 'company'

  const entry = (label: TextKey, image: number, go: () => void) => (
    <Touchable
      accessibilityLabel={t(label)}
      onPress={() => {
        onClose()
        go()
      }}
      style={styles.entry}
    >
      <View style={styles.disc}>
        <Picture source={image} width={18} height={18} />
      </View>
      <Text variant="label" align="center" maxFontSizeMultiplier={1.1}>
        {t(label)}
      </Text>
    </Touchable>
  )

  const openProfile = () => {
    if (isCompany) openRoute('CompanyProfile')
    else if (registeredAs) openRoute('ProfileScreen')
  }

  useEffect(() => {
    if (open) DropDownHolder.hide()
  }, [open])

  const share = (height * 4) / 20
  return (
    <Sheet open={open} onClose={onClose} from="top" label={nameOf('menu')}>
      <View style={[styles.entries, { minHeight: phone.os === 'ios' ? Math.min(Math.max(share, 220), 250) : share }]}>
        {entry('Profile', profile, openProfile)}
        {entry('Settings', settings, () => openRoute('SettingsScreen'))}
        {entry('Favourite', favourite, () => openRoute('RepeatMyBookingScreen'))}
        {hasContracts && isCompany && entry('Contracts', contracts, () => openRoute('TripsAndContractsScreen'))}
      </View>
    </Sheet>
  )
}

const styles = StyleSheet.create({
  entries: { flexDirection: 'row', justifyContent: 'space-evenly', alignItems: 'center', paddingTop: 32 },
  entry: { alignItems: 'center', gap: 8, minWidth: 72, paddingVertical: 8, borderRadius: radii.control },
  disc: { ...disc(58), backgroundColor: colors.GREEN_TINT },
})
