import { useNavigation } from '@react-navigation/native';
import { observer } from 'mobx-react-lite';
import { type Dispatch, useReducer } from 'react';
import { StyleSheet, View } from 'react-native';
import { CategoryFilterListItem } from '@/components/filter/CategoryFilterListItem';
import { colors } from '@/foundation/colors';
import { SCREEN_MODAL_ACTIVITY_SETTING } from '@/foundation/routes';
import { type StringKey, strings } from '@/foundation/strings';
import { oneSignalSendTag, trackEvent } from '@/foundation/tracking/tracking';
import { useNavigationHandle } from '@/navigation/handle';
import { openOrReturnBy } from '@/navigation/moves';
import { useScreenParams } from '@/navigation/screenParams';
import { useStore } from '@/stores/root';
import { areaAt } from '@/stores/user/areas';
import { ActionButton } from '@/ui/basic/ActionButton';
import { CustomText } from '@/ui/basic/CustomText';
import { Heading } from '@/ui/basic/Heading';
import { IconButton } from '@/ui/basic/IconButton';
import { labels } from '@/ui/basic/labels';
import { useColumns } from '@/ui/basic/largeTexts';
import { ScrollView } from '@/ui/basic/ScrollView';
import { TextTab } from '@/ui/basic/TextTab';
import { typeScale } from '@/ui/basic/typeScale';
import { Drawing } from '@/ui/drawing/Drawing';
import { HeaderBand } from '@/ui/page/HeaderBand';
import { PageFoot } from '@/ui/page/PageFoot';
import { ActivityFilterListItem } from './ActivityFilterListItem';
import {
  type ActivityPick,
  activityAt,
  canApply,
  initialPick,
  offeredCategories,
  type PickAction,
  type PickKind,
  pickReducer,
  pickResult,
} from './activityPick';

/** Names of the lists in the statistics. */
const contents: Record<PickKind, string> = { product: 'store', crew: 'crew', feed: 'feed' };

const tabs = ['product', 'crew'] as const;

function hintOf(kind: PickKind, isUpload: boolean): StringKey | undefined {
  if (!isUpload) return kind === 'product' ? 'filter_activity_select_description' : undefined;
  return kind === 'crew' ? 'category_select_activity_description' : 'category_select_description';
}

/** Picks an activity and categories, and returns them to the screen named in the parameters. */
export const ModalActivitySettingScreen = observer(function ModalActivitySettingScreen() {
  const [request] = useScreenParams(SCREEN_MODAL_ACTIVITY_SETTING);
  const { isUpload = false } = request;
  const { AuthStore, DataStore, UserStore } = useStore();
  const navigation = useNavigation();
  const handle = useNavigationHandle();
  const [pick, dispatch] = useReducer(pickReducer, request, initialPick);
  const { kind, shownId } = pick;

  const apply = () => {
    const { params, product, tag } = pickResult(pick, request, DataStore);
    if (!isUpload) {
      const area = areaAt(UserStore.selectedLocationIndex, AuthStore.userInfo);
      trackEvent('filter_category', {
        place: 'category',
        content: contents[kind],
        activity_product: product,
      });
      oneSignalSendTag('filter', `${tag}/${area?.address ?? 'all'}`);
    }
    openOrReturnBy(handle, request.returnScreen, params);
  };

  const hint = hintOf(kind, isUpload);
  const isReady = canApply(pick, request, DataStore);
  return (
    <View style={styles.screen}>
      <HeaderBand style={styles.header}>
        <Heading style={typeScale.section}>{strings.category}</Heading>
        <IconButton name="close" size={32} label={labels.close} onPress={navigation.goBack} />
      </HeaderBand>
      {isUpload ? (
        <View style={styles.rule} />
      ) : (
        <View accessibilityRole="tablist" style={styles.tabs}>
          {tabs.map((tab) => (
            <TextTab
              key={tab}
              text={strings[tab === 'product' ? 'store' : 'crew']}
              isOn={tab === kind}
              onPress={() => dispatch({ type: 'kind', kind: tab })}
            />
          ))}
        </View>
      )}
      <ScrollView contentContainerStyle={styles.content}>
        {kind === 'feed' ? (
          <>
            <Subtitle>{strings.modal_activity_setting_rest_title}</Subtitle>
            <View style={styles.picture}>
              <Drawing name="campfire" size={260} />
            </View>
          </>
        ) : (
          <Activities pick={pick} dispatch={dispatch} isUpload={isUpload} />
        )}
        {(kind === 'feed' || (kind === 'product' && shownId > 0)) && (
          <Categories pick={pick} dispatch={dispatch} isUpload={isUpload} />
        )}
      </ScrollView>
      <PageFoot style={styles.footer}>
        {hint && <CustomText style={styles.note}>{strings[hint]}</CustomText>}
        <ActionButton text={strings.apply_long} isReady={isReady} onPress={apply} />
      </PageFoot>
    </View>
  );
});

