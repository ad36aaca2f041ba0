import { observer } from 'mobx-react-lite';
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { colors } from '@/foundation/colors';
import { strings } from '@/foundation/strings';
import { fillText } from '@/foundation/text';
import { useStore } from '@/stores/root';
import { CustomText } from '@/ui/basic/CustomText';
import { Heading } from '@/ui/basic/Heading';
import { Icon } from '@/ui/basic/Icon';
import { Pressable } from '@/ui/basic/Pressable';
import { typeScale } from '@/ui/basic/typeScale';
import { LoadFailure } from '@/ui/list/ListState';
import { chosenRange, type ProfileView, withUnit } from '../page/profileView';
import { BottomSheetFilteringDate } from './BottomSheetFilteringDate';
import { type Day, isSameRange, type Range, rangesOf, units } from './calendar';
import { chosenText } from './rangeText';
import { SportStrip } from './SportStrip';
import { totalsOf } from './totals';
import type { LoadedTotals } from './useTotals';

type ActivityTabProps = {
  isMine: boolean;
  totals: LoadedTotals;
  today: Day;
  view: ProfileView;
  onChange: (change: (view: ProfileView) => ProfileView) => void;
};

/** The totals of a member's activity records, filtered by sport and period. */
export const ActivityTab = observer(function ActivityTab({
  isMine,
  totals,
  today,
  view,
  onChange,
}: ActivityTabProps) {
  const { sportTypeList } = useStore().DataStore;
  const { sport, unit } = view;
  return (
    <View style={styles.tab}>
      <Heading style={styles.title}>{strings.activity_record_total}</Heading>
      <SportStrip
        sport={sport}
        onChoose={(chosen) => onChange((last) => ({ ...last, sport: chosen }))}
      />
      <RangeButton {...{ isMine, today, view, onChange }} />
      <View accessibilityRole="radiogroup" style={styles.units}>
        {units.map((each) => (
          <Pressable
            key={each}
            accessibilityRole="radio"
            aria-checked={each === unit}
            hitSlop={{ top: 4, bottom: 4 }}
            style={[styles.unit, each === unit && { backgroundColor: colors.$gray30 }]}
            onPress={() => onChange((last) => withUnit(last, each))}
          >
            <CustomText fontWeight={each === unit ? 'bold' : 'medium'} style={typeScale.card}>
              {fillText(strings[each])}
            </CustomText>
          </Pressable>
        ))}
      </View>
      <View style={styles.totals}>
        {totals.hasFailed ? (
          <LoadFailure onRetry={totals.load} />
        ) : (
          totalsOf(totals.totals, sport, sportTypeList).map(({ key, label, value }) => (
            <View key={key} style={styles.total}>
              <CustomText style={styles.label}>{label}</CustomText>
              <CustomText fontWeight="bold" style={styles.value}>
                {value}
              </CustomText>
            </View>
          ))
        )}
      </View>
    </View>
  );
});

/**
 * The selected period. The user can choose others for their own records; for other members it is
 * always the latest one.
 */
function RangeButton({ isMine, today, view, onChange }: Omit<ActivityTabProps, 'totals'>) {
  const { unit } = view;
  const range = chosenRange(view, today);
  /** The available periods, while the sheet is open. */
  const [ranges, setRanges] = useState<Range[]>();
  return (
    <>
      <Pressable
        accessibilityRole={isMine ? 'button' : undefined}
        disabled={!isMine}
        style={styles.range}
        onPress={() => setRanges(rangesOf(unit, today))}
      >
        <CustomText fontWeight="bold" style={typeScale.question}>
          {chosenText(unit, range, today)}
        </CustomText>
        {isMine && <Icon name="chevronDown" size={32} />}
      </Pressable>
      {ranges && (
        <BottomSheetFilteringDate
          unit={unit}
          dateList={ranges}
          selectedRangeIndex={range && ranges.findIndex((each) => isSameRange(each, range))}
          onCallback={(index) => onChange((last) => ({ ...last, range: ranges[index] }))}
          onDismiss={() => setRanges(undefined)}
        />
      )}
    </>
  );
}

const styles = StyleSheet.create({
  tab: { paddingTop: 20, paddingBottom: 32 },
  title: { ...typeScale.section, marginHorizontal: 20, marginBottom: 12 },
  range: {
    alignSelf: 'flex-start',
    flexDirection: 'row',
    alignItems: 'center',
    gap: 4,
    minHeight: 44,
    marginTop: 20,
    marginHorizontal: 20,
  },
  units: {
    flexDirection: 'row',
    marginTop: 12,
    marginHorizontal: 20,
    borderRadius: 18,
    backgroundColor: colors.$gray10,
  },
  unit: { flex: 1, height: 36, alignItems: 'center', justifyContent: 'center', borderRadius: 18 },
  totals: {
    gap: 12,
    marginTop: 12,
    marginHorizontal: 20,
    padding: 20,
    borderRadius: 8,
    backgroundColor: colors.$gray10,
  },
  total: { flexDirection: 'row' },
  label: { ...typeScale.body, width: 110, color: colors.$gray70 },
  value: { ...typeScale.body, flex: 1 },
});
