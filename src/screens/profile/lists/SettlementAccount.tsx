/*
 * Shows the user's default bank account as a button with two destinations. One test picks both the
 * text and the destination, so they can't disagree: if there is no default account and none is
 * being loaded, the button invites the user to register one and opens the form. Otherwise it shows
 * the bank and the number and opens the account management.
 */
import { observer } from 'mobx-react-lite';
import { StyleSheet } from 'react-native';
import { useBankAccounts } from '@/components/trade/useBankAccounts';
import { colors } from '@/foundation/colors';
import { SCREEN_SETTING_BANK_ACCOUNT_MANAGEMENT } from '@/foundation/routes';
import { strings } from '@/foundation/strings';
import { openAccountForm } from '@/navigation/accountForm';
import { openOrReturn } from '@/navigation/moves';
import { useStore } from '@/stores/root';
import { CustomText } from '@/ui/basic/CustomText';
import { Icon } from '@/ui/basic/Icon';
import { Pressable } from '@/ui/basic/Pressable';
import { typeScale } from '@/ui/basic/typeScale';

/** The bank account that receives the user's sales, with a button that changes it. */
export const SettlementAccount = observer(function SettlementAccount() {
  const { AuthStore, UserStore } = useStore();
  const account = useBankAccounts().find(({ is_default }) => is_default);
  // Before the response, the account is missing too, so the loading flag is checked as well.
  // Without it, a user who has an account would see the invitation for a moment and could land in
  // the form.
  const hasNone = !account && !UserStore.isLoadingMyBankAccount;
  // While the accounts are loading, both parts are missing and the text is empty. Bank 'A' with
  // number '123' gives 'A / 123', and a single part gets no slash.
  const text = hasNone
    ? strings.registration_long
    : [account?.bank_name, account?.bank_account_number].filter(Boolean).join(' / ');
  return (
    <Pressable
      accessibilityRole="button"
      accessibilityLabel={`${strings.settlement_bank_account} ${text}`}
      feedback="highlight"
      style={styles.row}
      onPress={() =>
        hasNone
          ? openAccountForm(AuthStore.userInfo)
          : openOrReturn(SCREEN_SETTING_BANK_ACCOUNT_MANAGEMENT)
      }
    >
      <CustomText fontWeight="medium" style={typeScale.card}>
        {strings.settlement_bank_account}
      </CustomText>
      <CustomText style={styles.account} props={{ numberOfLines: 1 }}>
        {text}
      </CustomText>
      <Icon name="chevronRight" size={20} color={colors.$gray60} />
    </Pressable>
  );
});

const styles = StyleSheet.create({
  row: {
    minHeight: 52,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 8,
    marginTop: 12,
    marginHorizontal: 20,
    paddingHorizontal: 16,
    borderWidth: 1,
    borderRadius: 8,
    borderColor: colors.$gray30,
  },
  account: { ...typeScale.body, flex: 1, textAlign: 'right' },
});
