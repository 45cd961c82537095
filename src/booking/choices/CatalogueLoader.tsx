import { ActivityIndicator, StyleSheet, View } from 'react-native'
import { useLoad } from '#/core/screen'
import { t } from '#/core/translations'
import { FullButton } from '#/ui/FullButton'
import { Text } from '#/ui/Text'
import { colors } from '#/ui/theme'

/**
 * Stands in a panel in place of choices that could not be loaded when the app started. Loads them into the store, or
 * offers another try.
 */
export function CatalogueLoader({ load }: { load: Parameters<typeof useLoad>[0] }) {
  const { isLoading, reload } = useLoad(load)
  return (
    <View style={styles.box}>
      {isLoading ? (
        <ActivityIndicator size="large" color={colors.PRIMARY_GREEN} />
      ) : (
        <>
          <Text variant="heading" align="center">
            {t('Something_went_wrong')}
          </Text>
          <FullButton outline text={t('Try_again')} onPress={() => void reload()} />
        </>
      )}
    </View>
  )
}

const styles = StyleSheet.create({ box: { height: 160, justifyContent: 'center', gap: 16, paddingHorizontal: 24 } })
