import type { LocalizedName } from '#/core/records'

/** Whether this is the city's name in any of the three languages. */
export const isCity = ({ eng, ar, urdu }: LocalizedName, name: string) =>
  [eng, ar, urdu].some((own) => own.toLowerCase() === name.toLowerCase())
