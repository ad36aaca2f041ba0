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
  /** Scrolls with the content. Once it is out of view, the title appears in the header. */
  heading?: ReactNode;
  /** Fixed between the title and the content, such as a search field. */
  head?: ReactNode;
  /** Fixed below the content, and above the keyboard. */
  foot?: ReactNode;
  /** Shows a line above the footer, if that is more than a button. */
  isFootLined?: boolean;
  /** Buttons beside the title. */
  right?: ReactNode;
  /** Replaces the back button. */
  back?: ReactNode;
  /** Shows a close button on the right instead, for screens that slide in from the bottom. */
  onClose?: () => void;
  /** While it is being sent, the page shows the progress and is disabled. */
  sending?: Pick<Sending, 'isSending' | 'progress'>;
  /** A `PagedListView` or a `ScrolledContent`, with any fixed content around it. */
  children: ReactNode;
};

/** The frame of a pushed screen: header with back button and title, content, and footer. */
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
