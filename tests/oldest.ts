import tables from '@mdn/browser-compat-data' with { type: 'json' }

/** What browsers have learnt, by name; `__compat` tells since when. */
export type Feature = Record<string, any>
export const { api, css, javascript } = tables as Feature

/** Web views of Chromium 88 and phones with iOS 15 are the oldest that everything holds for. */
const OLDEST = { chrome: 88, safari_ios: 15 }

/** Whether one of them lacks a feature, under whatever prefix. */
export function isLate(feature?: Feature) {
  const support = feature?.__compat?.support
  return Object.entries(OLDEST).some(([browser, version]) => {
    const entries = [support?.[browser] ?? []].flat().filter(({ flags }) => !flags)
    return support && !entries.some(({ version_added }) => parseFloat(String(version_added).replace('≤', '')) <= version)
  })
}
