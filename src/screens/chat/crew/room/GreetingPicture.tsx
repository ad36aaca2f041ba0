/*
 * Draws one of two small pictures, each from a filled shape and the lines on top of it.
 */
import { colors } from '@/foundation/colors';
import { Path, Svg } from '@/ui/drawing/svg';

/**
 * Spread before `fill` in the component, so the shape's colour replaces 'none'. The marks keep
 * 'none'; otherwise their open curves would be filled.
 */
const line = {
  fill: 'none',
  stroke: colors.$gray80,
  strokeWidth: 1.4,
  strokeLinecap: 'round',
  strokeLinejoin: 'round',
} as const;

/**
 * Coordinates refer to the 24 by 24 view box. `skin` is drawn first, as it would hide marks
 * beneath it.
 */
const pictures = {
  /** A waving hand. */
  greet: {
    skin: 'M7.2 13.4V7.2a1.3 1.3 0 0 1 2.6 0V5.4a1.3 1.3 0 0 1 2.6 0v1a1.3 1.3 0 0 1 2.6 0v2a1.3 1.3 0 0 1 2.6 0v6.2a6.4 6.4 0 0 1-11.7 3.6L3.6 14a1.4 1.4 0 0 1 2.2-1.7z',
    marks:
      'M9.8 7.2V11M12.4 6.4V11M15 8.4V11M19.6 3.4c1.2.8 2 2 2.2 3.4M2.2 7.4c.2-1.5 1-2.8 2.2-3.6',
  },
  /** A smiling face. */
  smile: {
    skin: 'M3 12a9 9 0 1 0 18 0a9 9 0 1 0-18 0z',
    marks: 'M8 10.2c.5-.9 1.7-.9 2.2 0M13.8 10.2c.5-.9 1.7-.9 2.2 0M7.8 14c1.6 3.2 6.8 3.2 8.4 0',
  },
};

/** A small picture beside a line of text. */
export const GreetingPicture = ({ name }: { name: keyof typeof pictures }) => (
  <Svg width={24} height={24} viewBox="0 0 24 24">
    <Path {...line} fill={colors.$sunrise_orange_30} d={pictures[name].skin} />
    <Path {...line} d={pictures[name].marks} />
  </Svg>
);
