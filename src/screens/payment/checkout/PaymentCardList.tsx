import { observer } from 'mobx-react-lite';
import { StyleSheet, View } from 'react-native';
import { colors } from '@/foundation/colors';
import type { CodeName } from '@/records';
import { useStore } from '@/stores/root';
import { Icon } from '@/ui/basic/Icon';
import { ChoiceSheet } from '@/ui/sheet/ChoiceSheet';

/** Brand colours by the card company's code. A company without one has no icon. */
const cardColors: Record<string, string> = {
  365: '#2454A6',
  366: '#3467D6',
  368: '#E5532D',
  370: '#0F8A7E',
  371: '#C8102E',
  374: '#6B4FA0',
  // Without a code.
  '': colors.$gray60,
};

type PaymentCardListProps = { onChoose: (card: CodeName) => void; onDismiss: () => void };

/** The accepted card companies. */
export const PaymentCardList = observer(function PaymentCardList(props: PaymentCardListProps) {
  const { DataStore } = useStore();
  return (
    <ChoiceSheet
      {...props}
      items={DataStore.paymentCardList}
      icon={({ code }) =>
        code in cardColors && (
          <View style={styles.mark}>
            <Icon name="card" size={28} color={cardColors[code]} />
          </View>
        )
      }
    />
  );
});

const styles = StyleSheet.create({ mark: { marginRight: 8 } });
