import { colors } from '@/foundation/colors';
import { strings } from '@/foundation/strings';
import { Icon } from '@/ui/basic/Icon';
import { ChoiceRows } from '@/ui/sheet/ChoiceRows';
import type { SheetContentProps } from '@/ui/sheet/sheetContents';

const ways = [
  { answer: 0, name: strings.send_money_toss, icon: 'send', color: colors.$nature_blue90 },
  { answer: 1, name: strings.bank_account_copy_long, icon: 'copy', color: colors.$gray60 },
] as const;

/** Two ways to get money into a virtual account. */
export const PaymentSendMoney = ({ onCallback }: SheetContentProps<'paymentSendMoney'>) => (
  <ChoiceRows
    items={ways}
    icon={({ icon, color }) => (
      <Icon name={icon} size={28} color={color} style={{ marginRight: 8 }} />
    )}
    onChoose={({ answer }) => onCallback(answer)}
  />
);
