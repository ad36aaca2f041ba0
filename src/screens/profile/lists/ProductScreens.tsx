import { observer } from 'mobx-react-lite';
import { useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import type { OrderSummary, ProductData } from '@/api/types';
import { CustomText } from '@/components/basic/CustomText';
import { typeScale } from '@/components/basic/typeScale';
import { PagedListView } from '@/components/list/PagedListView';
import { CountedTabs } from '@/components/page/CountedTabs';
import { LargeTitle } from '@/components/page/LargeTitle';
import { TabbedPage } from '@/components/page/TabbedPage';
import { ProfileProductListItem } from '@/components/product/ProfileProductListItem';
import { SearchField } from '@/components/search/SearchField';
import { ProfileProductPaymentListItem } from '@/components/trade/ProfileProductPaymentListItem';
import { UploadBtn } from '@/components/upload/UploadBtn';
import { colors } from '@/foundation/colors';
import { SCREEN_MY_PROFILE_PRODUCT, SCREEN_PROFILE_PRODUCT } from '@/foundation/routes';
import { strings } from '@/foundation/strings';
import { beginningOf, fillText } from '@/foundation/text';
import { trackEvent } from '@/foundation/tracking/tracking';
import { useScreenParams } from '@/navigation/screenParams';
import { profileSources } from '@/stores/profileSources';
import { useStore } from '@/stores/root';
import { usePagedList } from '@/stores/usePagedList';
import { productTabs, type TradeListType } from './productTabs';
import { SettlementAccount } from './SettlementAccount';
import { useAskedTab } from './useAskedTab';
import { useMember } from './useMember';

export function ProfileProductScreen() {
  const [{ profileId, ...params }] = useScreenParams(SCREEN_PROFILE_PRODUCT);
  return <ProfileProduct key={params.listType} userId={profileId} {...params} />;
}

export function MyProfileProductScreen() {
  const [params] = useScreenParams(SCREEN_MY_PROFILE_PRODUCT);
  return <ProfileProduct key={params.listType} {...params} />;
}

type ProfileProductProps = {
  /** Somebody else, of whom no more is known than the products and the orders under way. */
  userId?: number;
  listType: TradeListType;
  tabIndex?: number;
  entryPoint?: string;
};

const SHOWN_LETTERS = 10;
const SETTLED = 2;

/** What a member sells, buys or likes, with the orders that came of it. */
const ProfileProduct = observer(function ProfileProduct({
  userId,
  listType,
  tabIndex,
  entryPoint = 'profile',
}: ProfileProductProps) {
  const store = useStore();
  const isMine = userId === undefined;
  const { member, reload } = useMember(userId);
  const tabs = isMine ? productTabs[listType] : productTabs[listType].slice(0, 2);
  const [tab, setTab] = useAskedTab(tabIndex);
  const [keyword, setKeyword] = useState('');
  const query = { keyword };
  // As many lists as there can be tabs; those that aren't there ask for nothing.
  const listOf = (index: 0 | 1 | 2 | 3) => (index < tabs.length ? query : null);
  const lists = [
    usePagedList(profileSources.products(store, listType, 0, userId), listOf(0)),
    usePagedList(profileSources.products(store, listType, 1, userId), listOf(1)),
    usePagedList(profileSources.products(store, listType, 2, userId), listOf(2)),
    usePagedList(profileSources.products(store, listType, 3, userId), listOf(3)),
  ].slice(0, tabs.length);

  useEffect(() => {
    if (listType === 'like') trackEvent('enter_pinned_product', { type: entryPoint });
  }, [listType, entryPoint]);

  const name = member?.nickname ?? '';
  const shownName = name.length > SHOWN_LETTERS ? `${beginningOf(name, SHOWN_LETTERS)}...` : name;
  const title = {
    sell: fillText(strings.user_selling_goods, shownName),
    buy: strings.buy_product,
    like: strings.like_product,
  }[listType];
  const isLike = listType === 'like';

  const draw = (
    item: ProductData | OrderSummary,
    { holds, hasReviews = false }: (typeof tabs)[0],
  ) =>
    holds === 'product' ? (
      <ProfileProductListItem
        isDetail
        isMyProductList={isMine}
        listType={isLike ? 'like' : 'sell'}
        data={item as ProductData}
      />
    ) : (
      <ProfileProductPaymentListItem
        listType={listType === 'buy' ? 'buy' : 'sell'}
        isVisibleReview={hasReviews}
        data={item as OrderSummary}
      />
    );

  return (
    <View style={styles.screen}>
      <TabbedPage
        title={title}
        head={
          <LargeTitle
            title={title}
            count={isLike ? (member?.like_products_count ?? 0) : undefined}
          />
        }
        strip={
          !isLike && (
            <>
              <CountedTabs
                tabs={tabs.map((each, index) => ({
                  title: each.title,
                  count: lists[index]?.total ?? 0,
                }))}
                current={tab}
                onPress={setTab}
              />
              {listType === 'sell' && (
                <View style={styles.search}>
                  <SearchField
                    isAutoFocus={false}
                    placeholder={strings.input_search_product_placeholder}
                    searchedKeyword={keyword}
                    submitSearch={setKeyword}
                    clearKeyword={() => setKeyword('')}
                  />
                </View>
              )}
            </>
          )
        }
        isSwiped={!isLike}
        current={tab}
        onChange={setTab}
        tabs={tabs.flatMap((each, index) => {
          const list = lists[index];
          if (!list) return [];
          const isSettled = isMine && listType === 'sell' && index === SETTLED;
          return {
            key: each.title,
            content: (
              <PagedListView
                id={`${listType}-${index}`}
                list={list}
                emptyText={keyword ? strings.product_search_list_empty : each.empty}
                estimatedItemSize={each.holds === 'product' ? 190 : 130}
                onRefresh={reload}
                keyOf={keyOfTrade}
                header={
                  <>
                    {isSettled && <SettlementAccount />}
                    {each.guide && list.items.length > 0 && (
                      <CustomText style={styles.guide}>{each.guide}</CustomText>
                    )}
                  </>
                }
                renderItem={({ item }) => draw(item, each)}
              />
            ),
          };
        })}
      />
      {isMine && listType === 'sell' && <UploadBtn screen="product" />}
    </View>
  );
});

const keyOfTrade = (item: ProductData | OrderSummary) =>
  'order_number' in item ? String(item.order_number) : String(item.id);

const styles = StyleSheet.create({
  screen: { flex: 1 },
  search: { paddingBottom: 8, paddingHorizontal: 20 },
  guide: {
    ...typeScale.detail,
    paddingTop: 12,
    paddingHorizontal: 20,
    color: colors.$txt_secondary,
  },
});
