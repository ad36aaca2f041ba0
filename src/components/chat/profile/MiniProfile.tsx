import { observer } from 'mobx-react-lite';
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { SCREEN_PROFILE, SCREEN_REPORT } from '@/foundation/routes';
import { sameId } from '@/foundation/sameId';
import { strings } from '@/foundation/strings';
import { push } from '@/navigation/moves';
import type { CrewChatRoom, UserProfile } from '@/records';
import { useStore } from '@/stores/root';
import { useRecord } from '@/stores/useRecord';
import { Question } from '@/ui/alert/Question';
import { CustomText } from '@/ui/basic/CustomText';
import { Heading } from '@/ui/basic/Heading';
import { IconButton } from '@/ui/basic/IconButton';
import { labels } from '@/ui/basic/labels';
import { typeScale } from '@/ui/basic/typeScale';
import { OptionSheet } from '@/ui/sheet/OptionSheet';
import { ModalImageViewer } from '@/ui/viewer/ModalImageViewer';
import { ProfilePhotoButton } from '../../user/ProfilePhotoButton';
import { shareMember } from '../../user/shareMember';
import { useFollow } from '../../user/useFollow';
import { ProfileButton } from './ProfileButton';
import { type ModerationName, useModeration } from './useModeration';

const questions = { ban: 'crewKickUser', block: 'crewBlockUser' } as const;
type Confirmed = keyof typeof questions;

export type MiniProfileProps = {
  isOwner: boolean;
  profileData: UserProfile;
  crewChatData?: Partial<CrewChatRoom>;
  /** Called before another screen opens. */
  onLeave: () => void;
  onRemoved: (userId: number) => void;
};

/** The mini profile of a crew chat's member. */
export const MiniProfile = observer(function MiniProfile({
  isOwner,
  profileData,
  crewChatData,
  onLeave,
  onRemoved,
}: MiniProfileProps) {
  const { AuthStore } = useStore();
  const { id, nickname, description, image } = profileData;
  const [member] = useRecord<'person', UserProfile>('person', profileData);
  const [isBlocked, setIsBlocked] = useState(Boolean(profileData.is_crew_blocked));
  const [open, setOpen] = useState<'photo' | 'menu' | Confirmed>();
  const close = () => setOpen(undefined);
  const follow = useFollow(member, {
    place: 'mini_profile',
    texts: { refused: 'errorAccessFail', gone: 'errorNotfoundAccount' },
  });
  const takeAction = useModeration(profileData, crewChatData);

  const isOther = !sameId(id, AuthStore.userInfo?.id);

  const moderate = async (action: ModerationName) => {
    if (!(await takeAction(action))) return;
    if (action !== 'ban') setIsBlocked(action === 'block');
    if (action !== 'unblock') onRemoved(id);
  };
  const leaveFor = (go: () => void) => {
    onLeave();
    go();
  };
  const report = () => push(SCREEN_REPORT, { reportType: 'user', reportUserData: profileData });

  return (
    <View style={styles.content}>
      <View style={styles.head}>
        <ProfilePhotoButton
          image={image}
          defaultThumbnailSize={52}
          style={styles.photo}
          onPress={() => setOpen('photo')}
        />
        <IconButton
          name="share"
          size={28}
          label={labels.share}
          onPress={() => shareMember(profileData, 'miniprofile')}
        />
        {isOther && (
          <IconButton name="more" size={28} label={labels.more} onPress={() => setOpen('menu')} />
        )}
      </View>
      <View style={styles.texts}>
        <Heading style={typeScale.question} lines={1}>
          {nickname}
        </Heading>
        {description ? (
          <CustomText style={typeScale.body} props={{ numberOfLines: 2 }}>
            {description}
          </CustomText>
        ) : null}
      </View>
      <View style={styles.pair}>
        <ProfileButton
          look="grey"
          style={styles.half}
          text={strings.profile_more}
          onPress={() => leaveFor(() => push(SCREEN_PROFILE, { profileId: id }))}
        />
        {isOther && (
          <ProfileButton
            look={follow.isOn ? 'outlined' : 'black'}
            style={styles.half}
            icon={follow.isOn ? undefined : 'personAdd'}
            text={follow.isOn ? strings.following : strings.follow}
            onPress={follow.toggle}
          />
        )}
      </View>
      {isOther && isOwner && (
        <>
          <ProfileButton look="outlined" text={strings.kick} onPress={() => setOpen('ban')} />
          <ProfileButton
            look="outlined"
            text={isBlocked ? strings.unblock_crew : strings.crew_block}
            onPress={() => (isBlocked ? moderate('unblock') : setOpen('block'))}
          />
        </>
      )}

      {open === 'photo' && image?.url && (
        <ModalImageViewer images={[{ uri: image.url }]} imageIndex={0} onRequestClose={close} />
      )}
      {open === 'menu' && (
        <OptionSheet
          options={[{ text: strings.report_account_long, onPress: () => leaveFor(report) }]}
          onDismiss={close}
        />
      )}
      {(open === 'ban' || open === 'block') && (
        <Question
          alertType={questions[open]}
          props={{ nickname }}
          onYes={() => moderate(open)}
          onClose={close}
        />
      )}
    </View>
  );
});

const styles = StyleSheet.create({
  content: { gap: 8, paddingVertical: 10 },
  head: { flexDirection: 'row', alignItems: 'flex-start', gap: 16 },
  photo: { width: 72, height: 72, marginRight: 'auto', borderRadius: 36, overflow: 'hidden' },
  texts: { gap: 4, marginBottom: 12 },
  pair: { flexDirection: 'row', gap: 8 },
  half: { flex: 1 },
});
