import { StyleSheet, View } from 'react-native'
import { localized } from '#/core/language'
import type { SubHelpOption } from '#/core/records'
import type { Loading } from '#/core/screen'
import { t } from '#/core/translations'
import { Card } from '#/ui/Card'
import { backwards, Icon } from '#/ui/Icon'
import { Loaded } from '#/ui/Loaded'
import { MenuRow } from '#/ui/MenuRow'
import { PageState } from '#/ui/PageState'
import { Screen } from '#/ui/Screen'
import { Text } from '#/ui/Text'
import { colors, edge } from '#/ui/theme'

type HelpListProps<Option> = { options: Loading<Option[]>; onPress: (option: Option) => void }

/** A list of topics that the customer can get help with. */
export const HelpList = <Option extends SubHelpOption>({ options, onPress }: HelpListProps<Option>) => (
  <Screen>
    <Loaded from={options}>
      {(list) =>
        list.length === 0 ? (
          <PageState text={t('Sorry_we_couldnt_get_any_options')} />
        ) : (
          <Card style={styles.card}>
            <Text variant="heading" color={colors.PRIMARY_GREEN} style={styles.heading}>
              {t('What_can_I_help_you')}
            </Text>
            {list.map((option) => (
              <View key={option.id} style={styles.row}>
                <MenuRow label={localized(option)} end={arrow()} onPress={() => onPress(option)} />
              </View>
            ))}
          </Card>
        )
      }
    </Loaded>
  </Screen>
)

const arrow = () => <Icon name={backwards('chevron-right', 'chevron-left')} color={colors.PRIMARY_GREEN} />

const styles = StyleSheet.create({
  card: { padding: 0, overflow: 'hidden' },
  heading: { padding: edge },
  row: { borderTopWidth: 1, borderTopColor: colors.LINE },
})
