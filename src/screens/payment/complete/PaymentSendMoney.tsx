import { colors } from '@/foundation/colors';
import { strings } from '@/foundation/strings';
import { Icon } from '@/ui/basic/Icon';
import { ChoiceSheet } from '@/ui/sheet/ChoiceSheet';

const ways = [
  { answer: 0, name: strings.send_money_toss, icon: 'send', color: colors.$nature_blue90 },
  { answer: 1, name: strings.bank_account_copy_long, icon: 'copy', color: colors.$gray60 },
] as const;

type PaymentSendMoneyProps = {
  /** 0 open the transfer app, 1 copy the account number. */
  onChoose: (way: 0 | 1) => void;
  onDismiss: () => void;
};

/** Two ways to transfer money to a virtual account. */
export const PaymentSendMoney = ({ onChoose, onDismiss }: PaymentSendMoneyProps) => (
  <ChoiceSheet
    items={ways}
    icon={({ icon, color }) => (
      <Icon name={icon} size={28} color={color} style={{ marginRight: 8 }} />
    )}
    onChoose={({ answer }) => onChoose(answer)}
    onDismiss={onDismiss}
  />
);
