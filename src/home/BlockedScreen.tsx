import { BlockedPanel } from '#/home/BlockedPanel'
import { Card } from '#/ui/Card'
import { Screen } from '#/ui/Screen'

/** Replaces a screen that begins a purchase while the customer's account is blocked. */
export const BlockedScreen = ({ title }: { title: string }) => (
  <Screen title={title}>
    <Card>
      <BlockedPanel />
    </Card>
  </Screen>
)
