import { contractsApi } from '#/contracts/api'
import { ifAnswered } from '#/core/client'
import { DropDownHolder, showError, showServerIssue } from '#/core/DropDownHolder'
import { signedInUser } from '#/core/session'
import { tText } from '#/core/translations'
import { SaveFavoriteLocationModel } from '#/ui/SaveFavoriteLocationModel'

/** Lets the customer ask for contracts in a city that has none yet. */
export function NewCitySheet({ open, onClose }: { open: boolean; onClose: () => void }) {
  const requestCity = async (cityName: string) => {
    const userID = signedInUser()
    if (!userID) return
    const reply = await ifAnswered(contractsApi.monthlyContractsRequestedCity({ userID, cityName }))
    if (!reply) showServerIssue()
    else if (reply.success) DropDownHolder.alert('success', tText(reply.success))
    else showError(reply.error)
  }

  return (
    <SaveFavoriteLocationModel
      isVisible={open}
      onClose={onClose}
      headerTitle="Request To Add New City"
      labelName="City name"
      onSave={requestCity}
    />
  )
}
