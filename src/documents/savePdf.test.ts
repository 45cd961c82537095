import { expect, it, vi } from 'vitest'
import { DropDownHolder } from '#/core/DropDownHolder'
import { savePdf } from '#/documents/savePdf'
import { downloadPdf, mayStoreFiles } from '#/platform/files'

vi.mock('#/platform/files', () => ({ mayStoreFiles: vi.fn(), downloadPdf: vi.fn(), keepPdf: vi.fn() }))

it.each([
  [true, 'File downloaded successfully'],
  [false, 'Please allow storage permission to download invoice'],
])('asks for no PDF that an older Android phone may not store: allowed %s', async (isAllowed, said) => {
  const [make, alert] = [vi.fn(async () => ({ success: { url: '/5.pdf' } })), vi.fn()]
  DropDownHolder.setDropDown(alert)
  vi.mocked(downloadPdf).mockClear()
  vi.mocked(mayStoreFiles).mockResolvedValue(isAllowed)
  await savePdf(make, { title: '5', text: 'Downloading', android: '1/5', ios: '5' }, () => true)
  expect(make).toHaveBeenCalledTimes(isAllowed ? 1 : 0)
  expect(vi.mocked(downloadPdf).mock.calls).toEqual(
    isAllowed ? [['/5.pdf', { title: '5', text: 'Downloading', name: '1-5.pdf' }]] : [],
  )
  expect(alert).toHaveBeenLastCalledWith(isAllowed ? 'success' : 'warn', '', said)
})
