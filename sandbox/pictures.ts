/** Pictures are drawn on request, so seeds can use any number. The same address always gives the same picture. */
import {createHash} from 'node:crypto'

/** `pick` always makes the same choices for the same name. */
type Draw = (pick: <Choice>(choices: readonly Choice[]) => Choice) => string

const svg = (width: number, height: number, content: string): string =>
  `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 ${width} ${height}" width="${width}" height="${height}">${content}</svg>`

const grounds = ['#F6D9C4', '#D5E6DF', '#DCDDF0', '#F4E3B5', '#E9D3DC', '#CFE3EE'] as const
const clothes = ['#944549', '#3F6C6A', '#4A5A8C', '#C98A3B', '#5B5560', '#7C8F5A'] as const
const skins = ['#F2C9A8', '#E8B48E', '#F7D7BE', '#D9A27C'] as const
const hairs = ['#2B2424', '#4A3328', '#1D1F2A', '#6B4A35'] as const

const portrait: Draw = pick => {
  const hair = pick(hairs)
  const skin = pick(skins)
  const longHair = pick([true, false])
  return svg(
    240,
    240,
    `<rect width="240" height="240" fill="${pick(grounds)}"/>` +
      (longHair ? `<path d="M70 108a50 54 0 0 1 100 0v66H70z" fill="${hair}"/>` : '') +
      `<path d="M30 240c4-50 42-66 90-66s86 16 90 66z" fill="${pick(clothes)}"/>` +
      `<path d="M102 140h36v34a18 15 0 0 1-36 0z" fill="${skin}"/>` +
      `<ellipse cx="120" cy="112" rx="39" ry="45" fill="${skin}"/>` +
      `<path d="M79 112c-4-40 16-58 42-58s45 18 40 58c-6-20-14-28-22-32-16 8-40 8-50 6-4 6-8 14-10 26z" fill="${hair}"/>` +
      `<circle cx="105" cy="116" r="3.5" fill="${hair}"/><circle cx="135" cy="116" r="3.5" fill="${hair}"/>` +
      '<path d="M108 134q12 9 24 0" fill="none" stroke="#A4533F" stroke-width="3" stroke-linecap="round"/>',
  )
}

interface Colours {
  ground: string
  strong: string
  other: string
}

