import { observer } from 'mobx-react-lite';
import { useState } from 'react';
import { StyleSheet } from 'react-native';
import { errorCode, errorStatus } from '@/api/errors';
import { colors } from '@/foundation/colors';
import { MAX_LENGTH_BANK_ACCOUNT } from '@/foundation/config';
import { SCREEN_SETTING_BANK_ACCOUNT_MANAGEMENT } from '@/foundation/routes';
import { sameId } from '@/foundation/sameId';
import { strings } from '@/foundation/strings';
import { useInFlightGuard } from '@/foundation/useInFlightGuard';
import { openAccountForm } from '@/navigation/accountForm';
import { useScreenParams } from '@/navigation/screenParams';
import { useLeaveThis } from '@/navigation/useLeaveThis';
import type { BankAccountRecord, CursorPage } from '@/records';
import { type Answer, enqueueRequest } from '@/stores/requests';
import { useStore } from '@/stores/root';
import { usePagedList } from '@/stores/usePagedList';
import { Alert, type AlertType } from '@/ui/alert/Alert';
import { ActionButton } from '@/ui/basic/ActionButton';
import { CustomText } from '@/ui/basic/CustomText';
import { typeScale } from '@/ui/basic/typeScale';
import { failureToast } from '@/ui/toast/failureToast';
import { useToast } from '@/ui/toast/ToastMessage';
import { CardPage } from '../CardPage';
import { BankAccountListItem } from './BankAccountListItem';

/** Error codes shown as a refusal instead of a failure. */
const REFUSED = [25301, 25302, 25303, 25308];
/** Error code that isn't a failure: the known accounts stay. */
const QUIET = 25307;

const refusalOf = (error: unknown) => (errorStatus(error) === 403 ? errorCode(error) : undefined);

const orKnownAccounts = (answer: Promise<Answer<CursorPage<BankAccountRecord>>>) =>
  answer.catch((error) => {
    if (refusalOf(error) === QUIET) return { status: 200, data: { results: [] } };
    throw error;
  });

/** The user's bank accounts, to manage them or to choose one for an order. */
export const SettingBankAccountManagementScreen = observer(
  function SettingBankAccountManagementScreen() {
    const [{ isSelectDefaultBankAccount: isChoosing = false }] = useScreenParams(
      SCREEN_SETTING_BANK_ACCOUNT_MANAGEMENT,
    );
    const { AuthStore, UserStore } = useStore();
    const toast = useToast();
    const leaveThis = useLeaveThis();
    const [selectedId, setSelectedId] = useState<number>();
    const [alert, setAlert] = useState<{ alertType: AlertType; onConfirm?: () => void }>();
    const list = usePagedList({
      items: () => UserStore.myBankAccountList,
      load: (query) => orKnownAccounts(UserStore.getPaymentsBankAccountsAsync(query)),
      onFailure: (error) => {
        const isRefused = REFUSED.includes(refusalOf(error) ?? 0);
        failureToast(toast, error, { refused: isRefused ? 'errorAccessFail' : undefined });
      },
    });
    const accounts = list.items;
    const isFull = accounts.length >= MAX_LENGTH_BANK_ACCOUNT;
    // Keeps the selection while the account exists.
    const selected =
      accounts.find(({ id }) => sameId(id, selectedId)) ??
      accounts.find(({ is_default }) => is_default);

    const add = () => {
      if (isFull) setAlert({ alertType: 'bankAccountMaxRegisterCount' });
      else openAccountForm(AuthStore.userInfo);
    };
    const makeDefault = useInFlightGuard(async (account: BankAccountRecord) => {
      try {
        // Wait for the list's request, or the store would refuse this one.
        const response = await enqueueRequest(() =>
          UserStore.postPaymentsBankAccountsBankaccountidDefaultAsync(account.id),
        ).answer;
        if (response?.status !== 200) return;
        if (isChoosing) return leaveThis();
        toast.show('changedDefaultBankAccount', { data: { icon: 'check' } });
      } catch (error) {
        failureToast(toast, error, { refused: 'errorAccessFail' });
      }
    });
    const remove = useInFlightGuard(async ({ id }: BankAccountRecord) => {
      try {
        const response = await enqueueRequest(() =>
          UserStore.deletePaymentsBankAccountsBankaccountidAsync(id),
        ).answer;
        if (response?.status !== 200) return;
        toast.show('bankAccountDeleted');
      } catch (error) {
        failureToast(toast, error, { refused: 'errorAccessFail' });
      }
    });

    return (
      <CardPage
        title={strings.bank_account_management}
        action={{ text: strings.bank_account_add, onPress: add }}
        list={list}
        empty={{ drawing: 'backpack', text: strings.bank_account_list_empty }}
        foot={
          isChoosing && (
            <ActionButton
              text={strings.apply_selected_bank_account}
              isReady={selected !== undefined}
              onPress={() => selected && makeDefault(selected)}
            />
          )
        }
      >
        {accounts.map((account) => (
          <BankAccountListItem
            key={account.id}
            data={account}
            isSelectDefaultBankAccount={isChoosing}
            isTempSelected={isChoosing && account === selected}
            handlePressBtnDefault={() => {
              setSelectedId(account.id);
              if (isChoosing) return;
              const onConfirm = () => makeDefault(account);
              setAlert({ alertType: 'changeDefaultBankAccount', onConfirm });
            }}
            handlePressBtnDelete={() =>
              setAlert({
                alertType: account.is_default
                  ? 'bankAccountDeleteSettlementBankAccount'
                  : 'bankAccountDelete',
                onConfirm: () => remove(account),
              })
            }
          />
        ))}
        {accounts.length > 0 && (
          <CustomText style={styles.guide}>
            {isFull
              ? strings.bank_account_max_count_guide
              : strings.bank_account_default_select_guide}
          </CustomText>
        )}
        {alert && (
          <Alert
            alertType={alert.alertType}
            isShowBtnCancel={alert.onConfirm !== undefined}
            onRequestClose={() => setAlert(undefined)}
            onCallback={(answer) => {
              setAlert(undefined);
              if (answer === 1) alert.onConfirm?.();
            }}
          />
        )}
      </CardPage>
    );
  },
);

const styles = StyleSheet.create({
  guide: { ...typeScale.detail, textAlign: 'center', color: colors.$txt_secondary },
});
