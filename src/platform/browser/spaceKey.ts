/** Lets the space bar press radio buttons, checkboxes and switches: `react-native-web` does so for buttons only. */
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
