import { StyleSheet } from 'react-native';
import Svg, { Circle, Defs, G, LinearGradient, Path, Rect, Stop } from 'react-native-svg';

const skies = {
  night: { top: '#0d1a26', bottom: '#31506b', far: '#2a465c', near: '#172a38', ground: '#0a141c' },
  day: { top: '#fff4ea', bottom: '#ffd9bd', far: '#f5c3a0', near: '#e99c6c', ground: '#d97f4a' },
};

/** Above and beside the slogan, so that they don't look like a part of it. */
const stars = [
  [48, 92, 1.4],
  [96, 54, 1],
  [188, 70, 1.6],
  [282, 48, 1.3],
  [352, 82, 1.5],
  [28, 168, 1],
  [364, 196, 1.2],
  [22, 268, 1.3],
  [370, 312, 1],
  [34, 372, 1.4],
] as const;

type SigninSceneProps = {
  time: keyof typeof skies;
  /** How far the tent is lifted above its usual place, in the drawing's units. */
  lift: number;
};

/** The background of the sign-in screen: a tent below mountains. */
export function SigninScene({ time, lift }: SigninSceneProps) {
  const sky = skies[time];
  const isNight = time === 'night';
  return (
    <Svg
      style={StyleSheet.absoluteFill}
      width="100%"
      height="100%"
      viewBox={`0 ${lift} 390 844`}
      preserveAspectRatio="xMidYMax slice"
    >
      <Defs>
        <LinearGradient id="sky" x1="0" y1="0" x2="0" y2="1">
          <Stop offset="0" stopColor={sky.top} />
          <Stop offset="1" stopColor={sky.bottom} />
        </LinearGradient>
        <LinearGradient id="glow" x1="0" y1="0" x2="0" y2="1">
          <Stop offset="0" stopColor="#ffd28a" />
          <Stop offset="1" stopColor="#ff8a3c" />
        </LinearGradient>
      </Defs>
      <Rect y={lift} width="390" height="844" fill="url(#sky)" />
      {isNight ? (
        <G fill="#ffffff">
          {stars.map(([x, y, size]) => (
            <Circle key={`${x}-${y}`} cx={x} cy={y} r={size} opacity={0.8} />
          ))}
          <Path d="M246 414a26 26 0 1 0 22 38a30 30 0 0 1-22-38z" fill="#f8e7c0" />
        </G>
      ) : (
        <Circle cx="244" cy="446" r="38" fill="#ffffff" opacity={0.9} />
      )}
      <Path d="M0 560L70 470l44 48 66-112 74 104 48-58 88 118v314H0z" fill={sky.far} />
      <Path d="M0 640l84-76 62 44 78-82 70 74 96-40v284H0z" fill={sky.near} />
      <Path d="M0 700q96-44 196-22t194-14v240H0z" fill={sky.ground} />
      <Path d="M196 598l64 96H132z" fill="url(#glow)" />
      <Path d="M196 598l18 96h-36z" fill={sky.ground} opacity={0.75} />
      <Path d="M188 590l8 8 8-8" stroke="url(#glow)" strokeWidth="4" fill="none" />
      <G fill={sky.ground}>
        <Path d="M52 700l18-62 18 62zM58 668l12-44 12 44z" />
        <Path d="M306 692l22-76 22 76zM313 652l15-54 15 54z" />
      </G>
    </Svg>
  );
}
