import type { ComponentProps } from 'react'
import logo from '#/assets/images/croppedLogo.png'
import logoRightToLeft from '#/assets/images/croppedLogoUrdu.png'
import { backwards } from '#/ui/Icon'
import { Picture } from '#/ui/Picture'

/** The app's sign and its name, in the letters that the customer reads. */
export const Logo = (props: Omit<ComponentProps<typeof Picture>, 'source'>) => (
  <Picture source={backwards(logo, logoRightToLeft)} {...props} />
)
