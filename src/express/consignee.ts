import { config } from '#/core/config'

/** Who takes the boxes at their end: a name, and a number with its leading 0. */

const packetResNumValidation = /^0[0-9]{9}$/

const hasName = (name: string | null) => !name?.trim() && 'Please enter Name'
const hasNumber = (number: string | null) => !number && 'Please enter Mobile Number'
const isWhole = (number: string) =>
  config.ENVIRONMENT !== 'qa' && !packetResNumValidation.test(number) && 'Please enter correct number along with zero'

export const consigneeRules = { name: hasName, mobileNumber: [hasNumber, isWhole] }

/** Right after the placement any number will do. */
export const newConsigneeRules = { name: hasName, mobileNumber: hasNumber }
