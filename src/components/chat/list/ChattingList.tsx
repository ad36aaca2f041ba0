import { observer } from 'mobx-react-lite';
import { useCallback } from 'react';
import { StyleSheet, View } from 'react-native';
import { colors } from '@/foundation/colors';
import { strings } from '@/foundation/strings';
import { CustomText } from '@/ui/basic/CustomText';
import { Icon } from '@/ui/basic/Icon';
import { Loader } from '@/ui/basic/Loader';
import { labels } from '@/ui/basic/labels';
import { Pressable } from '@/ui/basic/Pressable';
import { typeScale } from '@/ui/basic/typeScale';
import { LoadFailure } from '@/ui/list/ListState';
import { RowBoundary } from '@/ui/list/RowBoundary';
import { useChat } from '../chatContext';
import { DayDivider } from '../rows/DayDivider';
import { rowTypes } from '../rows/rowTypes';
import { type ChatRow, isSending } from './chatRows';
import { MessageList } from './MessageList';
import type { useReading } from './useReading';

/** The messages of a room, with a button that jumps to the newest. */
export const ChattingList = observer(function ChattingList({
  reading,
}: {
  reading: ReturnType<typeof useReading>;
}) {
  const { reader, rows, isFar } = reading;
  const renderRow = useCallback(
    (row: ChatRow) => (
      <RowBoundary item={row}>
        <MessageRow row={row} />
      </RowBoundary>
    ),
    [],
  );
  const { load, hasAnswer, failed, isRefused } = reader;
  const isEmpty = rows.length === 0;
  // The first load waits until the socket is connected. Later loads of the newest messages show no
  // loader.
  const isFirst = failed ? load !== undefined : !hasAnswer;
  const showsLoader = load !== undefined && (load !== 'newest' || failed !== undefined);
  const isWaiting = rows.every(({ message }) => isSending(message)) ? isFirst : showsLoader;
  return (
    <View role="log" style={styles.whole}>
      <MessageList
        ref={reading.list}
        rows={rows}
        hasNewer={reader.cursors.recent !== ''}
        renderRow={renderRow}
        onNearOldest={reader.readPast}
        onNearNewest={reader.readRecent}
        onMeasured={reading.onMeasured}
        onMove={reading.onMove}
        onMiddle={reading.onMiddle}
        onDrag={reading.onDrag}
      />
      {isEmpty && !isWaiting && !failed && <Start />}
      {failed &&
        !isWaiting &&
        !isRefused &&
        (isEmpty ? (
          <View style={styles.start}>
            <LoadFailure onRetry={reader.retry} />
          </View>
        ) : (
          <Failure retry={reader.retry} />
        ))}
      {isWaiting && (
        <View
          style={[styles.waiting, load === 'past' && styles.top, load === 'recent' && styles.foot]}
        >
          <Loader />
        </View>
      )}
      {isFar && !isEmpty && (
        <Pressable
          accessibilityRole="button"
          accessibilityLabel={labels.newestMessage}
          style={styles.down}
          onPress={reading.toNewest}
        >
          <Icon name="arrowDown" />
        </Pressable>
      )}
    </View>
  );
});

function MessageRow({ row }: { row: ChatRow }) {
  const Row = row.kind && rowTypes[row.kind];
  return Row ? <Row row={row} /> : <DayDivider row={row} />;
}

/** Shown above the loaded messages after a failed load. */
const Failure = ({ retry }: { retry: () => void }) => (
  <Pressable accessibilityRole="button" style={styles.strip} onPress={retry}>
    <CustomText style={styles.guide}>{strings.list_load_failed}</CustomText>
    <CustomText fontWeight="bold" style={styles.again}>
      {strings.try_again}
    </CustomText>
  </Pressable>
);

/** The hint in an empty chat. */
function Start() {
  const { roomType } = useChat();
  return (
    <View style={[styles.start, { pointerEvents: 'none' }]}>
      {(roomType === 'store'
        ? [strings.trade_chat_start_guide1, strings.trade_chat_start_guide2]
        : [strings.crew_chat_start_guide]
      ).map((line) => (
        <CustomText key={line} style={styles.guide}>
          {line}
        </CustomText>
      ))}
    </View>
  );
}

const over = {
  position: 'absolute',
  inset: 0,
  alignItems: 'center',
  justifyContent: 'center',
} as const;

const styles = StyleSheet.create({
  whole: { flex: 1 },
  start: { ...over, gap: 8, paddingHorizontal: 40 },
  guide: { ...typeScale.title, textAlign: 'center', color: colors.$txt_secondary },
  again: typeScale.title,
  strip: {
    position: 'absolute',
    top: 8,
    alignSelf: 'center',
    flexDirection: 'row',
    alignItems: 'center',
    gap: 8,
    minHeight: 44,
    paddingHorizontal: 16,
    borderRadius: 22,
    backgroundColor: colors.$white,
    boxShadow: `0 2px 8px ${colors.$black_a20}`,
  },
  waiting: over,
  top: { justifyContent: 'flex-start', paddingTop: 12, pointerEvents: 'none' },
  foot: { justifyContent: 'flex-end', paddingBottom: 12, pointerEvents: 'none' },
  down: {
    position: 'absolute',
    right: 16,
    bottom: 12,
    width: 52,
    height: 52,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 26,
    backgroundColor: colors.$white,
    boxShadow: `0 2px 8px ${colors.$black_a20}`,
  },
});
