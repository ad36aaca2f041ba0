/*
 * Puts three independent paged lists under one header, with tabs to move between them. The current
 * index is shared by the tab strip, the page and the header's count, so a press and a swipe both
 * go through the same setter. The header can grow by 200, which tests how the lists follow its
 * height.
 */
import { type RouteProp, useRoute } from '@react-navigation/native';
import { observer } from 'mobx-react-lite';
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { colors } from '@/foundation/colors';
import { usePagedList } from '@/stores/usePagedList';
import { CustomText } from '@/ui/basic/CustomText';
import { typeScale } from '@/ui/basic/typeScale';
import { PagedListView } from '@/ui/list/PagedListView';
import { CountedTabs } from '@/ui/page/CountedTabs';
import { LargeTitle } from '@/ui/page/LargeTitle';
import { TabbedPage } from '@/ui/page/TabbedPage';
import { useOwnHeader } from '../useOwnHeader';

/** A list with this many rows, and one more after each reload. */
function useRows(count: number) {
  // An object kept for the life of the component and changed in place. Its setter is dropped
  // because a new length matters only to the next read, not to the current render.
  const [length] = useState({ next: count });
  // Waits 100 ms to imitate a request. A list of 200 returns 200 rows at first and 201 on the next
  // read; one that starts at 0 stays empty, so the empty text remains visible.
  const read = async () => {
    await new Promise((resolve) => setTimeout(resolve, 100));
    const results = Array.from({ length: length.next }, (_, index) => ({ id: index + 1 }));
    if (count > 0) length.next += 1;
    return { status: 200, data: { results, total_count: results.length } };
  };
  return usePagedList({ name: 'readRows', read });
}

/**
 * Three lists below a shared header whose height can change. The address can select a tab:
 * `&tab=1`.
 */
export const TabbedListsPage = observer(function TabbedListsPage() {
  useOwnHeader();
  // Used only as the initial tab; later changes to the parameter do not move the page. Without
  // parameters the first tab is chosen.
  const { tab = 0 } = useRoute<RouteProp<{ TabbedLists?: { tab?: number } }>>().params ?? {};
  const [current, setCurrent] = useState(tab);
  const [isHigh, setIsHigh] = useState(false);
  // Each entry calls hooks, so the number and order of entries must be the same on every render.
  // The titles also serve as list ids and tab keys and have to be unique.
  const lists = [
    { title: '긴 목록', rows: useRows(200) },
    { title: '짧은 목록', rows: useRows(3) },
    { title: '빈 목록', rows: useRows(0) },
  ];
  return (
    <TabbedPage
      title="나란한 목록"
      head={
        <>
          <LargeTitle
            title="나란한 목록"
            count={lists[current]?.rows.total}
            action={{ text: isHigh ? '낮게' : '높게', onPress: () => setIsHigh(!isHigh) }}
          />
          {isHigh && <View style={{ height: 200 }} />}
        </>
      }
      strip={<CountedTabs tabs={lists} current={current} onPress={setCurrent} />}
      tabs={lists.map(({ title, rows }) => ({
        key: title,
        content: (
          <PagedListView
            id={title}
            list={rows}
            estimatedItemSize={60}
            emptyText="아직 아무것도 없어요"
            renderItem={({ item }) => <Row text={`${title} ${item.id}`} />}
          />
        ),
      }))}
      current={current}
      onChange={setCurrent}
    />
  );
});

const Row = ({ text }: { text: string }) => (
  <View style={styles.row}>
    <CustomText style={typeScale.body}>{text}</CustomText>
  </View>
);

/**
 * The row height equals the estimatedItemSize given to the lists; change both together.
 */
const styles = StyleSheet.create({
  row: {
    height: 60,
    justifyContent: 'center',
    paddingHorizontal: 20,
    borderBottomWidth: 1,
    borderBottomColor: colors.$gray20,
  },
});
