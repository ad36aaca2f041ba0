import { LegendList } from '@legendapp/list/react-native';
import { observer } from 'mobx-react-lite';
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { MainActivityListItem } from '@/components/filter/MainActivityListItem';
import { colors } from '@/foundation/colors';
import { SCREEN_COMMUNITY_FILTERING, SCREEN_PRODUCT_FILTERING } from '@/foundation/routes';
import { strings } from '@/foundation/strings';
import { openOrReturn } from '@/navigation/moves';
import type { Activity, Brand } from '@/records';
import { useStore } from '@/stores/root';
import { CustomText } from '@/ui/basic/CustomText';
import { Heading } from '@/ui/basic/Heading';
import { Pressable } from '@/ui/basic/Pressable';
import { ScrollView } from '@/ui/basic/ScrollView';
import { typeScale } from '@/ui/basic/typeScale';

export const StoreMenu = observer(function StoreMenu() {
  return (
    <Scroll>
      <Activities
        activities={useStore().DataStore.activityCategoryList}
        open={(activityId) => openOrReturn(SCREEN_PRODUCT_FILTERING, { activityId })}
      />
    </Scroll>
  );
});

export const BrandMenu = observer(function BrandMenu() {
  const { bottom } = useSafeAreaInsets();
  const brands = useStore().DataStore.brandList;
  return (
    <LegendList
      id="brands"
      style={styles.list}
      data={brands.filter(({ vendor_product_count = 0 }) => vendor_product_count > 0)}
      keyExtractor={({ id }) => String(id)}
      estimatedItemSize={48}
      recycleItems
      contentContainerStyle={{ paddingBottom: bottom }}
      renderItem={({ item }: { item: Brand }) => (
        <Pressable
          accessibilityRole="link"
          feedback="highlight"
          style={styles.brand}
          onPress={() => openOrReturn(SCREEN_PRODUCT_FILTERING, { brandIdList: [item.id ?? -1] })}
        >
          <CustomText style={typeScale.row} props={{ numberOfLines: 1 }}>
            {item.name}
          </CustomText>
        </Pressable>
      )}
    />
  );
});

export const CommunityMenu = observer(function CommunityMenu() {
  const { sportTypeList, feedCategoryList, activityCategoryList } = useStore().DataStore;
  const openPosts = (filter: { feedActivityIdList: number[] } | { feedCategoryIdList: number[] }) =>
    openOrReturn(SCREEN_COMMUNITY_FILTERING, { tabIndex: 0, ...filter });
  return (
    <Scroll>
      <Group title={strings.activity_record}>
        <Chips entries={sportTypeList} open={(id) => openPosts({ feedActivityIdList: [id] })} />
      </Group>
      <Group title={strings.post}>
        <Chips
          entries={feedCategoryList.filter(({ is_activity_stats }) => !is_activity_stats)}
          open={(id) => openPosts({ feedCategoryIdList: [id] })}
        />
      </Group>
      <Group title={strings.crew}>
        <Activities
          activities={activityCategoryList.filter(({ list_only }) => !list_only)}
          open={(id) =>
            openOrReturn(SCREEN_COMMUNITY_FILTERING, {
              tabIndex: 1,
              crewActivityId: id,
              crewCategoryIdList: [id],
            })
          }
        />
      </Group>
    </Scroll>
  );
});

function Scroll({ children }: { children: ReactNode }) {
  const { bottom } = useSafeAreaInsets();
  return (
    <ScrollView contentContainerStyle={[styles.content, { paddingBottom: bottom + 20 }]}>
      {children}
    </ScrollView>
  );
}

const Group = ({ title, children }: { title: string; children: ReactNode }) => (
  <View style={styles.group}>
    <Heading style={styles.title}>{title}</Heading>
    {children}
  </View>
);

type Open = (id: number) => void;

const Chips = ({
  entries,
  open,
}: {
  entries: readonly { id?: number; name?: string }[];
  open: Open;
}) => (
  <View style={styles.chips}>
    {entries.map(({ id = -1, name }) => (
      <Pressable
        key={id}
        accessibilityRole="link"
        hitSlop={4}
        style={styles.chip}
        onPress={() => open(id)}
      >
        <CustomText style={typeScale.card}>{name}</CustomText>
      </Pressable>
    ))}
  </View>
);

const Activities = ({ activities, open }: { activities: readonly Activity[]; open: Open }) => (
  <View style={styles.activities}>
    {activities.map((activity) => (
      <View key={activity.id} style={styles.activity}>
        <MainActivityListItem data={activity} handlePressBtnActivity={({ id = -1 }) => open(id)} />
      </View>
    ))}
  </View>
);

const styles = StyleSheet.create({
  list: { flex: 1 },
  content: { gap: 32, paddingTop: 20 },
  brand: { minHeight: 48, justifyContent: 'center', paddingHorizontal: 20 },
  group: { gap: 12 },
  title: { ...typeScale.title, paddingHorizontal: 16 },
  chips: { flexDirection: 'row', flexWrap: 'wrap', gap: 8, paddingHorizontal: 16 },
  chip: {
    minHeight: 36,
    justifyContent: 'center',
    paddingHorizontal: 12,
    borderWidth: 1,
    borderRadius: 4,
    borderColor: colors.$gray30,
  },
  activities: { flexDirection: 'row', flexWrap: 'wrap', rowGap: 20, paddingHorizontal: 8 },
  activity: { width: '33.333%', alignItems: 'center' },
});
