import { copyFileSync, mkdtempSync, readFileSync, writeFileSync } from 'node:fs'
import { tmpdir } from 'node:os'
import { expect, it } from 'vitest'
import withNativeNeeds from './nativePlugin.mjs'

it('an Android phone gives nothing of the app to a backup or to the next phone', async () => {
  const platformProjectRoot = mkdtempSync(`${tmpdir()}/native-`)
  const { android } = withNativeNeeds({ name: 'Tovrak', slug: 'tovrak' }, {}).mods
  const application = { $: { 'android:name': '.MainApplication' } }
  const modRequest = { platformProjectRoot, nextMod: (config) => config }
  await android.manifest({ modRequest, modResults: { manifest: { application: [application] } } })
  await android.dangerous({ modRequest })
  expect(application.$).toMatchObject({ 'android:dataExtractionRules': '@xml/data_extraction_rules' })
  const rules = readFileSync(`${platformProjectRoot}/app/src/main/res/xml/data_extraction_rules.xml`, 'utf8')
  for (const way of ['cloud-backup', 'device-transfer']) {
    const [, excluded = ''] = new RegExp(`<${way}>(.*)</${way}>`, 's').exec(rules) ?? []
    for (const place of ['root', 'file', 'database', 'sharedpref', 'external'])
      expect(excluded).toContain(`<exclude domain="${place}" path="."/>`)
  }
})

it('the build of Android Studio, which reads no settings, has the support chat where `.env` names its repository', async () => {
  const folder = mkdtempSync(`${tmpdir()}/settings-`)
  copyFileSync('react-native.config.js', `${folder}/config.mjs`)
  writeFileSync(`${folder}/.env`, 'ZOHO_REPOSITORY=https://localhost')
  const { default: config } = await import(`${folder}/config.mjs`)
  expect(config.dependencies).toEqual({ 'react-native-zohosalesiq-mobilisten': { platforms: {} } })
})
