import { useRef, useState } from 'react';
import { Platform, StyleSheet, View } from 'react-native';
import { colors } from '@/foundation/colors';
import { MAX_LENGTH_INPUT_PRODUCT_VIDEO_LINK } from '@/foundation/config';
import { strings } from '@/foundation/strings';
import { ActionButton } from '@/ui/basic/ActionButton';
import { typeScale } from '@/ui/basic/typeScale';
import { FormLabel } from '@/ui/form/FormRow';
import { CustomTextInput } from '@/ui/input/CustomTextInput';
import { YoutubePlayer } from '@/ui/player/YoutubePlayer';
import { enteredVideoLink, findYoutubeVideo } from '@/ui/player/youtubeLink';
import { GestureSheet, type SheetHandle } from '@/ui/sheet/GestureSheet';
import { SheetScroll } from '@/ui/sheet/SheetScroll';
import { SheetTitle } from '@/ui/sheet/SheetTitle';
import { type ToastHandle, ToastMessage } from '@/ui/toast/ToastMessage';

type BottomSheetUploadOptionProps = {
  /** Empty if there is none. */
  videoLink: string;
  onCallback: (answer: { videoLink: string }) => void;
  onDismiss: () => void;
};

/** Asks for a video link, with a preview of the video. */
export function BottomSheetUploadOption({
  videoLink,
  onCallback,
  onDismiss,
}: BottomSheetUploadOptionProps) {
  const sheet = useRef<SheetHandle>(null);
  const [link, setLink] = useState(videoLink);
  const [readyId, setReadyId] = useState<string>();
  const toast = useRef<ToastHandle>(undefined);
  const id = findYoutubeVideo(link)?.id;

  const apply = () => {
    if (link && (!id || id !== readyId)) {
      toast.current?.show('invalidYoutubeUrl');
      return;
    }
    onCallback({ videoLink: link });
    sheet.current?.close();
  };
  return (
    <GestureSheet
      ref={sheet}
      height="62%"
      isAutoRouteChangeClose={false}
      onDismiss={onDismiss}
      foot={<ActionButton text={strings.apply_long} isReady={link !== videoLink} onPress={apply} />}
    >
      <ToastMessage
        getRef={(handle) => {
          toast.current = handle;
        }}
      />
      <SheetTitle>{strings.select_option}</SheetTitle>
      <SheetScroll contentContainerStyle={styles.content}>
        <View style={styles.row}>
          <View style={styles.label}>
            <FormLabel text={strings.share_video} />
          </View>
          <LinkInput link={link} onChange={setLink} />
        </View>
        {link !== '' && (
          <YoutubePlayer
            isUpload
            videoLink={link}
            setIsYoutubeReady={(isReady) => setReadyId(isReady ? id : undefined)}
          />
        )}
      </SheetScroll>
    </GestureSheet>
  );
}

type LinkInputProps = { link: string; onChange: (link: string) => void };

/** A page that covers the sheet unmounts the input, which tells of no blur then. */
function LinkInput({ link, onChange }: LinkInputProps) {
  const [isFocused, setIsFocused] = useState(false);
  return (
    <CustomTextInput
      style={[styles.input, isFocused && { borderColor: colors.$active }]}
      props={{
        accessibilityLabel: strings.share_video,
        value: link,
        placeholder: strings.input_youtube_link_placeholder,
        maxLength: MAX_LENGTH_INPUT_PRODUCT_VIDEO_LINK,
        multiline: true,
        submitBehavior: 'blurAndSubmit',
        keyboardType: Platform.OS === 'ios' ? 'url' : 'default',
        onChangeText: (text) => onChange(enteredVideoLink(text)),
        onFocus: () => setIsFocused(true),
        onBlur: () => setIsFocused(false),
      }}
    />
  );
}

const styles = StyleSheet.create({
  content: { gap: 4, padding: 20 },
  row: { flexDirection: 'row', gap: 12 },
  label: { paddingTop: 15 },
  input: {
    ...typeScale.row,
    flex: 1,
    minHeight: 52,
    paddingHorizontal: 12,
    paddingVertical: 14,
    borderWidth: 1,
    borderRadius: 8,
    borderColor: colors.$gray30,
  },
});
