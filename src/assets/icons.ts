/**
 * The app's icons, on a grid of 24 with one stroke: `line` is drawn, `solid` is filled, and `over`
 * is drawn on a filled shape in the colour of what lies behind it.
 */
type Drawing = { line?: string; solid?: string; over?: string };

const circle = (x: number, y: number, r: number) =>
  `M${x - r} ${y}a${r} ${r} 0 1 0 ${2 * r} 0a${r} ${r} 0 1 0 ${-2 * r} 0z`;

const disc = circle(12, 12, 9);
const tick = 'M7.8 12.3l2.9 2.9 5.5-5.8';
const cross = 'M8.8 8.8l6.4 6.4M15.2 8.8l-6.4 6.4';
const slash = 'M4 4l16 16';

const house = 'M4 10.8L12 4l8 6.8V19a1 1 0 0 1-1 1H5a1 1 0 0 1-1-1z';
const door = 'M9.8 20v-5.2h4.4V20';
const backpack = 'M5.5 12.5a6.5 6.5 0 0 1 13 0V19a1.5 1.5 0 0 1-1.5 1.5H7A1.5 1.5 0 0 1 5.5 19z';
const straps = 'M9.3 6.4V5.2a2.7 2.7 0 0 1 5.4 0v1.2';
const pocket = 'M8.8 20.5v-5h6.4v5M9.5 11.5h5';
const peaks = 'M2.8 19L9 8.5l3.6 6 2.4-3.7 6.2 8.2z';
const sun = circle(17.2, 6, 1.9);
const bubble =
  'M4 6.5A1.5 1.5 0 0 1 5.5 5h13A1.5 1.5 0 0 1 20 6.5v9a1.5 1.5 0 0 1-1.5 1.5H10l-4.5 3.5V17A1.5 1.5 0 0 1 4 15.5z';
const writing = 'M8 9.3h8M8 12.7h5';
const head = circle(12, 8, 3.8);
const shoulders = 'M4.5 20a7.5 6.5 0 0 1 15 0z';
const heart =
  'M12 20C7 16.3 3.5 13 3.5 9.2A4.6 4.6 0 0 1 12 6.8a4.6 4.6 0 0 1 8.5 2.4C20.5 13 17 16.3 12 20z';
const bookmark = 'M6.5 4h11v16.5L12 16.3l-5.5 4.2z';
const star = 'M12 3l2.4 5.7 6.2.5-4.7 4.1 1.4 6L12 16.1l-5.3 3.2 1.4-6L3.4 9.2l6.2-.5z';
const bell = 'M6 16.5V11a6 6 0 0 1 12 0v5.5l1.5 1.8h-15zM10.3 21h3.4';
const eye = 'M2.5 12C5 7.7 8.3 5.8 12 5.8s7 1.9 9.5 6.2c-2.5 4.3-5.8 6.2-9.5 6.2S5 16.3 2.5 12z';
const place = 'M12 21c-4.4-4.3-6.5-7.6-6.5-10.7a6.5 6.5 0 0 1 13 0C18.5 13.4 16.4 16.7 12 21z';
const picture =
  'M3.5 6A1.5 1.5 0 0 1 5 4.5h14A1.5 1.5 0 0 1 20.5 6v12a1.5 1.5 0 0 1-1.5 1.5H5A1.5 1.5 0 0 1 3.5 18z';
const speaker = 'M4 9.5h3.5L12 5.5v13l-4.5-4H4z';
const clock = 'M12 7v5l3.3 2';
const arrowBack = 'M9 4.5L5 8.5l4 4';
const gear =
  'M10.07 5.37l.42-2.45a9.2 9.2 0 0 1 3.02 0l.42 2.45a6.9 6.9 0 0 1 1.39.58l2.03-1.44a9.2 9.2 0 0 1 2.14 2.14l-1.44 2.03a6.9 6.9 0 0 1 .58 1.39l2.45.42a9.2 9.2 0 0 1 0 3.02l-2.45.42a6.9 6.9 0 0 1-.58 1.39l1.44 2.03a9.2 9.2 0 0 1-2.14 2.14l-2.03-1.44a6.9 6.9 0 0 1-1.39.58l-.42 2.45a9.2 9.2 0 0 1-3.02 0l-.42-2.45a6.9 6.9 0 0 1-1.39-.58l-2.03 1.44a9.2 9.2 0 0 1-2.14-2.14l1.44-2.03a6.9 6.9 0 0 1-.58-1.39l-2.45-.42a9.2 9.2 0 0 1 0-3.02l2.45-.42a6.9 6.9 0 0 1 .58-1.39L4.51 6.65a9.2 9.2 0 0 1 2.14-2.14l2.03 1.44a6.9 6.9 0 0 1 1.39-.58z';
