import { Component, type ReactNode } from 'react'
import { t } from '#/core/translations'
import { restartApp } from '#/platform/app'
import { FullButton } from '#/ui/FullButton'
import { Screen } from '#/ui/Screen'
import { Text } from '#/ui/Text'

/** Catches errors while a screen renders, and shows a page that restarts the app instead of a white one. */
export class Recover extends Component<{ children: ReactNode }, { hasFailed: boolean }> {
  state = { hasFailed: false }

  static getDerivedStateFromError = () => ({ hasFailed: true })

  render() {
    if (!this.state.hasFailed) return this.props.children
    return (
      <Screen
        scrolls={false}
        style={{ justifyContent: 'center', padding: 24 }}
        footer={<FullButton text={t('Try_again')} onPress={restartApp} />}
      >
        <Text variant="heading" align="center">
          {t('something_went_wrong_Please_try_again_later')}
        </Text>
      </Screen>
    )
  }
}
