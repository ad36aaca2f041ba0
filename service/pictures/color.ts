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

/** Above 1 towards white, below 1 towards a cool dark. */
export const shade = (color: string, light: number): string =>
  light > 1 ? mix(color, '#fffaf0', Math.min(1, light - 1)) : mix('#10141f', color, light);
