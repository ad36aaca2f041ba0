import type { Animated } from 'react-native';
import { colors } from '@/foundation/colors';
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

/** So much of the photos has to be gone before the header gets a ground. */
const GONE = 0.7;

type CrewHeaderProps = {
  page: CrewPage;
  /** Follows the list that is shown. */
  offset: Animated.Value;
  onMore: () => void;
};

/** Draws itself alone when the photos go from below it. */
export function CrewHeader({ page, offset, onMore }: CrewHeaderProps) {
  const { crew, isMember, state, close } = page;
  const height = usePhotoHeight() - useHeaderHeight();
  const isPast = useIsPast(offset, GONE * height);
  const isSolid = isPast || !crew?.images?.length;
  const shareCrew = () => {
    if (!crew) return;
    const text = fillText(strings.share_message_crew, crew.title);
    share(text, `${WEB_SERVICE_ORIGIN}/crew/${crew.id}`, 'crew', crew);
  };
  return (
    <>
      <CustomStatusBar
        barStyle={isSolid ? 'dark-content' : 'light-content'}
        backgroundColor={isSolid ? colors.$white : colors.$black}
      />
      <PhotoHeader
        isSolid={isSolid}
        isLined={false}
        gap={8}
        left={[{ name: 'close', label: labels.close, onPress: close }]}
        // The menu, which others lack, would push it aside.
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
