import { memo } from 'react';
import { BackButton } from '@/ui/basic/BackButton';
import { IconButton } from '@/ui/basic/IconButton';
import { labels } from '@/ui/basic/labels';
import { PageHeader } from '@/ui/page/PageHeader';

type PostHeaderProps = {
  /** Shows a separator while content is scrolled below the header. */
  isScrolled: boolean;
  /** Whether the post has loaded or failed. The menu's actions depend on the record. */
  isReady: boolean;
  onShare: () => void;
  onMore: () => void;
};

/** Memoised, so that new comments don't redraw it. */
export const PostHeader = memo(({ isScrolled, isReady, onShare, onMore }: PostHeaderProps) => (
  <PageHeader
    isScrolled={isScrolled}
    left={<BackButton />}
    right={
      <>
        <IconButton name="share" size={32} label={labels.share} onPress={onShare} />
        <IconButton
          name="more"
          size={32}
          label={labels.more}
          isDisabled={!isReady}
          onPress={onMore}
        />
      </>
    }
  />
));
