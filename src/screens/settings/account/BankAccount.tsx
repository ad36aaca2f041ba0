import { observer } from 'mobx-react-lite';
import { useEffect, useState } from 'react';
import { StyleSheet } from 'react-native';
import { errorCode, errorStatus, isAccountBlock } from '@/api/errors';
import { PAGE_SIZE } from '@/api/paging';
import { IconBank } from '@/components/trade/IconBank';
import { PaymentBankList } from '@/components/trade/PaymentBankList';
import { colors } from '@/foundation/colors';
import {
  MAX_LENGTH_INPUT_BANK_ACCOUNT_HOLDER,
  MAX_LENGTH_INPUT_BANK_ACCOUNT_NUMBER,
} from '@/foundation/config';
import { removeNonNumeric } from '@/foundation/format/number';
import { strings } from '@/foundation/strings';
import { removeEmoji, removeLineBreak } from '@/foundation/text';
import { trackEvent } from '@/foundation/tracking/tracking';
import { useUnsavedInput } from '@/navigation/interruptions';
import { leave } from '@/navigation/moves';
import { useLeaveThis } from '@/navigation/useLeaveThis';
import type { BankAccountBody, BankAccountRecord } from '@/records';
import { useStore } from '@/stores/root';
import type { AlertType } from '@/ui/alert/Alert';
import { Notice } from '@/ui/alert/Question';
import { ActionButton } from '@/ui/basic/ActionButton';
import { CustomText } from '@/ui/basic/CustomText';
import { Icon } from '@/ui/basic/Icon';
import { Pressable } from '@/ui/basic/Pressable';
import { typeScale } from '@/ui/basic/typeScale';
import { LinedInput, LinedPick } from '@/ui/form/LinedField';
import { useCreateOnce } from '@/ui/form/sending/useCreateOnce';
import { ScrolledContent } from '@/ui/page/ScrolledContent';
import { TitledPage } from '@/ui/page/TitledPage';
import { failureToast } from '@/ui/toast/failureToast';
import { useToast } from '@/ui/toast/ToastMessage';
import {
  type AccountForm,
  accountBody,
  canChangeDefault,
  canSaveAccount,
  startAccount,
} from './accountForm';

/** Alerts by error code. */
const refusals: Readonly<Record<number, AlertType>> = {
  25301: 'bankAccountAlreadyRegistered',
  25302: 'checkBankAccountNumber',
  25303: 'bankAccountMaxRegisterCount',
  25305: 'defaultBankAccountReleaseDisable',
  25308: 'bankAccountAlreadyRegisteredOtherAccount',
};
const GONE = 25304;
const LIST = { page_size: PAGE_SIZE };

const isDone = (answer?: { status: number }) => answer?.status === 200;

/**
 * The new account, and the accounts that existed before, to recognise it after a lost response.
 */
type Sent = { body: BankAccountBody; before: readonly BankAccountRecord[] };

type BankAccountProps = {
  /** The account to edit; without it a new one is added. */
  original?: BankAccountRecord;
  /** Called after adding, instead of going back. */
  onAdded?: () => void;
};

