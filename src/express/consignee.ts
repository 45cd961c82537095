import { config } from '#/core/config'

const packetResNumValidation = /^0[0-9]{9}$/

/** Who takes the boxes at their end: a name, and a number with its leading 0. */
export const consigneeRules = {
  name: (name: string | null) => !name?.trim() && 'Please enter Name',
  mobileNumber: [
    (number: string | null) => !number && 'Please enter Mobile Number',
    (number: string) =>
      config.ENVIRONMENT !== 'qa' &&
      !packetResNumValidation.test(number) &&
      'Please enter correct number along with zero',
  ],
}
