/*
 * Checks how rows of stations become lines, directions, names of other lines and an index by
 * letter. The tests build rows with one helper and mostly pass them through linesOf first, because
 * trainsAt and endsOf work on its lines.
 */
import { expect, test } from 'vitest'
import type { StationRow } from '@/api/metro'
import { changesAt, endsOf, lettersOf, linesOf, trainsAt } from './trains'

/**
 * The four default times all differ, so a test notices if two of the fields are swapped.
 */
const row = (linename: string, stationname: string, fields: Partial<StationRow> = {}): StationRow => ({
  linename,
  stationname,
  lineid: linename,
  linecolor: '',
  pinyin: 'x',
  changeline: ' ',
  firsttime_prev: '6:10',
  firsttime_next: '6:30',
  lasttime_prev: '23:00',
  lasttime_next: '22:50',
  ...fields,
})

test('linesOf sorts stations into lines, and an interrupted line gives two', () => {
  // A new line starts whenever the name differs from the row before, so 机场东 does not join the
  // first two stations.
  const lines = linesOf([row('地铁1号线', '罗湖'), row('地铁1号线', '国贸'), row('地铁2号线', '赤湾'), row('地铁1号线', '机场东')])
  expect(lines.map(({ name, stations }) => [name, stations.length])).toEqual([
    ['1号线', 2],
    ['2号线', 1],
    ['1号线', 1],
  ])
  expect(endsOf(lines[0]!)).toEqual(['罗湖', '国贸'])
  expect(endsOf(lines[1]!)).toEqual(['赤湾', '赤湾'])
})

test('a station has the first and last trains of each line in both directions', () => {
  const lines = linesOf([
    row('1号线', '罗湖'),
    row('1号线', '老街', { lasttime_next: '22:50，23:20', firsttime_next: ' ' }),
    row('1号线', '机场东'),
    row('3号线', '老街', { firsttime_prev: '——' }),
    row('3号线', '双龙'),
  ])
  // Towards the start of the line, the times come from firsttime_prev and lasttime_next; towards
  // its end, from firsttime_next and lasttime_prev. The full-width comma splits "22:50，23:20" in
  // two, and a blank text becomes "-- : --".
  const [first, third] = trainsAt(lines, '老街')
  expect(first!.directions).toEqual([
    { to: '罗湖', first: ['6:10'], last: ['22:50', '23:20'] },
    { to: '机场东', first: ['-- : --'], last: ['23:00'] },
  ])
  // 老街 is the first station of this line, so one direction leads to itself. "——" is not blank and
  // stays as it is.
  expect(third!.directions[0]).toEqual({ to: '老街', first: ['——'], last: ['22:50'] })
  // The name must match in full.
  expect(trainsAt(lines, '老')).toEqual([])
})

test('the directions of a ring line name the next station', () => {
  const lines = linesOf(['西直门', '积水潭', '车公庄', '西直门'].map(name => row('2号线', name)))
  const ways = (station: string) => trainsAt(lines, station).map(({ directions }) => directions.map(({ to }) => to))
  expect(ways('积水潭')).toEqual([['西直门（经西直门）', '西直门（经车公庄）']])
  // 西直门 is both first and last in the list, so it gives two results. The first has no station
  // before it and the second none after it, which leaves those directions without a "经" part.
  expect(ways('西直门')).toEqual([
    ['西直门', '西直门（经积水潭）'],
    ['西直门（经车公庄）', '西直门'],
  ])
})

test('the names of the other lines at a station keep their text in brackets', () => {
  expect(changesAt(row('1号线', '罗湖'))).toEqual([])
  expect(changesAt(row('1号线', '体育西路', { changeline: '地铁3号线, 地铁3号线(东延段3期)' }))).toEqual(['3号线', '3号线(东延段3期)'])
})

test('a station on several lines is listed only once', () => {
  const rows = [
    row('1', '老街', { pinyin: 'laojie' }),
    row('1', '大剧院', { pinyin: 'DJY' }),
    row('3', '老街', { pinyin: 'LJ' }),
    row('3', '无名', { pinyin: '' }),
  ]
  // 老街 stays under the letter of its first row. An empty pinyin goes to '#', which sorts before
  // the capital letters.
  expect(lettersOf(rows)).toEqual([
    { letter: '#', stations: ['无名'] },
    { letter: 'D', stations: ['大剧院'] },
    { letter: 'L', stations: ['老街'] },
  ])
})
