import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { Heading } from '@/ui/basic/Heading';
import { SideScroll } from '@/ui/basic/SideScroll';
import { typeScale } from '@/ui/basic/typeScale';

type StartSectionProps = {
  title: string;
  /** Content at the end of the title's line. */
  beside?: ReactNode;
  children: ReactNode;
};

/** A section of the start page with its title. */
export const StartSection = ({ title, beside, children }: StartSectionProps) => (
  <View>
    <View style={styles.heading}>
      <Heading style={typeScale.section}>{title}</Heading>
      {beside}
    </View>
    {children}
  </View>
);

/** A horizontal strip. Scrolling it doesn't close the keyboard. */
export const Strip = ({ gap, children }: { gap: number; children: ReactNode }) => (
  <SideScroll contentContainerStyle={{ gap, paddingHorizontal: 20 }}>{children}</SideScroll>
);

const styles = StyleSheet.create({
  heading: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    gap: 12,
    marginBottom: 12,
    paddingHorizontal: 20,
  },
});
