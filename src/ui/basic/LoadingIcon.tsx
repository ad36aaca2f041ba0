import { useDelayedFlag } from '../motion/useDelayedFlag';
import { Icon, type IconProps } from './Icon';
import { Loader } from './Loader';

/** An icon that turns into a loader after a short while. */
export function LoadingIcon(props: IconProps) {
  const { size = 24, style } = props;
  if (!useDelayedFlag(true)) return <Icon {...props} />;
  return <Loader style={[{ width: size, height: size }, style]} />;
}
