import { StyleSheet, View } from 'react-native';
import { colors } from '@/foundation/colors';
import { CustomText } from '../basic/CustomText';
import { Drawing, type DrawingName } from '../basic/Drawing';
import { Loader } from '../basic/Loader';

type ListLayerProps = {
  /** Below what lies over the list. */
  top?: number;
  isLoading?: boolean;
  /** A further page is on its way: it will come at the end of the list. */
  hasMore?: boolean;
  /** Only when there is nothing to show. */
  emptyText?: string;
  drawing?: DrawingName;
};

/** What lies over a list that waits, or has nothing to show. Touches go through it. */
export function ListLayer({
  top = 0,
  isLoading = false,
  hasMore = false,
  emptyText,
  drawing = 'tent',
}: ListLayerProps) {
  if (!isLoading && emptyText === undefined) return null;
  return (
    <View style={[styles.layer, { top }, isLoading && hasMore && styles.atEnd]}>
      {isLoading ? (
        <Loader />
      ) : (
        <>
          <Drawing name={drawing} size={100} />
          <CustomText style={styles.text}>{emptyText}</CustomText>
        </>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  layer: {
    position: 'absolute',
    left: 0,
    right: 0,
    bottom: 0,
    alignItems: 'center',
    justifyContent: 'center',
    pointerEvents: 'none',
  },
  atEnd: { justifyContent: 'flex-end', paddingBottom: 20 },
  text: {
    marginTop: 20,
    paddingHorizontal: 40,
    fontSize: 16,
    lineHeight: 20,
    textAlign: 'center',
    color: colors.$txt_secondary,
  },
});
