/*
 * Lists what the pictures of each theme can show, as plain data without any drawing. drawScene
 * gets the list of a theme from scenesOf, picks one scene, looks up its place and light by name,
 * and picks figures from its three lists. Places and lights are checked by the compiler, since
 * their types come from the tables themselves. Figures are plain strings, and the test of the
 * pictures finds those without a drawing. Adding, removing or moving a scene can change the
 * pictures of addresses already in use, because the seed picks from the list.
 */
import type { lights } from './light.ts'
import type { places } from './places.ts'

/**
 * A scene offers choices, and a picture uses a part of them: at most one hero, two of the others
 * (four in wide pictures) and one flying figure. Lists left out count as empty, so a scene with a
 * place alone, like the viaduct, shows only its surroundings.
 */
export interface Scene {
  /**
   * A name that is missing from `places` fails the type check. The place also decides the height
   * at which the figures stand, so heroes should suit it: ships belong in the bay, where the swell
   * is drawn in front of them.
   */
  place: keyof typeof places
  /** The figures for the middle. A picture has one of them. */
  heroes?: string[]
  /** The smaller figures at its sides. */
  others?: string[]
  /** The figures in the air. */
  flying?: string[]
  /**
   * The lights to pick from. Without a list, drawScene picks from morning, noon, spring, blossom
   * and sunset, so rain, snow and night appear only where a scene names them. A light may be
   * repeated to make it more likely: the first fair lists night twice and sunset once. The list
   * must not be empty, because only a missing one is replaced.
   */
  light?: (keyof typeof lights)[]
}

/**
 * Used as it is beside the buses in the street, and with two buses added on the bridge. The bridge
 * has no hero, so there these vehicles move closer to the middle. A change here reaches both
 * scenes.
 */
const traffic = ['taxi', 'automobile', 'sport-utility-vehicle', 'motor-scooter']
/**
 * Shared by scenes of the park, the festival and shopping. The park puts a dog before them, which
 * makes five names to choose from.
 */
const passers = ['person', 'couple', 'family', 'bicycle']

/**
 * A theme of its own and also a part of `weather`, which joins the scenes of sunny, rain and cold,
 * six in all. It is declared before `themes` because both uses read it while that object is built.
 * The rainbow has no figures, so nothing stands in front of it.
 */
const sunny: Scene[] = [
  { place: 'heights', heroes: ['sun-behind-cloud', 'sun-behind-small-cloud', 'sun'], light: ['morning', 'noon', 'spring'] },
  { place: 'rainbow', light: ['morning', 'noon'] },
]
/**
 * Both scenes name their light, since the usual choice has no rain in it. In the second, falling
 * drops are drawn over the umbrella and the people, as the foreground of `downpour`.
 */
const rain: Scene[] = [
  { place: 'heights', heroes: ['cloud-with-rain', 'cloud-with-lightning-and-rain'], light: ['rain'] },
  { place: 'downpour', heroes: ['umbrella'], others: ['couple', 'person'], light: ['rain'] },
]
/**
 * Only the first scene needs the snow light. The poster takes its colours from the walls of the
 * rooms and does not read the light, so it can leave the choice open.
 */
const cold: Scene[] = [
  { place: 'snowfall', heroes: ['snowman-without-snow'], others: ['family', 'person'], light: ['snow'] },
  { place: 'poster', heroes: ['coat', 'scarf', 'gloves'], others: ['hot-beverage', 'thermometer', 'socks', 'teapot'] },
]

