/*
 * Lays photos out as equal tiles that wrap into rows and keeps the address of the pressed one,
 * which the preview receives. The addresses serve as keys, so the list must not repeat one.
 */
import { useState } from 'react'
import { StyleSheet, useWindowDimensions, View } from 'react-native'
import { t } from '#/core/translations'
import { PhotoPreview } from '#/orders/details/PhotoPreview'
import { Picture } from '#/ui/Picture'
import { Touchable } from '#/ui/Touchable'

/** Photos, three in a row. A press enlarges a photo. */
export function PhotoGrid({ photos }: { photos: string[] }) {
  // The 56 is made of two gaps of 4 and four paddings of 12, those of the screen and of the card
  // on both sides. At a width of 390 a tile is about 111.3 wide, and three of them with their gaps
  // fill the 342 inside the card.
  const width = (useWindowDimensions().width - 56) / 3
  // Undefined while no photo is chosen; closing the preview returns to it.
  const [imgUrl, setImgUrl] = useState<string>()
  return (
    <View style={styles.grid}>
      {photos.map((photo, index) => (
        <Touchable
          key={photo}
          darkens
          accessibilityLabel={`${t('Photos')} ${index + 1}`}
          onPress={() => setImgUrl(photo)}
        >
          <Picture source={photo} width={width} height={width * 0.75} fit="cover" style={styles.photo} />
        </Touchable>
      ))}
      <PhotoPreview imgUrl={imgUrl} onClose={() => setImgUrl(undefined)} />
    </View>
  )
}

/**
 * The gap is counted in the width of the tiles. A larger one would push the third photo to the
 * next row.
 */
const styles = StyleSheet.create({
  grid: { flexDirection: 'row', flexWrap: 'wrap', gap: 4 },
  photo: { borderRadius: 4 },
})
