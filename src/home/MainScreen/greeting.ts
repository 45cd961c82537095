export function greeting(time: Date) {
  const hour = time.getHours()
  if (hour < 12) return 'Good_Morning'
  return hour < 18 ? 'Good_Afternoon' : 'Good_Evening'
}
