import type { Animated } from 'react-native';
import { WEB_SERVICE_ORIGIN } from '@/foundation/config';
import { share } from '@/foundation/share';
import { strings } from '@/foundation/strings';
import { fillText } from '@/foundation/text';
import { CustomStatusBar } from '@/ui/basic/CustomStatusBar';
import { labels } from '@/ui/basic/labels';
import { useHeaderHeight } from '@/ui/page/HeaderBand';
import { PhotoHeader } from '@/ui/page/PhotoHeader';
import { useIsPast } from '@/ui/page/useIsPast';
import { usePhotoHeight } from './CrewHead';
import type { CrewPage } from './useCrewPage';

/** The part of the photos that has to be scrolled away before the header gets a background. */
const SOLID_AFTER = 0.7;

type CrewHeaderProps = {
  page: CrewPage;
  /** Scroll position of the current list. */
  offset: Animated.Value;
  onMore: () => void;
};

/** Only the header itself redraws when it changes its colours. */
export function CrewHeader({ page, offset, onMore }: CrewHeaderProps) {
  const { crew, isMember, state, close } = page;
  const height = usePhotoHeight() - useHeaderHeight();
  const isPast = useIsPast(offset, SOLID_AFTER * height);
  const isSolid = isPast || !crew?.images?.length;
  const shareCrew = () => {
    if (!crew) return;
    const text = fillText(strings.share_message_crew, crew.title);
    share(text, `${WEB_SERVICE_ORIGIN}/crew/${crew.id}`, 'crew', crew);
  };
  return (
    <>
      <CustomStatusBar barStyle={isSolid ? 'dark-content' : 'light-content'} />
      <PhotoHeader
        isSolid={isSolid}
        isLined={false}
        gap={8}
        left={[{ name: 'close', label: labels.close, onPress: close }]}
        // The share button appears only once the crew is known. Otherwise the menu, which only
        // members have, would push it aside.
        right={[
          ...(crew ? [{ name: 'share', label: labels.share, onPress: shareCrew } as const] : []),
          ...(isMember
            ? [
                {
                  name: 'more',
                  label: labels.more,
                  isDisabled: state !== 'loaded',
                  onPress: onMore,
                } as const,
              ]
            : []),
        ]}
      />
    </>
  );
}
