import { expect, it } from 'vitest'
import { greeting } from '#/home/MainScreen/greeting'

it.each([
  ['00:00', 'Good_Morning'],
  ['11:59', 'Good_Morning'],
  ['12:00', 'Good_Afternoon'],
  ['17:59', 'Good_Afternoon'],
  ['18:00', 'Good_Evening'],
])('greets at %s', (time, text) => expect(greeting(new Date(`2026-12-22T${time}`))).toBe(text))
