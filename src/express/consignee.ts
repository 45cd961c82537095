import { config } from '#/core/config'

/** A mobile number with its leading 0. */

const packetResNumValidation = /^0[0-9]{9}$/

const hasName = (name: string | null) => !name?.trim() && 'Please enter Name'
const hasNumber = (number: string | null) => !number && 'Please enter Mobile Number'
const isWhole = (number: string) =>
  config.ENVIRONMENT !== 'qa' && !packetResNumValidation.test(number) && 'Please enter correct number along with zero'

export const consigneeRules = { name: hasName, mobileNumber: [hasNumber, isWhole] }

/** The rules for the page that opens after placing the order. It accepts any number. */
export const newConsigneeRules = { name: hasName, mobileNumber: hasNumber }
