import tables from '@mdn/browser-compat-data' with { type: 'json' }

/** Features of browsers, by name. `__compat` tells since which version they exist. */
export type Feature = Record<string, any>
export const { api, css, javascript } = tables as Feature

/** The oldest versions on which the whole app has to work. */
const OLDEST = { chrome: 88, safari_ios: 15 }

/** Whether one of the oldest versions lacks a feature. A feature that needs a prefix counts as supported. */
export function isLate(feature?: Feature) {
  const support = feature?.__compat?.support
  return Object.entries(OLDEST).some(([browser, version]) => {
    const entries = [support?.[browser] ?? []].flat().filter(({ flags }) => !flags)
    return support && !entries.some(({ version_added }) => parseFloat(String(version_added).replace('≤', '')) <= version)
  })
}
