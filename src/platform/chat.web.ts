import { showChat } from '#/platform/browser/ChatWindow'
import type { ChatKeys, ChatSettings } from '#/platform/types'

let close: (() => void) | undefined

export const chat = {
  start: async (_keys: ChatKeys): Promise<boolean> => true,
  forget: async (_keys: ChatKeys): Promise<void> => close?.(),

  open(settings: ChatSettings): void {
    if (close) return
    const window = showChat(settings, (done) => {
      close = done
    })
    void window.then(() => {
      close = undefined
    })
  },
}
