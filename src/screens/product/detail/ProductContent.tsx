/*
 * Draws the scrollable body of a product's page as one list whose rows are the long content
 * pictures. Everything above them is the list's header, and the fold button and the foot are its
 * footer, so the whole page shares one scroll position. Each scroll event moves scrollY, which the
 * photo slider follows, and also reaches a listener that stores the offset, passes the event on to
 * the reading place and reports whether the photos are gone. Folding the pictures depends on that
 * stored offset.
 */
import { observer } from 'mobx-react-lite';
import { useDeferredValue, useRef } from 'react';
import {
  Animated,
  type FlatList,
  type NativeScrollEvent,
  Platform,
  StyleSheet,
  useWindowDimensions,
  View,
} from 'react-native';
import { LoadFailure } from '@/ui/list/ListState';
import { useAnimatedValue } from '@/ui/motion/useAnimatedValue';
import { useHeaderHeight } from '@/ui/page/HeaderBand';
import { RecordPlaceholder } from '@/ui/page/RecordPlaceholder';
import { YoutubePlayer } from '@/ui/player/YoutubePlayer';
import { ContentImage, FoldButton } from './ContentImage';
import { Description } from './Description';
import { OptionTable } from './OptionTable';
import { PhotoSlider } from './PhotoSlider';
import { ProductFoot } from './ProductFoot';
import { ProductSummary } from './ProductSummary';
import { QuickMessages } from './QuickMessages';
import { type ContentImageRow, useContentImages } from './useContentImages';
import type { ProductPage } from './useProductPage';
import { useReadingPlace } from './useReadingPlace';
import type { TradeChat } from './useTradeChat';

/** The header gets a background once this part of the photos is scrolled away. */
const SOLID_AFTER = 0.7;

type ProductContentProps = {
  page: ProductPage;
  chat: TradeChat;
  onPressStatus: () => void;
  /** Called with whether the photos are scrolled away from below the header. */
  onScrolledAway: (isAway: boolean) => void;
};

/** The scrolled content of a product's page, from its photos to the related products. */
export const ProductContent = observer(function ProductContent({
  page,
  chat,
  onPressStatus,
  onScrolledAway,
}: ProductContentProps) {
  // Rounded up to a whole number, so 392.7 becomes 393. The pictures, the head, the foot and the
  // scroll threshold all use this one value.
  const width = Math.ceil(useWindowDimensions().width);
  const headerHeight = useHeaderHeight();
  const scrollY = useAnimatedValue(0);
  const { product, state } = page;
  // The footer is below the visible area, so it renders with lower priority.
  const hasFoot = useDeferredValue(state === 'loaded');
  // Runs before the product is there, with undefined as its pictures, because hooks must be called
  // in the same order on every render and so can't follow the early return below.
  const images = useContentImages(width, product?.content_images);

  const list = useRef<FlatList<ContentImageRow>>(null);
  // A ref and not state, as it changes with every scroll event and nothing drawn depends on it.
  // Only toggleImages and the threshold check read it.
  const offset = useRef(0);
  const { head, notePlace } = useReadingPlace(list, width, images);
  const onScroll = ({ nativeEvent }: { nativeEvent: NativeScrollEvent }) => {
    offset.current = nativeEvent.contentOffset.y;
    notePlace(nativeEvent);
    // Takes the photos to be as tall as the screen is wide, less the part under the header. With a
    // width of 393 and a header of 93 that leaves 300, so the header turns solid from an offset of
    // 210. This is called on every scroll event, so the callback has to be cheap when the answer
    // stays the same.
    onScrolledAway(offset.current >= SOLID_AFTER * (width - headerHeight));
  };
  const toggleImages = () => {
    // Keeps the content below the pictures in place when they fold.
    if (!images.isFolded)
      list.current?.scrollToOffset({
        offset: offset.current - images.foldableHeight,
        animated: false,
      });
    // Comes after the scroll, since isFolded and foldableHeight must still describe the unfolded
    // pictures there. At an offset of 3000 with 1200 to fold, the list first jumps to 1800.
    // Unfolding doesn't scroll.
    images.toggle();
  };

  // Only for a page without any product. When loading fails but a product is already there, the
  // page stays and ProductHead shows the failure below the summary.
  if (!product) return <RecordPlaceholder hasFailed={state === 'failed'} onRetry={page.load} />;
  return (
    <Animated.FlatList<ContentImageRow>
      ref={list}
      data={images.rows}
      keyExtractor={({ id, url }) => `${id}${url}`}
      renderItem={({ item }) => <ContentImage row={item} width={width} images={images} />}
      ListHeaderComponent={
        <View ref={head}>
          <ProductHead {...{ page, chat, width, scrollY, onPressStatus }} />
        </View>
      }
      ListFooterComponent={
        hasFoot ? (
          <>
            <FoldButton images={images} onPress={toggleImages} />
            <ProductFoot page={page} width={width} />
          </>
        ) : undefined
      }
      scrollEventThrottle={16}
      onScroll={Animated.event([{ nativeEvent: { contentOffset: { y: scrollY } } }], {
        useNativeDriver: Platform.OS !== 'web',
        listener: onScroll,
      })}
      contentContainerStyle={styles.content}
    />
  );
});

type ProductHeadProps = Pick<ProductContentProps, 'page' | 'chat' | 'onPressStatus'> & {
  width: number;
  scrollY: Animated.Value;
};

/**
 * The content above the long pictures. A component of its own, so that changes of the pictures
 * don't redraw it.
 */
const ProductHead = observer(function ProductHead({
  page,
  chat,
  width,
  scrollY,
  onPressStatus,
}: ProductHeadProps) {
  const headerHeight = useHeaderHeight();
  const { product, state } = page;
  // An observer can render without its parent, so the parent's own check for a product isn't
  // enough here.
  if (!product) return null;
  const { images: photos = [], video_link } = product;
  // Without photos, an empty view of the header's height keeps the summary from starting
  // underneath the header. Until the state is 'loaded' or 'failed', a product that is already
  // known shows just its photos and summary.
  return (
    <>
      {photos.length > 0 ? (
        <PhotoSlider images={photos} width={width} isSold={page.status === 2} scrollY={scrollY} />
      ) : (
        <View style={{ height: headerHeight }} />
      )}
      <ProductSummary page={page} onPressStatus={onPressStatus} />
      {state === 'failed' && <LoadFailure onRetry={page.load} />}
      {state === 'loaded' && (
        <>
          <OptionTable page={page} />
          <Description page={page} />
          <QuickMessages page={page} chat={chat} />
          {video_link ? (
            <YoutubePlayer
              videoLink={video_link}
              style={styles.video}
              trackProps={{
                place: 'second',
                type: 'youtube',
                video_id: video_link,
                content_id: product.id,
                title: product.title ?? '',
              }}
            />
          ) : null}
        </>
      )}
    </>
  );
});

const styles = StyleSheet.create({
  content: { paddingBottom: 40 },
  video: { marginHorizontal: 20, marginBottom: 28 },
});
