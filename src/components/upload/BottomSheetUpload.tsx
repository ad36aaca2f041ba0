import { useRef } from 'react';
import { StyleSheet, View } from 'react-native';
import { colors } from '@/foundation/colors';
import { strings } from '@/foundation/strings';
import { CustomText } from '../basic/CustomText';
import { Icon } from '../basic/Icon';
import { Pressable } from '../basic/Pressable';
import { typeScale } from '../basic/typeScale';
import { GestureSheet, type SheetHandle } from '../sheet/GestureSheet';
import { uploadOptions } from './uploadOptions';

export type BottomSheetUploadProps = {
  /** Where the sheet opens, which decides what it offers. */
  screen: string;
  /** Gets the option's position in `uploadOptions`. */
  onCallback: (option: number) => void;
  /** The sheet has closed, whatever closed it. */
  onDismiss: () => void;
  isAutoRouteChangeClose?: boolean;
};

/** Asks what to create. */
export function BottomSheetUpload({ screen, onCallback, ...sheetProps }: BottomSheetUploadProps) {
  const sheet = useRef<SheetHandle>(null);
  return (
    <GestureSheet ref={sheet} {...sheetProps}>
      <View style={styles.list}>
        {uploadOptions.map(({ route, icon, title, description, onlyOn }, option) =>
          onlyOn && onlyOn !== screen ? null : (
            <Pressable
              key={route}
              accessibilityRole="button"
              style={styles.option}
              onPress={() => {
                sheet.current?.close();
                onCallback(option);
              }}
            >
              <Icon name={icon} size={28} />
              <View style={styles.texts}>
                <CustomText fontWeight="bold" style={styles.title}>
                  {strings[title]}
                </CustomText>
                <CustomText style={styles.description}>{strings[description]}</CustomText>
              </View>
            </Pressable>
          ),
        )}
      </View>
    </GestureSheet>
  );
}

const styles = StyleSheet.create({
  list: { paddingBottom: 10 },
  option: { flexDirection: 'row', gap: 12, paddingHorizontal: 20, paddingVertical: 12 },
  texts: { flex: 1, gap: 4 },
  title: { fontSize: 20, lineHeight: 28 },
  description: { ...typeScale.detail, color: colors.$txt_secondary },
});
