import { SCREEN_MODAL_DELIVERY_ADDRESS_EDIT } from '@/foundation/routes';
import { useScreenParams } from '@/navigation/screenParams';
import { DeliveryAddress } from './DeliveryAddress';

export const ModalDeliveryAddressAddScreen = () => <DeliveryAddress />;

export function ModalDeliveryAddressEditScreen() {
  const [{ deliveryAddress }] = useScreenParams(SCREEN_MODAL_DELIVERY_ADDRESS_EDIT);
  return <DeliveryAddress original={deliveryAddress} />;
}
