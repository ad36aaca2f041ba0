import { memo, useState } from 'react';
import { StyleSheet } from 'react-native';
import { colors } from '@/foundation/colors';
import { strings } from '@/foundation/strings';
import { CustomText } from '@/ui/basic/CustomText';
import { Icon } from '@/ui/basic/Icon';
import { Pressable } from '@/ui/basic/Pressable';
import { typeScale } from '@/ui/basic/typeScale';
import { BottomSheetUploadOption } from './link/BottomSheetUploadOption';
import type { ChangeForm } from './postForm';

type VideoLinkRowProps = { videoLink: string; change: ChangeForm };

/** A link to a video on another site, which the post embeds. */
export const VideoLinkRow = memo(function VideoLinkRow({ videoLink, change }: VideoLinkRowProps) {
  const [isOpen, setIsOpen] = useState(false);
  return (
    <>
      <Pressable
        accessibilityRole="button"
        feedback="highlight"
        style={styles.row}
        onPress={() => setIsOpen(true)}
      >
        <Icon name="video" size={24} />
        <CustomText fontWeight="medium" style={styles.text}>
          {strings.share_video}
        </CustomText>
        {videoLink !== '' && (
          <CustomText style={styles.added}>{strings.youtube_link_added}</CustomText>
        )}
        <Icon name="chevronRight" size={20} color={colors.$gray60} />
      </Pressable>
      {isOpen && (
        <BottomSheetUploadOption
          videoLink={videoLink}
          onDismiss={() => setIsOpen(false)}
          onCallback={(answer) => change({ videoLink: answer.videoLink ?? '' })}
        />
      )}
    </>
  );
});

const styles = StyleSheet.create({
  row: {
    minHeight: 52,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 12,
    marginHorizontal: 20,
  },
  text: { ...typeScale.row, flex: 1 },
  added: { ...typeScale.card, color: colors.$txt_secondary },
});
