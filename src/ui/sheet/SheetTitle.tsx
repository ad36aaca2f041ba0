/*
 * Puts a heading into a `PullArea`, so that a draggable sheet can also be pulled by its title.
 * Where no drag is provided, it is just a heading with a line below.
 */
import { StyleSheet } from 'react-native';
import { colors } from '@/foundation/colors';
import { Heading } from '../basic/Heading';
import { typeScale } from '../basic/typeScale';
import { PullArea } from './PullArea';

/** A sheet's title, with a thick separator below. */
export const SheetTitle = ({ children }: { children: string }) => (
  <PullArea style={styles.place}>
    <Heading style={typeScale.title}>{children}</Heading>
  </PullArea>
);

const styles = StyleSheet.create({
  place: {
    marginHorizontal: 20,
    paddingVertical: 14,
    borderBottomWidth: 3,
    borderBottomColor: colors.$active,
  },
});
