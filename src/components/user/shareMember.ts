import { WEB_SERVICE_ORIGIN } from '@/foundation/config';
import { share } from '@/foundation/share';
import { strings } from '@/foundation/strings';
import { fillText } from '@/foundation/text';
import type { UserInfo } from '@/records';

export const shareMember = (
  member: Pick<UserInfo, 'id' | 'nickname'>,
  place: 'profile' | 'miniprofile',
): Promise<void> =>
  share(
    fillText(strings.share_message_profile, member.nickname),
    `${WEB_SERVICE_ORIGIN}/profile/${member.id}`,
    place,
    member,
  );
