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
  /** Shown once the list has loaded without rows. An empty text shows nothing. */
  emptyText: string;
  drawing?: DrawingName;
  /** Shown below that text. */
  emptyContent?: ReactNode;
};

/**
 * Replaces the rows of a list that has none: a loader, the empty state, or a failure that can be
 * tapped to retry.
 */
export const ListState = observer(function ListState({
  list,
  emptyText,
  drawing = 'tent',
  emptyContent,
}: ListStateProps) {
  const isWaiting = list.isLoading && !list.isRefreshing;
  const isSilent = !list.failure && !list.isLoaded && !isWaiting;
  const isEmpty = list.isLoaded && !list.failure;
  return (
    <View
      style={[
        styles.free,
        isEmpty && emptyContent !== undefined && styles.first,
        isSilent && styles.silent,
      ]}
    >
      {list.failure ? (
        <LoadFailure onRetry={list.retry} />
      ) : isEmpty ? (
        <>
          {emptyText !== '' && <EmptyState text={emptyText} drawing={drawing} />}
          {emptyContent}
        </>
      ) : (
        isWaiting && <Loader />
      )}
    </View>
  );
});

export const EmptyState = ({ text, drawing }: { text: string; drawing?: DrawingName }) => (
  <View style={styles.state}>
    {drawing && <Drawing name={drawing} />}
    <CustomText style={styles.text}>{text}</CustomText>
  </View>
);

export function LoadFailure({ onRetry }: { onRetry: () => void }) {
  const toast = useToast();
  const retry = () => {
    // Hides the last failure's toast, which would outlast a successful retry.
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

/** Lets the content of an empty list fill the list. */
export const asHighAsList: ViewStyle =
  Platform.OS === 'web'
    ? { display: 'flex', flexDirection: 'column', minHeight: '100%' }
    : { flexGrow: 1 };

const styles = StyleSheet.create({
  free: { flexGrow: 1, alignItems: 'center', justifyContent: 'center', paddingVertical: 32 },
  // Aligned to the top, so that content which loads later doesn't move it.
  first: { justifyContent: 'flex-start' },
  silent: { paddingVertical: 0 },
  state: { alignItems: 'center', paddingHorizontal: 20 },
  text: { ...typeScale.title, marginTop: 20, textAlign: 'center', color: colors.$gray80 },
  again: { ...typeScale.title, marginTop: 12 },
});
