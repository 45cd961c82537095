/** The part of the PDF reader that usually runs beside the page. */
declare module 'pdfjs-dist/legacy/build/pdf.worker.mjs'
