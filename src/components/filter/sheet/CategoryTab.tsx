/*
 * Shows the options of the category tab as sections of chips, laid out by the filter kind of the
 * screen. Taps become actions for the reducer, and the new draft comes back through the props.
 * Sections are memoised, so their props have to keep their identity between renders. When the
 * sheet opens with an activity, the tab also scrolls to its section, which needs both the delay to
 * pass and the section to be laid out.
 */
import { observer } from 'mobx-react-lite';
import { type Dispatch, memo, useCallback, useEffect, useMemo, useRef } from 'react';
import { StyleSheet, View } from 'react-native';
import { CategoryFilterListItem } from '@/components/filter/CategoryFilterListItem';
import { colors } from '@/foundation/colors';
import { strings } from '@/foundation/strings';
import { useStore } from '@/stores/root';
import { CustomText } from '@/ui/basic/CustomText';
import { Heading } from '@/ui/basic/Heading';
import { Pressable } from '@/ui/basic/Pressable';
import { ScrollView } from '@/ui/basic/ScrollView';
import { typeScale } from '@/ui/basic/typeScale';
import { chosenIds, type FilterDraft } from '../filterChoices';
import { type FilterSection, filterKinds, isSectionAvailable } from '../filterKinds';
import { type FilterAction, isFull } from './filterDraft';

/**
 * One shared array, because a new `[]` on each render would defeat the memo of `Section`.
 */
const none: readonly number[] = [];

/** Waits until the sheet has opened. */
const SCROLL_DELAY = 500;

type CategoryTabProps = {
  draft: FilterDraft;
  dispatch: Dispatch<FilterAction>;
  /** The activity that was chosen when the sheet opened. */
  initialActivityId: number;
};

export const CategoryTab = observer(function CategoryTab({
  draft,
  dispatch,
  initialActivityId,
}: CategoryTabProps) {
  const { activityCategoryList, feedCategoryList, sportTypeList } = useStore().DataStore;
  const { sections: sectionsOf, hasOneActivity } = filterKinds[draft.screen];
  // Sections are rebuilt when the store's lists change, not on a tap, so `Section` receives the
  // same object again.
  const sections = useMemo(
    () => sectionsOf({ activityCategoryList, feedCategoryList, sportTypeList }),
    [sectionsOf, activityCategoryList, feedCategoryList, sportTypeList],
  );
  const { scroller, keepPlace } = useScrollTo(initialActivityId);
  // With a single activity, the chosen option is the activity itself, and 0 marks none. Otherwise
  // a section of another activity gets `none`: with activity 1 chosen, a tap there leaves the
  // chips of activity 2 undrawn.
  const chosenOf = (section: FilterSection) => {
    if (hasOneActivity) return [draft.activityId];
    return isSectionAvailable(section, draft.activityId) ? chosenIds(draft, section.part) : none;
  };
  // Product sections are keyed by activity; sections of posts and crews have none and use their
  // part, which is unique there.
  return (
    <ScrollView ref={scroller} contentContainerStyle={styles.tab}>
      {sections.map((section) => (
        <Section
          key={section.activityId ?? section.part}
          section={section}
          chosen={chosenOf(section)}
          isFull={isFull(draft, section)}
          isSingle={hasOneActivity}
          dispatch={dispatch}
          keepPlace={keepPlace}
        />
      ))}
    </ScrollView>
  );
});

type SectionProps = {
  section: FilterSection;
  chosen: readonly number[];
  isFull: boolean;
  isSingle?: boolean;
  dispatch: Dispatch<FilterAction>;
  keepPlace: (activityId: number | undefined, y: number) => void;
};

/** Memoised, so that a tap doesn't redraw the many chips of other activities. */
const Section = memo(function Section({
  section,
  chosen,
  isFull,
  isSingle = false,
  dispatch,
  keepPlace,
}: SectionProps) {
  // The position from `onLayout` is relative to the scroll content, so it can serve as a scroll
  // offset. A single choice has no use for "select all", so the heading is dropped along with it.
  return (
    <View
      style={styles.section}
      onLayout={({ nativeEvent }) => keepPlace(section.activityId, nativeEvent.layout.y)}
    >
      {!isSingle && (
        <View style={styles.heading}>
          <Heading style={styles.title}>{section.title}</Heading>
          <Pressable
            accessibilityRole="button"
            // The second tap clears them.
            acceptsSecondTap
            accessibilityLabel={`${section.title} ${strings.select_all_option}`}
            style={styles.all}
            onPress={() => dispatch({ type: 'allOptions', section })}
          >
            <CustomText
              fontWeight="medium"
              style={[styles.allText, isFull && { color: colors.$sunrise_orange_60 }]}
            >
              {strings.select_all_option}
            </CustomText>
          </Pressable>
        </View>
      )}
      <View style={styles.chips}>
        {section.options.map(({ id, name }) => (
          <CategoryFilterListItem
            key={id}
            text={name}
            isOn={chosen.includes(id)}
            isMultiSelect={!isSingle}
            props={{ onPress: () => dispatch({ type: 'option', section, id }) }}
          />
        ))}
      </View>
    </View>
  );
});

/** Scrolls to the activity's section, once the sheet has opened and the section has its place. */
function useScrollTo(activityId: number) {
  const scroller = useRef<ScrollView>(null);
  const place = useRef<number>(undefined);
  // True when the delay has passed but the section had no position yet.
  const isAwaited = useRef(false);
  const scroll = useCallback(() => {
    // Whichever comes last does the scrolling. If the layout is first, the timer finds the
    // position; if the timer is first, it sets the flag and `keepPlace` calls this again. A scroll
    // resets the flag, so later layout changes don't pull the user back.
    isAwaited.current = place.current === undefined;
    if (place.current !== undefined) scroller.current?.scrollTo({ y: place.current + 1 });
  }, []);
  useEffect(() => {
    // 0 means that no activity was chosen, so the list stays at the top.
    if (activityId <= 0) return;
    const timer = setTimeout(scroll, SCROLL_DELAY);
    // Stops a pending scroll when the tab is unmounted or the activity changes.
    return () => clearTimeout(timer);
  }, [activityId, scroll]);
  // Stable between renders, as it is passed to each memoised section.
  const keepPlace = useCallback(
    (id: number | undefined, y: number) => {
      // Sections of posts and crews report undefined and are ignored here.
      if (id !== activityId) return;
      place.current = y;
      if (isAwaited.current) scroll();
    },
    [activityId, scroll],
  );
  return { scroller, keepPlace };
}

const styles = StyleSheet.create({
  tab: { paddingVertical: 12 },
  section: { paddingHorizontal: 20, paddingVertical: 8 },
  heading: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between' },
  title: { ...typeScale.title },
  all: { minHeight: 44, justifyContent: 'center', paddingLeft: 12 },
  allText: { ...typeScale.card, color: colors.$txt_secondary },
  chips: { flexDirection: 'row', flexWrap: 'wrap', gap: 8 },
});
