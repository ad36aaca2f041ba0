import { type ReactNode, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { colors } from '@/foundation/colors';
import type { Activity } from '@/records';
import { CustomText } from '@/ui/basic/CustomText';
import { Pressable } from '@/ui/basic/Pressable';
import { typeScale } from '@/ui/basic/typeScale';
import { Drawing } from '@/ui/drawing/Drawing';
import { Image } from '@/ui/picture/Image';

const PICTURE = 48;

/** An activity as a shortcut: its picture above its name. */
export function MainActivityListItem({
  data,
  handlePressBtnActivity,
}: {
  data: Activity;
  handlePressBtnActivity: (activity: Activity) => void;
}) {
  const [isLoaded, setIsLoaded] = useState(true);
  return (
    <ShortcutCell label={data.name ?? ''} onPress={() => handlePressBtnActivity(data)}>
      {!isLoaded && <Drawing name="mountains" size={PICTURE} style={StyleSheet.absoluteFill} />}
      <Image
        source={{ uri: data.image?.url }}
        style={StyleSheet.absoluteFill}
        onLoad={() => setIsLoaded(true)}
        onError={() => setIsLoaded(false)}
      />
    </ShortcutCell>
  );
}

/** A round picture above a short name. */
export function ShortcutCell({
  label,
  onPress,
  children,
}: {
  label: string;
  onPress: () => void;
  children: ReactNode;
}) {
  return (
    <Pressable
      accessibilityRole="link"
      accessibilityLabel={label}
      style={styles.cell}
      onPress={onPress}
    >
      <View style={styles.picture}>{children}</View>
      <CustomText
        fontWeight="bold"
        style={styles.label}
        props={{ allowFontScaling: false, numberOfLines: 1 }}
      >
        {label}
      </CustomText>
    </Pressable>
  );
}

const styles = StyleSheet.create({
  cell: { alignItems: 'center', gap: 6 },
  picture: { width: PICTURE, height: PICTURE },
  label: { ...typeScale.detail, textAlign: 'center', color: colors.$txt_primary_1 },
});
