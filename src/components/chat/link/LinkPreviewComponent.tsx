import { observer } from 'mobx-react-lite';
import { useEffect, useState } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { colors } from '@/foundation/colors';
import { getHostname } from '@/foundation/format/data';
import { isolated, secure } from '@/foundation/links';
import { useEvent } from '@/foundation/useEvent';
import { CustomText } from '@/ui/basic/CustomText';
import { useTextScale } from '@/ui/basic/largeTexts';
import { Pressable } from '@/ui/basic/Pressable';
import { typeScale } from '@/ui/basic/typeScale';
import { LinkPicture } from './LinkPicture';
import { useLinkPreview } from './useLinkPreview';

type LinkPreviewComponentProps = {
  link: string;
  style?: StyleProp<ViewStyle>;
  handlePressLinkPreview?: (url: string) => void;
  handleLongPressLinkPreview?: () => void;
  /** Called when the preview appears. */
  handleRenderLinkPreview?: () => void;
};

const LINE = typeScale.card.lineHeight;

/** The preview of a web page as a card. Renders nothing until it has loaded. */
export const LinkPreviewComponent = observer(function LinkPreviewComponent({
  link,
  style,
  handlePressLinkPreview,
  handleLongPressLinkPreview,
  handleRenderLinkPreview,
}: LinkPreviewComponentProps) {
  const preview = useLinkPreview(link);
  const line = LINE * useTextScale();
  const [isTitleLong, setIsTitleLong] = useState(true);
  const isVisible = preview !== undefined;
  const reportVisible = useEvent(() => handleRenderLinkPreview?.());
  useEffect(() => {
    if (isVisible) reportVisible();
  }, [isVisible]);
  if (!preview) return null;
  const { title, description, url } = preview;
  // Released apps load nothing by "http://".
  const image = preview.image && secure(preview.image);
  const host = getHostname(link);
  // A page can name another site's as its own address.
  const address = getHostname(url) === host ? secure(url) : link;
  return (
    <Pressable
      accessibilityRole="link"
      accessibilityLabel={[title, host].filter(Boolean).join(', ')}
      style={[styles.card, style]}
      onPress={() => handlePressLinkPreview?.(address)}
      onLongPress={handleLongPressLinkPreview}
    >
      <View style={styles.picture}>
        {image !== '' && <LinkPicture key={image} address={image} />}
      </View>
      <View style={styles.texts}>
        <View
          style={[
            styles.words,
            { minHeight: title && description ? 2 * line : 0, maxHeight: 2 * line },
          ]}
        >
          {title !== '' && (
            <CustomText
              fontWeight="bold"
              style={typeScale.card}
              props={{
                numberOfLines: 2,
                onLayout: ({ nativeEvent }) =>
                  setIsTitleLong(nativeEvent.layout.height > 1.5 * line),
              }}
            >
              {title}
            </CustomText>
          )}
          {description !== '' && !isTitleLong && (
            <CustomText style={styles.line} props={{ numberOfLines: 1 }}>
              {description}
            </CustomText>
          )}
        </View>
        {/* The end of a long host tells whose it is. */}
        <CustomText style={styles.line} props={{ numberOfLines: 1, ellipsizeMode: 'head' }}>
          {isolated(host)}
        </CustomText>
      </View>
    </Pressable>
  );
});

const styles = StyleSheet.create({
  card: {
    marginTop: 4,
    borderWidth: 1,
    borderRadius: 8,
    borderColor: colors.$border_2,
    overflow: 'hidden',
    backgroundColor: colors.$white,
  },
  picture: { aspectRatio: 2, overflow: 'hidden', backgroundColor: colors.$gray10 },
  texts: { gap: 4, padding: 12 },
  words: { overflow: 'hidden' },
  line: { ...typeScale.detail, lineHeight: LINE, color: colors.$txt_secondary },
});
