import { observer } from 'mobx-react-lite';
import type { ReactNode } from 'react';
import { Platform, StyleSheet, View, type ViewStyle } from 'react-native';
import { colors } from '@/foundation/colors';
import { strings } from '@/foundation/strings';
import type { PagedList } from '@/stores/usePagedList';
import { CustomText } from '../basic/CustomText';
import { Loader } from '../basic/Loader';
import { Pressable } from '../basic/Pressable';
import { typeScale } from '../basic/typeScale';
import { Drawing, type DrawingName } from '../drawing/Drawing';
import { useToast } from '../toast/ToastMessage';

export type ListStateProps = {
  list: Pick<PagedList<unknown>, 'failure' | 'isLoaded' | 'isLoading' | 'isRefreshing'> & {
    retry: () => unknown;
  };
  /** Said once an answer has told that there is nothing. Left empty, the place stays blank. */
  emptyText: string;
  drawing?: DrawingName;
  /** What else there is to see where there is nothing, below that text. */
  instead?: ReactNode;
};

/** Stands in place of the rows: the list waits, is empty, or has failed, and a tap tries again. */
export const ListState = observer(function ListState({
  list,
  emptyText,
  drawing = 'tent',
  instead,
}: ListStateProps) {
  const isWaiting = list.isLoading && !list.isRefreshing;
  const isSilent = !list.failure && !list.isLoaded && !isWaiting;
  const isEmpty = list.isLoaded && !list.failure;
  return (
    <View
      style={[
        styles.free,
        isEmpty && instead !== undefined && styles.first,
        isSilent && styles.silent,
      ]}
    >
      {list.failure ? (
        <LoadFailure onRetry={list.retry} />
      ) : isEmpty ? (
        <>
          {emptyText !== '' && <EmptyState text={emptyText} drawing={drawing} />}
          {instead}
        </>
      ) : (
        isWaiting && <Loader />
      )}
    </View>
  );
});

export const EmptyState = ({ text, drawing }: { text: string; drawing: DrawingName }) => (
  <View style={styles.state}>
    <Drawing name={drawing} />
    <CustomText style={styles.text}>{text}</CustomText>
  </View>
);

export function LoadFailure({ onRetry }: { onRetry: () => void }) {
  const toast = useToast();
  const retry = () => {
    // What the last try has said must not stand over this one's success.
    toast.hideAll();
    onRetry();
  };
  return (
    <Pressable accessibilityRole="button" style={styles.state} onPress={retry}>
      <Drawing name="storm" />
      <CustomText style={styles.text}>{strings.list_load_failed}</CustomText>
      <CustomText fontWeight="bold" style={styles.again}>
        {strings.try_again}
      </CustomText>
    </Pressable>
  );
}

/** For the content of a list that holds nothing else. */
export const asHighAsList: ViewStyle =
  Platform.OS === 'web'
    ? { display: 'flex', flexDirection: 'column', minHeight: '100%' }
    : { flexGrow: 1 };

const styles = StyleSheet.create({
  free: { flexGrow: 1, alignItems: 'center', justifyContent: 'center', paddingVertical: 32 },
  // What comes below it later doesn't move it.
  first: { justifyContent: 'flex-start' },
  silent: { paddingVertical: 0 },
  state: { alignItems: 'center', paddingHorizontal: 20 },
  text: { ...typeScale.title, marginTop: 20, textAlign: 'center', color: colors.$gray80 },
  again: { ...typeScale.title, marginTop: 12 },
});
