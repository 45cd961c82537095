import type { PDFPageProxy } from 'pdfjs-dist'
import { type MouseEvent, useEffect, useEffectEvent, useRef, useState } from 'react'
import { ActivityIndicator } from 'react-native'
import type { PdfViewProps } from '#/platform/types'

/** Draws the pages of a PDF file. The browser's own PDF viewer does not work inside the simulated phone. */
export function PdfView({ url, onError }: PdfViewProps) {
  const [pages, setPages] = useState<PDFPageProxy[]>()
  const fail = useEffectEvent(onError)
  useEffect(() => {
    let isShown = true
    readPages(url).then(
      (read) => isShown && setPages(read),
      () => {
        if (!isShown) return
        setPages([])
        fail()
      },
    )
    return () => {
      isShown = false
    }
  }, [url])

  if (!pages) return <ActivityIndicator size="large" style={{ flex: 1 }} />
  return (
    <div
      role="document"
      onDoubleClick={zoom}
      style={{ flex: 1, minHeight: 0, overflow: 'auto', background: '#E8EAE9' }}
    >
      <div style={{ width: '100%' }}>
        {pages.map((page) => (
          <Page key={page.pageNumber} page={page} />
        ))}
      </div>
    </div>
  )
}

const closer = 2.2

/** Zooms in at the pressed point, or out again. */
function zoom({ currentTarget: view, clientX, clientY }: MouseEvent<HTMLDivElement>) {
  const pages = view.firstElementChild as HTMLElement
  const factor = pages.style.width === '100%' ? closer : 1 / closer
  pages.style.width = factor > 1 ? `${closer * 100}%` : '100%'
  const { left, top } = view.getBoundingClientRect()
  const [x, y] = [clientX - left, clientY - top]
  view.scrollTo((view.scrollLeft + x) * factor - x, (view.scrollTop + y) * factor - y)
}

/** Loads the PDF library only when it is needed, for it is large. */
async function readPages(url: string) {
  const [{ getDocument }, worker] = await Promise.all([
    import('pdfjs-dist/legacy/build/pdf.mjs'),
    import('pdfjs-dist/legacy/build/pdf.worker.mjs'),
  ])
  Object.assign(globalThis, { pdfjsWorker: worker })
  const file = await getDocument({ url }).promise
  return Promise.all(Array.from({ length: file.numPages }, (_, index) => file.getPage(index + 1)))
}

/** Draws a page in the resolution of the screen, again after a zoom, and shows it once it is complete. */
function Page({ page }: { page: PDFPageProxy }) {
  const shown = useRef<HTMLCanvasElement>(null)
  const [seenWidth, setSeenWidth] = useState(0)
  const { width, height } = page.getViewport({ scale: 1 })

  useEffect(() => {
    const observer = new ResizeObserver(([canvas]) => setSeenWidth(canvas?.contentRect.width ?? 0))
    if (shown.current) observer.observe(shown.current)
    return () => observer.disconnect()
  }, [])

  useEffect(() => {
    if (!seenWidth) return
    const viewport = page.getViewport({ scale: (seenWidth * devicePixelRatio) / width })
    const size = { width: Math.round(viewport.width), height: Math.round(viewport.height) }
    const sheet = Object.assign(document.createElement('canvas'), size)
    const drawing = page.render({ canvas: sheet, viewport })
    const show = () => {
      if (shown.current) Object.assign(shown.current, size).getContext('2d')?.drawImage(sheet, 0, 0)
    }
    drawing.promise.then(show, () => {})
    return () => drawing.cancel()
  }, [page, seenWidth, width])

  return <canvas ref={shown} width={width} height={height} style={pageStyle} />
}

const pageStyle = {
  display: 'block',
  boxSizing: 'border-box',
  width: '100%',
  padding: 8,
  backgroundClip: 'content-box',
} as const
