import { StyleSheet } from 'react-native'
import defaultPic from '#/assets/images/defaultPic.png'
import { Picture } from '#/ui/Picture'
import { colors } from '#/ui/theme'

type FaceProps = { picture: string | null | undefined; size: number; label?: string; hasRim?: boolean }

/** A person's round picture, or the one for all who have none. */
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
