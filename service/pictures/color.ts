/** The colours in which gear is made, with their names in the shop. */
export const paints = [
  { name: '주황', color: '#d9622b' },
  { name: '초록', color: '#2f7d5b' },
  { name: '파랑', color: '#3b6ea5' },
  { name: '노랑', color: '#c99a2e' },
  { name: '카키', color: '#6d7f3c' },
  { name: '베이지', color: '#c9b48c' },
  { name: '빨강', color: '#9c3b40' },
  { name: '회색', color: '#51606b' },
  { name: '청록', color: '#3f8d93' },
  { name: '보라', color: '#7b6a9a' },
];

type Channels = [red: number, green: number, blue: number];

const channels = (color: string): Channels => {
  const value = Number.parseInt(color.slice(1), 16);
  return [value >> 16, (value >> 8) & 255, value & 255];
};
const text = (parts: number[]) =>
  `#${parts
    .map((part) =>
      Math.round(Math.min(255, Math.max(0, part)))
        .toString(16)
        .padStart(2, '0'),
    )
    .join('')}`;

export const mix = (one: string, other: string, share: number): string => {
  const [from, to] = [channels(one), channels(other)];
  return text(from.map((part, index) => part + ((to[index] ?? 0) - part) * share));
};

/** Lightens a colour if `light` is above 1, and darkens it towards a cool tone below 1. */
export const shade = (color: string, light: number): string =>
  light > 1 ? mix(color, '#fffaf0', Math.min(1, light - 1)) : mix('#10141f', color, light);
