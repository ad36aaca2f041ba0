/*
 * Shows a button that opens the upload guide. The guide is mounted only while `isOpen` is true, so
 * it starts at its first page on each opening, and it stays mounted until it calls `onDismiss`,
 * which leaves it time to close.
 */
import { useState } from 'react';
import { StyleSheet } from 'react-native';
import { strings } from '@/foundation/strings';
import { CustomText } from '@/ui/basic/CustomText';
import { Icon } from '@/ui/basic/Icon';
import { Pressable } from '@/ui/basic/Pressable';
import { typeScale } from '@/ui/basic/typeScale';
import { UploadGuide } from './UploadGuide';

export function GuideButton() {
  const [isOpen, setIsOpen] = useState(false);
  return (
    <>
      <Pressable accessibilityRole="button" style={styles.button} onPress={() => setIsOpen(true)}>
        <Icon name="info" size={20} />
        <CustomText fontWeight="medium" style={typeScale.card}>
          {strings.upload_guide}
        </CustomText>
      </Pressable>
      {isOpen && <UploadGuide onDismiss={() => setIsOpen(false)} />}
    </>
  );
}

const styles = StyleSheet.create({
  button: { minHeight: 44, flexDirection: 'row', alignItems: 'center', gap: 4 },
});
