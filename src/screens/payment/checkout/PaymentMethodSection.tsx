import { observer } from 'mobx-react-lite';
import { useState } from 'react';
import { StyleSheet, useWindowDimensions, View } from 'react-native';
import { PaymentBankList } from '@/components/trade/PaymentBankList';
import { colors } from '@/foundation/colors';
import { PG_PAYMENT_MINIMUM_PRICE_QUOTA } from '@/foundation/config';
import { strings } from '@/foundation/strings';
import type { CodeName, Won } from '@/records';
import { useStore } from '@/stores/root';
import { CustomText } from '@/ui/basic/CustomText';
import { Icon } from '@/ui/basic/Icon';
import { useColumns } from '@/ui/basic/largeTexts';
import { Pressable } from '@/ui/basic/Pressable';
import { typeScale } from '@/ui/basic/typeScale';
import { GreyBox, Section } from '../order/parts';
import { ChoiceButton } from './ChoiceButton';
import { PaymentCardList } from './PaymentCardList';
import { PaymentCardQuotaList } from './PaymentCardQuotaList';
import { payGuides } from './payMethods';
import { monthsText, type PaymentSelection } from './purchase';

type PaymentMethodSectionProps = {
  selection: PaymentSelection;
  amount?: Won;
  onChange: (changed: Partial<PaymentSelection>) => void;
};

/** The payment method with its details. */
export const PaymentMethodSection = observer(function PaymentMethodSection({
  selection,
  amount = 0,
  onChange,
}: PaymentMethodSectionProps) {
  const { DataStore } = useStore();
  const { paymentMethodList, paymentCardQuotaFreeList } = DataStore;
  const { method, card, months, bank } = selection;
  const { width } = useWindowDimensions();
  const columns = useColumns(3);
  const [sheet, setSheet] = useState<'card' | 'months' | 'bank'>();
  const guides = method && payGuides[method.code];
  const hasInstalments = amount >= PG_PAYMENT_MINIMUM_PRICE_QUOTA;

  const closeSheet = () => setSheet(undefined);
  const monthsLabel =
    months < 0
      ? strings.input_select_quota_placeholder
      : monthsText(months, paymentCardQuotaFreeList.includes(months));

  return (
    <Section isBare title={strings.payment_method}>
      <View accessibilityRole="radiogroup" style={styles.grid}>
        {paymentMethodList.map((each) => (
          <Method
            key={each.code}
            method={each}
            isChosen={each.code === method?.code}
            width={(Math.ceil(width) - 40 - (columns - 1) * GAP) / columns}
            onPress={() => onChange({ method: each })}
          />
        ))}
      </View>
      {method?.code === 'card' && (
        <>
          <ChoiceButton
            text={card?.name ?? strings.input_select_card_placeholder}
            isChosen={Boolean(card)}
            onPress={() => setSheet('card')}
          />
          <ChoiceButton
            text={monthsLabel}
            isChosen={Boolean(card) && months >= 0 && hasInstalments}
            isDisabled={!hasInstalments}
            onPress={() => setSheet('months')}
          />
        </>
      )}
      {method?.code === 'vbank' && (
        <ChoiceButton
          text={bank?.name ?? strings.input_select_bank_placeholder}
          isChosen={Boolean(bank)}
          onPress={() => setSheet('bank')}
        />
      )}
      {guides && (
        <GreyBox>
          <CustomText fontWeight="bold" style={typeScale.card}>
            {strings.use_guide}
          </CustomText>
          {guides.map((guide) => (
            <View key={guide} style={styles.guide}>
              <Icon name="dot" size={16} color={colors.$gray60} />
              <CustomText style={styles.guideText}>{strings[guide]}</CustomText>
            </View>
          ))}
        </GreyBox>
      )}
      {sheet === 'card' && (
        <PaymentCardList onChoose={(chosen) => onChange({ card: chosen })} onDismiss={closeSheet} />
      )}
      {sheet === 'months' && (
        <PaymentCardQuotaList
          selected={months}
          onChoose={(chosen) => onChange({ months: chosen })}
          onDismiss={closeSheet}
        />
      )}
      {sheet === 'bank' && (
        <PaymentBankList
          isVirtualBankList
          onChoose={(chosen) => onChange({ bank: chosen })}
          onDismiss={closeSheet}
        />
      )}
    </Section>
  );
});

const GAP = 6;

type MethodProps = { method: CodeName; isChosen: boolean; width: number; onPress: () => void };

const Method = ({ method, isChosen, width, onPress }: MethodProps) => (
  <Pressable
    accessibilityRole="radio"
    aria-checked={isChosen}
    // Phones would wrap the last one if the fractions add up to a hair more than the row, so it
    // grows to its width only after the rows were divided.
    style={[
      styles.method,
      { width: Math.floor(width), maxWidth: width },
      isChosen && styles.chosen,
    ]}
    onPress={onPress}
  >
    <CustomText
      fontWeight={isChosen ? 'bold' : 'regular'}
      style={[styles.methodText, isChosen && { color: colors.$white }]}
    >
      {method.name}
    </CustomText>
  </Pressable>
);

const styles = StyleSheet.create({
  grid: { flexDirection: 'row', flexWrap: 'wrap', gap: GAP },
  method: {
    flexGrow: 1,
    minHeight: 52,
    alignItems: 'center',
    justifyContent: 'center',
    paddingHorizontal: 4,
    borderWidth: 1,
    borderRadius: 8,
    borderColor: colors.$gray30,
  },
  chosen: { borderColor: colors.$black, backgroundColor: colors.$black },
  methodText: { ...typeScale.card, textAlign: 'center' },
  guide: { flexDirection: 'row', gap: 2 },
  guideText: { ...typeScale.detail, color: colors.$gray70 },
});