/** Adds or edits a bank account for payouts and refunds. */
export const BankAccount = observer(function BankAccount({ original, onAdded }: BankAccountProps) {
  const { UserStore } = useStore();
  const accountCount = UserStore.myBankAccountList.length;
  const toast = useToast();
  const leaveThis = useLeaveThis();
  const createOnce = useCreateOnce<Sent, Partial<BankAccountRecord>>();
  const [entered, setEntered] = useState<Partial<AccountForm>>({});
  // The first account is always the default.
  const first = accountCount === 0 && { isDefault: true };
  const form: AccountForm = { ...startAccount(original), ...first, ...entered };
  useUnsavedInput(Object.keys(entered).length > 0);
  const [isChoosing, setIsChoosing] = useState(false);
  const [alert, setAlert] = useState<AlertType>();
  const change = (fields: Partial<AccountForm>) => setEntered((now) => ({ ...now, ...fields }));
  const closeAlert = () => setAlert(undefined);

  // Loads the accounts if none are known: their number decides whether the default can be changed.
  // biome-ignore lint/correctness/useExhaustiveDependencies: only on mount
  useEffect(() => {
    if (accountCount > 0) return;
    UserStore.getPaymentsBankAccountsAsync(LIST).catch(() => undefined);
  }, []);

  const showFailure = (error: unknown) => {
    const status = errorStatus(error);
    const code = errorCode(error) ?? 0;
    const isGone = status === 404 && code === GONE;
    if (!status || isGone || isAccountBlock(error)) {
      failureToast(toast, error, { gone: 'errorNotfoundPost' });
    } else setAlert((status === 403 && refusals[code]) || 'bankAccountCommonError');
  };
  const add = (body: BankAccountBody) => {
    const before = UserStore.myBankAccountList;
    return createOnce(
      { body, before },
      {
        create: async () =>
          isDone(await UserStore.postPaymentsBankAccountsAsync(body)) ? body : undefined,
        find: async (sent) => {
          await UserStore.getPaymentsBankAccountsAsync(LIST);
          return UserStore.myBankAccountList.find(
            (known) =>
              known.bank_account_number === sent.body.bank_account_number &&
              !sent.before.some(({ id }) => id === known.id),
          );
        },
        edit: async (found) => {
          // The service refuses an edit that leaves no default account.
          const is_default = found.is_default || body.is_default;
          return (await edit(found.id ?? -1, { ...body, is_default })) ? body : undefined;
        },
        onCreated: () => {
          toast.show('bankAccountRegistered', { data: { icon: 'check' } });
          trackEvent('add_bank_acount', { count: before.length + 1 });
        },
      },
    );
  };
  const edit = async (id: number, body: BankAccountBody) =>
    isDone(await UserStore.putPaymentsBankAccountsBankaccountidAsync(id, body));
  const save = async () => {
    const body = accountBody(form);
    try {
      const isSaved = await (original ? edit(original.id, body) : add(body));
      if (isSaved) leaveThis(onAdded);
    } catch (error) {
      showFailure(error);
    }
  };

  return (
    <TitledPage
      title={original ? strings.bank_account_edit : strings.bank_account_add}
      onClose={leave}
      foot={
        <ActionButton
          text={strings.registration_long}
          isReady={canSaveAccount(form, original)}
          isBusy={UserStore.isLoadingMyBankAccount}
          onPress={save}
        />
      }
    >
      <ScrolledContent>
        <LinedInput
          placeholder={strings.bank_account_holder}
          value={form.holder}
          onChange={(text) => change({ holder: removeLineBreak(removeEmoji(text)) })}
          props={{ maxLength: MAX_LENGTH_INPUT_BANK_ACCOUNT_HOLDER }}
        />
        <LinedPick
          placeholder={strings.bank_select}
          value={form.bank?.name ?? ''}
          before={<IconBank bankCode={form.bank?.code} style={{ marginRight: 4 }} />}
          after={<Icon name="chevronDown" size={32} color={colors.$gray60} />}
          onPress={() => setIsChoosing(true)}
        />
        <LinedInput
          placeholder={strings.bank_account_number}
          value={form.number}
          onChange={(text) =>
            change({
              number: removeNonNumeric(text).slice(0, MAX_LENGTH_INPUT_BANK_ACCOUNT_NUMBER),
            })
          }
          props={{ keyboardType: 'number-pad' }}
        />
        <Pressable
          accessibilityRole="checkbox"
          aria-checked={form.isDefault}
          style={styles.default}
          onPress={() => {
            // Explains the rule each time, even if the default can be changed.
            setAlert('defaultBankAccountReleaseDisable');
            if (canChangeDefault(accountCount, Boolean(original)))
              change({ isDefault: !form.isDefault });
          }}
        >
          <Icon
            name={form.isDefault ? 'selected' : 'unselected'}
            size={28}
            color={form.isDefault ? colors.$active : colors.$txt_disabled}
          />
          <CustomText
            fontWeight="bold"
            style={[typeScale.row, !form.isDefault && { color: colors.$txt_disabled }]}
          >
            {strings.set_default_bank_account}
          </CustomText>
        </Pressable>
      </ScrolledContent>
      {isChoosing && (
        <PaymentBankList
          onChoose={(bank) => change({ bank })}
          onDismiss={() => setIsChoosing(false)}
        />
      )}
      {alert && <Notice alertType={alert} onClose={closeAlert} />}
    </TitledPage>
  );
});

const styles = StyleSheet.create({
  default: {
    minHeight: 52,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 4,
    marginTop: 8,
    marginHorizontal: 20,
  },
});
