import { type ReactNode, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { colors } from '@/foundation/colors';
import { BackButton } from '../basic/BackButton';
import { BusyOverlay } from '../basic/BusyOverlay';
import { IconButton } from '../basic/IconButton';
import { labels } from '../basic/labels';
import { SendingBar } from '../form/sending/SendingBar';
import type { Sending } from '../form/sending/useSending';
import { AboveKeyboard } from '../window/AboveKeyboard';
import { PageContent } from './PageContent';
import { PageFoot } from './PageFoot';
import { PageHeader } from './PageHeader';

export type ScrolledPageProps = {
  title?: string;
  /** Scrolls with the content; the title appears in the header once it has gone out of sight. */
  heading?: ReactNode;
  /** Stays between the title and the content, as a field to search with. */
  head?: ReactNode;
  /** Stays below the content, also above the keyboard. */
  foot?: ReactNode;
  /** Parts the foot from the content by a line, where it holds more than a button. */
  isFootLined?: boolean;
  /** Buttons beside the title. */
  right?: ReactNode;
  /** The way back, where it asks or does something first. */
  back?: ReactNode;
  /** In its place a cross at the other side, for a screen that rises from the bottom. */
  onClose?: () => void;
  /** Whatever is being sent: the page shows how far, and takes no touches meanwhile. */
  sending?: Pick<Sending, 'isSending' | 'progress'>;
  /** A `PagedListView` or a `ScrolledContent`, with anything around it that doesn't scroll. */
  children: ReactNode;
};

/** A pushed screen: its title beside the way back, its content, and what stays at its foot. */
export function ScrolledPage({
  title,
  heading,
  head,
  foot,
  isFootLined,
  right,
  back = <BackButton />,
  onClose,
  sending,
  children,
}: ScrolledPageProps) {
  const [isScrolled, setIsScrolled] = useState(false);
  return (
    <View style={styles.screen}>
      <PageHeader
        title={title}
        isTitleInContent={Boolean(heading)}
        isScrolled={isScrolled}
        left={!onClose && back}
        right={
          onClose ? (
            <IconButton name="close" size={32} label={labels.close} onPress={() => onClose()} />
          ) : (
            right
          )
        }
      >
        {head}
        {sending?.isSending && <SendingBar progress={sending.progress} />}
      </PageHeader>
      <AboveKeyboard style={styles.body}>
        <PageContent heading={heading} hasFoot={Boolean(foot)} onScrolledAway={setIsScrolled}>
          {children}
        </PageContent>
        {foot && <PageFoot isLined={isFootLined}>{foot}</PageFoot>}
        {sending?.isSending && <BusyOverlay />}
      </AboveKeyboard>
    </View>
  );
}

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: colors.$white },
  body: { flex: 1 },
});