const scenes = {
  living: ({ground, strong, other}) =>
    `<rect width="800" height="600" fill="${ground}"/><rect y="440" width="800" height="160" fill="#C9A98A"/>` +
    `<rect x="90" y="90" width="210" height="230" rx="6" fill="#FFF"/><path d="M96 314l70-90 50 50 30-36 48 76z" fill="${other}"/>` +
    `<rect x="230" y="330" width="400" height="150" rx="34" fill="${strong}"/><rect x="200" y="380" width="460" height="110" rx="30" fill="${strong}" stroke="${ground}" stroke-width="6"/>` +
    `<path d="M700 490V230" stroke="#5B5560" stroke-width="8"/><path d="M650 240h100l-24-80h-52z" fill="${other}"/>`,
  harbour: ({ground, strong, other}) =>
    `<rect width="800" height="600" fill="${ground}"/><circle cx="610" cy="150" r="56" fill="#FFF" opacity=".8"/>` +
    `<path d="M0 380l170-150 130 110 150-180 180 190 170-90v340H0z" fill="${other}"/><path d="M0 450h800v150H0z" fill="${strong}" opacity=".85"/>` +
    '<path d="M300 470h190l-30 44H336z" fill="#FFF"/><path d="M390 466V350l70 106z" fill="#FFF" opacity=".85"/>',
  desk: ({ground, strong, other}) =>
    `<rect width="800" height="600" fill="${ground}"/><rect y="420" width="800" height="180" fill="#B98F6C"/>` +
    `<rect x="150" y="370" width="270" height="50" rx="6" fill="${strong}"/><rect x="170" y="322" width="230" height="48" rx="6" fill="${other}"/><rect x="160" y="280" width="210" height="42" rx="6" fill="#FFF"/>` +
    `<path d="M520 320h120v64a36 36 0 0 1-36 36h-48a36 36 0 0 1-36-36z" fill="#FFF"/><path d="M640 336h18a24 24 0 0 1 0 48h-18" fill="none" stroke="#FFF" stroke-width="12"/>` +
    '<path d="M560 296q-14-22 0-42t0-42M600 296q-14-22 0-42t0-42" fill="none" stroke="#FFF" stroke-width="7" opacity=".7" stroke-linecap="round"/>',
  boxes: ({ground, strong, other}) =>
    `<rect width="800" height="600" fill="${ground}"/><rect y="470" width="800" height="130" fill="${other}"/>` +
    '<rect x="170" y="270" width="250" height="220" rx="6" fill="#D9A873"/><rect x="275" y="270" width="40" height="80" fill="#F3E0C8"/>' +
    `<rect x="440" y="340" width="190" height="150" rx="6" fill="#C89460"/><rect x="520" y="340" width="30" height="56" fill="#F3E0C8"/><rect x="460" y="220" width="150" height="120" rx="6" fill="${strong}"/>`,
  classroom: ({ground, strong, other}) =>
    `<rect width="800" height="600" fill="${ground}"/><rect x="130" y="110" width="540" height="270" rx="10" fill="#3F5F57" stroke="#C9A98A" stroke-width="14"/>` +
    '<path d="M190 320V170M190 320h170M200 310q50-10 80-70t70-60" fill="none" stroke="#FFF" stroke-width="7" stroke-linecap="round" opacity=".9"/>' +
    '<path d="M430 190h170M430 230h120M430 270h150" stroke="#FFF" stroke-width="7" stroke-linecap="round" opacity=".6"/>' +
    `<rect y="490" width="800" height="110" fill="${other}"/><rect x="230" y="440" width="150" height="30" rx="5" fill="${strong}"/><rect x="250" y="414" width="120" height="26" rx="5" fill="#FFF"/><rect x="200" y="470" width="400" height="26" rx="6" fill="#B98F6C"/>`,
  meal: ({ground, strong, other}) =>
    `<rect width="800" height="600" fill="${ground}"/><ellipse cx="400" cy="330" rx="290" ry="210" fill="#FFF"/><ellipse cx="400" cy="330" rx="225" ry="160" fill="${other}" opacity=".45"/>` +
    `<circle cx="330" cy="300" r="54" fill="#E9B96B"/><circle cx="430" cy="370" r="46" fill="${strong}" opacity=".8"/><circle cx="470" cy="270" r="38" fill="#F2D9A0"/>` +
    '<path d="M300 390q40-34 80-6-30 34-80 6zM520 330q10-50 50-52 0 52-50 52z" fill="#6E9A62"/><path d="M720 120 610 500M752 132 642 508" stroke="#8A5A3C" stroke-width="10" stroke-linecap="round"/>',
  baby: ({ground, strong, other}) =>
    `<rect width="800" height="600" fill="${ground}"/><rect y="480" width="800" height="120" fill="#D9BFA5"/>` +
    `<path d="M210 300h380v170a30 30 0 0 1-30 30H240a30 30 0 0 1-30-30z" fill="#FFF"/><path d="M210 360h380v110a30 30 0 0 1-30 30H240a30 30 0 0 1-30-30z" fill="${other}"/>` +
    `<path d="M590 300a150 150 0 0 0-150-150v150z" fill="${strong}"/><circle cx="320" cy="322" r="48" fill="#F2C9A8"/><path d="M300 326q8 7 16 0M328 326q8 7 16 0M316 346q8 5 14 0" fill="none" stroke="#7A4B3A" stroke-width="4" stroke-linecap="round"/>` +
    '<path d="M260 500l-24 40M540 500l24 40" stroke="#8A5A3C" stroke-width="12" stroke-linecap="round"/>',
  paper: ({ground, strong, other}) =>
    `<rect width="800" height="600" fill="${ground}"/><rect x="190" y="70" width="420" height="470" rx="8" fill="#FFF"/><rect x="214" y="94" width="372" height="422" rx="4" fill="none" stroke="${other}" stroke-width="6"/>` +
    `<path d="M320 170h160" stroke="${strong}" stroke-width="16" stroke-linecap="round"/><path d="M270 240h260M270 280h260M270 320h190" stroke="#C9C4CC" stroke-width="10" stroke-linecap="round"/>` +
    `<path d="M478 430l-16 70 38-22 38 22-16-70z" fill="${other}"/><circle cx="500" cy="420" r="40" fill="${strong}"/>`,
  wedding: ({ground, strong, other}) =>
    `<rect width="800" height="600" fill="${ground}"/><rect y="470" width="800" height="130" fill="#A9BE9C"/><path d="M220 500V250a180 180 0 0 1 360 0v250" fill="none" stroke="#FFF" stroke-width="18"/>` +
    ['220 300', '250 180', '330 100', '420 74', '510 110', '566 200', '580 320']
      .map(position => `<circle cx="${position.replace(' ', '" cy="')}" r="26" fill="${other}"/>`)
      .join('') +
    `<circle cx="360" cy="290" r="30" fill="#F2C9A8"/><path d="M326 500V370a34 44 0 0 1 68 0v130z" fill="#3D4152"/><circle cx="444" cy="300" r="28" fill="#F7D7BE"/><path d="M444 334q-28 8-30 60l-26 106h112l-26-106q-2-52-30-60z" fill="#FFF"/><path d="M418 292a28 30 0 0 1 54 0z" fill="${strong}"/>`,
  party: ({ground, strong, other}) =>
    `<rect width="800" height="600" fill="${ground}"/><path d="M280 260 400 540 400 250M520 280 400 540" fill="none" stroke="#8A8490" stroke-width="4"/>` +
    `<ellipse cx="280" cy="200" rx="66" ry="80" fill="${strong}"/><ellipse cx="400" cy="160" rx="70" ry="86" fill="${other}"/><ellipse cx="520" cy="210" rx="66" ry="80" fill="#E9B96B"/>` +
    `<path d="M0 40q200 110 400 0t400 0" fill="none" stroke="#FFF" stroke-width="5"/><path d="M80 74l50 8-32 44zM220 92l50-6-20 50zM520 22l46 22-46 22zM660 62l50 4-28 44z" fill="#FFF"/><rect x="350" y="530" width="100" height="50" rx="6" fill="${strong}"/>`,
  piano: ({ground, strong, other}) =>
    `<rect width="800" height="600" fill="${ground}"/><rect y="510" width="800" height="90" fill="#C9A98A"/><rect x="150" y="150" width="500" height="370" rx="14" fill="${strong}"/><rect x="130" y="340" width="540" height="40" fill="#3A3238"/><rect x="150" y="346" width="500" height="52" fill="#FFF"/>` +
    Array.from(
      {length: 13},
      (_, index) => `<rect x="${176 + index * 36}" y="346" width="16" height="32" fill="#3A3238"/>`,
    ).join('') +
    `<rect x="320" y="200" width="160" height="110" fill="#FFF"/><path d="M340 230h120M340 255h120M340 280h80" stroke="${other}" stroke-width="6"/>`,
  yoga: ({ground, strong, other}) =>
    `<rect width="800" height="600" fill="${ground}"/><circle cx="400" cy="260" r="190" fill="#FFF" opacity=".55"/><rect y="500" width="800" height="100" fill="#D9BFA5"/><rect x="170" y="486" width="460" height="26" rx="13" fill="${other}"/>` +
    `<circle cx="400" cy="190" r="38" fill="#F2C9A8"/><path d="M358 180a42 42 0 0 1 84 0z" fill="#4A3328"/><path d="M352 250q48-30 96 0l-12 150h-72z" fill="${strong}"/><path d="M352 258 280 400M448 258l72 142" stroke="#F2C9A8" stroke-width="24" stroke-linecap="round"/><path d="M270 470q130-90 260 0z" fill="#4A5A8C"/>`,
  pets: ({ground, strong, other}) =>
    `<rect width="800" height="600" fill="${ground}"/><rect y="480" width="800" height="120" fill="${other}"/><path d="M270 500q-20-220 130-220t130 220z" fill="#D9A873"/><circle cx="400" cy="240" r="100" fill="#E3B783"/>` +
    `<path d="M312 190q-60 10-46 120 50 10 60-70zM488 190q60 10 46 120-50 10-60-70z" fill="#B5804C"/><circle cx="364" cy="232" r="11" fill="#2B2424"/><circle cx="436" cy="232" r="11" fill="#2B2424"/><ellipse cx="400" cy="272" rx="18" ry="13" fill="#2B2424"/><path d="M400 284v16q-22 22-40 4M400 300q22 22 40 4" fill="none" stroke="#2B2424" stroke-width="5" stroke-linecap="round"/><rect x="340" y="330" width="120" height="20" rx="10" fill="${strong}"/>`,
  repair: ({ground, strong, other}) =>
    `<rect width="800" height="600" fill="${ground}"/><rect x="170" y="130" width="460" height="170" rx="20" fill="#FFF"/><path d="M200 262h400" stroke="${other}" stroke-width="10"/><path d="M260 330q-20 30 0 60t0 60M400 330q-20 30 0 60t0 60M540 330q-20 30 0 60t0 60" fill="none" stroke="#FFF" stroke-width="10" stroke-linecap="round" opacity=".8"/>` +
    `<circle cx="580" cy="180" r="12" fill="${strong}"/><rect y="540" width="800" height="60" fill="#C9A98A"/><rect x="90" y="470" width="150" height="80" rx="8" fill="${strong}"/><path d="M130 470v-26h70v26" fill="none" stroke="${strong}" stroke-width="12"/>`,
} satisfies Record<string, (colours: Colours) => string>

