/*
 * Presents a full-height sheet with a fixed header to pull and a dark scrolling page below it. The
 * page holds a two-line title and three numbered topics, built from `Topic` for the frame and
 * `Point` for a ticked line. All of it sits in one centred column whose width is calculated from
 * the window. The button at the end closes the sheet through its handle.
 */
import { type ReactNode, useRef } from 'react';
import { StyleSheet, useWindowDimensions, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { colors } from '@/foundation/colors';
import { strings } from '@/foundation/strings';
import { ActionButton } from '@/ui/basic/ActionButton';
import { CustomText } from '@/ui/basic/CustomText';
import { EmphasisText } from '@/ui/basic/EmphasisText';
import { Heading } from '@/ui/basic/Heading';
import { Icon } from '@/ui/basic/Icon';
import { typeScale } from '@/ui/basic/typeScale';
import { Drawing, type DrawingName } from '@/ui/drawing/Drawing';
import { GestureSheet, type SheetHandle } from '@/ui/sheet/GestureSheet';
import { PullArea } from '@/ui/sheet/PullArea';
import { SheetScroll } from '@/ui/sheet/SheetScroll';

/** Up to this window width, the texts have a width of their own. */
const SMALL = 375;

/** Explains crew chats. */
export function BottomSheetCrewChatGuide({ onDismiss }: { onDismiss: () => void }) {
  // Added to the 60 below the content, because the sheet leaves the bottom to its content here
  // (`keepsOwnBottom`). An inset of 34 gives a padding of 94.
  const { bottom } = useSafeAreaInsets();
  // The button closes through this handle and doesn't call `onDismiss` itself; that callback
  // belongs to the sheet.
  const sheet = useRef<SheetHandle>(null);
  // Rounded up, so 374.5 becomes 375 and still counts as small. The column is 295 wide up to 375
  // and 80 less than the window beyond: 376 gives 296 and 390 gives 310, so there is no jump at
  // the limit. A window of 320 keeps 295, with 12.5 left on each side.
  const width = Math.ceil(useWindowDimensions().width);
  // The string has to contain a line break, since its two lines are styled differently. Without
  // one, `answer` is undefined and the second line shows only the drawing; a third line would be
  // dropped.
  const [question, answer] = strings.crew_chat_guide_title.split('\n');
  return (
    <GestureSheet ref={sheet} height="100%" keepsOwnBottom onDismiss={onDismiss}>
      <PullArea style={styles.head}>
        <Heading style={typeScale.title}>{strings.crew_chat_guide}</Heading>
      </PullArea>
      <SheetScroll
        style={styles.ground}
        contentContainerStyle={[styles.content, { paddingBottom: bottom + 60 }]}
      >
        <View style={{ width: width <= SMALL ? 295 : width - 80 }}>
          <View style={styles.title}>
            <CustomText fontWeight="bold" style={[styles.large, styles.band]}>
              {question}
            </CustomText>
            <View style={styles.line}>
              <CustomText fontWeight="bold" style={[styles.large, styles.white]}>
                {answer}
              </CustomText>
              <Drawing name="crew" size={40} />
            </View>
          </View>
          <Icon name="arrowDown" size={40} color={colors.$white} style={styles.arrow} />
          <Topic number="01" title={strings.crew_chat_guide_topic_1} drawing="mug">
            <CustomText style={styles.text}>
              {strings.crew_chat_guide_topic_1_description_1}
            </CustomText>
          </Topic>
          <Topic number="02" title={strings.crew_chat_guide_topic_2} drawing="campfire">
            <Point text={strings.crew_chat_guide_topic_2_description_1} />
            <Point text={strings.crew_chat_guide_topic_2_description_2} />
            <Point text={strings.crew_chat_guide_topic_2_description_3} />
            <CustomText fontWeight="bold" style={[styles.text, styles.green, styles.quote]}>
              {strings.crew_chat_guide_topic_2_description_4}
            </CustomText>
          </Topic>
          <Topic number="03" title={strings.crew_chat_guide_topic_3}>
            <Point text={strings.crew_chat_guide_topic_3_description_1} />
            <Point text={strings.crew_chat_guide_topic_3_description_2} />
          </Topic>
          <ActionButton isQuiet text={strings.close} onPress={() => sheet.current?.close()} />
        </View>
      </SheetScroll>
    </GestureSheet>
  );
}

/**
 * `number` is a string so that it can keep its leading zero, as in "01".
 */
type TopicProps = { number: string; title: string; drawing?: DrawingName; children: ReactNode };

/**
 * The frame of one topic: number, title and rule, with the children below. The drawing is
 * optional, and the title line is aligned at the bottom so that a drawing stands level with the
 * last line of a longer title.
 */
const Topic = ({ number, title, drawing, children }: TopicProps) => (
  <View style={styles.topic}>
    <CustomText fontWeight="bold" style={[typeScale.title, styles.green]}>
      {number}
    </CustomText>
    <View style={styles.line}>
      <CustomText fontWeight="bold" style={[typeScale.section, styles.white]}>
        {title}
      </CustomText>
      {drawing && <Drawing name={drawing} size={28} />}
    </View>
    <View style={styles.rule} />
    {children}
  </View>
);

/**
 * The text takes the remaining width (`flex: 1`), so long lines wrap beside the tick instead of
 * running out of the row. `emphasis` is the style for the stressed parts of the text.
 */
const Point = ({ text }: { text: string }) => (
  <View style={styles.point}>
    <Icon name="check" size={20} color={colors.$nature_green50} />
    <EmphasisText text={text} emphasis={styles.green} style={[styles.text, styles.pointText]} />
  </View>
);

/**
 * `white` and `green` set only a colour and come after the text style in each array, because the
 * later entry wins. That is how the closing quote of the second topic turns green although `text`
 * is white. `alignSelf` in `band` keeps the coloured background as wide as its text instead of the
 * whole column.
 */
const styles = StyleSheet.create({
  head: { alignItems: 'center', paddingVertical: 14, backgroundColor: colors.$white },
  ground: { backgroundColor: colors.$mattblack },
  content: { alignItems: 'center', paddingTop: 60 },
  title: { gap: 8 },
  large: { fontSize: 32, lineHeight: 40 },
  band: {
    alignSelf: 'flex-start',
    paddingHorizontal: 6,
    color: colors.$black,
    backgroundColor: colors.$nature_green50,
  },
  line: { flexDirection: 'row', alignItems: 'flex-end', gap: 8 },
  arrow: { marginVertical: 60 },
  topic: { gap: 12, marginBottom: 60 },
  rule: { height: 1, backgroundColor: colors.$white },
  white: { color: colors.$white },
  green: { color: colors.$nature_green50 },
  text: { ...typeScale.row, color: colors.$white },
  point: { flexDirection: 'row', gap: 8 },
  pointText: { flex: 1 },
  quote: { marginTop: 12, textAlign: 'center' },
});
