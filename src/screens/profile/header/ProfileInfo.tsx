import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { ProfilePhotoButton } from '@/components/user/ProfilePhotoButton';
import { colors } from '@/foundation/colors';
import { enteredLink, isolated, withoutMarks } from '@/foundation/links';
import type { UserInfo } from '@/records';
import { CustomText } from '@/ui/basic/CustomText';
import { FoldedText } from '@/ui/basic/FoldedText';
import { LinkedText } from '@/ui/basic/LinkedText';
import { Pressable } from '@/ui/basic/Pressable';
import { typeScale } from '@/ui/basic/typeScale';
import { ModalImageViewer } from '@/ui/viewer/ModalImageViewer';
import { ModalWebView } from '@/ui/webview/ModalWebView';
import { EditOrFollowButton } from './EditOrFollowButton';
import { ProfileCounts } from './ProfileCounts';

type ProfileInfoProps = {
  isMyProfile: boolean;
  /** Undefined until another member's record has loaded. */
  profileData?: UserInfo;
  onPressActivities: () => void;
};

/** The black header of a profile: picture, name and description. */
export function ProfileInfo({ isMyProfile, profileData, onPressActivities }: ProfileInfoProps) {
  const [isPictureOpen, setPictureOpen] = useState(false);
  const [page, setPage] = useState('');
  const { nickname = '', area, image, weblink, description } = profileData ?? {};
  const link = enteredLink(weblink);
  return (
    <View style={styles.head}>
      <View style={styles.person}>
        <ProfilePhotoButton
          image={image}
          defaultThumbnailSize={44}
          style={styles.picture}
          onPress={() => setPictureOpen(true)}
        />
        <View style={styles.names}>
          <CustomText
            fontWeight="bold"
            style={styles.name}
            props={{ accessibilityRole: nickname ? 'header' : undefined }}
          >
            {nickname}
          </CustomText>
          <CustomText style={styles.area}>{area?.address}</CustomText>
        </View>
      </View>
      <ProfileCounts
        member={profileData}
        isMine={isMyProfile}
        onPressActivities={onPressActivities}
      />
      {weblink && link ? (
        <Pressable
          accessibilityRole="link"
          hitSlop={{ top: 13, bottom: 13 }}
          style={styles.link}
          onPress={() => setPage(link)}
        >
          <CustomText fontWeight="bold" style={styles.linkText} props={{ numberOfLines: 2 }}>
            {isolated(withoutMarks(weblink))}
          </CustomText>
        </Pressable>
      ) : null}
      {weblink && !link ? (
        <LinkedText
          text={weblink}
          fontWeight="bold"
          style={[styles.link, styles.linkText, { color: colors.$white }]}
          linkColor={colors.$nature_green50}
          props={{ numberOfLines: 2 }}
          onPressLink={setPage}
        />
      ) : null}
      {description ? (
        <View style={weblink ? styles.belowLink : styles.belowCounts}>
          <FoldedText
            text={description}
            lines={2}
            style={styles.description}
            arrowColor={colors.$white}
          />
        </View>
      ) : null}
      <EditOrFollowButton member={profileData} isMine={isMyProfile} />
      {isPictureOpen && image?.url && (
        <ModalImageViewer
          images={[{ uri: image.url }]}
          imageIndex={0}
          onRequestClose={() => setPictureOpen(false)}
        />
      )}
      {page !== '' && <ModalWebView uri={page} onRequestClose={() => setPage('')} />}
    </View>
  );
}

const styles = StyleSheet.create({
  head: { paddingHorizontal: 20, paddingBottom: 20, backgroundColor: colors.$black },
  person: { flexDirection: 'row', alignItems: 'center', gap: 8, paddingVertical: 12 },
  picture: {
    width: 60,
    height: 60,
    borderWidth: 1,
    borderRadius: 30,
    borderColor: colors.$gray80,
    overflow: 'hidden',
  },
  names: { flex: 1, minHeight: 54, justifyContent: 'center' },
  name: { ...typeScale.question, color: colors.$white },
  area: { ...typeScale.body, color: colors.$txt_secondary },
  link: { alignSelf: 'flex-start', marginTop: 10 },
  linkText: { ...typeScale.card, color: colors.$nature_green50 },
  belowLink: { marginTop: 6 },
  belowCounts: { marginTop: 10 },
  description: { ...typeScale.body, color: colors.$white },
});
