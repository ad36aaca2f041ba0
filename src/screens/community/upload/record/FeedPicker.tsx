import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { colors } from '@/foundation/colors';
import {
  MAX_ACTIVITY_RECORD_HOUR,
  MAX_ACTIVITY_RECORD_MINNUTE,
  MAX_ACTIVITY_RECORD_SECOND,
} from '@/foundation/config';
import { strings } from '@/foundation/strings';
import { useScreenBlur } from '@/navigation/handle';
import { ActionButton } from '@/ui/basic/ActionButton';
import { Heading } from '@/ui/basic/Heading';
import { typeScale } from '@/ui/basic/typeScale';
import { FullScreenModal } from '@/ui/modal/FullScreenModal';
import { NumberWheel, ROW_HEIGHT } from './NumberWheel';

const wheels = [
  { part: 'hours', max: MAX_ACTIVITY_RECORD_HOUR, unit: 'hour_en', name: 'hour_long' },
  {
    part: 'minutes',
    max: MAX_ACTIVITY_RECORD_MINNUTE,
    unit: 'minute_short_en',
    name: 'minute',
  },
  { part: 'seconds', max: MAX_ACTIVITY_RECORD_SECOND, unit: 'second_en', name: 'second' },
] as const;

type RecordTime = Record<(typeof wheels)[number]['part'], number>;
type FeedPickerProps = {
  opened: RecordTime;
  onChoose: (time: RecordTime) => void;
  onRequestClose: () => void;
};

/** Picks a duration on three wheels: hours, minutes and seconds. */
export function FeedPicker({ opened, onChoose, onRequestClose }: FeedPickerProps) {
  const [time, setTime] = useState(opened);
  useScreenBlur(onRequestClose);
  return (
    <FullScreenModal isVisible animation="none" hasBackdrop onRequestClose={onRequestClose}>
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
              onPress={onRequestClose}
            />
            <ActionButton
              text={strings.confirm}
              style={[styles.button, { backgroundColor: colors.$sunrise_orange_60 }]}
              onPress={() => onChoose(time)}
            />
          </View>
        </View>
      </View>
    </FullScreenModal>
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
