/*
 * Two route screens render the same page of product and order lists, one for the member named in
 * the route and one for the user. A missing `userId` means the user, which turns on the row
 * controls and, in the selling list, the create button. The tabs depend on the list type and the
 * keyword, and one index is shared by the strip and the swiped pages. Until a list has its own
 * total, the strip falls back to the count in the user's record, except during a search, because
 * those counts ignore the keyword.
 */
import { observer } from 'mobx-react-lite';
import { useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { SearchField } from '@/components/search/SearchField';
import { useCreateButtonPadding } from '@/components/upload/CreateButton';
import { UploadBtn } from '@/components/upload/UploadBtn';
import { SCREEN_MY_PROFILE_PRODUCT, SCREEN_PROFILE_PRODUCT } from '@/foundation/routes';
import { strings } from '@/foundation/strings';
import { fillText, shortened } from '@/foundation/text';
import { trackEvent } from '@/foundation/tracking/tracking';
import { useScreenParams } from '@/navigation/screenParams';
import { useLeaveOnEvent } from '@/navigation/useLeaveOnEvent';
import { CountedTabs } from '@/ui/page/CountedTabs';
import { LargeTitle } from '@/ui/page/LargeTitle';
import { TabbedPage } from '@/ui/page/TabbedPage';
import { orderCounts } from '../tabs/OrderCounts';
import type { TradeListType } from './productTabs';
import { TradeList } from './TradeList';
import { useListedMember } from './useListedMember';
import { useOpenTab, useRetryOnTabOpen } from './useOpenTab';
import { useProductControls } from './useProductControls';
import { useTrades } from './useTrades';

export function ProfileProductScreen() {
  // Without a list type in the route, the member's selling list opens.
  const [{ profileId, listType = 'sell' }] = useScreenParams(SCREEN_PROFILE_PRODUCT);
  useLeaveOnEvent('blocked', profileId);
  return <ProfileProduct userId={profileId} listType={listType} />;
}

export function MyProfileProductScreen() {
  // The route's `entryPoint` is sent as the event's `type` and counts as 'profile' when it is
  // absent.
  const [{ listType, entryPoint: type = 'profile' }] = useScreenParams(SCREEN_MY_PROFILE_PRODUCT);
  // biome-ignore lint/correctness/useExhaustiveDependencies: only when the screen opens
  useEffect(() => {
    if (listType === 'like') trackEvent('enter_pinned_product', { type });
  }, []);
  // The key remounts the page when the route asks for another list, so the keyword and the open
  // tab start afresh. Leaving out `userId` selects the user's own record.
  return <ProfileProduct key={listType} listType={listType} />;
}

type ProfileProductProps = {
  /** Set for another member's profile. */
  userId?: number;
  listType: TradeListType;
};

const SHOWN_LETTERS = 10;

/**
 * Only the selling title contains a name, which is empty until the member's record is there. The
 * other keys are built from the list type, so 'like' reads `like_product`, and a new list type
 * needs a string with a matching key.
 */
function titleOf(listType: TradeListType, name = ''): string {
  if (listType !== 'sell') return strings[`${listType}_product`];
  return fillText(strings.user_selling_goods, shortened(name, SHOWN_LETTERS));
}

/** The products that a member sells, buys or likes, with their orders. */
const ProfileProduct = observer(function ProfileProduct({ userId, listType }: ProfileProductProps) {
  const isMine = userId === undefined;
  const isSelling = listType === 'sell';
  // The liked products are a single list, so they get no strip and no swiping, and their count
  // goes into the large title instead.
  const hasTabs = listType !== 'like';
  const { member, reload } = useListedMember(userId);
  const [keyword, setKeyword] = useState('');
  const tabs = useTrades(listType, keyword, userId);
  const [current, setCurrent] = useOpenTab();
  // The index can come from the route and may point past the last tab. The hook accepts an
  // undefined list and then does nothing.
  useRetryOnTabOpen(tabs[current]?.list, current);
  // A buying list passes 'like' here without effect, because its rows are orders and TradeList
  // hands the controls to product rows only.
  const { controls, windows } = useProductControls(isSelling ? 'sell' : 'like');
  const room = useCreateButtonPadding();
  const hasCreateButton = isMine && isSelling;
  const title = titleOf(listType, member?.nickname);
  // The previous page has shown these counts, so the tabs can have them before the lists have
  // loaded.
  const known = isMine && hasTabs && !keyword ? orderCounts(listType, member) : [];

  return (
    <View style={styles.screen}>
      <TabbedPage
        title={title}
        head={
          <LargeTitle title={title} count={hasTabs ? undefined : member?.like_products_count} />
        }
        strip={
          hasTabs && (
            <>
              <CountedTabs
                tabs={tabs.map(({ title: name, list: { failure, total } }, index) => ({
                  title: name,
                  rows: { failure, total: total ?? known[index] },
                }))}
                current={current}
                onPress={setCurrent}
              />
              {isSelling && (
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
        isSwiped={hasTabs}
        current={current}
        onChange={setCurrent}
        tabs={tabs.map((tab, index) => ({
          key: tab.title,
          content: (
            <TradeList
              id={`${listType}-${index}`}
              tab={tab}
              listType={listType}
              isMine={isMine}
              controls={controls}
              emptyText={keyword ? strings.product_search_list_empty : tab.empty}
              padding={hasCreateButton ? room.list : undefined}
              onRefresh={() => {
                // The member's record feeds the title and the known counts, so it is fetched again
                // together with the lists.
                reload();
                // Reload the other tabs too, because their counts are visible.
                for (const { list } of tabs) if (list !== tab.list) list.retry();
              }}
            />
          ),
        }))}
      />
      {hasCreateButton && <UploadBtn screen="product" style={room.button} />}
      {windows}
    </View>
  );
});

const styles = StyleSheet.create({
  screen: { flex: 1 },
  search: { paddingBottom: 8, paddingHorizontal: 20 },
});
