import { memo, type Ref, useImperativeHandle, useRef } from 'react';
import { View } from 'react-native';
import { useEvent } from '@/foundation/useEvent';
import { animateWhileMounted } from './animateWhileMounted';
import { drawLayer, type Layer, type Picture } from './stillLayer';
import type { AnimationData, VectorAnimationProps } from './VectorAnimation.types';

const aspects = { contain: 'xMidYMid meet', cover: 'xMidYMid slice' };
const fading: Keyframe[] = [{ opacity: 0 }, { opacity: 1, offset: 0.7 }, { opacity: 1 }];

/**
 * Browsers would repaint the page for every frame of a vector animation, so only its last frame
 * fades in, over the same time.
 */
export function VectorAnimation({
  animation,
  isLooping = false,
  resizeMode = 'contain',
  style,
  onFinish,
  ref,
}: VectorAnimationProps) {
  const drawing = useRef<HTMLDivElement>(null);
  const finish = useEvent(() => onFinish?.());
  const play = () => {
    for (const part of drawing.current?.getAnimations({ subtree: true }) ?? []) {
      part.currentTime = 0;
      part.play();
    }
  };
  useImperativeHandle(ref, () => ({ play }));
  const aspect = aspects[resizeMode];
  return (
    <View style={style}>
      <Drawing ref={drawing} {...{ animation, isLooping, aspect, finish }} />
    </View>
  );
}

type DrawingProps = {
  animation: AnimationData;
  isLooping: boolean;
  aspect: string;
  finish: () => void;
  ref: Ref<HTMLDivElement>;
};

/** Memoised: the animation starts when it mounts. */
const Drawing = memo(function Drawing({ animation, isLooping, aspect, finish, ref }: DrawingProps) {
  // Lottie's names: `fr` is the frame rate, `ip` and `op` the first and the last frame.
  const { fr, ip, op, w, h, assets, layers } = animation;
  const timing: KeyframeAnimationOptions = {
    duration: ((op - ip) / fr) * 1000,
    iterations: isLooping ? Number.POSITIVE_INFINITY : 1,
    fill: 'both',
  };
  const begin = (element: Element | null) => animateWhileMounted(element, fading, timing, finish);
  return (
    <div ref={ref} style={{ width: '100%', height: '100%' }}>
      <svg
        ref={begin}
        aria-hidden
        width="100%"
        height="100%"
        viewBox={`0 0 ${w} ${h}`}
        preserveAspectRatio={aspect}
      >
        {(layers as Layer[]).map((layer) => drawLayer(layer, assets as Picture[])).reverse()}
      </svg>
    </div>
  );
});
