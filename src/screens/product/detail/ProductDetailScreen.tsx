import { observer } from 'mobx-react-lite';
import { useDeferredValue, useRef, useState } from 'react';
import {
  Animated,
  type FlatList,
  type NativeScrollEvent,
  Platform,
  StyleSheet,
  useWindowDimensions,
  View,
} from 'react-native';
import { colors } from '@/foundation/colors';
import { SCREEN_HOME } from '@/foundation/routes';
import { strings } from '@/foundation/strings';
import { openOrReturn } from '@/navigation/moves';
import { Notice } from '@/ui/alert/Question';
import { CustomStatusBar } from '@/ui/basic/CustomStatusBar';
import { labels } from '@/ui/basic/labels';
import { LoadFailure } from '@/ui/list/ListState';
import { useAnimatedValue } from '@/ui/motion/useAnimatedValue';
import { useHeaderHeight } from '@/ui/page/HeaderBand';
import { PhotoHeader } from '@/ui/page/PhotoHeader';
import { RecordPlaceholder } from '@/ui/page/RecordPlaceholder';
import { YoutubePlayer } from '@/ui/player/YoutubePlayer';
import { BottomBar } from './BottomBar';
import { ContentImage, FoldButton } from './ContentImage';
import { Description } from './Description';
import { OptionTable } from './OptionTable';
import { PhotoSlider } from './PhotoSlider';
import { ProductFoot } from './ProductFoot';
import { type OpenMenu, ProductMenu } from './ProductMenu';
import { ProductSummary } from './ProductSummary';
import { QuickMessages } from './QuickMessages';
import { shareProduct } from './shareProduct';
import { type ContentImageRow, useContentImages } from './useContentImages';
import { useProductPage } from './useProductPage';
import { useTradeChat } from './useTradeChat';

/** How much of the photos has to be gone before the header gets a ground. */
const GONE = 0.7;

/** One product, to look at closely and to decide on. */
export const ProductDetailScreen = observer(function ProductDetailScreen() {
  const page = useProductPage();
  const chat = useTradeChat(page);
  const width = Math.ceil(useWindowDimensions().width);
  const headerHeight = useHeaderHeight();
  const scrollY = useAnimatedValue(0);
  const [isScrolled, setIsScrolled] = useState(false);
  const [menu, setMenu] = useState<OpenMenu>();
  const { product, state } = page;
  // Nobody sees it yet.
  const hasFoot = useDeferredValue(state === 'loaded');
  const images = useContentImages(product?.content_images);
  const photos = product?.images ?? [];
  const isSolid = isScrolled || photos.length === 0;

  const list = useRef<FlatList<ContentImageRow>>(null);
  const offset = useRef(0);
  const follow = ({ nativeEvent }: { nativeEvent: NativeScrollEvent }) => {
    offset.current = nativeEvent.contentOffset.y;
    setIsScrolled(offset.current >= GONE * (width - headerHeight));
  };
  const toggleImages = () => {
    // What stands below the pictures stays where it is on the screen.
    if (!images.isFolded)
      list.current?.scrollToOffset({
        offset: offset.current - images.foldableHeight,
        animated: false,
      });
    images.toggle();
  };

  const head = product && (
    <>
      {photos.length > 0 ? (
        <PhotoSlider images={photos} width={width} isSold={page.status === 2} scrollY={scrollY} />
      ) : (
        <View style={{ height: headerHeight }} />
      )}
      <ProductSummary page={page} onPressStatus={() => setMenu('tradeStatus')} />
      {state === 'failed' && <LoadFailure onRetry={page.load} />}
      {state === 'loaded' && (
        <>
          <OptionTable page={page} />
          <Description page={page} />
          <QuickMessages page={page} chat={chat} />
          {product.video_link ? (
            <YoutubePlayer
              videoLink={product.video_link}
              style={styles.video}
              trackProps={{
                place: 'second',
                type: 'youtube',
                video_id: product.video_link,
                content_id: product.id,
                title: product.title ?? '',
              }}
            />
          ) : null}
        </>
      )}
    </>
  );
  return (
    <View style={styles.screen}>
      <CustomStatusBar
        barStyle={isSolid || Platform.OS !== 'ios' ? 'dark-content' : 'light-content'}
        backgroundColor={colors.$white}
      />
      <PhotoHeader
        isSolid={isSolid}
        left={[
          { name: 'back', label: labels.back, onPress: page.leavePage, isInstant: true },
          { name: 'home', label: strings.tab_home, onPress: () => openOrReturn(SCREEN_HOME) },
        ]}
        right={[
          {
            name: 'share',
            label: labels.share,
            onPress: () => product && shareProduct(product),
          },
          {
            name: 'more',
            label: labels.more,
            isDisabled: state !== 'loaded',
            onPress: () => setMenu('more'),
          },
        ]}
      />
      {product ? (
        <Animated.FlatList<ContentImageRow>
          ref={list}
          data={images.rows}
          keyExtractor={({ id, url }) => `${id}${url}`}
          renderItem={({ item }) => <ContentImage row={item} width={width} images={images} />}
          ListHeaderComponent={head}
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
            listener: follow,
          })}
          contentContainerStyle={styles.content}
        />
      ) : (
        <RecordPlaceholder hasFailed={state === 'failed'} onRetry={page.load} />
      )}
      <BottomBar page={page} chat={chat} />
      <ProductMenu page={page} open={menu} onClose={() => setMenu(undefined)} />
      {chat.refusal && <Notice alertType={chat.refusal} onClose={chat.closeRefusal} />}
    </View>
  );
});

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: colors.$white },
  content: { paddingBottom: 40 },
  video: { marginHorizontal: 20, marginBottom: 28 },
});
