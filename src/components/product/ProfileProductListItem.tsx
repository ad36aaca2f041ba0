import { observer } from 'mobx-react-lite';
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { errorCode } from '@/api/errors';
import { getStoresProductsProductid } from '@/api/products';
import type { ProductData } from '@/api/types';
import { colors } from '@/foundation/colors';
import { getTimeAgo } from '@/foundation/format/date';
import { getComma, getK } from '@/foundation/format/number';
import { SCREEN_MODAL_PRODUCT_EDIT } from '@/foundation/routes';
import { strings } from '@/foundation/strings';
import { fillText } from '@/foundation/text';
import { push } from '@/navigation/moves';
import { useStore } from '@/stores/root';
import { useRequest } from '@/stores/useRequest';
import { Alert, type AlertType } from '../alert/Alert';
import { CustomText } from '../basic/CustomText';
import { Icon } from '../basic/Icon';
import { IconButton } from '../basic/IconButton';
import { labels } from '../basic/labels';
import { Pressable } from '../basic/Pressable';
import { typeScale } from '../basic/typeScale';
import { failureToast } from '../toast/failureToast';
import { useToast } from '../toast/ToastMessage';
import { usePullUp } from '../trade/usePullUp';
import { openProduct } from './openProduct';
import { ProductPicture } from './ProductPicture';
import { ProductPrice } from './ProductPrice';
import { ProductTitle } from './ProductTitle';
import { productName } from './productName';

type ProfileProductListItemProps = {
  data: ProductData;
  listType: 'sell' | 'like';
  /** Shows all there is to know and to do, and not a mere preview. */
  isDetail?: boolean;
  isMyProductList?: boolean;
};

/** A product that somebody sells or likes, with what its owner can do about it. */
export const ProfileProductListItem = observer(function ProfileProductListItem({
  data,
  listType,
  isDetail = false,
  isMyProductList = false,
}: ProfileProductListItemProps) {
  const { id, price, buy_price, status = 0, total_pull_up_count: pullUps = 0 } = data;
  const isSold = isMyProductList && listType === 'sell';
  const pullUp = usePullUp();
  const age = getTimeAgo(data.registered_at);
  const place = [
    data.area?.dong,
    isMyProductList && (isDetail && pullUps > 0 ? `${strings.pull_up} ${age}` : age),
    isMyProductList && isDetail && pullUps > 0 && fillText(strings.up_count, pullUps),
  ];
  const hasChats = Boolean(data.room_count);
  return (
    <View style={styles.row}>
      <View style={styles.product}>
        <Pressable
          accessibilityRole="link"
          accessibilityLabel={productName(data)}
          answer="ground"
          style={styles.press}
          onPress={() => openProduct(data, listType === 'like' ? 'pinned' : 'profile')}
        >
          <View style={styles.picture}>
            <ProductPicture product={data} />
          </View>
          <View style={styles.texts}>
            <ProductTitle product={data} fontWeight="medium" style={typeScale.card} lines={1} />
            <CustomText style={styles.small} props={{ numberOfLines: 1 }}>
              {place.filter(Boolean).join(' · ')}
            </CustomText>
            <ProductPrice isSmall product={{ id, price, buy_price }} />
            <View style={styles.counts}>
              <Icon name="bookmark" size={14} color={colors.$txt_secondary} />
              <CustomText style={styles.count}>{getK(data.like_count)}</CustomText>
              <Icon name={hasChats ? 'chat' : 'eye'} size={14} color={colors.$txt_secondary} />
              <CustomText style={styles.count}>
                {getK(hasChats ? data.room_count : data.view_count)}
              </CustomText>
            </View>
          </View>
        </Pressable>
        {isMyProductList && isDetail && <RemoveButton product={data} listType={listType} />}
      </View>
      {isSold && isDetail && (
        <View style={styles.foot}>
          <EditButton product={data} />
          {status === 0 && (
            <Pressable
              accessibilityRole="button"
              accessibilityLabel={`${data.title ?? ''} ${strings.pulling_up}`}
              style={[styles.button, styles.pullUp]}
              onPress={() => pullUp(data, 'selling_product_list')}
            >
              <CustomText fontWeight="medium" style={typeScale.card}>
                {strings.pulling_up}
              </CustomText>
            </Pressable>
          )}
        </View>
      )}
    </View>
  );
});

/** How many there are, and the way to change the product as the service has it by now. */
function EditButton({ product }: { product: ProductData }) {
  const requests = useRequest('getStoresProductsProductid');
  const edit = async () => {
    const response = await requests
      .run((config) => getStoresProductsProductid(product.id, config))
      .catch(() => undefined);
    if (response?.status === 200 && response.data) {
      push(SCREEN_MODAL_PRODUCT_EDIT, { originData: response.data });
    }
  };
  return (
    <Pressable
      accessibilityRole="button"
      accessibilityLabel={`${product.title ?? ''} ${strings.to_edit}`}
      style={styles.button}
      onPress={edit}
    >
      <CustomText style={typeScale.body}>
        {fillText(strings.inventory_count, getComma(product.stock ?? 0))}
      </CustomText>
      <Icon name="write" size={16} />
    </Pressable>
  );
}

const failures = { refused: 'errorAccessFail', gone: 'errorNotfoundPost' } as const;
const IN_TRADE = 20501;

/** Deletes a product, or takes back that one likes it. */
function RemoveButton({ product, listType }: { product: ProductData; listType: 'sell' | 'like' }) {
  const { ProductStore } = useStore();
  const toast = useToast();
  const [asking, setAsking] = useState<AlertType>();
  const question = listType === 'sell' ? 'deleteProuctPost' : 'deleteLikeList';
  const remove = async () => {
    try {
      await (listType === 'sell'
        ? ProductStore.deleteStoresProductsProductidAsync(product)
        : ProductStore.deleteUsersAddLikeGoodsAsync(product));
    } catch (error) {
      if (errorCode(error) === IN_TRADE) setAsking('productPaymentProgressBlockDelete');
      else failureToast(toast, error, failures);
    }
  };
  return (
    <>
      <IconButton
        name="close"
        size={20}
        color={colors.$gray60}
        label={`${product.title ?? ''} ${labels.delete}`}
        onPress={() => setAsking(question)}
      />
      {asking && (
        <Alert
          alertType={asking}
          isShowBtnCancel={asking === question}
          onRequestClose={() => setAsking(undefined)}
          onCallback={(answer) => {
            setAsking(undefined);
            if (answer === 1 && asking === question) remove();
          }}
        />
      )}
    </>
  );
}

const styles = StyleSheet.create({
  row: {
    gap: 12,
    marginHorizontal: 20,
    paddingVertical: 16,
    borderBottomWidth: 1,
    borderBottomColor: colors.$gray90_dark,
  },
  product: { flexDirection: 'row', gap: 8 },
  press: { flex: 1, flexDirection: 'row', gap: 12 },
  picture: { width: 88 },
  texts: { flex: 1, gap: 2 },
  small: { ...typeScale.detail, color: colors.$txt_secondary },
  counts: { flexDirection: 'row', alignItems: 'center', gap: 2 },
  count: { ...typeScale.detail, marginRight: 6, color: colors.$txt_secondary },
  foot: { flexDirection: 'row', gap: 8 },
  button: {
    minHeight: 44,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: 4,
    paddingHorizontal: 12,
    borderWidth: 1,
    borderRadius: 4,
    borderColor: colors.$gray30,
  },
  pullUp: { flex: 1 },
});
