import { observer } from 'mobx-react-lite';
import { useState } from 'react';
import type { ApiResponse } from '@/api/client';
import { errorCode, errorStatus } from '@/api/errors';
import { PAGE_SIZE } from '@/api/paging';
import { MAX_LENGTH_INPUT_DEFAULT, MAX_LENGTH_LOGIN_PHONE_NUMBER } from '@/foundation/config';
import { phoneDigits } from '@/foundation/format/number';
import { strings } from '@/foundation/strings';
import { removeEmoji, removeLineBreak } from '@/foundation/text';
import { trackEvent } from '@/foundation/tracking/tracking';
import { useUnsavedInput } from '@/navigation/interruptions';
import { leave } from '@/navigation/moves';
import { useLeaveThis } from '@/navigation/useLeaveThis';
import type { DeliveryAddressBody, DeliveryAddressRecord } from '@/records';
import { useStore } from '@/stores/root';
import { Notice } from '@/ui/alert/Question';
import { ActionButton } from '@/ui/basic/ActionButton';
import { hasChanges } from '@/ui/form/hasChanges';
import { LinedInput, LinedPick } from '@/ui/form/LinedField';
import { useCreateOnce } from '@/ui/form/sending/useCreateOnce';
import { ScrolledContent } from '@/ui/page/ScrolledContent';
import { TitledPage } from '@/ui/page/TitledPage';
import { failureToast } from '@/ui/toast/failureToast';
import { useToast } from '@/ui/toast/ToastMessage';
import { addressBody, canSaveAddress, isSameAddress, startAddress } from './addressForm';
import { SearchDeliveryAddress } from './SearchDeliveryAddress';

const TOO_MANY = 12101;
const LIST = { page_size: PAGE_SIZE };

/**
 * The new address, and the addresses that existed before, to recognise it after a lost response.
 */
type Sent = { body: DeliveryAddressBody; before: readonly DeliveryAddressRecord[] };

const recordOf = (answer?: ApiResponse<DeliveryAddressRecord>) =>
  answer && [200, 201].includes(answer.status) ? answer.data : undefined;

/** Adds or edits a delivery address. */
export const DeliveryAddress = observer(function DeliveryAddress({
  original,
}: {
  original?: DeliveryAddressRecord;
}) {
  const { AuthStore, UserStore } = useStore();
  const toast = useToast();
  const leaveThis = useLeaveThis();
  const createOnce = useCreateOnce<Sent, DeliveryAddressRecord>();
  const [address, setAddress] = useState(() => startAddress(original));
  useUnsavedInput(hasChanges(address, startAddress(original)));
  const [isSearching, setIsSearching] = useState(false);
  const [isFull, setIsFull] = useState(false);
  const change = (fields: Partial<typeof address>) => setAddress((now) => ({ ...now, ...fields }));
  const plain = (text: string) => removeLineBreak(removeEmoji(text));
  const { zonecode, road_address, name, phone_number, detailed_address } = address;
  const isReady = canSaveAddress(address, original);
  const userId = AuthStore.userInfo?.id ?? -1;

  const add = (body: DeliveryAddressBody) => {
    const before = UserStore.myDeliveryAddressList;
    return createOnce(
      { body, before },
      {
        create: async () =>
          recordOf(await UserStore.postAccountsUsersUseridDeliveryAddressAsync(userId, body)),
        find: async (sent) => {
          await UserStore.getAccountsUsersUseridDeliveryAddressAsync(userId, LIST);
          return UserStore.myDeliveryAddressList.find(
            (known) =>
              isSameAddress(known, sent.body) && !sent.before.some(({ id }) => id === known.id),
          );
        },
        edit: ({ id }) => edit(id, body),
        onCreated: () => {
          toast.show('deliveryAddressAdded', { data: { icon: 'check' } });
          trackEvent('add_delivery_address', { count: before.length + 1 });
        },
      },
    );
  };
  const edit = async (id: number, body: DeliveryAddressBody) =>
    recordOf(await UserStore.putAccountsUsersUseridDeliveryAddressAddressidAsync(userId, id, body));
  const save = async () => {
    const body = addressBody(address);
    try {
      const saved = await (original ? edit(original.id, body) : add(body));
      if (saved) leaveThis();
    } catch (error) {
      if (errorStatus(error) === 403 && errorCode(error) === TOO_MANY) setIsFull(true);
      else failureToast(toast, error, original && { gone: 'deliveryAddressDeleted' });
    }
  };

  return (
    <TitledPage
      title={original ? strings.address_edit : strings.address_add}
      onClose={leave}
      foot={
        <ActionButton
          text={strings.registration_long}
          isReady={isReady}
          isBusy={UserStore.isLoadingMyDeliveryAddress}
          onPress={save}
        />
      }
    >
      <ScrolledContent>
        <LinedInput
          placeholder={strings.name}
          value={name}
          onChange={(text) => change({ name: plain(text) })}
          props={{ maxLength: MAX_LENGTH_INPUT_DEFAULT }}
        />
        <LinedInput
          placeholder={strings.cell_phone_number}
          value={phone_number}
          onChange={(text) =>
            change({ phone_number: phoneDigits(text).slice(0, MAX_LENGTH_LOGIN_PHONE_NUMBER) })
          }
          props={{ keyboardType: 'number-pad' }}
        />
        <LinedPick
          placeholder={strings.address}
          value={road_address && `${zonecode && `(${zonecode}) `}${road_address}`}
          onPress={() => setIsSearching(true)}
        />
        <LinedInput
          placeholder={strings.address_detail}
          value={detailed_address}
          onChange={(text) => change({ detailed_address: plain(text) })}
          props={{ maxLength: MAX_LENGTH_INPUT_DEFAULT }}
        />
      </ScrolledContent>
      {isSearching && (
        <SearchDeliveryAddress onFound={change} onRequestClose={() => setIsSearching(false)} />
      )}
      {isFull && (
        <Notice alertType="deliveryAddressMaxRegisterCount" onClose={() => setIsFull(false)} />
      )}
    </TitledPage>
  );
});
