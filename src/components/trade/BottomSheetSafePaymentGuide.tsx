/*
 * Draws a full-height sheet with a fixed title row and, below it, a dark scrolling column of three
 * numbered topics. The sheet is open from its first draw. The close button, and on request the
 * loss of the screen's focus, only set `isVisible` to false; the frame gets `onDismiss` as its
 * `onClosed`, so the opener hears of the end from the frame and not from the button. The wording
 * comes from the shared strings, and the topics share one layout through `Topic`.
 */
import { type ReactNode, useState } from 'react';
import { StyleSheet, useWindowDimensions, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { colors } from '@/foundation/colors';
import { type StringKey, strings } from '@/foundation/strings';
import { CustomText } from '@/ui/basic/CustomText';
import { EmphasisText } from '@/ui/basic/EmphasisText';
import { Heading } from '@/ui/basic/Heading';
import { Icon, type IconName } from '@/ui/basic/Icon';
import { IconButton } from '@/ui/basic/IconButton';
import { labels } from '@/ui/basic/labels';
import { typeScale } from '@/ui/basic/typeScale';
import { PullArea } from '@/ui/sheet/PullArea';
import { SheetFrame } from '@/ui/sheet/SheetFrame';
import { SheetScroll } from '@/ui/sheet/SheetScroll';

type BottomSheetSafePaymentGuideProps = {
  /** The sheet has closed, for whatever reason; its opener then removes it. */
  onDismiss: () => void;
  /**
   * Off by default: the frame then gets no `onScreenBlur`, and losing the focus does not change
   * `isVisible`.
   */
  isAutoRouteChangeClose?: boolean;
};

/** Explains that the service keeps the money until the goods have arrived. */
export function BottomSheetSafePaymentGuide({
  onDismiss,
  isAutoRouteChangeClose = false,
}: BottomSheetSafePaymentGuideProps) {
  // Nothing here sets this back to true. To show the guide again, its opener has to remove it and
  // mount it anew.
  const [isVisible, setIsVisible] = useState(true);
  // The column takes the window's width less 40 on both sides, but at least `NARROW`. A window of
  // 390 gives 310; one of 375 gives exactly 295; one of 320 also gives 295, where the margins
  // alone would leave 240.
  const { width } = useWindowDimensions();
  // The sheet sets `keepsOwnBottom`, so the scrolled content adds the safe area to its own
  // padding: an inset of 34 makes 140 + 34 = 174. The last lines can so be scrolled clear of the
  // phone's lower edge, while the dark ground is free to reach it.
  const { bottom } = useSafeAreaInsets();
  // Only the title and the close button stand in the `PullArea`; the topics lie outside it, in the
  // scrolling part, so the close button stays in view however far the text is scrolled.
  return (
    <SheetFrame
      isVisible={isVisible}
      isDraggable
      gripSpacing={[13, 4]}
      keepsOwnBottom
      height="100%"
      style={styles.sheet}
      onScreenBlur={isAutoRouteChangeClose ? () => setIsVisible(false) : undefined}
      onClosed={onDismiss}
    >
      <PullArea>
        <Heading style={styles.title}>{strings.safe_payment_guide}</Heading>
        <IconButton
          name="close"
          label={labels.close}
          style={styles.close}
          onPress={() => setIsVisible(false)}
        />
      </PullArea>
      <SheetScroll
        style={styles.ground}
        contentContainerStyle={[
          styles.column,
          { width: Math.max(width - 80, NARROW), paddingBottom: 140 + bottom },
        ]}
      >
        <View style={styles.headline}>
          <CustomText fontWeight="bold" style={[styles.large, styles.label]}>
            {strings.safe_payment}
          </CustomText>
          <View style={styles.question}>
            <CustomText fontWeight="bold" style={styles.large}>
              {strings.what_is_it}
            </CustomText>
            <Icon name="shieldFilled" size={40} color={colors.$nature_blue40} />
          </View>
        </View>

        <Topic number="01" title="safe_payment_guide_topic_1" icon="lock">
          <CustomText fontWeight="medium" style={styles.text}>
            {strings.safe_payment_guide_topic_1_description_1}
          </CustomText>
        </Topic>

        <Topic number="02" title="safe_payment_guide_topic_2" icon="card">
          {steps.map((step, index) => (
            <View key={step} style={styles.row}>
              <CustomText fontWeight="bold" style={[styles.text, styles.number]}>
                {index + 1}
              </CustomText>
              <CustomText fontWeight="medium" style={styles.text}>
                {strings[step]}
              </CustomText>
            </View>
          ))}
          <CustomText fontWeight="bold" style={[styles.text, styles.closing]}>
            {strings.safe_payment_guide_topic_2_description_5}
          </CustomText>
        </Topic>

        <Topic number="03" title="safe_payment_guide_topic_3" icon="sparkle">
          {points.map((point) => (
            <View key={point} style={styles.row}>
              <Icon name="selected" size={20} color={colors.$white} behind={colors.$mattblack} />
              <EmphasisText
                text={strings[point]}
                fontWeight="medium"
                style={styles.text}
                emphasis={styles.emphasis}
              />
            </View>
          ))}
        </Topic>
      </SheetScroll>
    </SheetFrame>
  );
}

/** Column width on the smallest phones, where margins of 40 leave too little room. */
const NARROW = 295;

/**
 * The order here is the order on the screen, and the number before a step is its index plus one,
 * so moving an entry renumbers the list. The fifth description is left out because it closes the
 * topic as a centred line without a number. `satisfies` lets the compiler reject a key that has no
 * string.
 */
const steps = [
  'safe_payment_guide_topic_2_description_1',
  'safe_payment_guide_topic_2_description_2',
  'safe_payment_guide_topic_2_description_3',
  'safe_payment_guide_topic_2_description_4',
] as const satisfies StringKey[];

/**
 * These have no order to tell, so an icon stands before each in place of a number. The keys also
 * serve as React keys and must not repeat.
 */
const points = [
  'safe_payment_guide_topic_3_description_1',
  'safe_payment_guide_topic_3_description_2',
] as const satisfies StringKey[];

/**
 * `title` is the key of a string, not the text itself, while `number` is drawn as given, hence the
 * leading zero in "01".
 */
type TopicProps = { number: string; title: StringKey; icon: IconName; children: ReactNode };

/**
 * Each topic brings the arrow that leads to it. The headline and the topics are so joined by
 * arrows, and none follows the last topic.
 */
function Topic({ number, title, icon, children }: TopicProps) {
  // A fragment rather than a view: arrow, heading and body are laid out directly in the column,
  // and its width applies to them.
  return (
    <>
      <Icon name="arrowDown" size={40} color={colors.$white} style={styles.arrow} />
      <View accessibilityRole="header" style={styles.heading}>
        <CustomText fontWeight="bold" style={styles.topic}>
          {number}
        </CustomText>
        <View style={styles.question}>
          <CustomText fontWeight="bold" style={styles.topic}>
            {strings[title]}
          </CustomText>
          <Icon name={icon} size={28} color={colors.$nature_blue40} />
        </View>
      </View>
      <View style={styles.body}>{children}</View>
    </>
  );
}

/**
 * Where styles are combined in a list, the later one wins: `number` and `closing` must follow
 * `text` to replace its colour. `close` is positioned absolutely so that it takes no room from the
 * title, which stays centred over the full width. `label` needs `overflow: 'hidden'` for iOS to
 * clip a text's background to its rounded corner.
 */
const styles = StyleSheet.create({
  sheet: { borderTopLeftRadius: 20, borderTopRightRadius: 20 },
  title: { ...typeScale.title, color: colors.$gray60, textAlign: 'center', paddingBottom: 16 },
  close: { position: 'absolute', top: -2, right: 20 },
  ground: { flex: 1, backgroundColor: colors.$mattblack },
  column: { alignSelf: 'center', paddingTop: 100 },
  headline: { alignItems: 'center', gap: 8 },
  large: { fontSize: 32, lineHeight: 42, color: colors.$white },
  label: {
    paddingHorizontal: 12,
    color: colors.$black,
    backgroundColor: colors.$nature_blue40,
    borderBottomRightRadius: 12,
    overflow: 'hidden',
  },
  question: { flexDirection: 'row', alignItems: 'center', gap: 6 },
  arrow: { alignSelf: 'center', marginVertical: 40 },
  heading: { paddingBottom: 12, borderBottomWidth: 2, borderBottomColor: colors.$border_2 },
  topic: { ...typeScale.question, color: colors.$white },
  body: { gap: 16, paddingTop: 16 },
  row: { flexDirection: 'row', alignItems: 'flex-start', gap: 8 },
  text: { fontSize: 16, lineHeight: 24, color: colors.$gray30 },
  number: { minWidth: 20, textAlign: 'center', color: colors.$sunrise_orange_50 },
  closing: { marginTop: 12, textAlign: 'center', color: colors.$nature_blue40 },
  emphasis: { color: colors.$nature_blue40 },
});
