import { useState } from 'react'
import { accountApi } from '#/account/api'
import { getUserDetails } from '#/account/profile/getUserDetails'
import { DropDownHolder, showError } from '#/core/DropDownHolder'
import { customerID, person } from '#/core/session'
import { getState } from '#/core/store'
import { t } from '#/core/translations'
import { useBusy } from '#/core/useBusy'
import type { FileToSend } from '#/platform/types'

/** The customer's picture, and the way to replace it. */
export function useProfilePicture() {
  const [profilePic, setProfilePic] = useState(person.pic)
  const [isImgClicked, run] = useBusy()

  const saveProfilePic = (picked: FileToSend) =>
    run(async () => {
      const userID = customerID()
      const reply = await accountApi.updateProfilePic({ profilePic: { ...picked, name: 'profilePic.jpg' }, userID })
      if (!reply.success) return showError(reply.error)
      // Shows the picked file if the address of the new picture cannot be read.
      const address = (await newAddress()) ?? picked.uri
      person.pic = address
      setProfilePic(address)
      DropDownHolder.alert('success', t('Profile_Pic_updated_successfully'))
    })

  /**
   * The first picture gets an address, which is read from the profile. Later pictures keep that address, so the time is
   * added to get past the image cache.
   */
  const newAddress = async () => {
    const known = getState().profile?.imagePaths?.profilePic
    return known ? `${known}?${Date.now()}` : (await getUserDetails())?.imagePaths?.profilePic
  }

  return { profilePic, isImgClicked, saveProfilePic }
}
