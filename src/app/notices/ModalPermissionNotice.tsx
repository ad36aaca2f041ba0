/*
 * Explains the app's permissions in a modal card: a required section, an optional one built from
 * the `permissions` table, and one on changing them later. Visibility is state of its own, turned
 * on one second after mounting and off when the button or the modal asks to close. The parent is
 * told only when the modal reports that it is hidden. Nothing here asks the system for a
 * permission.
 */
import { useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { colors } from '@/foundation/colors';
import { type StringKey, strings } from '@/foundation/strings';
import { CustomText } from '@/ui/basic/CustomText';
import { EmphasisText } from '@/ui/basic/EmphasisText';
import { Icon, type IconName } from '@/ui/basic/Icon';
import { Pressable } from '@/ui/basic/Pressable';
import { typeScale } from '@/ui/basic/typeScale';
import { FullScreenModal } from '@/ui/modal/FullScreenModal';
import { NoticeCard } from './NoticeCard';

/**
 * Each row holds an icon and the keys of two texts, which are looked up in `strings` while
 * rendering. The name's key is also the React key, so it must differ between rows. A new row needs
 * no change elsewhere.
 */
const permissions: [icon: IconName, name: StringKey, description: StringKey][] = [
  ['place', 'permission_notice_location', 'permission_notice_location_description'],
  ['photo', 'permission_notice_album', 'permission_notice_album_description'],
  ['box', 'permission_notice_storage', 'permission_notice_storage_description'],
  ['bell', 'notification', 'permission_notice_notification_description'],
];

/**
 * Shown once, after the first sign-in: which permissions the app may ask for, and where to change
 * them.
 */
export function ModalPermissionNotice({ onRequestClose }: { onRequestClose: () => void }) {
  // Goes from false to true and back to false: waiting, shown, fading out. The component has to
  // stay mounted through the last step for the modal to finish and report `onHidden`.
  const [isVisible, setIsVisible] = useState(false);
  useEffect(() => {
    // The empty dependency list starts one timer for each mount, so a render during the 1000 ms
    // neither restarts nor shortens the wait.
    const timer = setTimeout(() => setIsVisible(true), 1000);
    // Unmounting within that second cancels the timer, so it can't set state on a component that
    // is gone.
    return () => clearTimeout(timer);
  }, []);
  // Only hides the card. Calling `onRequestClose` here as well could make the parent remove the
  // modal before its fade has ended.
  const close = () => setIsVisible(false);
  return (
    <FullScreenModal
      isVisible={isVisible}
      animation="fade"
      hasBackdrop
      onRequestClose={close}
      onHidden={onRequestClose}
    >
      <NoticeCard
        title={strings.permission_notice_guide}
        button={
          <Pressable accessibilityRole="button" style={styles.button} onPress={close}>
            <CustomText fontWeight="bold" style={styles.label}>
              {strings.confirm}
            </CustomText>
          </Pressable>
        }
      >
        <View style={styles.section}>
          <CustomText fontWeight="bold" style={styles.name}>
            {strings.permission_notice_required}
          </CustomText>
          <CustomText style={styles.text}>
            {strings.permission_notice_required_description}
          </CustomText>
        </View>
        <View style={[styles.section, styles.optional]}>
          <CustomText fontWeight="bold" style={styles.name}>
            {strings.permission_notice_optional}
          </CustomText>
          {permissions.map(([icon, name, description]) => (
            <View key={name} style={styles.permission}>
              <View style={styles.icon}>
                <Icon name={icon} size={20} />
              </View>
              <View style={{ flex: 1 }}>
                <CustomText fontWeight="medium" style={styles.name}>
                  {strings[name]}
                </CustomText>
                <CustomText style={styles.text}>{strings[description]}</CustomText>
              </View>
            </View>
          ))}
        </View>
        <View style={styles.section}>
          <CustomText fontWeight="bold" style={styles.name}>
            {strings.permission_notice_change_grant}
          </CustomText>
          <EmphasisText
            text={strings.permission_notice_change_grant_description}
            style={styles.text}
            emphasisWeight="bold"
          />
        </View>
      </NoticeCard>
    </FullScreenModal>
  );
}

/**
 * `optional` follows `section` in the style array, so its gap of 10 replaces the 4. The icon's
 * ground is a circle because its radius of 18 is half of 36; an icon of size 20 leaves 8 on each
 * side.
 */
const styles = StyleSheet.create({
  section: { marginHorizontal: 20, paddingVertical: 14, gap: 4 },
  optional: {
    gap: 10,
    borderTopWidth: 1,
    borderBottomWidth: 1,
    borderColor: colors.$gray20,
  },
  permission: { flexDirection: 'row', alignItems: 'center', gap: 10 },
  icon: {
    width: 36,
    height: 36,
    borderRadius: 18,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: colors.$gray10,
  },
  name: { ...typeScale.card },
  text: { ...typeScale.detail, color: colors.$txt_secondary },
  button: {
    minHeight: 52,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: colors.$active,
  },
  label: { ...typeScale.row, color: colors.$white },
});
