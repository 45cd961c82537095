import { StyleSheet, View } from 'react-native'
import deleteImage from '#/assets/images/delete.png'
import { DropDownHolder, showError, showServerIssue } from '#/core/DropDownHolder'
import type { SavedCard } from '#/core/records'
import { useScreenState } from '#/core/screen'
import { customerID } from '#/core/session'
import { t } from '#/core/translations'
import { useBusy } from '#/core/useBusy'
import { paymentsApi } from '#/payments/api'
import { AddCardRow } from '#/payments/cards/AddCardRow'
import { CardBrand } from '#/payments/cards/CardBrand'
import { cardKey } from '#/payments/cards/CardRow'
import { KnownCards } from '#/payments/cards/KnownCards'
import { dropCard, getCardsList } from '#/payments/loaders'
import { Card } from '#/ui/Card'
import { ConfirmSheet } from '#/ui/ConfirmSheet'
import { nameFrom } from '#/ui/names'
import { Picture } from '#/ui/Picture'
import { Text } from '#/ui/Text'
import { Touchable } from '#/ui/Touchable'
import { colors, edge, touchSize } from '#/ui/theme'

/** The saved cards, with buttons to delete them and to add a new one. */
export function SavedCards({ onAddCard }: { onAddCard: () => void }) {
  const [{ hasDeleteModal, cardToDelete }, set] = useScreenState({
    hasDeleteModal: false,
    cardToDelete: undefined as SavedCard | undefined,
  })
  const [isDeletingCard, run] = useBusy()

  /** Without an answer, the card may still have been deleted: the list is loaded again. */
  const onLost = () => {
    showServerIssue()
    void getCardsList()
  }

  const deleteCard = (card: SavedCard) =>
    run(async () => {
      const reply = await paymentsApi.deleteCard({ userID: customerID(), first: card.first, last: card.cardNumber })
      if (!reply.success) return showError(reply.error)
      dropCard(card)
      DropDownHolder.alert('success', t('your_card_is_deleted_successfully'))
    }, onLost)

  return (
    <>
      <Text variant="heading" style={styles.heading}>
        {t('Your_cards')}
      </Text>
      <Card style={styles.cards}>
        <KnownCards>
          {(cards) =>
            cards.map((card) => (
              <View key={cardKey(card)} style={styles.card}>
                <Text variant="row" ltr style={{ flex: 1 }}>
                  ****{card.cardNumber.slice(0, 4)}
                </Text>
                <CardBrand cardType={card.cardType} />
                <Touchable
                  accessibilityLabel={nameFrom(t('Delete'), `****${card.cardNumber}`)}
                  disabled={isDeletingCard}
                  onPress={() => set({ hasDeleteModal: true, cardToDelete: card })}
                  style={styles.delete}
                >
                  <Picture source={deleteImage} width={20} height={20} />
                </Touchable>
              </View>
            ))
          }
        </KnownCards>
        <AddCardRow onPress={onAddCard} />
      </Card>
      <ConfirmSheet
        open={hasDeleteModal}
        question={t('Are_you_sure_you_want_to_delete_this_card')}
        destroys
        onYes={() => {
          set({ hasDeleteModal: false })
          if (cardToDelete) void deleteCard(cardToDelete)
        }}
        onClose={() => set({ hasDeleteModal: false })}
      />
    </>
  )
}

const styles = StyleSheet.create({
  heading: { marginTop: 8 },
  cards: { paddingVertical: 0 },
  card: {
    minHeight: 56,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 8,
    borderBottomWidth: 1,
    borderBottomColor: colors.LINE,
  },
  delete: { width: touchSize, height: touchSize, marginEnd: 8 - edge, alignItems: 'center', justifyContent: 'center' },
})
