import { observer } from 'mobx-react-lite';
import { useRef, useState } from 'react';
import { StyleSheet, useWindowDimensions, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { shownMetrics, sportOf } from '@/foundation/activityRecord';
import { colors } from '@/foundation/colors';
import { requestPhotoPermission } from '@/foundation/permissions';
import { shareImage } from '@/foundation/share';
import { strings } from '@/foundation/strings';
import { useScreenBlur } from '@/navigation/handle';
import { log } from '@/platform/log';
import { saveToPhotoLibrary } from '@/platform/media/photoLibrary';
import { captureView } from '@/platform/media/viewCapture';
import { openAppSettings } from '@/platform/systemLinks';
import type { ActivityStats, FeedData } from '@/records';
import { useStore } from '@/stores/root';
import { Question } from '@/ui/alert/Question';
import { CustomStatusBar } from '@/ui/basic/CustomStatusBar';
import { CustomText } from '@/ui/basic/CustomText';
import { Icon } from '@/ui/basic/Icon';
import { IconButton } from '@/ui/basic/IconButton';
import { Loader } from '@/ui/basic/Loader';
import { labels } from '@/ui/basic/labels';
import { Pressable } from '@/ui/basic/Pressable';
import { typeScale } from '@/ui/basic/typeScale';
import { Logo } from '@/ui/drawing/Logo';
import { FullScreenModal } from '@/ui/modal/FullScreenModal';
import { type ToastHandle, ToastMessage } from '@/ui/toast/ToastMessage';
import { CropZoom } from '@/ui/viewer/CropZoom';

type ModalShareActivityRecordProps = {
  feedData: FeedData;
  activityStats: ActivityStats;
  imageUrl?: string;
  onRequestClose: () => void;
};

/** An activity record as a square picture that can be shared or saved. */
export function ModalShareActivityRecord({
  feedData,
  activityStats,
  imageUrl = '',
  onRequestClose,
}: ModalShareActivityRecordProps) {
  const { top, bottom } = useSafeAreaInsets();
  const { width, height } = useWindowDimensions();
  const [footHeight, setFootHeight] = useState(0);
  // In a wide or low window, the buttons below need room.
  const free = height - top - bottom - footHeight;
  const side = Math.ceil(Math.min(width, Math.max(free, LEAST_SIDE)));
  const [isVisible, setIsVisible] = useState(true);
  const [isDark, setIsDark] = useState(false);
  const [isSaving, setIsSaving] = useState(false);
  const [isRefused, setIsRefused] = useState(false);
  const picture = useRef<View>(null);
  const toast = useRef<ToastHandle>(undefined);
  const close = () => setIsVisible(false);
  useScreenBlur(onRequestClose);

  const share = async () => {
    try {
      await shareImage(await captureView(picture), 'record_image', feedData);
    } catch (error) {
      log('The record was not drawn', error);
    }
  };
  const save = async () => {
    if (isSaving) return;
    setIsSaving(true);
    try {
      if (!(await requestPhotoPermission())) return setIsRefused(true);
      await saveToPhotoLibrary(await captureView(picture));
      toast.current?.show('imageDownloadComplete', { data: { icon: 'check' } });
    } catch (error) {
      log('The record was not saved', error);
    } finally {
      setIsSaving(false);
    }
  };
  return (
    <FullScreenModal
      isVisible={isVisible}
      animation="fade"
      onRequestClose={close}
      onHidden={onRequestClose}
    >
      <CustomStatusBar barStyle="light-content" />
      <View style={[styles.window, { paddingTop: top, paddingBottom: bottom }]}>
        <View style={{ width: side, height: side }}>
          <View ref={picture} collapsable={false} style={styles.picture}>
            <CropZoom
              source={{ uri: imageUrl }}
              width={side}
              height={side}
              resizeMode="contain"
              // Android can't draw the caching component's bitmaps into a picture.
              isFastImage={false}
              onTap={() => setIsDark((last) => !last)}
            />
            <RecordWords stats={activityStats} isDark={isDark} />
          </View>
          <View style={styles.frame} />
        </View>
        <View
          style={styles.foot}
          onLayout={({ nativeEvent }) => setFootHeight(nativeEvent.layout.height)}
        >
          <CustomText style={styles.description}>
            {strings.share_message_activity_record_description}
          </CustomText>
          <Pressable accessibilityRole="button" style={styles.download} onPress={save}>
            <CustomText fontWeight="bold" style={typeScale.card}>
              {strings.image_download}
            </CustomText>
            <Icon name="download" size={20} />
          </Pressable>
        </View>
        <View style={[styles.buttons, { top: top + 8 }]}>
          <RoundButton name="share" onPress={share} />
          <RoundButton name="close" onPress={close} />
        </View>
        {isSaving && (
          <View style={styles.busy}>
            <Loader />
          </View>
        )}
      </View>
      <ToastMessage
        getRef={(handle) => {
          toast.current = handle;
        }}
      />
      {isRefused && (
        <Question
          alertType="permissionDeniedPhoto"
          onYes={openAppSettings}
          onClose={() => setIsRefused(false)}
        />
      )}
    </FullScreenModal>
  );
}

const RoundButton = ({ name, onPress }: { name: 'share' | 'close'; onPress: () => void }) => (
  <View style={styles.round}>
    <IconButton name={name} label={labels[name]} color={colors.$white} onPress={onPress} />
  </View>
);

type RecordWordsProps = { stats: ActivityStats; isDark: boolean };

/** The texts over the photo. */
const RecordWords = observer(function RecordWords({ stats, isDark }: RecordWordsProps) {
  const { sportTypeList } = useStore().DataStore;
  const sport = sportOf(stats, sportTypeList);
  const metrics = shownMetrics(sport?.metrics_for_list, stats);
  const color = isDark ? colors.$txt_primary_1 : colors.$txt_primary_2;
  const divider = { backgroundColor: isDark ? colors.$gray80 : colors.$gray30 };
  return (
    <View style={styles.words}>
      <View style={styles.logo}>
        <Logo height={24} color={color} />
      </View>
      {sport && (
        <CustomText fontWeight="bold" style={[styles.sport, { color }]}>
          {sport.name}
        </CustomText>
      )}
      {metrics.length > 0 && (
        <View style={styles.frameOfMetrics}>
          <View style={styles.metrics}>
            {metrics.map(({ key, label, value }) => (
              <View key={key} style={styles.metric}>
                <View style={[styles.divider, divider]} />
                <View>
                  <CustomText style={[typeScale.body, { color }]}>{label}</CustomText>
                  <CustomText fontWeight="bold" style={[typeScale.title, { color }]}>
                    {value}
                  </CustomText>
                </View>
              </View>
            ))}
          </View>
        </View>
      )}
    </View>
  );
});

const LEAST_SIDE = 120;

const styles = StyleSheet.create({
  window: {
    flex: 1,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: colors.$black,
  },
  picture: { flex: 1, backgroundColor: colors.$mattblack, overflow: 'hidden' },
  frame: {
    position: 'absolute',
    inset: 0,
    borderWidth: 1.6,
    borderColor: colors.$white,
    pointerEvents: 'none',
  },
  words: { position: 'absolute', inset: 20, justifyContent: 'flex-end', pointerEvents: 'none' },
  logo: { position: 'absolute', top: 0, right: 0 },
  sport: { fontSize: 28, lineHeight: 34 },
  // Hides the divider before the first item of each line.
  frameOfMetrics: { marginTop: 14, overflow: 'hidden' },
  metrics: { flexDirection: 'row', flexWrap: 'wrap', rowGap: 8, marginLeft: -25 },
  metric: { flexDirection: 'row', alignItems: 'center' },
  divider: { width: 1, height: 40, marginHorizontal: 12 },
  foot: { alignItems: 'center', gap: 12, paddingTop: 20 },
  description: {
    ...typeScale.detail,
    paddingHorizontal: 20,
    textAlign: 'center',
    color: colors.$white,
  },
  download: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 6,
    minHeight: 44,
    paddingHorizontal: 16,
    borderWidth: 1,
    borderRadius: 4,
    borderColor: colors.$gray30,
    backgroundColor: colors.$white,
  },
  buttons: { position: 'absolute', right: 12, flexDirection: 'row', gap: 8 },
  round: {
    width: 44,
    height: 44,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 22,
    backgroundColor: colors.$black_a50,
  },
  busy: {
    position: 'absolute',
    inset: 0,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: colors.$black_a50,
    pointerEvents: 'none',
  },
});
