import { type ReactNode, useRef } from 'react';
import { StyleSheet, View } from 'react-native';
import { colors } from '@/foundation/colors';
import { strings } from '@/foundation/strings';
import { ActionButton } from '@/ui/basic/ActionButton';
import { CustomText } from '@/ui/basic/CustomText';
import { EmphasisText } from '@/ui/basic/EmphasisText';
import { Heading } from '@/ui/basic/Heading';
import { typeScale } from '@/ui/basic/typeScale';
import { GestureSheet, type GestureSheetProps, type SheetHandle } from '@/ui/sheet/GestureSheet';
import { SheetScroll } from '@/ui/sheet/SheetScroll';

type BottomSheetFraudGuideProps = Pick<
  GestureSheetProps,
  'onDismiss' | 'isAutoRouteChangeClose'
> & {
  /** Called with 0 to open the fraud search. */
  onCallback: (code: 0) => void;
};

const accent = colors.$sunrise_orange_60;

const examples = [
  { text: strings.fraud_inquiry_guide_1, color: colors.$txt_primary_1 },
  { text: strings.fraud_inquiry_guide_2, color: accent },
  { text: strings.fraud_inquiry_guide_3, color: accent },
];

/** Advice on safe trading, with a link to the fraud search. */
export function BottomSheetFraudGuide({
  onCallback,
  isAutoRouteChangeClose = false,
  ...props
}: BottomSheetFraudGuideProps) {
  const sheet = useRef<SheetHandle>(null);
  const openSearch = () => {
    sheet.current?.close();
    onCallback(0);
  };
  return (
    <GestureSheet
      ref={sheet}
      {...props}
      isAutoRouteChangeClose={isAutoRouteChangeClose}
      height="100%"
      foot={<ActionButton text={strings.confirm} onPress={openSearch} />}
    >
      <SheetScroll contentContainerStyle={styles.content}>
        <View style={styles.title}>
          <Heading style={typeScale.question}>{strings.trading_caution}</Heading>
        </View>
        <Rule number={1}>
          <CustomText style={styles.text}>
            {strings.trading_caution_guide_1}
            <CustomText
              fontWeight="bold"
              style={[styles.text, { color: accent }]}
              props={{ onPress: openSearch }}
            >
              {` > ${strings.view_fraud_history}`}
            </CustomText>
          </CustomText>
        </Rule>
        <View style={styles.box}>
          {examples.map(({ text, color }) => (
            <EmphasisText
              key={text}
              text={text}
              style={typeScale.body}
              emphasis={{ color }}
              emphasisWeight="bold"
            />
          ))}
        </View>
        <Rule number={2}>
          <CustomText style={styles.text}>{strings.trading_caution_guide_2}</CustomText>
        </Rule>
        <Rule number={3}>
          <EmphasisText
            text={strings.trading_caution_guide_3}
            style={styles.text}
            emphasisWeight="bold"
          />
        </Rule>
      </SheetScroll>
    </GestureSheet>
  );
}

const Rule = ({ number, children }: { number: number; children: ReactNode }) => (
  <View style={styles.rule}>
    <CustomText fontWeight="bold" style={[styles.text, styles.number]}>
      {`${number}.`}
    </CustomText>
    <View style={styles.words}>{children}</View>
  </View>
);

const styles = StyleSheet.create({
  content: { gap: 20, paddingTop: 20, paddingHorizontal: 20, paddingBottom: 32 },
  title: {
    alignSelf: 'flex-start',
    marginBottom: 12,
    borderBottomWidth: 3,
    borderBottomColor: accent,
  },
  rule: { flexDirection: 'row', gap: 8 },
  // Aligns the texts of all rules.
  number: { minWidth: 16 },
  words: { flex: 1 },
  text: typeScale.row,
  box: {
    gap: 8,
    padding: 16,
    borderWidth: 1,
    borderRadius: 8,
    borderColor: accent,
    backgroundColor: colors.$sunrise_orange_05,
  },
});
