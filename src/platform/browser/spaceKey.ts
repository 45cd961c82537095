/** A keyboard's space bar chooses an option and turns a switch; the browser's side knows it from buttons alone. */
addEventListener('keydown', (event) => {
  const { key, repeat, target } = event
  if (
    key !== ' ' ||
    !(target instanceof HTMLElement) ||
    !target.matches('[role=radio], [role=checkbox], [role=switch]')
  )
    return
  event.preventDefault()
  if (!repeat) target.click()
})
