import { useState } from 'react'
import { ActivityIndicator, StyleSheet } from 'react-native'
import { accountApi } from '#/account/api'
import arabic from '#/assets/images/arabic_language_logo.png'
import english from '#/assets/images/english_language_logo.png'
import urdu from '#/assets/images/urdu_language_logo.png'
import { ifAnswered } from '#/core/client'
import { signedInUser } from '#/core/session'
import { type Language, language, readsRightToLeft, t } from '#/core/translations'
import { restartApp } from '#/platform/app'
import { forceRightToLeft } from '#/platform/direction'
import { storage } from '#/platform/storage'
import { Card } from '#/ui/Card'
import { Icon } from '#/ui/Icon'
import { MenuRow } from '#/ui/MenuRow'
import { Screen } from '#/ui/Screen'
import { colors } from '#/ui/theme'

const languageCodes = [
  { code: 'ara', label: 'Arabic', picture: arabic },
  { code: 'en', label: 'English', picture: english },
  { code: 'urd', label: 'urdu', picture: urdu },
] as const

/** How long the restart waits for the service to learn the new language, in milliseconds. */
const longestWait = 3000

/** Changes the language. The app then restarts and reads the stored language. */
export default function LanguageScreen() {
  const selectedLang = language()
  const [pending, setPending] = useState<Language>()

  const selectLanguage = (code: Language) => {
    if (code === selectedLang) return setPending(undefined)
    forceRightToLeft(readsRightToLeft(code))
    restartApp()
  }

  const setDefaultLangHandler = async (code: Language) => {
    setPending(code)
    await storage.set('localize', code)
    const userID = signedInUser()
    if (userID) {
      const told = ifAnswered(accountApi.updateDefaultLang({ userID, defaultLang: code }))
      await Promise.race([told, new Promise((resolve) => setTimeout(resolve, longestWait))])
    }
    selectLanguage(code)
  }

  return (
    <Screen title={t('language')}>
      <Card accessibilityRole="radiogroup" style={styles.rows}>
        {languageCodes.map(({ code, label, picture }) => (
          <MenuRow
            key={code}
            picture={picture}
            pictureSize={36}
            label={t(label).trim()}
            selected={code === selectedLang}
            disabled={pending !== undefined}
            onPress={() => void setDefaultLangHandler(code)}
            end={
              code === pending ? (
                <ActivityIndicator color={colors.PRIMARY_GREEN} />
              ) : (
                code === selectedLang && <Icon name="check-circle" color={colors.PRIMARY_GREEN} />
              )
            }
          />
        ))}
      </Card>
    </Screen>
  )
}

const styles = StyleSheet.create({
  rows: { padding: 0, overflow: 'hidden' },
})
