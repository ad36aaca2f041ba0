import { useState } from 'react';
import { Animated, Easing, Platform, StyleSheet, useWindowDimensions, View } from 'react-native';
import { ModalMediaViewer } from '@/components/post/ModalMediaViewer';
import { isVideo } from '@/foundation/media/medium';
import { lightTap } from '@/platform/window/haptics';
import type { FeedData, Media } from '@/records';
import { Pressable } from '@/ui/basic/Pressable';
import { SideScroll } from '@/ui/basic/SideScroll';
import { useAnimatedValue } from '@/ui/motion/useAnimatedValue';
import { usePinch } from '@/ui/motion/usePinch';
import { FeedMediaListItem } from './FeedMediaListItem';
import { mediaBox, playableVideo, STRIP_HEIGHT } from './mediaBox';
import { useStripOffset } from './useStripOffset';

const MARGIN = 20;
const GAP = 8;
const RADIUS = 8;

type MediaStripProps = {
  post: FeedData;
  /** The only strip on the screen that may play a video. */
  isViewable?: boolean;
  /** Called for a tap between the media or beside them: the strip covers the card below. */
  onPressAround?: () => void;
};

/**
 * A post's photos and videos in a horizontal strip. Pinching pushes them together and pulls them
 * apart.
 */
export function MediaStrip({ post, isViewable = true, onPressAround }: MediaStripProps) {
  const { medias = [] } = post;
  const { remountKey, isTouched, touch } = useRemountKey(post.id);
  const [opened, setOpened] = useState<number>();
  if (opened !== undefined && !isTouched) setOpened(undefined);
  const Strip = medias.length === 1 ? Single : Several;
  if (medias.length === 0) return null;
  return (
    <>
      <Strip
        key={remountKey}
        post={post}
        medias={medias}
        isViewable={isViewable}
        onPressAround={onPressAround}
        onTouch={touch}
        onOpen={(media) => {
          touch();
          setOpened(medias.indexOf(media));
        }}
      />
      {opened !== undefined && (
        <ModalMediaViewer
          mediaList={medias}
          mediaIndex={opened}
          contentData={post}
          onRequestClose={() => setOpened(undefined)}
        />
      )}
    </>
  );
}

/**
 * Lists reuse rows for other posts. A strip that was scrolled, pinched or opened is remounted then;
 * an untouched one only gets the new media.
 */
function useRemountKey(id: FeedData['id']) {
  const [state, setState] = useState({ id, remountKey: 0, isTouched: false });
  const { remountKey, isTouched } = state;
  if (state.id !== id)
    setState({ id, remountKey: isTouched ? remountKey + 1 : remountKey, isTouched: false });
  const touch = () => !isTouched && setState({ id, remountKey, isTouched: true });
  return { remountKey, isTouched, touch };
}

/** A video's key is its id, so that no player is reused for another video. Photos can be reused. */
const keyOf = (media: Media, index: number) => (isVideo(media) ? `video ${media.id}` : index);

type StripProps = Pick<MediaStripProps, 'post' | 'onPressAround'> & {
  medias: Media[];
  isViewable: boolean;
  onTouch: () => void;
  onOpen: (media: Media) => void;
};

const useWidth = () => Math.ceil(useWindowDimensions().width);

function Single({ post, medias, isViewable, onOpen }: StripProps) {
  const widest = useWidth() - 2 * MARGIN;
  return medias.map((media, index) => (
    <FeedMediaListItem
      key={keyOf(media, index)}
      data={media}
      index={index}
      contentData={post}
      isViewable={isViewable}
      handlePressBtnThumbnail={onOpen}
      style={[styles.single, mediaBox(media, widest, true, STRIP_HEIGHT)]}
    />
  ));
}

function Several({ post, medias, isViewable, onPressAround, onTouch, onOpen }: StripProps) {
  const width = useWidth();
  const { stage, isMovable, apart, pinch } = usePinchedTogether(onTouch);
  const { offset, mountedWidth, onScroll, mountAll } = useStripOffset(width);
  const gap = stage === 'joined' ? 0 : GAP;
  const boxes = medias.map((media) => mediaBox(media, width - 2 * MARGIN, false, STRIP_HEIGHT));
  const playing = playableVideo(medias, boxes, { offset, width, margin: MARGIN, gap });
  let end = MARGIN - gap;
  const starts = boxes.map((box) => {
    const start = end + gap;
    end = start + box.width;
    return start;
  });
  return (
    <View {...pinch} style={styles.pinched}>
      <SideScroll
        scrollEventThrottle={32}
        onScroll={(event) => {
          onTouch();
          onScroll(event);
        }}
        onFocus={() => {
          onTouch();
          mountAll();
        }}
        contentContainerStyle={[styles.strip, { width: end + MARGIN }]}
      >
        {onPressAround && (
          <Pressable
            // Screen readers use the card's link.
            accessible={false}
            feedback="highlight"
            style={StyleSheet.absoluteFill}
            onPress={onPressAround}
          />
        )}
        {medias.map((media, index) => {
          const isLast = index === medias.length - 1;
          const frame = [
            boxes[index],
            index > 0 && styles.next,
            stage !== 'apart' && styles.withoutEdge,
            isMovable && between(apart, index, isLast),
          ];
          const key = keyOf(media, index);
          // Media that were never near the visible part are placeholders.
          if ((starts[index] ?? 0) > mountedWidth) return <Animated.View key={key} style={frame} />;
          return (
            <FeedMediaListItem
              key={key}
              data={media}
              index={index}
              contentData={post}
              isViewable={isViewable && index === playing}
              handlePressBtnThumbnail={onOpen}
              style={frame}
            />
          );
        })}
      </SideScroll>
    </View>
  );
}

/**
 * `apart` runs from 1 to 0 while the media move together. Its animated styles are added with the
 * first pinch, since most strips are never pinched.
 */
function usePinchedTogether(onStart: () => void) {
  const [stage, setStage] = useState<'apart' | 'parting' | 'joined'>('apart');
  const [isMovable, setIsMovable] = useState(false);
  const apart = useAnimatedValue(1);
  const join = (isClosing: boolean) => {
    if (isClosing === (stage === 'joined')) return;
    setStage(isClosing ? 'joined' : 'parting');
    lightTap();
    Animated.timing(apart, {
      toValue: isClosing ? 0 : 1,
      duration: 200,
      easing: Easing.ease,
      useNativeDriver: Platform.OS !== 'web',
    }).start(({ finished }) => finished && !isClosing && setStage('apart'));
  };
  const pinch = usePinch(join, () => {
    onStart();
    setIsMovable(true);
  });
  return { stage, isMovable, apart, pinch };
}

/** Moves a medium next to its neighbour and squares the corners between them. */
function between(apart: Animated.Value, index: number, isLast: boolean) {
  const run = (joined: number, alone: number) =>
    apart.interpolate({ inputRange: [0, 1], outputRange: [joined, alone] });
  const corner = run(0, RADIUS);
  return {
    ...(index > 0 && { borderTopStartRadius: corner, borderBottomStartRadius: corner }),
    ...(!isLast && { borderTopEndRadius: corner, borderBottomEndRadius: corner }),
    transform: [{ translateX: run(-GAP * index, 0) }],
  };
}

const styles = StyleSheet.create({
  single: { alignSelf: 'center' },
  // Otherwise browsers zoom the whole page.
  pinched: Platform.select<object>({ web: { touchAction: 'pan-x pan-y' }, default: {} }),
  strip: { minWidth: '100%', paddingLeft: MARGIN },
  next: { marginLeft: GAP },
  withoutEdge: { borderWidth: 0 },
});
