/** The one-time code in a text message: its first four digits in a row. */
export const codeFromMessage = (message: string) => message.match(/\d{4}/)?.[0]
