import { memo } from 'react';
import { Platform, StyleSheet, View } from 'react-native';
import { colors } from '@/foundation/colors';
import { MAX_LENGTH_INPUT_PRODUCT_VIDEO_LINK } from '@/foundation/config';
import { strings } from '@/foundation/strings';
import { typeScale } from '@/ui/basic/typeScale';
import { FormInput } from '@/ui/form/FormInput';
import { FormLabel } from '@/ui/form/FormRow';
import { YoutubePlayer } from '@/ui/player/YoutubePlayer';
import { enteredVideoLink, findYoutubeVideo } from '@/ui/player/youtubeLink';
import type { ChangeForm } from '../productForm';
import type { ReportInfo } from '../useInfoReports';

type VideoSectionProps = {
  videoLink: string;
  change: ChangeForm;
  report: ReportInfo;
};

const videoOf = (link: string) => findYoutubeVideo(link)?.id;

/** A video link, with a preview of the video. */
export const VideoSection = memo(function VideoSection({
  videoLink,
  change,
  report,
}: VideoSectionProps) {
  return (
    <View style={styles.section}>
      <FormLabel text={strings.share_video} />
      <FormInput
        style={styles.input}
        value={videoLink}
        clean={enteredVideoLink}
        onChange={(link) => {
          change((form) => ({
            videoLink: link,
            // The player doesn't report again if the link still leads to the same video.
            isVideoReady: form.isVideoReady && videoOf(link) === videoOf(form.videoLink),
          }));
          report('youtube', link);
        }}
        props={{
          accessibilityLabel: strings.share_video,
          placeholder: strings.input_youtube_link_placeholder,
          maxLength: MAX_LENGTH_INPUT_PRODUCT_VIDEO_LINK,
          keyboardType: Platform.OS === 'ios' ? 'url' : 'default',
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
