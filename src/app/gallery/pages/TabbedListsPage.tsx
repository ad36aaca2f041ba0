import { useNavigation } from '@react-navigation/native';
import { useLayoutEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { CustomText } from '@/components/basic/CustomText';
import { TextTab } from '@/components/basic/TextTab';
import { typeScale } from '@/components/basic/typeScale';
import { PagedListView } from '@/components/list/PagedListView';
import { TabbedPage } from '@/components/page/TabbedPage';
import { colors } from '@/foundation/colors';
import { usePagedList } from '@/stores/usePagedList';
import { Action } from '../Page';

const lists = [
  { title: '긴 목록', count: 200 },
  { title: '짧은 목록', count: 3 },
  { title: '빈 목록', count: 0 },
];

/** Answers as the service would, after a moment. */
async function readRows(count: number) {
  await new Promise((resolve) => setTimeout(resolve, 100));
  const results = Array.from({ length: count }, (_, index) => ({ id: index + 1 }));
  return { status: 200, data: { results, total_count: count } };
}

function Rows({ title, count }: (typeof lists)[number]) {
  const rows = usePagedList({ name: 'readRows', read: () => readRows(count) });
  return (
    <PagedListView
      id={title}
      list={rows}
      estimatedItemSize={60}
      emptyText="아직 아무것도 없어요"
      renderItem={({ item }) => (
        <View style={styles.row}>
          <CustomText style={typeScale.body}>{`${title} ${item.id}`}</CustomText>
        </View>
      )}
    />
  );
}

/** Three lists below one head, which can be made higher. */
export function TabbedListsPage() {
  const navigation = useNavigation();
  useLayoutEffect(
    () => navigation.setOptions({ headerTransparent: true, headerTitle: '' }),
    [navigation],
  );
  const [current, setCurrent] = useState(0);
  const [isHigh, setIsHigh] = useState(false);
  return (
    <TabbedPage
      title="나란한 목록"
      head={
        <View style={[styles.head, isHigh && { height: 300 }]}>
          <CustomText fontWeight="bold" style={typeScale.section}>
            나란한 목록
          </CustomText>
          <Action title={isHigh ? '낮게' : '높게'} onPress={() => setIsHigh(!isHigh)} />
        </View>
      }
      strip={
        <View accessibilityRole="tablist" style={styles.tabs}>
          {lists.map(({ title }, index) => (
            <TextTab
              key={title}
              text={title}
              isOn={index === current}
              onPress={() => setCurrent(index)}
            />
          ))}
        </View>
      }
      tabs={lists.map((list) => ({ key: list.title, content: <Rows {...list} /> }))}
      current={current}
      onChange={setCurrent}
    />
  );
}

const styles = StyleSheet.create({
  head: {
    height: 120,
    flexDirection: 'row',
    justifyContent: 'space-between',
    paddingHorizontal: 20,
    paddingTop: 8,
    backgroundColor: colors.$gray10,
  },
  tabs: { flexDirection: 'row', gap: 20, paddingHorizontal: 20 },
  row: {
    height: 60,
    justifyContent: 'center',
    paddingHorizontal: 20,
    borderBottomWidth: 1,
    borderBottomColor: colors.$gray20,
  },
});