const friends = 'M15.5 4.8a3.3 3.3 0 0 1 0 6.4M17.5 14.3c2.6.6 4 2.5 4 5.2h-3';

const drawings = {
  // The tabs, each also in a filled form for the open one.
  home: { line: house + door },
  homeFilled: { solid: house, over: door },
  store: { line: backpack + straps + pocket },
  storeFilled: { solid: backpack, line: straps, over: pocket },
  community: { line: peaks + sun },
  communityFilled: { solid: peaks + sun },
  message: { line: bubble + writing },
  messageFilled: { solid: bubble, over: writing },
  person: { line: head + shoulders },
  personFilled: { solid: head + shoulders },

  // Ways.
  back: { line: 'M15 4.5L7.5 12l7.5 7.5' },
  close: { line: 'M5.5 5.5l13 13M18.5 5.5l-13 13' },
  chevronRight: { line: 'M9 4.5l7.5 7.5L9 19.5' },
  chevronDown: { line: 'M4.5 9l7.5 7.5L19.5 9' },
  chevronUp: { line: 'M4.5 15L12 7.5l7.5 7.5' },
  arrowDown: { line: 'M12 4v16M5.5 13.5L12 20l6.5-6.5' },
  leave: {
    line: 'M14 4H5.5A1.5 1.5 0 0 0 4 5.5v13A1.5 1.5 0 0 0 5.5 20H14M10 12h10.5M16.5 8l4 4-4 4',
  },
  link: {
    line: 'M10 14a4 4 0 0 0 5.8.2l3.2-3.2a4 4 0 0 0-5.7-5.7l-1.6 1.6M14 10a4 4 0 0 0-5.8-.2L5 13a4 4 0 0 0 5.7 5.7l1.6-1.6',
  },

  // Deeds.
  search: { line: `${circle(10.5, 10.5, 6.5)}M15.3 15.3L20.5 20.5` },
  menu: { line: 'M4 6.5h16M4 12h16M4 17.5h10' },
  more: { solid: circle(5, 12, 0.9) + circle(12, 12, 0.9) + circle(19, 12, 0.9) },
  settings: { line: gear + circle(12, 12, 3) },
  share: { line: 'M12 14.5V3.5M7.8 7.5L12 3.5l4.2 4M7.5 10.5h-2v10h13v-10h-2' },
  download: { line: 'M12 4v11M7.5 11L12 15.5l4.5-4.5M4.5 19.5h15' },
  filter: {
    line: `M4 7.5h9.5M18.5 7.5H20M4 16.5h1.5M10.5 16.5H20${circle(16, 7.5, 2.4)}${circle(8, 16.5, 2.4)}`,
  },
  sort: { line: 'M7.5 4.5v15M4 16l3.5 3.5L11 16M16.5 19.5v-15M13 8l3.5-3.5L20 8' },
  reset: { line: 'M19.5 12a7.5 7.5 0 1 1-2.2-5.3L19.5 9M19.5 4.5V9H15' },
  edit: { line: 'M4.5 19.5l1-4.5L16 4.5l3.5 3.5L9 18.5zM13.5 7l3.5 3.5' },
  write: {
    line: 'M20 12v6.5a1.5 1.5 0 0 1-1.5 1.5h-13A1.5 1.5 0 0 1 4 18.5v-13A1.5 1.5 0 0 1 5.5 4H12M9 15l.6-3.2L18 3.5 20.5 6l-8.3 8.3z',
  },
  copy: { line: 'M8.5 8.5h11v11h-11zM15.5 8.5v-4h-11v11h4' },
  reply: { line: `${arrowBack}M5 8.5h9a5.5 5.5 0 0 1 5.5 5.5v4.5` },
  send: { line: 'M4 4.5l16.5 7.5L4 19.5l2.3-7.5zM6.3 12H13' },
  plus: { line: 'M12 4.5v15M4.5 12h15' },
  minus: { line: 'M4.5 12h15' },
  block: { line: `${disc}M5.7 5.7l12.6 12.6` },
  report: {
    line: 'M6.5 17.5v-5a5.5 5.5 0 0 1 11 0v5M4.5 20.5v-3h15v3zM12 2.5v1.8M4.3 5.8l1.4 1.2M19.7 5.8L18.3 7',
  },
  pullUp: { line: 'M12 20.5V8.5M7 13l5-4.5 5 4.5M4.5 4.5h15' },
  exchange: { line: 'M4.5 9h15l-4-4.5M19.5 15h-15l4 4.5' },

  // Marks.
  check: { line: 'M4.5 12.5l5 5 10-11' },
  selected: { solid: disc, over: tick },
  unselected: { line: disc + tick },
  radioOn: { line: disc, solid: circle(12, 12, 4) },
  radioOff: { line: disc },
  clear: { solid: disc, over: cross },
  info: { line: `${disc}M12 11v5.3`, solid: circle(12, 7.8, 0.4) },
  help: {
    line: `${disc}M9.5 9.7a2.5 2.5 0 1 1 3.6 2.3c-.7.4-1.1.9-1.1 1.7`,
    solid: circle(12, 16.7, 0.4),
  },
  warning: { line: 'M12 4l9 15.5H3zM12 10v4.3', solid: circle(12, 16.8, 0.4) },
  dot: { solid: circle(12, 12, 2) },
  pin: { line: 'M9 3.5h6M10 3.5v6L6.5 13v1.5h11V13L14 9.5v-6M12 14.5v6.5' },
  pinFilled: { solid: 'M9 3.5h6L14 3.5v6L17.5 13v1.5h-11V13L10 9.5v-6z', line: 'M12 14.5v6.5' },
  star: { line: star },
  starFilled: { solid: star },
  starHalf: { solid: 'M12 3v13.1l-5.3 3.2 1.4-6L3.4 9.2l6.2-.5z' },
  lock: { line: 'M5.5 11h13v9.5h-13zM8.5 11V7.5a3.5 3.5 0 0 1 7 0V11M12 14.5v2.5' },
  globe: { line: `${disc}M3 12h18M12 3c-5 5-5 13 0 18M12 3c5 5 5 13 0 18` },
  sparkle: {
    line: 'M12 3.5c.8 5 3.5 7.7 8.5 8.5-5 .8-7.7 3.5-8.5 8.5-.8-5-3.5-7.7-8.5-8.5 5-.8 7.7-3.5 8.5-8.5z',
  },

  // People and what they say.
  heart: { line: heart },
  heartFilled: { solid: heart },
  bookmark: { line: bookmark },
  bookmarkFilled: { solid: bookmark },
  comment: {
    line: 'M12 4.5c4.7 0 8.5 3.1 8.5 7s-3.8 7-8.5 7c-1 0-1.9-.1-2.8-.4L4.5 20l1-3.9c-1.3-1.2-2-2.8-2-4.6 0-3.9 3.8-7 8.5-7z',
  },
  chat: { line: 'M3.5 4.5h12v8.5H8l-3 2.5V13H3.5zM18 8.5h2.5V17H19v2.5L16 17h-5.5v-1.5' },
  eye: { line: eye + circle(12, 12, 2.8) },
  smile: { solid: disc, over: 'M8.8 9.5v1M15.2 9.5v1M7.5 14a5 5 0 0 0 9 0' },
  people: { line: `${circle(9, 8, 3.3)}M2.5 19.5a6.5 5.5 0 0 1 13 0z${friends}` },
  personAdd: { line: `${circle(9.5, 8, 3.5)}M2.5 20a7 6 0 0 1 14 0zM19 7v6M16 10h6` },
  crew: { line: 'M6 21V3.5M6 4.5h12.5l-3 4 3 4H6' },
  bell: { line: bell },
  bellOff: { line: bell + slash },

  // Pictures and sound.
  camera: {
    line: `M3.5 8A1.5 1.5 0 0 1 5 6.5h3L9.5 4h5L16 6.5h3A1.5 1.5 0 0 1 20.5 8v10a1.5 1.5 0 0 1-1.5 1.5H5A1.5 1.5 0 0 1 3.5 18z${circle(12, 12.7, 3.6)}`,
  },
  photo: { line: `${picture}M3.5 16.5l5-5 4 4 2.5-2.5 5.5 4.5${circle(15.5, 8.8, 1.4)}` },
  video: {
    line: 'M3.5 7.5A1.5 1.5 0 0 1 5 6h9a1.5 1.5 0 0 1 1.5 1.5v9A1.5 1.5 0 0 1 14 18H5a1.5 1.5 0 0 1-1.5-1.5zM15.5 10.5l5-3v9l-5-3',
  },
  play: { solid: 'M7 4.5l12.5 7.5L7 19.5z' },
  pause: { solid: 'M6.5 5h3.3v14H6.5zM14.2 5h3.3v14h-3.3z' },
  volume: { line: `${speaker}M15.5 9a4.2 4.2 0 0 1 0 6M18 6.5a7.8 7.8 0 0 1 0 11` },
  volumeOff: { line: `${speaker}M15.8 9.5l5 5M20.8 9.5l-5 5` },
  fullscreen: { line: 'M4.5 9V4.5H9M15 4.5h4.5V9M19.5 15v4.5H15M9 19.5H4.5V15' },

  // Places and records.
  place: { line: place + circle(12, 10.3, 2.4) },
  placeFilled: { solid: place, over: circle(12, 10.3, 2) },
  map: { line: 'M3.5 6.5L9 4l6 2.5L20.5 4v13.5L15 20l-6-2.5L3.5 20zM9 4v13.5M15 6.5V20' },
  list: {
    line: 'M8.5 6.5H20M8.5 12H20M8.5 17.5H20',
    solid: circle(4.7, 6.5, 0.6) + circle(4.7, 12, 0.6) + circle(4.7, 17.5, 0.6),
  },
  locate: {
    line: `${circle(12, 12, 6)}M12 2.5V6M12 18v3.5M2.5 12H6M18 12h3.5`,
    solid: circle(12, 12, 1.2),
  },
  route: {
    line: `${circle(6.5, 18, 2.2)}${circle(17.5, 6, 2.2)}M8.7 18H15a3 3 0 0 0 0-6H9a3 3 0 0 1 0-6h6.3`,
  },
  altitude: { line: `${peaks}M9 8.5V5M7 6.5l2-2 2 2` },
  clock: { line: disc + clock },
  stopwatch: {
    line: `${circle(12, 13.5, 7.5)}M12 9.5v4l2.5 1.5M9.5 2.8h5M12 2.8V6M18.5 6.2l1.3 1.3`,
  },
  speed: { line: 'M5 18.5a9 9 0 1 1 14 0M12 14l4-5.5', solid: circle(12, 14, 0.9) },
  pace: {
    line: 'M3.5 15.5V9l3 1.5L10 7l2.5 4.5 6 2.3a3 3 0 0 1 2 2.7v1H5.5a2 2 0 0 1-2-2zM11.2 13l1.6-1M13.8 14.5l1.5-1.3',
  },
  calendar: { line: 'M4 6h16v14H4zM4 10.5h16M8.5 3.5V7M15.5 3.5V7' },

  // Trade.
  tag: { line: 'M12.5 3.5h8v8l-9 9-8-8z', solid: circle(16.7, 7.3, 0.8) },
  tent: { line: 'M12 4.5L2.5 19.5h19zM12 4.5L10.5 3M12 4.5L13.5 3M12 11l-4 8.5M12 11l4 8.5' },
  priceDown: { solid: 'M5 8.5h14L12 17z' },
  card: {
    line: 'M3 7a1.5 1.5 0 0 1 1.5-1.5h15A1.5 1.5 0 0 1 21 7v10a1.5 1.5 0 0 1-1.5 1.5h-15A1.5 1.5 0 0 1 3 17zM3 10h18M6.5 15h4',
  },
  bank: {
    line: 'M3.5 9.5L12 4l8.5 5.5zM6 9.5V17M10 9.5V17M14 9.5V17M18 9.5V17M3.5 19.8h17M4.5 17h15',
  },
  receipt: {
    line: 'M5.5 3.5h13v17l-2.2-1.5-2.1 1.5L12 19l-2.2 1.5L7.7 19l-2.2 1.5zM9 8.5h6M9 12.5h6',
  },
  shield: {
    line: 'M12 3.5l7.5 2.5v5.5c0 4.5-3 7.5-7.5 9-4.5-1.5-7.5-4.5-7.5-9V6zM8.5 12l2.5 2.5 4.5-5',
  },
  shieldFilled: {
    solid: 'M12 3.5l7.5 2.5v5.5c0 4.5-3 7.5-7.5 9-4.5-1.5-7.5-4.5-7.5-9V6z',
    over: 'M8.5 12l2.5 2.5 4.5-5',
  },
  box: { line: 'M12 3.5l8 4v9l-8 4-8-4v-9zM4 7.5l8 4 8-4M12 11.5v9M8 5.5l8 4' },
  phone: {
    line: 'M5 4h4l1.5 4.5L8.3 10a12 12 0 0 0 5.7 5.7l1.5-2.2L20 15v4a1.5 1.5 0 0 1-1.6 1.5C10.5 20 4 13.5 3.5 5.6A1.5 1.5 0 0 1 5 4z',
  },
  apple: {
    solid:
      'M15.8 12.4c0-2 1.6-3 1.7-3.1-1-1.4-2.4-1.6-2.9-1.6-1.2-.1-2.4.7-3 .7s-1.6-.7-2.6-.7c-1.3 0-2.6.8-3.3 2-1.4 2.4-.3 6 1 8 .7 1 1.5 2 2.5 2s1.4-.6 2.6-.6 1.6.6 2.6.6 1.8-.9 2.4-1.9c.8-1.1 1.1-2.2 1.1-2.2s-2.1-.8-2.1-3.2zM13.9 6.5c.5-.7.9-1.6.8-2.5-.8 0-1.7.5-2.3 1.2-.5.6-.9 1.5-.8 2.4.9.1 1.8-.4 2.3-1.1z',
  },
} satisfies Record<string, Drawing>;

export type IconName = keyof typeof drawings;
export const icons: Record<IconName, Drawing> = drawings;
export const iconNames = Object.keys(drawings) as IconName[];
