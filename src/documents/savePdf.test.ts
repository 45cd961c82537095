import { expect, it, vi } from 'vitest'
import { dropAnswers } from '#/core/client'
import { DropDownHolder } from '#/core/DropDownHolder'
import { savePdf } from '#/documents/savePdf'
import { downloadPdf, mayStoreFiles } from '#/platform/files'

vi.mock('#/platform/files', () => ({ mayStoreFiles: vi.fn(), downloadPdf: vi.fn(async () => {}), keepPdf: vi.fn() }))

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

it('tells the next customer of the phone nothing of a file that the former one waited for', async () => {
  const alert = vi.fn()
  DropDownHolder.setDropDown(alert)
  vi.mocked(mayStoreFiles).mockResolvedValue(true)
  let arrive = () => {}
  vi.mocked(downloadPdf).mockReturnValue(new Promise((resolve) => (arrive = resolve)))
  void savePdf(
    async () => ({ success: '/5.pdf' }),
    { title: '5', text: '', android: '5', ios: '5' },
    () => true,
  )
  await vi.waitFor(() => expect(downloadPdf).toHaveBeenCalled())
  dropAnswers()
  arrive()
  await new Promise((resolve) => setTimeout(resolve))
  expect(alert).not.toHaveBeenCalled()
})
