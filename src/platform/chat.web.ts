import { forgetLines, showChat } from '#/platform/browser/ChatWindow'
import { isOnline } from '#/platform/network'
import type { ChatKeys, ChatSettings } from '#/platform/types'

let close: (() => void) | undefined

export const chat = {
  start: (_keys: ChatKeys): Promise<boolean> => isOnline(),

  async forget(keys: ChatKeys): Promise<boolean> {
    if (!(await chat.start(keys))) return false
    close?.()
    forgetLines()
    return true
  },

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
