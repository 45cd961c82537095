import { StyleSheet } from 'react-native'
import noInvoices from '#/assets/images/noInvoices.png'
import { amountText } from '#/core/money'
import { useGoBack, useOpenRoute, useParams } from '#/core/navigation'
import { useLoad } from '#/core/screen'
import { signedInUser } from '#/core/session'
import { t } from '#/core/translations'
import { documentsApi, type InvoiceListEntry } from '#/documents/api'
import { Card } from '#/ui/Card'
import { Icon } from '#/ui/Icon'
import { Loaded } from '#/ui/Loaded'
import { MainBackButtonHeader } from '#/ui/MainBackButtonHeader'
import { PageState } from '#/ui/PageState'
import { Screen } from '#/ui/Screen'
import { Text } from '#/ui/Text'
import { Touchable } from '#/ui/Touchable'
import { colors } from '#/ui/theme'

/** The invoices of one day. */
export default function InvoiceList() {
  const { dateObj } = useParams('InvoiceListScreen')
  const userID = signedInUser()
  const goBack = useGoBack()
  const openRoute = useOpenRoute()

  const getInvoicesList = () =>
    userID ? documentsApi.listOfInvoiceOfUser({ userID, ...dateObj }) : Promise.resolve({ success: [] })
  const invoices = useLoad(getInvoicesList, { of: userID, onReturn: true })

  const open = (entry: InvoiceListEntry) => {
    if (entry.type === 'packet') openRoute('ExpressInvoiceScreen', { invoiceID: entry.invoiceID })
    else openRoute('InvoiceScreen', { invoiceID: entry })
  }
  const emptyList = (
    <PageState
      picture={noInvoices}
      heading={t('No_invoices')}
      text={t('sorry_you_havent_placed_any_orders_on_this_date')}
    />
  )

  return (
    <Screen header={<MainBackButtonHeader title={t('Statement')} onPress={goBack} />} style={{ gap: 12 }}>
      <Loaded from={invoices}>
        {(entries) =>
          entries.length === 0
            ? emptyList
            : entries.map((entry) => <Entry key={entry.invoiceID} entry={entry} onPress={open} />)
        }
      </Loaded>
    </Screen>
  )
}

type EntryProps = { entry: InvoiceListEntry; onPress: (entry: InvoiceListEntry) => void }

const Entry = ({ entry, onPress }: EntryProps) => (
  <Touchable onPress={() => onPress(entry)}>
    <Card style={styles.entry}>
      <Text variant="heading" style={{ flex: 1 }}>
        {t('Invoice_no')}: {entry.invoiceID}
      </Text>
      <Text>{amountText(entry.totalPrice)}</Text>
      <Icon name="keyboard-arrow-down" color={colors.SECONDARY} />
    </Card>
  </Touchable>
)

const styles = StyleSheet.create({
  entry: { flexDirection: 'row', alignItems: 'center', gap: 8, minHeight: 60 },
})
