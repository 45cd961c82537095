import { useEffect, useState } from 'react'
import { Image, useWindowDimensions, View } from 'react-native'
import { previewBox } from '#/orders/verification/fleetPhotos'
import { Picture } from '#/ui/Picture'
import { Sheet } from '#/ui/Sheet'
import { Text } from '#/ui/Text'
import { Touchable } from '#/ui/Touchable'
import { colors } from '#/ui/theme'

/** A photo below its title. A press shows the whole photo. If it cannot be loaded, the title is left out too. */
export function VerifyDeliveryPhoto({ photo, title }: { photo: string; title: string }) {
  const window = useWindowDimensions()
  const size = useSizeOf(photo)
  const [isOpen, setIsOpen] = useState(false)
  if (!size) return null
  return (
    <View style={{ gap: 8 }}>
      <Text size={20} font="bold" color={colors.HEADING}>
        {title}
      </Text>
      <Touchable darkens accessibilityLabel={title} onPress={() => setIsOpen(true)}>
        <Picture source={photo} width="100%" height={250} fit="cover" style={{ borderRadius: 10 }} />
      </Touchable>
      <Sheet
        open={isOpen}
        onClose={() => setIsOpen(false)}
        from="middle"
        isBare
        scrolls={false}
        label={title}
        style={{ maxHeight: window.height }}
      >
        <Picture source={photo} label={title} {...previewBox(size, window)} />
      </Sheet>
    </View>
  )
}

function useSizeOf(photo: string) {
  const [size, setSize] = useState<{ photo: string; width: number; height: number }>()
  useEffect(() => {
    let isWanted = true
    Image.getSize(
      photo,
      (width, height) => isWanted && setSize({ photo, width, height }),
      () => console.info('no picture:', photo.split('?', 1)[0]),
    )
    return () => {
      isWanted = false
    }
  }, [photo])
  return size?.photo === photo ? size : undefined
}