type PartProps = { pick: ActivityPick; dispatch: Dispatch<PickAction>; isUpload: boolean };

const Activities = observer(function Activities({ pick, dispatch, isUpload }: PartProps) {
  const { activityCategoryList } = useStore().DataStore;
  const hasAll = pick.kind === 'product' && !isUpload;
  const width = `${Math.floor(100 / useColumns(5))}%` as const;
  return (
    <>
      <Subtitle>{strings.activity}</Subtitle>
      <View accessibilityRole="radiogroup" style={styles.activities}>
        {activityCategoryList
          .filter(({ list_only }) => hasAll || !list_only)
          .map(({ id, name, image }) => (
            <ActivityFilterListItem
              key={id}
              isOn={id === pick.shownId}
              text={name}
              image={image?.url}
              style={[styles.activity, { width }]}
              props={{ onPress: () => dispatch({ type: 'activity', id }) }}
            />
          ))}
      </View>
    </>
  );
});

const Categories = observer(function Categories({ pick, dispatch, isUpload }: PartProps) {
  const { DataStore } = useStore();
  const { kind, shownId, ownerId, categoryIds } = pick;
  const title = kind === 'feed' ? strings.rest_contents : activityAt(DataStore, shownId)?.name;
  const press = (id: number) => {
    const firstActivityId = DataStore.activityCategoryList[0]?.id ?? -1;
    dispatch({ type: 'category', id, isSingle: isUpload, firstActivityId });
  };
  return (
    <>
      <View style={styles.divider} />
      <Subtitle>{title ?? ''}</Subtitle>
      <View style={styles.categories}>
        {offeredCategories(pick, DataStore).map(({ id, name }) => (
          <CategoryFilterListItem
            key={id}
            text={name}
            isMultiSelect={!isUpload}
            isOn={ownerId === shownId && categoryIds.includes(id)}
            props={{ onPress: () => press(id) }}
          />
        ))}
      </View>
    </>
  );
});

function Subtitle({ children }: { children: string }) {
  return <Heading style={styles.subtitle}>{children}</Heading>;
}

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: colors.$white },
  header: { paddingLeft: 20 },
  rule: { height: 3, backgroundColor: colors.$black },
  tabs: {
    flexDirection: 'row',
    gap: 20,
    paddingHorizontal: 20,
    borderBottomWidth: 1,
    borderBottomColor: colors.$gray90_dark,
  },
  content: { paddingVertical: 24, gap: 16 },
  subtitle: { paddingHorizontal: 20, ...typeScale.row },
  picture: { width: 280, height: 260, alignSelf: 'center', alignItems: 'center' },
  activities: { flexDirection: 'row', flexWrap: 'wrap', rowGap: 20, paddingHorizontal: 12 },
  activity: { paddingHorizontal: 2 },
  divider: { height: 8, marginVertical: 8, backgroundColor: colors.$gray10 },
  categories: { flexDirection: 'row', flexWrap: 'wrap', gap: 8, paddingHorizontal: 20 },
  footer: { gap: 10 },
  note: { ...typeScale.detail, textAlign: 'center', color: colors.$txt_secondary },
});
