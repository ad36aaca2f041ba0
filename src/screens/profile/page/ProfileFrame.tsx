import { type ReactNode, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { colors } from '@/foundation/colors';
import { PageContent } from '@/ui/page/PageContent';
import { ProfileBar, type ProfileBarProps } from './ProfileBar';

type ProfileFrameProps = ProfileBarProps & {
  /** The black head of the list. */
  head: ReactNode;
  /** The list, with a ground of its own. */
  children: ReactNode;
  /** Floats over it. */
  beside: ReactNode;
};

/** What stands around a profile: its bar changes with the place to which the page is scrolled. */
export function ProfileFrame({ head, children, beside, ...bar }: ProfileFrameProps) {
  const [isWhite, setIsWhite] = useState(false);
  return (
    <View style={styles.screen}>
      <ProfileBar {...bar} isWhite={isWhite} />
      <View style={styles.body}>
        <View style={styles.above} />
        <PageContent heading={head} hasFoot={false} onScrolledAway={setIsWhite}>
          {children}
        </PageContent>
        {beside}
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: colors.$white },
  body: { flex: 1 },
  // An iPhone's list that is pulled down shows what lies behind it: the black goes on there.
  above: {
    position: 'absolute',
    left: 0,
    right: 0,
    height: '50%',
    backgroundColor: colors.$black,
  },
});
