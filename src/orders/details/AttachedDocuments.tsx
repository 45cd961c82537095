import { useState } from 'react'
import { ActivityIndicator, StyleSheet, useWindowDimensions, View } from 'react-native'
import pdf from '#/assets/images/pdf.png'
import { useOpenRoute } from '#/core/navigation'
import { t } from '#/core/translations'
import { PhotoPreview } from '#/orders/details/PhotoPreview'
import { Picture } from '#/ui/Picture'
import { Sheet } from '#/ui/Sheet'
import { Text } from '#/ui/Text'
import { Touchable } from '#/ui/Touchable'
import { colors, radii } from '#/ui/theme'

type AttachedDocumentsProps = { open: boolean; onClose: () => void; addresses: string[] }

/** The documents that the customer has sent to the drivers. */
export function AttachedDocuments({ open, onClose, addresses }: AttachedDocumentsProps) {
  const openRoute = useOpenRoute()
  const [imgUrl, setImgUrl] = useState<string>()
  const { width } = useWindowDimensions()
  const side = (width - 70) / 2

  const openPdf = (url: string) => {
    onClose()
    openRoute('PDFViewer', { url })
  }

  return (
    <>
      <Sheet open={open} onClose={onClose} title={t('Invoice')}>
        <View style={[styles.grid, { width: width - 50 }]}>
          {addresses.map((address) =>
            address.includes('.pdf') ? (
              <Touchable key={address} onPress={() => openPdf(address)} style={[styles.tile, { width: side }]}>
                <Picture source={pdf} width={48} height={48} />
                <Text>{t('View_PDF')}</Text>
              </Touchable>
            ) : (
              <Thumbnail key={address} address={address} side={side} onPress={() => setImgUrl(address)} />
            ),
          )}
        </View>
      </Sheet>
      <PhotoPreview imgUrl={imgUrl} onClose={() => setImgUrl(undefined)} />
    </>
  )
}

function Thumbnail({ address, side, onPress }: { address: string; side: number; onPress: () => void }) {
  const [isLoading, setIsLoading] = useState(false)
  return (
    <Touchable darkens accessibilityLabel={t('Invoice')} onPress={onPress} style={[styles.tile, { width: side }]}>
      <Picture
        source={address}
        fit="cover"
        width="100%"
        height="100%"
        onLoadStart={() => setIsLoading(true)}
        onLoadEnd={() => setIsLoading(false)}
      />
      {isLoading && <ActivityIndicator size="small" color={colors.PRIMARY_GREEN} style={{ position: 'absolute' }} />}
    </Touchable>
  )
}

const styles = StyleSheet.create({
  grid: { flexDirection: 'row', flexWrap: 'wrap', alignSelf: 'center', gap: 20, paddingBottom: 12 },
  tile: {
    aspectRatio: 1,
    alignItems: 'center',
    justifyContent: 'center',
    gap: 8,
    overflow: 'hidden',
    borderRadius: radii.control,
    backgroundColor: colors.GREEN_TINT,
  },
})
