/*
 * Shows the upload guide as a sheet with a heading, a progress bar and pages. `current` ties them
 * together: `Pages` reports a new page through `onChange`, and the bar and the pages both follow.
 * Closing has two steps: `isVisible` turns false, and `onDismiss` runs once `SheetFrame` reports
 * that it has closed. The texts come from `pages` and the drawings from `guidePictures`, joined by
 * page and caption number.
 */
import { useState } from 'react';
import { Animated, StyleSheet, useWindowDimensions, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { colors } from '@/foundation/colors';
import { type StringKey, strings } from '@/foundation/strings';
import { CustomText } from '@/ui/basic/CustomText';
import { Heading } from '@/ui/basic/Heading';
import { Icon, type IconName } from '@/ui/basic/Icon';
import { Pages } from '@/ui/basic/Pages';
import { ScrollView } from '@/ui/basic/ScrollView';
import { typeScale } from '@/ui/basic/typeScale';
import { DrawnParts } from '@/ui/drawing/Drawing';
import { useAnimatedTo } from '@/ui/motion/useAnimatedTo';
import { SheetFrame } from '@/ui/sheet/SheetFrame';
import { guidePictures } from './guidePictures';

/**
 * `badge` lies over the lower right corner of every picture on its page; a page without one shows
 * the bare pictures.
 */
type GuidePage = { title: StringKey; captions: readonly StringKey[]; badge?: IconName };

/**
 * Positions matter: a caption finds its drawing by page and caption number, both counted from 1.
 * The second caption of the third page uses "3-2", so reordering means renaming keys in
 * `guidePictures` too.
 */
const pages: readonly GuidePage[] = [
  {
    title: 'product_upload_guide_1_title',
    captions: [
      'product_upload_guide_1_desc_1',
      'product_upload_guide_1_desc_2',
      'product_upload_guide_1_desc_3',
      'product_upload_guide_1_desc_4',
    ],
    badge: 'check',
  },
  {
    title: 'product_upload_guide_2_title',
    captions: [
      'product_upload_guide_2_desc_1',
      'product_upload_guide_2_desc_2',
      'product_upload_guide_2_desc_3',
      'product_upload_guide_2_desc_4',
    ],
  },
  {
    title: 'product_upload_guide_3_title',
    captions: [
      'product_upload_guide_3_desc_1',
      'product_upload_guide_3_desc_2',
      'product_upload_guide_3_desc_3',
    ],
  },
  {
    title: 'product_upload_guide_4_title',
    captions: [
      'product_upload_guide_4_desc_1',
      'product_upload_guide_4_desc_2',
      'product_upload_guide_4_desc_3',
      'product_upload_guide_4_desc_4',
    ],
    badge: 'close',
  },
];

const EDGE = 20;
const BETWEEN = 12;
/** Height above the content: the handle bar, and a strip where the screen below stays visible. */
const ABOVE = 33;

/** Tips for selling, as four illustrated pages. */
export function UploadGuide({ onDismiss }: { onDismiss: () => void }) {
  // Starts true because the guide is mounted only to be shown. A blur changes this flag alone; the
  // parent removes the guide later.
  const [isVisible, setIsVisible] = useState(true);
  const window = useWindowDimensions();
  // Rounded up to a whole number, so that a page is never narrower than the window: 411.4 becomes
  // 412.
  const width = Math.ceil(window.width);
  const { top } = useSafeAreaInsets();
  const [current, setCurrent] = useState(0);
  return (
    <SheetFrame
      isVisible={isVisible}
      isDraggable
      keepsOwnBottom
      onScreenBlur={() => setIsVisible(false)}
      onClosed={onDismiss}
    >
      <View style={{ height: Math.ceil(window.height) - top - ABOVE, flexShrink: 1 }}>
        <Heading style={styles.heading}>{strings.product_upload_guide_title}</Heading>
        <Progress share={(current + 1) / pages.length} width={width - 2 * EDGE} />
        <Pages
          count={pages.length}
          pageWidth={width}
          current={current}
          onChange={setCurrent}
          renderPage={(index) => <PageContent number={index + 1} width={width} />}
        />
      </View>
    </SheetFrame>
  );
}

function Progress({ share, width }: { share: number; width: number }) {
  // The fill is as wide as the track, which clips it, and is shifted left by the share still to
  // come. On the first of four pages with a width of 350, that is 350 * (0.25 - 1) = -262.5, which
  // leaves 87.5 visible; on the last page the shift is 0.
  const away = useAnimatedTo(width * (share - 1), { duration: 100 });
  return (
    <View style={styles.track}>
      <Animated.View style={[styles.fill, { transform: [{ translateX: away }] }]} />
    </View>
  );
}

function PageContent({ number, width }: { number: number; width: number }) {
  // `number` starts at 1 to match the picture keys, the array at 0. A number outside the list
  // gives undefined, and nothing is rendered.
  const page = pages[number - 1];
  // Two pictures and the gap fill a row exactly, so the items wrap after every second one. A width
  // of 390 gives (390 - 40 - 12) / 2 = 169. The styles must keep using the same `EDGE` and
  // `BETWEEN`, or the pairs no longer fit.
  const size = (width - 2 * EDGE - BETWEEN) / 2;
  if (!page) return null;
  return (
    <ScrollView contentContainerStyle={styles.page}>
      <CustomText fontWeight="bold" style={styles.title}>
        {strings[page.title]}
      </CustomText>
      <View style={styles.items}>
        {page.captions.map((caption, index) => (
          <View key={caption} style={{ width: size }}>
            <View style={[styles.picture, { width: size, height: size }]}>
              <DrawnParts parts={guidePictures[`${number}-${index + 1}`] ?? []} size={size} />
              {page.badge && (
                <View style={styles.badge}>
                  <Icon name={page.badge} size={16} color={colors.$white} />
                </View>
              )}
            </View>
            <CustomText style={styles.caption}>{strings[caption]}</CustomText>
          </View>
        ))}
      </View>
    </ScrollView>
  );
}

const styles = StyleSheet.create({
  heading: {
    ...typeScale.title,
    marginHorizontal: EDGE,
    paddingVertical: 14,
    textAlign: 'center',
    color: colors.$gray60,
  },
  track: {
    height: 3,
    marginTop: 8,
    marginHorizontal: EDGE,
    overflow: 'hidden',
    backgroundColor: colors.$gray10,
  },
  fill: { height: 3, backgroundColor: colors.$black },
  page: { paddingVertical: 40, paddingHorizontal: EDGE },
  title: { ...typeScale.question, paddingBottom: 28, color: colors.$black },
  items: { flexDirection: 'row', flexWrap: 'wrap', columnGap: BETWEEN },
  picture: { overflow: 'hidden', backgroundColor: colors.$gray05 },
  badge: {
    position: 'absolute',
    right: 0,
    bottom: 0,
    padding: 8,
    backgroundColor: colors.$black_a70,
  },
  caption: { ...typeScale.body, minHeight: 76, paddingTop: 12, color: colors.$black },
});
