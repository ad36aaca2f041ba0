import Svg, { Path } from 'react-native-svg';
import { colors } from '@/foundation/colors';

const WATER = '#BFE3EE';
const WOOD = '#D5E8CF';

/** A generic map illustration, for rows too small for a real map. */
export function MapPicture() {
  return (
    <Svg width={60} height={60} viewBox="0 0 60 60" pointerEvents="none">
      <Path d="M0 0H60V60H0z" fill={colors.$gray20} />
      <Path d="M0 0H26C24 9 15 15 0 17zM60 34V60H38C39 47 47 38 60 34z" fill={WOOD} />
      <Path d="M0 43C14 38 20 50 33 47S49 28 60 27" fill="none" stroke={WATER} strokeWidth={7} />
      <Path
        d="M-2 27L62 14M19 -2L30 62M45 -2L38 62M24 33L62 47"
        fill="none"
        stroke={colors.$white}
        strokeWidth={3}
      />
    </Svg>
  );
}