/** The scene for a name whose first word is not itself a scene. Names with other words get one by their hash. */
const sceneOf: Record<string, keyof typeof scenes> = {
  balloons: 'party',
  bedroom: 'living',
  certificate: 'paper',
  english: 'desk',
  letter: 'paper',
  packing: 'boxes',
  pass: 'desk',
  puppy: 'pets',
}

const photo = (name: string, pick: Parameters<Draw>[0]): string => {
  const fallback = pick([scenes.living, scenes.harbour, scenes.desk, scenes.boxes])
  const [word = '', number] = name.split('-')
  // Lesson photos show two different rooms.
  const scene = word === 'lesson' ? (Number(number) % 3 ? 'desk' : 'classroom') : (sceneOf[word] ?? word)
  const draw = Object.hasOwn(scenes, scene) ? scenes[scene as keyof typeof scenes] : fallback
  return svg(
    800,
    600,
    draw({ground: pick(grounds), strong: pick(clothes), other: pick(['#8FB3A8', '#A7B4D6', '#E0B08A', '#C9A0AE'])}),
  )
}

/** Line icons in one colour on a transparent ground, so that the app can tint them. */
const icons: Record<string, string> = {
  book: '<path d="M4 5.5c3-1.5 5.5-1 8 .5 2.5-1.5 5-2 8-.5v13c-3-1.5-5.5-1-8 .5-2.5-1.5-5-2-8-.5zM12 6v13"/>',
  home: '<path d="M4 11l8-7 8 7M6 9.5V20h12V9.5M10 20v-6h4v6"/>',
  heart: '<path d="M12 20S4 15 4 9.5A4.3 4.3 0 0 1 12 7a4.3 4.3 0 0 1 8 2.5C20 15 12 20 12 20z"/>',
  camera: '<path d="M4 8h4l1.5-2.5h5L16 8h4v11H4z"/><circle cx="12" cy="13.2" r="3.4"/>',
  briefcase: '<path d="M4 8h16v11H4zM9 8V5h6v3M4 13h16"/>',
  clock: '<circle cx="12" cy="12" r="8.5"/><path d="M12 7v5l3.5 2"/>',
  phone: '<path d="M7 3h10v18H7zM11 18h2"/>',
  star: '<path d="M12 4l2.5 5.2 5.6.8-4 4 .9 5.7L12 17l-5 2.7.9-5.7-4-4 5.6-.8z"/>',
  music: '<path d="M9 18V6l10-2v12"/><circle cx="6.5" cy="18" r="2.5"/><circle cx="16.5" cy="16" r="2.5"/>',
  paw: '<circle cx="7" cy="9" r="1.8"/><circle cx="17" cy="9" r="1.8"/><circle cx="12" cy="6.5" r="1.8"/><path d="M12 11c3 0 5 3 5 5.2S15 19 12 19s-5-.6-5-2.8S9 11 12 11z"/>',
  truck:
    '<path d="M3 6h11v11H3zM14 10h4l3 3.5V17h-7z"/><circle cx="7.5" cy="18" r="2"/><circle cx="17" cy="18" r="2"/>',
  computer: '<path d="M4 5h16v11H4zM9 20h6M12 16v4"/>',
  dumbbell: '<path d="M4 9v6M7 7v10M17 7v10M20 9v6M7 12h10"/>',
  palette:
    '<path d="M12 4a8 8 0 0 0 0 16c1.8 0 1.6-1.6 1.2-2.4-.5-1.3.3-2.6 1.8-2.6H17a3 3 0 0 0 3-3c0-4.6-3.6-8-8-8z"/><circle cx="8.5" cy="11" r=".9"/><circle cx="11.5" cy="8" r=".9"/><circle cx="15.5" cy="9" r=".9"/>',
  flower:
    '<circle cx="12" cy="8.2" r="1.6"/><circle cx="12" cy="4.7" r="1.9"/><circle cx="15.3" cy="7.1" r="1.9"/><circle cx="14.1" cy="11" r="1.9"/><circle cx="9.9" cy="11" r="1.9"/><circle cx="8.7" cy="7.1" r="1.9"/><path d="M12 13v8M12 19.5c2.5 0 4-1 4.5-3"/>',
  balloon: '<path d="M12 15c-3 0-5-3-5-6a5 5 0 0 1 10 0c0 3-2 6-5 6zM11 15l-.6 2h3.2L13 15M12 17c0 2-1.5 2-1.5 4"/>',
  cup: '<path d="M5 9h11v5a5 5 0 0 1-5 5h-1a5 5 0 0 1-5-5zM16 10.5h1.5a2.3 2.3 0 0 1 0 4.6H16M9 6V4M12 6V4"/>',
  clipboard: '<path d="M6 6h12v14H6zM9.5 4h5v3.5h-5zM9 11.5h6M9 15h4"/>',
  grid: '<path d="M5 5h5.5v5.5H5zM13.5 5H19v5.5h-5.5zM5 13.5h5.5V19H5zM13.5 13.5H19V19h-5.5z"/>',
  wrench: '<path d="M14.5 9.5l-9 9 1.5 1.5 9-9a4 4 0 0 0 5-5l-2.5 2.5-2.5-.5-.5-2.5L18 3a4 4 0 0 0-3.5 6.5z"/>',
}

