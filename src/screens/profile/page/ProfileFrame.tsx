import { type ReactNode, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { colors } from '@/foundation/colors';
import { PageContent } from '@/ui/page/PageContent';
import { ProfileBar, type ProfileBarProps } from './ProfileBar';

type ProfileFrameProps = ProfileBarProps & {
  /** The black header. */
  head: ReactNode;
  /** The list, with its own background. */
  children: ReactNode;
  /** Content floating above the list. */
  beside: ReactNode;
};

/** The frame of a profile, whose navigation bar changes with the scroll position. */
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
  // On iOS, pulling the list down reveals what is above it: the header's black continues there.
  above: {
    position: 'absolute',
    left: 0,
    right: 0,
    height: '50%',
    backgroundColor: colors.$black,
  },
});
