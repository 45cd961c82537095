import { showChat } from '#/platform/ChatWindow'
import type { ChatKeys, ChatSettings } from '#/platform/types'

let isOpen = false

export const chat = {
  start: async (_keys: ChatKeys): Promise<boolean> => true,

  open(settings: ChatSettings): void {
    if (isOpen) return
    isOpen = true
    void showChat(settings).then(() => {
      isOpen = false
    })
  },
}
