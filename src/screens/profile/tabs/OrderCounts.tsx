/*
 * Shows four counts from the user's record, for sales or for purchases, as cells that open the
 * trades at the matching tab. The table `sides` pairs each label with a function that reads its
 * number, and the order of its cells carries meaning: the index picks the count, the colour and
 * the tab that openTrades gets. orderCounts does the reading without React, and the component only
 * formats and draws the result.
 */
import { observer } from 'mobx-react-lite';
import { StyleSheet, View } from 'react-native';
import { colors } from '@/foundation/colors';
import { getComma } from '@/foundation/format/number';
import { type StringKey, strings } from '@/foundation/strings';
import type { UserInfo } from '@/records';
import { useStore } from '@/stores/root';
import { CustomText } from '@/ui/basic/CustomText';
import { useHasRoom } from '@/ui/basic/largeTexts';
import { Pressable } from '@/ui/basic/Pressable';
import { typeScale } from '@/ui/basic/typeScale';
import { openTrades } from './fullLists';

/**
 * The function gives undefined when the record has no seller or buyer counts.
 */
type Cell = [label: StringKey, count: (user: UserInfo) => number | undefined];

/** In the order of the tabs that they open. */
const sides = {
  sell: {
    color: colors.$sunrise_orange_60,
    cells: [
      ['registered_product', ({ seller_counts }) => seller_counts?.all_product_count],
      ['progressing', ({ seller_counts }) => seller_counts?.reserved_order_count],
      ['sold_settlement', ({ seller_counts }) => seller_counts?.sold_order_count],
      ['cancel_refund', ({ seller_counts }) => seller_counts?.refunded_order_count],
    ],
  },
  buy: {
    color: colors.$nature_blue90,
    cells: [
      ['total', ({ buyer_counts }) => buyer_counts?.all_order_count],
      ['progressing', ({ buyer_counts }) => buyer_counts?.reserved_order_count],
      ['buy_payment', ({ buyer_counts }) => buyer_counts?.purchased_order_count],
      ['cancel_refund', ({ buyer_counts }) => buyer_counts?.refunded_order_count],
    ],
  },
} satisfies Record<string, { color: string; cells: Cell[] }>;

/** Width of a label's longest word, which Android would break. */
const LABEL = 50;
/** The margins of the strip and its cells. */
const AROUND = 2 * 20 + 4 * 8;

/** The counts for the tabs, from the user's record. */
export const orderCounts = (side: 'sell' | 'buy', user?: UserInfo) =>
  sides[side].cells.map(([, countOf]) => user && countOf(user));

/**
 * The number of the user's trades in each state, as seller or buyer. Without numbers until the
 * user's record has loaded.
 */
export const OrderCounts = observer(function OrderCounts({ side }: { side: 'sell' | 'buy' }) {
  // Read inside the observer, as MobX only tracks what is read while it renders.
  const { userInfo } = useStore().AuthStore;
  const { color, cells } = sides[side];
  // In the order of the cells, so counts[index] belongs to cells[index]. Without a user there are
  // still four entries, each undefined.
  const counts = orderCounts(side, userInfo);
  // Four labels need 4 * 50 = 200, beside 40 + 4 * 8 = 72 of margins. Without that room the cells
  // form two rows of two.
  const columns = useHasRoom(4 * LABEL, AROUND) ? 4 : 2;
  return (
    <View style={styles.strip}>
      {cells.map(([label], index) => {
        // Empty until the record is there, so that an unknown number doesn't look like 0.
        const count = userInfo ? getComma(counts[index]) : '';
        // Only the first cell, the total, has the colour of its side. A count of '0' loses it
        // again and is drawn in the secondary text colour.
        const shade = index === 0 ? color : colors.$txt_primary_1;
        // The basis is 80 / 4 = 20% or 80 / 2 = 40%, less than an equal share, so a row holds its
        // cells with some room to spare and flexGrow fills the rest. The dividing line is left out
        // for the first cell of a row: with two columns, cells 1 and 3 have it.
        return (
          <Pressable
            key={label}
            accessibilityRole="link"
            accessibilityLabel={`${strings[label]} ${count}`.trim()}
            style={[
              styles.cell,
              { flexBasis: `${80 / columns}%` },
              index % columns > 0 && styles.divided,
            ]}
            onPress={() => openTrades(side, index)}
          >
            <CustomText
              fontWeight="bold"
              style={[styles.count, { color: count === '0' ? colors.$txt_secondary : shade }]}
            >
              {count}
            </CustomText>
            <CustomText style={styles.label}>{strings[label]}</CustomText>
          </Pressable>
        );
      })}
    </View>
  );
});

/**
 * The count's minHeight keeps one line free while its text is empty, so the labels don't move down
 * when the numbers come.
 */
const styles = StyleSheet.create({
  strip: { flexDirection: 'row', flexWrap: 'wrap', marginHorizontal: 20, marginBottom: 20 },
  // With a large text size the labels wrap, while the numbers stay aligned.
  cell: {
    flexGrow: 1,
    minHeight: 52,
    alignItems: 'center',
    gap: 4,
    paddingHorizontal: 4,
    paddingVertical: 6,
  },
  divided: { borderLeftWidth: StyleSheet.hairlineWidth, borderLeftColor: colors.$gray30 },
  count: { ...typeScale.title, minHeight: typeScale.title.lineHeight },
  label: { ...typeScale.detail, textAlign: 'center', color: colors.$txt_secondary },
});
