import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { colors } from '@/foundation/colors';
import {
  MAX_ACTIVITY_RECORD_HOUR,
  MAX_ACTIVITY_RECORD_MINNUTE,
  MAX_ACTIVITY_RECORD_SECOND,
} from '@/foundation/config';
import { strings } from '@/foundation/strings';
import { ActionButton } from '@/ui/basic/ActionButton';
import { Heading } from '@/ui/basic/Heading';
import { typeScale } from '@/ui/basic/typeScale';
import type { ModalContentProps } from '@/ui/modal/modalContents';
import { NumberWheel, ROW_HEIGHT } from './NumberWheel';

const wheels = [
  { part: 'recordHour', max: MAX_ACTIVITY_RECORD_HOUR, unit: 'hour_en', name: 'hour_long' },
  {
    part: 'recordMinute',
    max: MAX_ACTIVITY_RECORD_MINNUTE,
    unit: 'minute_short_en',
    name: 'minute',
  },
  { part: 'recordSecond', max: MAX_ACTIVITY_RECORD_SECOND, unit: 'second_en', name: 'second' },
] as const;

/** Asks how long an activity took, on wheels for hours, minutes and seconds. */
export function FeedPicker({ props, onCallback, onRequestClose }: ModalContentProps<'feedPicker'>) {
  const [time, setTime] = useState(props);
  return (
    <View style={styles.place} pointerEvents="box-none">
      <View accessibilityViewIsModal style={styles.card}>
        <Heading style={styles.title}>{strings.time}</Heading>
        <View style={styles.wheels}>
          <View style={styles.band} />
          {wheels.map(({ part, max, unit, name }) => (
            <NumberWheel
              key={part}
              unit={strings[unit]}
              name={strings[name]}
              max={max}
              value={time[part]}
              onChange={(value) =>
                setTime((last) => (last[part] === value ? last : { ...last, [part]: value }))
              }
            />
          ))}
        </View>
        <View style={styles.buttons}>
          <ActionButton
            text={strings.cancel}
            style={[styles.button, { backgroundColor: colors.$gray60 }]}
            onPress={() => onRequestClose()}
          />
          <ActionButton
            text={strings.confirm}
            style={[styles.button, { backgroundColor: colors.$sunrise_orange_60 }]}
            onPress={() => onCallback(time)}
          />
        </View>
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  place: { flex: 1, justifyContent: 'center', paddingHorizontal: 38 },
  card: { gap: 16, padding: 20, borderRadius: 16, backgroundColor: colors.$white },
  title: {
    ...typeScale.title,
    paddingBottom: 12,
    borderBottomWidth: 2,
    borderBottomColor: colors.$black,
  },
  wheels: { flexDirection: 'row' },
  band: {
    position: 'absolute',
    top: ROW_HEIGHT,
    left: 0,
    right: 0,
    height: ROW_HEIGHT,
    borderRadius: 8,
    backgroundColor: colors.$gray10,
    pointerEvents: 'none',
  },
  buttons: { flexDirection: 'row', gap: 8 },
  button: { flex: 1, borderRadius: 8 },
});
