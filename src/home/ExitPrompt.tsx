import { useState } from 'react'
import { useBackKey } from '#/core/navigation'
import { t } from '#/core/translations'
import { exitApp } from '#/platform/app'
import { isRightToLeft } from '#/platform/direction'
import { ConfirmSheet } from '#/ui/ConfirmSheet'

/**
 * The state of a screen's exit prompt. With `onBack`, Android's back key opens the prompt.
 *
 *   const exitPrompt = useExitPrompt({ onBack: true })
 *   <ExitPrompt {...exitPrompt} hasCross />
 */
export function useExitPrompt({ onBack }: { onBack: boolean }) {
  const [open, setOpen] = useState(false)
  const onOpen = () => setOpen(true)
  useBackKey(onOpen, onBack)
  return { open, onOpen, onClose: () => setOpen(false) }
}

type ExitPromptProps = {
  open: boolean
  onClose: () => void
  hasCross?: boolean
}

export const ExitPrompt = ({ open, onClose, hasCross }: ExitPromptProps) => (
  <ConfirmSheet
    open={open}
    question={t('Are_you_sure_you_want_to_Exit') + (isRightToLeft() ? '؟' : ' ?')}
    onYes={() => {
      onClose()
      exitApp()
    }}
    onClose={onClose}
    hasCross={hasCross}
  />
)
