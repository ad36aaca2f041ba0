import { useIsFocused } from '@react-navigation/native';
import { observer } from 'mobx-react-lite';
import { useEffect, useRef, useState } from 'react';
import { errorCode, errorStatus } from '@/api/errors';
import { putPaymentsOrdersOrdernumberDeliveryAddress } from '@/api/payments';
import { DeliveryAddressListItem } from '@/components/trade/DeliveryAddressListItem';
import { MAX_LENGTH_INPUT_DELIVERY_ADDRESS } from '@/foundation/config';
import {
  SCREEN_MODAL_DELIVERY_ADDRESS_ADD,
  SCREEN_MODAL_DELIVERY_ADDRESS_EDIT,
  SCREEN_PRODUCT_PAYMENT_SAFE_PURCHASE,
  SCREEN_SETTING_DELIVERY_ADDRESS_MANAGEMENT,
} from '@/foundation/routes';
import { sameId } from '@/foundation/sameId';
import { strings } from '@/foundation/strings';
import { useEvent } from '@/foundation/useEvent';
import { useInFlightGuard } from '@/foundation/useInFlightGuard';
import { push, returnResult } from '@/navigation/moves';
import { useScreenParams } from '@/navigation/screenParams';
import { useLeaveThis } from '@/navigation/useLeaveThis';
import type { DeliveryAddressRecord } from '@/records';
import { enqueueRequest } from '@/stores/requests';
import { useStore } from '@/stores/root';
import { usePagedList } from '@/stores/usePagedList';
import { useRequest } from '@/stores/useRequest';
import { Notice, Question } from '@/ui/alert/Question';
import { failureToast } from '@/ui/toast/failureToast';
import { useToast } from '@/ui/toast/ToastMessage';
import { CardPage } from '../CardPage';
import { isSameAddress } from './addressForm';

/** Error codes: the order has moved on, so its address can't be changed any more. */
const TOO_LATE = [25701, 25702];

/** The user's delivery addresses, to manage them or to choose one for a purchase. */
export const SettingDeliveryAddressManagementScreen = observer(
  function SettingDeliveryAddressManagementScreen() {
    const [{ isSelectDefaultDeliveryAddress, deliveryAddress, returnScreen, orderNumber }] =
      useScreenParams(SCREEN_SETTING_DELIVERY_ADDRESS_MANAGEMENT);
    const isChoosing = Boolean(isSelectDefaultDeliveryAddress);
    const { AuthStore, UserStore } = useStore();
    const userId = AuthStore.userInfo?.id ?? -1;
    const toast = useToast();
    const leaveThis = useLeaveThis();
    const orderChange = useRequest('putPaymentsOrdersOrdernumberDeliveryAddress', 'write');
    const latestChoice = useRef<DeliveryAddressRecord>(undefined);
    const edited = useRef<DeliveryAddressRecord>(undefined);
    const isFocused = useIsFocused();
    const [selected, setSelected] = useState(deliveryAddress);
    const [deleted, setDeleted] = useState<DeliveryAddressRecord>();
    const [isFull, setIsFull] = useState(false);
    const list = usePagedList({
      items: () => UserStore.myDeliveryAddressList,
      load: (query) => UserStore.getAccountsUsersUseridDeliveryAddressAsync(userId, query),
      onFailure: (error) => failureToast(toast, error),
    });

    // A single address is preselected, as in the checkout.
    if (isChoosing && !selected && list.isLoaded && list.items.length === 1)
      setSelected(list.items[0]);

    const add = () => {
      if (list.items.length >= MAX_LENGTH_INPUT_DELIVERY_ADDRESS) setIsFull(true);
      else push(SCREEN_MODAL_DELIVERY_ADDRESS_ADD);
    };
    const remove = useInFlightGuard(async ({ id }: DeliveryAddressRecord) => {
      try {
        // Wait for the list's request, or the store would refuse this one.
        const response = await enqueueRequest(() =>
          UserStore.deleteAccountsUsersUseridDeliveryAddressAddressidAsync(userId, id),
        ).answer;
        if (response?.status !== 204) return;
        toast.show('deliveryAddressDeleted');
      } catch (error) {
        failureToast(toast, error);
      }
    });
    const choose = async (address: DeliveryAddressRecord) => {
      if (returnScreen === SCREEN_PRODUCT_PAYMENT_SAFE_PURCHASE) {
        toast.show('deliveryAddressChanged');
        setSelected(address);
        returnResult(returnScreen, { deliveryAddress: address });
        return;
      }
      if (!orderNumber || address === latestChoice.current) return;
      latestChoice.current = address;
      // Ignore the response if another address was chosen meanwhile.
      const isLatest = () => address === latestChoice.current;
      try {
        const response = await enqueueRequest(() =>
          orderChange.run((config) =>
            putPaymentsOrdersOrdernumberDeliveryAddress(
              orderNumber,
              { delivery_address_id: address.id },
              config,
            ),
          ),
        ).answer;
        if (response?.status !== 200 || !isLatest()) return;
        toast.show('deliveryAddressChanged');
        leaveThis();
      } catch (error) {
        if (!isLatest()) return;
        latestChoice.current = undefined;
        failureToast(toast, error);
        if (errorStatus(error) === 403 && TOO_LATE.includes(errorCode(error) ?? 0)) leaveThis();
      }
    };

    const edit = (address: DeliveryAddressRecord) => {
      edited.current = address;
      push(SCREEN_MODAL_DELIVERY_ADDRESS_EDIT, { deliveryAddress: address });
    };
    // An order keeps a copy of its address, so a correction has to be applied to the order too.
    const applyCorrection = useEvent(() => {
      const before = edited.current;
      edited.current = undefined;
      if (!orderNumber || !before || !sameId(before.id, selected?.id)) return;
      const now = list.items.find(({ id }) => sameId(id, before.id));
      if (now && !isSameAddress(now, before)) choose(now);
    });
    useEffect(() => {
      if (isFocused) applyCorrection();
    }, [isFocused]);

    return (
      <CardPage
        title={strings.delivery_address_management}
        action={{ text: strings.address_add, onPress: add }}
        list={list}
        empty={{ drawing: 'map', text: strings.delivery_address_list_empty }}
      >
        {list.items.map((address) => (
          <DeliveryAddressListItem
            key={address.id}
            type={isChoosing ? 'purchase' : 'management'}
            data={address}
            isSelectDefaultDeliveryAddress={isChoosing}
            isTempSelected={isChoosing && sameId(address.id, selected?.id)}
            handlePressBtnDefault={() => choose(address)}
            handlePressBtnEdit={() => edit(address)}
            handlePressBtnDelete={() => setDeleted(address)}
          />
        ))}
        {isFull && (
          <Notice alertType="deliveryAddressMaxRegisterCount" onClose={() => setIsFull(false)} />
        )}
        {deleted && (
          <Question
            alertType="deliveryAddressDelete"
            onYes={() => remove(deleted)}
            onClose={() => setDeleted(undefined)}
          />
        )}
      </CardPage>
    );
  },
);
