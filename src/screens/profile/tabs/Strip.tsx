import { observer } from 'mobx-react-lite';
import type { ReactElement } from 'react';
import { StyleSheet, View } from 'react-native';
import type { CrewData, OrderSummary, ProductData } from '@/records';
import type { PagedList } from '@/stores/usePagedList';
import { SideScroll } from '@/ui/basic/SideScroll';
import type { DrawingName } from '@/ui/drawing/Drawing';
import { ListState } from '@/ui/list/ListState';
import { keyOfTrade } from '../keyOfTrade';
import { ProfileCrewSimpleListItem } from './ProfileCrewSimpleListItem';
import { ProfileProductSimpleListItem } from './ProfileProductSimpleListItem';

type StripProps<Item> = { list: PagedList<Item>; emptyText: string };

/** The first rows of a list in a horizontal strip. */
const Strip = observer(function Strip<Item>({
  list,
  emptyText,
  drawing,
  keyOf,
  renderItem,
}: StripProps<Item> & {
  drawing: DrawingName;
  keyOf: (item: Item) => string;
  renderItem: (item: Item) => ReactElement;
}) {
  if (list.items.length === 0) return <ListState {...{ list, emptyText, drawing }} />;
  return (
    <SideScroll contentContainerStyle={styles.strip}>
      {list.items.map((item) => (
        <View key={keyOf(item)} style={styles.cell}>
          {renderItem(item)}
        </View>
      ))}
    </SideScroll>
  );
});

export const ProductStrip = (props: StripProps<ProductData> | StripProps<OrderSummary>) => (
  <Strip<ProductData | OrderSummary>
    {...(props as StripProps<ProductData | OrderSummary>)}
    drawing="product"
    keyOf={keyOfTrade}
    renderItem={(item) => <ProfileProductSimpleListItem data={item} />}
  />
);

export const CrewStrip = (props: StripProps<CrewData>) => (
  <Strip
    {...props}
    drawing="crew"
    keyOf={({ id }) => String(id)}
    renderItem={(crew) => <ProfileCrewSimpleListItem data={crew} />}
  />
);

const styles = StyleSheet.create({
  strip: { gap: 10, paddingHorizontal: 20 },
  cell: { width: 80 },
});
