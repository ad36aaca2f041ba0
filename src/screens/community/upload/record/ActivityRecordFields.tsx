import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { paceText } from '@/foundation/activityRecord';
import { colors } from '@/foundation/colors';
import { getDuration } from '@/foundation/format/date';
import { strings } from '@/foundation/strings';
import { fillText } from '@/foundation/text';
import { CustomText } from '@/ui/basic/CustomText';
import { typeScale } from '@/ui/basic/typeScale';
import { FormHeading } from '@/ui/form/FormHeading';
import { PickRow } from '@/ui/form/FormRow';
import { FeedPicker } from './FeedPicker';
import {
  derivedOf,
  type RecordValues,
  settledDistance,
  typedDistance,
  typedElevation,
} from './recordValues';
import { ReadRow, TypedValueRow } from './TypedValueRow';

type ActivityRecordFieldsProps = {
  values: RecordValues;
  /** Called with the changed values only. */
  onChange: (changes: Partial<RecordValues>) => void;
};

/**
 * The fields of an activity record, one row for each value of its sport. Nothing without a sport.
 */
export function ActivityRecordFields({ values, onChange }: ActivityRecordFieldsProps) {
  const [isPicking, setIsPicking] = useState(false);
  const { sportType, hours, minutes, seconds, distance, elevation } = values;
  if (!sportType) return null;
  const derived = derivedOf(values);

  const renderRow = (key: string) => {
    switch (key) {
      case 'moving_time':
        return (
          <PickRow
            key={key}
            icon="stopwatch"
            label={strings.time}
            value={derived.moving_time > 0 ? getDuration(derived.moving_time, true) : ''}
            placeholder={getDuration(0, true)}
            onPress={() => setIsPicking(true)}
          />
        );
      case 'distance':
        return (
          <TypedValueRow
            key={key}
            icon="route"
            label={strings.distance}
            unit={fillText(strings.kilometer)}
            value={distance}
            placeholder={strings.input_record_kilometer_placeholder}
            keyboardType="decimal-pad"
            clean={typedDistance}
            onChange={(text) => onChange({ distance: text })}
            onBlur={(text) => onChange({ distance: settledDistance(text) })}
          />
        );
      case 'elevation':
        return (
          <TypedValueRow
            key={key}
            icon="altitude"
            label={strings.altitude}
            unit={fillText(strings.meter)}
            value={elevation}
            placeholder={strings.input_record_meter_placeholder}
            keyboardType="number-pad"
            clean={typedElevation}
            onChange={(text) => onChange({ elevation: text })}
          />
        );
      case 'speed':
        return (
          <ReadRow
            key={key}
            icon="speed"
            label={strings.speed}
            unit={fillText(strings.kilometer_per_hour)}
            value={derived.speed > 0 ? derived.speed.toFixed(1) : ''}
            placeholder={strings.input_record_kilometer_per_hour_placeholder}
          />
        );
      default: {
        const pace = key === 'pace_per_1km' ? derived.pace_per_1km : derived.pace_per_100m;
        return (
          <ReadRow
            key={key}
            icon="pace"
            label={strings.pace}
            unit={Object.hasOwn(strings, key) ? fillText(strings[key as keyof typeof strings]) : ''}
            value={pace > 0 ? paceText(pace) : ''}
            placeholder={paceText(0)}
          />
        );
      }
    }
  };
  return (
    <View>
      <FormHeading text={strings.activity_record} />
      {sportType.metrics?.map(renderRow)}
      <CustomText style={styles.guide}>{strings.activity_record_speed_guide}</CustomText>
      {isPicking && (
        <FeedPicker
          opened={{ hours, minutes, seconds }}
          onChoose={(time) => {
            setIsPicking(false);
            onChange(time);
          }}
          onRequestClose={() => setIsPicking(false)}
        />
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  guide: {
    ...typeScale.detail,
    paddingHorizontal: 20,
    paddingVertical: 12,
    textAlign: 'center',
    color: colors.$txt_secondary,
  },
});
