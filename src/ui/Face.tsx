import { StyleSheet } from 'react-native'
import defaultPic from '#/assets/images/defaultPic.png'
import { Picture } from '#/ui/Picture'
import { colors } from '#/ui/theme'

type FaceProps = { picture: string | null | undefined; size: number; label?: string; hasRim?: boolean }

/** The round picture of a person, or a default picture. */
export const Face = ({ picture, size, label, hasRim = false }: FaceProps) => (
  <Picture
    source={picture || defaultPic}
    width={size}
    height={size}
    fit="cover"
    label={label}
    style={[{ borderRadius: size / 2 }, hasRim && styles.rim]}
  />
)

const styles = StyleSheet.create({ rim: { borderWidth: 1, borderColor: colors.LINE } })
