/** Colours that go together at one time of the day. */
export interface Light {
  /** From the top of the sky to the horizon. */
  sky: [string, string, string]
  /**
   * Also colours the halo of the disc and the gleam on the water.
   */
  sun: string
  /** Silhouettes, from the farthest to the nearest. */
  far: string
  mid: string
  near: string
  window: string
  cloud: string
  /**
   * The first is the body of a tree or bush, the second the smaller patch of light over it. In
   * snow the second is nearly white.
   */
  leaf: [string, string]
  grass: [string, string]
  /**
   * The second also fills the swell in the foreground.
   */
  water: [string, string]
  paving: [string, string]
}

/**
 * What the four bright moods share. `satisfies` checks the values but keeps these fields as
 * present; with the type `Partial<Light>` they would be optional, and the moods below that spread
 * them would no longer count as complete.
 */
const day = {
  window: '#fff',
  leaf: ['#4fb477', '#7ccf8f'],
  grass: ['#a8dd8d', '#83c97a'],
  water: ['#6cc5ea', '#3f9fd6'],
  paving: ['#f3ead9', '#e3d5bd'],
  cloud: '#fff',
} satisfies Partial<Light>

/**
 * The keys stay known to the type checker, so a misspelt mood is an error, and each entry must
 * have all the colours of `Light`. Moods that spread `day` add only the sky, the sun and the three
 * silhouettes. The others list everything, because their windows, plants and water change too.
 */
export const lights = {
  morning: { ...day, sky: ['#8fd3f7', '#c9ecfb', '#fff4df'], sun: '#ffd36b', far: '#c3e0ef', mid: '#9ccbe6', near: '#78aed6' },
  noon: { ...day, sky: ['#58b4f0', '#9ad9fa', '#e4f7ff'], sun: '#ffe27a', far: '#b9e1f6', mid: '#8cc4ea', near: '#5f9fd4' },
  spring: { ...day, sky: ['#9bdcd2', '#cdf1e4', '#fffbe9'], sun: '#ffe08a', far: '#c2e8df', mid: '#97d3c9', near: '#6db6b3' },
  blossom: { ...day, sky: ['#b9c8ff', '#e2d9ff', '#ffeef2'], sun: '#fff0b8', far: '#dcd3f5', mid: '#c0b2ea', near: '#9d90d6' },
  sunset: {
    sky: ['#8e78c9', '#f79a86', '#ffe3ad'],
    sun: '#fff3bd',
    far: '#efb09a',
    mid: '#c98497',
    near: '#94658c',
    window: '#ffe9b0',
    cloud: '#ffe3cf',
    leaf: ['#4b8f7c', '#76b28a'],
    grass: ['#c9cd85', '#98b574'],
    water: ['#f2a48a', '#a9729a'],
    paving: ['#fbe0c0', '#ecc7a3'],
  },
  night: {
    sky: ['#1f2b66', '#3d4c9a', '#8673bd'],
    sun: '#fff3c4',
    far: '#5a5fae',
    mid: '#434a94',
    near: '#303876',
    window: '#ffd97a',
    cloud: '#8f8fd0',
    leaf: ['#2f7a73', '#46998a'],
    grass: ['#3f8380', '#2f6a72'],
    water: ['#4a63b4', '#2d3f86'],
    paving: ['#8a82c4', '#6a64a8'],
  },
  rain: {
    sky: ['#7f9cc0', '#a9c0d8', '#dbe6ee'],
    sun: '#dfe8f0',
    far: '#b3c6d9',
    mid: '#8ca6c2',
    near: '#6b88a9',
    window: '#ffe5a3',
    cloud: '#eef3f8',
    leaf: ['#4b9a82', '#74b797'],
    grass: ['#9cc79a', '#7db38a'],
    water: ['#8fb6d3', '#5f8db4'],
    paving: ['#d5dde6', '#b7c4d2'],
  },
  snow: {
    sky: ['#9fc3ea', '#cfe3f6', '#f7fbff'],
    sun: '#fff6d8',
    far: '#d3e3f2',
    mid: '#b0cae4',
    near: '#8fb0d3',
    window: '#ffe5a3',
    cloud: '#fff',
    leaf: ['#6fae9f', '#eaf5f5'],
    grass: ['#fff', '#eaf2fa'],
    water: ['#bcdcf0', '#8fbfe0'],
    paving: ['#fff', '#e3ecf5'],
  },
} satisfies Record<string, Light>
