import type { lights } from './light.ts'
import type { places } from './places.ts'

export interface Scene {
  place: keyof typeof places
  /** Icons that stand in the middle, one of them at a time. */
  heroes: string[]
  /** Smaller icons beside it. */
  others: string[]
  /** Icons in the air. */
  flying?: string[]
  light?: (keyof typeof lights)[]
}

/** What the pictures of a theme may show. */
export const themes = {
  metro: [
    { place: 'viaduct', heroes: [], others: [] },
    { place: 'platform', heroes: ['luggage', 'woman-walking', 'man-walking', 'backpack'], others: ['luggage', 'woman-standing', 'man-standing', 'potted-plant'] },
    { place: 'square', heroes: ['metro', 'station', 'train'], others: ['bicycle', 'kick-scooter', 'bus-stop', 'woman-walking'] },
  ],
  road: [
    { place: 'street', heroes: ['bus', 'trolleybus', 'minibus'], others: ['taxi', 'automobile', 'motor-scooter', 'sport-utility-vehicle'] },
    { place: 'street', heroes: ['taxi', 'automobile', 'sport-utility-vehicle', 'delivery-truck'], others: ['bicycle', 'motor-scooter', 'vertical-traffic-light', 'construction'] },
  ],
  school: [
    { place: 'garden', heroes: ['school'], others: ['student', 'teacher', 'bicycle', 'backpack'], flying: ['kite'] },
    { place: 'room', heroes: ['backpack', 'books', 'globe-showing-asia-australia'], others: ['pencil', 'abacus', 'graduation-cap', 'straight-ruler', 'notebook-with-decorative-cover', 'red-apple'] },
  ],
  park: [
    { place: 'meadow', heroes: ['tent', 'carousel-horse', 'playground-slide', 'ferris-wheel'], others: ['dog', 'tulip', 'sunflower', 'bicycle'], flying: ['kite', 'butterfly', 'balloon'] },
    { place: 'garden', heroes: ['fountain', 'ferris-wheel', 'person-biking'], others: ['tulip', 'hibiscus', 'duck', 'sunflower'], flying: ['butterfly', 'kite'] },
  ],
  food: [
    { place: 'room', heroes: ['steaming-bowl', 'shallow-pan-of-food', 'pot-of-food'], others: ['dumpling', 'teapot', 'shrimp', 'cooked-rice', 'bubble-tea', 'hot-pepper'] },
    { place: 'room', heroes: ['bubble-tea', 'teapot', 'bento-box'], others: ['shortcake', 'dango', 'moon-cake', 'mango', 'tangerine', 'dumpling'] },
    { place: 'arcade', heroes: ['steaming-bowl', 'bubble-tea'], others: ['dango', 'dumpling', 'roasted-sweet-potato'], light: ['sunset', 'night'] },
  ],
  sea: [
    { place: 'shore', heroes: ['umbrella-on-ground', 'palm-tree'], others: ['crab', 'ring-buoy', 'spiral-shell', 'coconut'], flying: ['kite'] },
    { place: 'bay', heroes: ['sailboat', 'passenger-ship', 'ferry'], others: ['sailboat', 'speedboat', 'dolphin'] },
  ],
  medical: [
    { place: 'square', heroes: ['hospital'], others: ['ambulance', 'health-worker', 'potted-plant'] },
    { place: 'room', heroes: ['stethoscope', 'health-worker', 'syringe'], others: ['pill', 'thermometer', 'adhesive-bandage', 'clipboard', 'lotion-bottle', 'red-heart'] },
  ],
  housing: [
    { place: 'estate', heroes: ['house-with-garden', 'houses', 'house'], others: ['key', 'delivery-truck', 'bicycle'] },
    { place: 'room', heroes: ['couch-and-lamp', 'house'], others: ['key', 'potted-plant', 'toolbox', 'clipboard'] },
  ],
  office: [
    { place: 'square', heroes: ['classical-building', 'office-building'], others: ['bicycle', 'woman-standing', 'potted-plant'] },
    { place: 'room', heroes: ['laptop', 'clipboard', 'file-folder'], others: ['identification-card', 'memo', 'pen', 'scroll', 'mobile-phone', 'hot-beverage'] },
  ],
  festival: [
    { place: 'fair', heroes: ['red-paper-lantern', 'dragon', 'wrapped-gift', 'long-drum'], others: ['firecracker', 'red-envelope', 'tangerine', 'moon-cake', 'balloon'], flying: ['fireworks', 'sparkles'], light: ['night', 'sunset'] },
  ],
  sports: [
    { place: 'pitch', heroes: ['person-running', 'person-biking', 'basketball', 'trophy'], others: ['soccer-ball', 'running-shoe', 'badminton', 'volleyball'] },
    { place: 'garden', heroes: ['badminton', 'ping-pong', 'soccer-ball', 'person-running'], others: ['tennis', 'running-shoe', 'sports-medal', 'basketball'] },
  ],
  shopping: [
    { place: 'arcade', heroes: ['shopping-bags', 'shopping-cart', 'wrapped-gift'], others: ['handbag', 'balloon', 'high-heeled-shoe', 'shopping-bags'] },
    { place: 'square', heroes: ['department-store', 'convenience-store'], others: ['shopping-cart', 'shopping-bags', 'bicycle'] },
  ],
  weather: [
    { place: 'heights', heroes: ['sun-behind-cloud', 'cloud-with-rain', 'cloud-with-lightning-and-rain', 'rainbow'], others: [] },
    { place: 'garden', heroes: ['umbrella-with-rain-drops', 'snowman', 'umbrella'], others: ['womans-boot', 'potted-plant'] },
  ],
  job: [
    { place: 'room', heroes: ['briefcase', 'laptop', 'technologist'], others: ['chart-increasing', 'name-badge', 'hot-beverage', 'memo', 'trophy', 'magnifying-glass-tilted-left'] },
    { place: 'square', heroes: ['handshake', 'construction-worker', 'office-worker'], others: ['briefcase', 'toolbox', 'laptop'] },
  ],
  family: [
    { place: 'garden', heroes: ['teddy-bear', 'baby', 'playground-slide'], others: ['balloon', 'baby-bottle', 'kick-scooter', 'dog'], flying: ['kite', 'balloon'] },
    { place: 'room', heroes: ['teddy-bear', 'baby', 'couch-and-lamp'], others: ['baby-bottle', 'wrapped-gift', 'yo-yo', 'open-book'] },
  ],
  culture: [
    { place: 'room', heroes: ['artist-palette', 'violin', 'amphora', 'performing-arts'], others: ['open-book', 'framed-picture', 'musical-notes', 'camera', 'scroll'] },
    { place: 'fair', heroes: ['performing-arts', 'guitar', 'clapper-board', 'long-drum'], others: ['microphone', 'admission-tickets', 'musical-notes', 'violin'], light: ['night', 'sunset', 'blossom'] },
  ],
} satisfies Record<string, Scene[]>

export type Theme = keyof typeof themes
export const scenesOf = (theme: string): Scene[] => themes[theme as Theme] ?? themes.park
