import type { ComponentProps } from 'react'
import logo from '#/assets/images/croppedLogo.png'
import logoRightToLeft from '#/assets/images/croppedLogoUrdu.png'
import { backwards } from '#/ui/Icon'
import { Picture } from '#/ui/Picture'

/** The logo with the name in Latin or Arabic letters, depending on the language. */
export const Logo = (props: Omit<ComponentProps<typeof Picture>, 'source'>) => (
  <Picture source={backwards(logo, logoRightToLeft)} {...props} />
)
