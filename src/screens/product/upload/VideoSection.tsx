/*
 * Takes a video link and previews it in a player. The typed text goes to the form through `change`
 * and returns as `videoLink`; the player then reports through `isVideoReady` whether the video is
 * ready. Validation relies on that flag and refuses a changed link that isn't ready.
 */
import { memo } from 'react';
import { Platform, StyleSheet, View } from 'react-native';
import { CustomTextInput } from '@/components/basic/CustomTextInput';
import { typeScale } from '@/components/basic/typeScale';
import { FormLabel } from '@/components/form/FormRow';
import { YoutubePlayer } from '@/components/player/YoutubePlayer';
import { colors } from '@/foundation/colors';
import { MAX_LENGTH_INPUT_PRODUCT_VIDEO_LINK } from '@/foundation/config';
import { strings } from '@/foundation/strings';
import { removeLineBreak } from '@/foundation/text';
import type { ChangeForm } from './productForm';
import type { ReportInfo } from './useInfoReports';

type VideoSectionProps = {
  videoLink: string;
  change: ChangeForm;
  report: ReportInfo;
};

/** A link to a video, which shows below as soon as there is one. */
export const VideoSection = memo(function VideoSection({
  videoLink,
  change,
  report,
}: VideoSectionProps) {
  return (
    <View style={styles.section}>
      <FormLabel text={strings.share_video} />
      <CustomTextInput
        style={styles.input}
        props={{
          accessibilityLabel: strings.share_video,
          value: videoLink,
          placeholder: strings.input_youtube_link_placeholder,
          maxLength: MAX_LENGTH_INPUT_PRODUCT_VIDEO_LINK,
          keyboardType: Platform.OS === 'ios' ? 'url' : 'default',
          onChangeText: (text) => {
            // Pasted text can contain line breaks, so they are removed before the link is stored
            // and reported.
            const link = removeLineBreak(text);
            // The flag describes the previous link and is reset together with it. Otherwise a
            // working link that is edited into a broken one would still pass validation until the
            // player reports again.
            change({ videoLink: link, isVideoReady: false });
            report('youtube', link);
          },
        }}
      />
      {videoLink !== '' && (
        <YoutubePlayer
          isUpload
          videoLink={videoLink}
          setIsYoutubeReady={(isVideoReady) => change({ isVideoReady })}
        />
      )}
    </View>
  );
});

const styles = StyleSheet.create({
  section: { gap: 12, paddingHorizontal: 20, paddingVertical: 16 },
  input: {
    ...typeScale.row,
    minHeight: 52,
    paddingHorizontal: 12,
    borderWidth: 1,
    borderRadius: 8,
    borderColor: colors.$gray30,
  },
});
