import { StyleSheet, View } from 'react-native';
import { CardButton } from '@/components/trade/CardButton';
import { IconBank } from '@/components/trade/IconBank';
import { colors } from '@/foundation/colors';
import { strings } from '@/foundation/strings';
import type { BankAccountRecord } from '@/records';
import { CustomText } from '@/ui/basic/CustomText';
import { Pressable } from '@/ui/basic/Pressable';
import { typeScale } from '@/ui/basic/typeScale';

type BankAccountListItemProps = {
  data: BankAccountRecord;
  isSelectDefaultBankAccount?: boolean;
  isTempSelected?: boolean;
  handlePressBtnDefault: (account: BankAccountRecord) => void;
  handlePressBtnDelete: (account: BankAccountRecord) => void;
};

/** One of the user's bank accounts. The default one receives payouts and refunds. */
export function BankAccountListItem({
  data,
  isSelectDefaultBankAccount = false,
  isTempSelected = false,
  handlePressBtnDefault,
  handlePressBtnDelete,
}: BankAccountListItemProps) {
  const { bank_code, bank_name = '', bank_account_number, bank_account_holder, is_default } = data;
  const isDelayed = is_default && data.bank_account_status !== 1;
  const number = `${bank_account_number} / ${bank_account_holder}`;
  const badges = is_default ? [strings.settlement_bank_account, strings.refund_bank_account] : [];
  return (
    <View
      style={[
        styles.card,
        is_default && { borderColor: colors.$active },
        (isTempSelected || isDelayed) && { borderColor: colors.$sunrise_red100 },
      ]}
    >
      <Pressable
        accessibilityRole={isSelectDefaultBankAccount ? 'radio' : 'button'}
        accessibilityLabel={[bank_name, number, ...badges].join(', ')}
        aria-checked={isSelectDefaultBankAccount ? isTempSelected : undefined}
        disabled={is_default && !isSelectDefaultBankAccount}
        feedback="highlight"
        style={styles.ground}
        onPress={() => handlePressBtnDefault(data)}
      />
      <View style={styles.texts} pointerEvents="none">
        {badges.length > 0 && (
          <View style={styles.badges}>
            {badges.map((badge) => (
              <CustomText key={badge} style={styles.badge}>
                {badge}
              </CustomText>
            ))}
          </View>
        )}
        <View style={styles.bank}>
          <IconBank bankCode={bank_code} style={{ marginRight: 4 }} />
          <CustomText fontWeight="bold" style={typeScale.section}>
            {bank_name}
          </CustomText>
        </View>
        <CustomText style={styles.number}>{number}</CustomText>
        {isDelayed && (
          <CustomText style={styles.warning}>
            {strings.deposit_delayed_check_bank_account}
          </CustomText>
        )}
      </View>
      <View style={styles.delete}>
        <CardButton
          text={strings.delete}
          of={bank_name}
          onPress={() => handlePressBtnDelete(data)}
        />
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  card: {
    padding: 20,
    borderWidth: 1.4,
    borderRadius: 16,
    borderColor: colors.$border_2,
    backgroundColor: colors.$white,
  },
  ground: { position: 'absolute', inset: 0, borderRadius: 16 },
  texts: { gap: 12 },
  badges: { flexDirection: 'row', gap: 4, paddingRight: 48 },
  badge: {
    ...typeScale.detail,
    paddingVertical: 2,
    paddingHorizontal: 6,
    borderRadius: 4,
    overflow: 'hidden',
    color: colors.$white,
    backgroundColor: colors.$active,
  },
  bank: { minHeight: 28, flexDirection: 'row', alignItems: 'center', paddingRight: 48 },
  number: {
    ...typeScale.body,
    padding: 12,
    borderRadius: 8,
    overflow: 'hidden',
    backgroundColor: colors.$gray10,
  },
  warning: { ...typeScale.detail, color: colors.$sunrise_red100 },
  delete: { position: 'absolute', top: 20, right: 20 },
});