/** The scenes of each theme. A picture shows one of them. */
export const themes = {
  metro: [
    { place: 'viaduct' },
    { place: 'platform', heroes: ['couple', 'family', 'pupil', 'clerk'], others: ['luggage', 'potted-plant', 'bicycle'] },
    { place: 'square', heroes: ['station', 'train'], others: ['person', 'bicycle', 'couple', 'kick-scooter'] },
  ],
  road: [
    { place: 'street', heroes: ['bus', 'trolleybus', 'minibus'], others: traffic },
    {
      place: 'street',
      heroes: ['taxi', 'automobile', 'sport-utility-vehicle', 'delivery-truck'],
      others: ['bicycle', 'motor-scooter', 'vertical-traffic-light', 'construction'],
    },
    { place: 'bridge', others: [...traffic, 'bus', 'minibus'] },
  ],
  school: [
    { place: 'garden', heroes: ['school'], others: ['pupil', 'family', 'bicycle', 'person'], flying: ['kite'] },
    {
      place: 'room',
      heroes: ['backpack', 'books'],
      others: ['abacus', 'graduation-cap', 'notebook-with-decorative-cover', 'red-apple', 'globe-showing-asia-australia'],
    },
    { place: 'poster', heroes: ['graduation-cap', 'books', 'backpack'], others: ['pencil', 'straight-ruler', 'abacus', 'crayon'] },
  ],
  park: [
    {
      place: 'meadow',
      heroes: ['tent', 'carousel-horse', 'playground-slide', 'ferris-wheel'],
      others: ['dog', ...passers],
      flying: ['kite', 'butterfly', 'balloon'],
    },
    { place: 'garden', heroes: ['fountain', 'ferris-wheel', 'carousel-horse'], others: ['dog', ...passers], flying: ['butterfly', 'kite'] },
  ],
  food: [
    {
      place: 'room',
      heroes: ['steaming-bowl', 'shallow-pan-of-food', 'pot-of-food'],
      others: ['dumpling', 'teapot', 'shrimp', 'cooked-rice', 'bubble-tea', 'hot-pepper'],
    },
    {
      place: 'poster',
      heroes: ['bubble-tea', 'teapot', 'steaming-bowl', 'dumpling'],
      others: ['shortcake', 'dango', 'mango', 'tangerine', 'chopsticks'],
    },
    {
      place: 'arcade',
      heroes: ['steaming-bowl', 'bubble-tea', 'dumpling'],
      others: ['person', 'couple', 'family'],
      light: ['sunset', 'blossom'],
    },
  ],
  sea: [
    {
      place: 'shore',
      heroes: ['umbrella-on-ground', 'palm-tree'],
      others: ['crab', 'ring-buoy', 'spiral-shell', 'couple'],
      flying: ['kite'],
    },
    { place: 'bay', heroes: ['sailboat', 'passenger-ship', 'ferry'], others: ['sailboat', 'speedboat', 'motor-boat'] },
  ],
  medical: [
    { place: 'square', heroes: ['hospital'], others: ['ambulance', 'doctor', 'family'] },
    { place: 'room', heroes: ['doctor', 'stethoscope'], others: ['pill', 'potted-plant', 'clipboard', 'lotion-bottle'] },
    { place: 'poster', heroes: ['stethoscope', 'syringe', 'red-heart'], others: ['pill', 'thermometer', 'adhesive-bandage', 'clipboard'] },
  ],
  housing: [
    { place: 'estate', heroes: ['house-with-garden', 'houses', 'house'], others: ['family', 'couple', 'delivery-truck', 'bicycle'] },
    { place: 'room', heroes: ['couch-and-lamp'], others: ['potted-plant', 'toolbox', 'clipboard', 'teapot'] },
    { place: 'poster', heroes: ['house-with-garden', 'houses'], others: ['key', 'clipboard', 'pen'] },
  ],
  office: [
    { place: 'square', heroes: ['classical-building', 'office-building'], others: ['person', 'clerk', 'couple', 'bicycle'] },
    {
      place: 'room',
      heroes: ['laptop', 'clipboard', 'file-folder'],
      others: ['memo', 'scroll', 'mobile-phone', 'hot-beverage', 'potted-plant'],
    },
    {
      place: 'poster',
      heroes: ['identification-card', 'clipboard', 'mobile-phone'],
      others: ['memo', 'pen', 'check-mark-button', 'card-index-dividers'],
    },
  ],
  festival: [
    { place: 'fair', heroes: ['family', 'couple'], others: ['wrapped-gift', 'balloon', 'lantern'], light: ['night', 'night', 'sunset'] },
    { place: 'fair', heroes: ['lantern'], others: passers, light: ['night'] },
    { place: 'poster', heroes: ['lantern', 'red-envelope'], others: ['firecracker', 'tangerine', 'teapot', 'wrapped-gift'] },
  ],
  sports: [
    { place: 'pitch', heroes: ['stadium', 'trophy'], others: ['person', 'couple', 'pupil', 'bicycle'] },
    { place: 'garden', heroes: ['badminton', 'soccer-ball', 'bicycle'], others: ['person', 'couple', 'pupil', 'basketball'] },
    {
      place: 'poster',
      heroes: ['ping-pong', 'badminton', 'trophy', 'basketball'],
      others: ['tennis', 'running-shoe', 'sports-medal', 'stopwatch'],
    },
  ],
  shopping: [
    { place: 'arcade', heroes: ['shopping-bags', 'shopping-cart', 'wrapped-gift'], others: passers },
    { place: 'square', heroes: ['department-store', 'convenience-store'], others: ['family', 'shopping-bags', 'person', 'motor-scooter'] },
    {
      place: 'poster',
      heroes: ['shopping-bags', 'shopping-cart', 'wrapped-gift'],
      others: ['handbag', 'credit-card', 'label', 'high-heeled-shoe'],
    },
  ],
  weather: [...sunny, ...rain, ...cold],
  sunny,
  rain,
  cold,
  job: [
    { place: 'room', heroes: ['briefcase', 'laptop'], others: ['chart-increasing', 'hot-beverage', 'memo', 'trophy', 'potted-plant'] },
    {
      place: 'poster',
      heroes: ['briefcase', 'handshake-medium-light-skin-tone', 'magnifying-glass-tilted-left'],
      others: ['memo', 'chart-increasing', 'pen', 'laptop'],
    },
    { place: 'square', heroes: ['office-building'], others: ['clerk', 'person', 'couple'] },
  ],
  family: [
    { place: 'garden', heroes: ['family'], others: ['dog', 'kick-scooter', 'balloon'], flying: ['kite', 'balloon'] },
    { place: 'meadow', heroes: ['playground-slide', 'carousel-horse'], others: ['family', 'dog', 'couple'], flying: ['kite'] },
    { place: 'room', heroes: ['teddy-bear', 'couch-and-lamp'], others: ['baby-bottle', 'wrapped-gift', 'potted-plant', 'open-book'] },
    { place: 'poster', heroes: ['family', 'teddy-bear', 'baby-bottle'], others: ['balloon', 'red-heart', 'yo-yo', 'lollipop'] },
  ],
  culture: [
    { place: 'room', heroes: ['artist-palette', 'violin', 'amphora'], others: ['open-book', 'framed-picture', 'camera', 'teapot'] },
    {
      place: 'poster',
      heroes: ['performing-arts', 'violin', 'artist-palette', 'clapper-board'],
      others: ['musical-notes', 'admission-tickets', 'microphone', 'open-book'],
    },
    { place: 'square', heroes: ['classical-building', 'circus-tent'], others: ['family', 'couple', 'person'], flying: ['balloon'] },
  ],
} satisfies Record<string, Scene[]>

/**
 * The names of the themes as a union, which `satisfies` above keeps intact. The functions in
 * pictures.ts that make addresses take this type, so a misspelt theme fails there before any
 * picture is requested.
 */
export type Theme = keyof typeof themes
/**
 * Takes any string, since the theme is read from the address of a picture; the cast only lets it
 * serve as a key. A name without an entry, such as `beach`, gets the scenes of the park instead of
 * an error. The dice still start from the name that was asked for, so `beach` and `park` with the
 * same seed can give different pictures.
 */
export const scenesOf = (theme: string): Scene[] => themes[theme as Theme] ?? themes.park
