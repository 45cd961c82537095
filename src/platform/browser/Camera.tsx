import { Image, Pressable, StyleSheet, Text, View } from 'react-native'
import { type Language, language } from '#/core/translations'
import { show } from '#/platform/browser/overlay'
import { systemFont } from '#/platform/browser/systemFont'

/** The picture that the simulated camera takes. */
const scene = `<svg xmlns="http://www.w3.org/2000/svg" width="900" height="1200" viewBox="0 0 90 120">
<path fill="#D9DEDA" d="M0 0h90v78H0z"/><path fill="#B9BFBB" d="M0 78h90v42H0z"/>
<path fill="#9A6B3F" d="M12 92h66v3H12zM14 95h6v4h-6zM42 95h6v4h-6zM70 95h6v4h-6z"/>
<path fill="#D8A566" d="M14 64h30v28H14zM46 58h30v34H46z"/><path fill="#E3B67C" d="M24 36h32v28H24z"/>
<path fill="#F1D3A3" d="M27 64h4v28h-4zM59 58h4v34h-4zM38 36h4v28h-4z"/>
<path fill="#0D9D57" d="M50 66h7v5h-7zM28 42h7v5h-7z"/></svg>`

const words: Record<Language, Record<'camera' | 'scene' | 'cancel' | 'take', string>> = {
  en: { camera: 'Camera', scene: 'Parcels on a pallet', cancel: 'Cancel', take: 'Take picture' },
  ara: { camera: 'الكاميرا', scene: 'طرود على منصة نقالة', cancel: 'إلغاء', take: 'التقاط صورة' },
  urd: { camera: 'کیمرا', scene: 'پیلیٹ پر پارسل', cancel: 'منسوخ کریں', take: 'تصویر لیں' },
}

const address = `data:image/svg+xml,${encodeURIComponent(scene)}`

/** Opens the simulated camera. Undefined if the customer cancels. */
export async function takePicture(): Promise<File | undefined> {
  const say = words[language()]
  const isTaken = await show<boolean>((done) => (
    <View role="dialog" aria-label={say.camera} style={styles.page}>
      <Image source={{ uri: address }} accessibilityLabel={say.scene} resizeMode="cover" style={styles.view} />
      <View style={styles.controls}>
        <Pressable role="button" onPress={() => done(false)} style={styles.cancel}>
          <Text style={styles.label}>{say.cancel}</Text>
        </Pressable>
        <Pressable role="button" aria-label={say.take} onPress={() => done(true)} style={styles.shutter} />
        <View style={styles.cancel} />
      </View>
    </View>
  ))
  return isTaken ? photograph() : undefined
}

async function photograph(): Promise<File> {
  const image = Object.assign(document.createElement('img'), { src: address })
  await image.decode()
  const canvas = new OffscreenCanvas(image.width, image.height)
  canvas.getContext('2d')?.drawImage(image, 0, 0)
  return new File([await canvas.convertToBlob({ type: 'image/jpeg' })], 'camera.jpg', { type: 'image/jpeg' })
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: '#000' },
  view: { flex: 1, marginTop: 44 },
  controls: { height: 150, flexDirection: 'row', alignItems: 'center', justifyContent: 'space-evenly' },
  shutter: {
    width: 72,
    height: 72,
    borderRadius: 36,
    borderWidth: 5,
    borderColor: '#000',
    backgroundColor: '#FFF',
    boxShadow: '0 0 0 3px #FFF',
  },
  cancel: { width: 80, minHeight: 44, alignItems: 'center', justifyContent: 'center' },
  label: { ...systemFont, fontSize: 16, color: '#FFF' },
})
