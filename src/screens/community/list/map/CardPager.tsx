/*
 * Lays out the cards of a place as pages at the lower edge and shows the position among them if
 * there is more than one. The current page is local state, so it returns to the first card when
 * the pager is mounted anew, for example under another key.
 */
import { type ReactElement, useState } from 'react';
import { StyleSheet, useWindowDimensions, View } from 'react-native';
import { colors } from '@/foundation/colors';
import { CustomText } from '@/ui/basic/CustomText';
import { Pages } from '@/ui/basic/Pages';
import { typeScale } from '@/ui/basic/typeScale';

const MARGIN = 20;
const GAP = 8;

/** A pager with cards at the lower edge of the map. The next card is partly visible. */
export function CardPager({ cards, bottom }: { cards: ReactElement[]; bottom: number }) {
  const [current, setCurrent] = useState(0);
  // On a window 390 wide a card takes 350 and a page 358 with its gap. After the margin of 20, the
  // remaining 12 show the next card. The space after the last page is shorter by the gap, which
  // that card already has at its right.
  const cardWidth = Math.ceil(useWindowDimensions().width) - 2 * MARGIN;
  return (
    <View testID="place-cards" style={[styles.place, { bottom: 16 + bottom }]}>
      {cards.length > 1 && (
        <CustomText fontWeight="medium" style={styles.position}>
          {`${current + 1} / ${cards.length}`}
        </CustomText>
      )}
      <Pages
        count={cards.length}
        pageWidth={cardWidth + GAP}
        spaceBefore={MARGIN}
        spaceAfter={MARGIN - GAP}
        current={current}
        onChange={setCurrent}
        renderPage={(index) => <View style={styles.card}>{cards[index]}</View>}
      />
    </View>
  );
}

/**
 * The container lets touches beside the cards through to what lies below, and the position label
 * takes none at all.
 */
const styles = StyleSheet.create({
  place: { position: 'absolute', left: 0, right: 0, pointerEvents: 'box-none' },
  position: {
    ...typeScale.detail,
    alignSelf: 'center',
    marginBottom: 8,
    paddingHorizontal: 10,
    paddingVertical: 4,
    borderRadius: 12,
    overflow: 'hidden',
    pointerEvents: 'none',
    color: colors.$white,
    backgroundColor: colors.$black_a70,
  },
  card: {
    flexGrow: 1,
    marginRight: GAP,
    borderRadius: 8,
    overflow: 'hidden',
    backgroundColor: colors.$white,
  },
});
