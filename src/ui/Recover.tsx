import { Component, type ReactNode } from 'react'
import { StyleSheet } from 'react-native'
import { t } from '#/core/translations'
import { Text } from '#/ui/Text'
import { edge } from '#/ui/theme'

type RecoverProps = {
  /** Replaces the line of text that says that something went wrong. */
  failed?: ReactNode
  children: ReactNode
}

/**
 * Catches errors while its children are drawn, so that an incomplete record takes away only the part that shows it. The
 * children are tried again when they change.
 */
export class Recover extends Component<RecoverProps, { hasFailed: boolean }> {
  state = { hasFailed: false }

  static getDerivedStateFromError = () => ({ hasFailed: true })

  componentDidUpdate({ children }: RecoverProps) {
    if (this.state.hasFailed && children !== this.props.children) this.setState({ hasFailed: false })
  }

  render() {
    if (!this.state.hasFailed) return this.props.children
    return (
      this.props.failed ?? (
        <Text align="center" style={styles.text}>
          {t('something_went_wrong_Please_try_again_later')}
        </Text>
      )
    )
  }
}

const styles = StyleSheet.create({ text: { padding: edge } })
