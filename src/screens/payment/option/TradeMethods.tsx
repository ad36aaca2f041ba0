import { StyleSheet, View } from 'react-native';
import { colors } from '@/foundation/colors';
import { won } from '@/foundation/format/number';
import { strings } from '@/foundation/strings';
import type { Won } from '@/records';
import { CustomText } from '@/ui/basic/CustomText';
import { Pressable } from '@/ui/basic/Pressable';
import { typeScale } from '@/ui/basic/typeScale';
import type { TradeMethod } from './purchaseChoice';

type TradeMethodsProps = {
  chosen: TradeMethod;
  fee: Won;
  onChoose: (method: TradeMethod) => void;
};

/** The delivery method, as two cards. */
export function TradeMethods({ chosen, fee, onChoose }: TradeMethodsProps) {
  const card = (method: TradeMethod, text: string, detail = '') => {
    const isChosen = method === chosen;
    return (
      <Pressable
        accessibilityRole="radio"
        accessibilityLabel={`${text} ${detail}`.trim()}
        aria-checked={isChosen}
        style={[styles.card, isChosen && { borderColor: colors.$sunrise_orange_60 }]}
        onPress={() => onChoose(method)}
      >
        <CustomText fontWeight={isChosen ? 'bold' : 'regular'} style={typeScale.row}>
          {text}
        </CustomText>
        <CustomText style={styles.detail}>{detail}</CustomText>
      </Pressable>
    );
  };
  const parcel = fee > 0 ? `${strings.parcel_fee} ${won(fee)}` : strings.free;
  return (
    <View accessibilityRole="radiogroup" style={styles.cards}>
      {card('parcel', strings.trade_by_parcel, parcel)}
      {card('direct', strings.trade_by_direct)}
    </View>
  );
}

const styles = StyleSheet.create({
  cards: { gap: 12 },
  card: {
    minHeight: 64,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    gap: 12,
    paddingHorizontal: 16,
    borderWidth: 1.4,
    borderRadius: 8,
    borderColor: colors.$border_2,
  },
  detail: { ...typeScale.body, color: colors.$txt_secondary },
});
