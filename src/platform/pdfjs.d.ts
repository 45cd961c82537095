/** The worker of the PDF library comes without types. */
declare module 'pdfjs-dist/legacy/build/pdf.worker.mjs'
