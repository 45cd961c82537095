import type { LocalizedName } from '#/core/records'

/** Whether a name is this city's, in whichever language it comes. */
export const isCity = ({ eng, ar, urdu }: LocalizedName, name: string) =>
  [eng, ar, urdu].some((own) => own.toLowerCase() === name.toLowerCase())
