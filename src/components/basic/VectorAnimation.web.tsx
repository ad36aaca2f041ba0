/*
 * Plays a Lottie animation in the browser as an SVG whose elements run Web Animations. The outer
 * component offers play through its ref and passes on the end of the animation; the memoised
 * Drawing turns the layers into elements, which start moving when they are mounted.
 */
import { memo, type Ref, useImperativeHandle, useRef } from 'react';
import { View } from 'react-native';
import { useEvent } from '@/foundation/useEvent';
import { animateWhileThere, drawLayer, type Layer, type Picture } from './lottieLayer';
import type { AnimationData, VectorAnimationProps } from './VectorAnimation.types';

const aspects = { contain: 'xMidYMid meet', cover: 'xMidYMid slice' };

/** Browsers animate by themselves what phones need a library for. */
export function VectorAnimation({
  animation,
  isLooping = false,
  resizeMode = 'contain',
  style,
  onFinish,
  ref,
}: VectorAnimationProps) {
  const drawing = useRef<SVGSVGElement>(null);
  // Drawing gets this instead of onFinish itself, so that a caller's inline function doesn't
  // defeat the memo. Drawing again would replace the ref callbacks, and with them restart the
  // animations.
  const finish = useEvent(() => onFinish?.());
  const play = () => {
    // Finished animations are found too, because their fill of "both" keeps them in effect. Before
    // the drawing is mounted there is nothing to play.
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
  ref: Ref<SVGSVGElement>;
};

/** Drawn once: each element begins to move when it is there. */
const Drawing = memo(function Drawing({ animation, isLooping, aspect, finish, ref }: DrawingProps) {
  // Times are in frames: from ip 0 to op 90 at 30 frames a second, one round lasts 3000 ms.
  const { fr, ip, op, w, h, assets, layers } = animation;
  const timing: KeyframeAnimationOptions = {
    duration: ((op - ip) / fr) * 1000,
    iterations: isLooping ? Number.POSITIVE_INFINITY : 1,
    fill: 'both',
  };
  // An animation without keyframes on an empty element, as long as all the others, so that finish
  // is called once and not for each moving element. A looping animation has no end to watch.
  const watchEnd = (element: Element | null) => animateWhileThere(element, [[]], timing, finish);
  return (
    <svg
      ref={ref}
      aria-hidden
      width="100%"
      height="100%"
      viewBox={`0 0 ${w} ${h}`}
      preserveAspectRatio={aspect}
    >
      {!isLooping && <g ref={watchEnd} />}
      {(layers as Layer[])
        .map((layer) => drawLayer(layer, assets as Picture[], { first: ip, last: op, timing }))
        .reverse()}
    </svg>
  );
});