const icon = (name: string, pick: Parameters<Draw>[0]): string => {
  const lines = Object.hasOwn(icons, name) ? icons[name] : pick(Object.values(icons))
  return `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 24 24" width="96" height="96" fill="none" stroke="#944549" stroke-width="1.8" stroke-linecap="round" stroke-linejoin="round">${lines}</svg>`
}

/** Piles of coins that grow with the number of credits; any other name shows a gift box. */
const coins = (name: string): string => {
  const disc = (x: number, y: number) =>
    `<ellipse cx="${x}" cy="${y + 5}" rx="22" ry="9" fill="#D99A1C"/><ellipse cx="${x}" cy="${y}" rx="22" ry="9" fill="#FFD45C" stroke="#E9AE2F" stroke-width="2"/>`
  const pile = (x: number, count: number) =>
    Array.from({length: count}, (_, index) => disc(x, 34 + count * 4.5 - index * 9)).join('')
  const piles: Record<string, string> = {
    100: pile(40, 2),
    300: pile(40, 4),
    500: pile(27, 3) + pile(53, 5),
    1000: pile(24, 5) + pile(56, 6) + pile(40, 3),
  }
  const gift =
    '<rect x="14" y="36" width="52" height="34" rx="4" fill="#2CB5BA"/><rect x="10" y="26" width="60" height="13" rx="4" fill="#74CACF"/>' +
    '<path d="M40 26v44" stroke="#FFD45C" stroke-width="7"/><path d="M40 26c-18-2-18-18-6-16 5 1 6 9 6 16 0-7 1-15 6-16 12-2 12 14-6 16z" fill="none" stroke="#FFD45C" stroke-width="5"/>'
  return svg(80, 80, (Object.hasOwn(piles, name) && piles[name]) || gift)
}

/** Draws "/pictures/<kind>/<name>.svg", where the kind is "portrait", "photo", "banner", "icon" or "coins". */
export const pictureAt = (path: string): string | undefined => {
  const [, , kind, file = ''] = path.split('/')
  const name = file.replace(/\..*$/, '')
  const bytes = createHash('sha256').update(name).digest()
  let next = 0
  const pick = <Choice>(choices: readonly Choice[]): Choice =>
    choices[(bytes[next++ % bytes.length] ?? 0) % choices.length] as Choice
  if (kind === 'portrait') return portrait(pick)
  if (kind === 'photo') return photo(name, pick)
  // The middle of a photo.
  if (kind === 'banner')
    return photo(name, pick).replace('0 0 800 600" width="800" height="600"', '0 200 800 300" width="800" height="300"')
  if (kind === 'icon') return icon(name, pick)
  if (kind === 'coins') return coins(name)
  return undefined
}
