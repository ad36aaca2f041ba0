import type { ReactNode } from 'react';
import { type StyleProp, View, type ViewStyle } from 'react-native';
import { colors } from '@/foundation/colors';
import { CustomText } from '@/ui/basic/CustomText';
import { Pressable } from '@/ui/basic/Pressable';
import { ScrollView } from '@/ui/basic/ScrollView';
import { typeScale } from '@/ui/basic/typeScale';

/** A scrolling page for `Sample`s. */
export function Page({ children }: { children: ReactNode }) {
  return <ScrollView contentContainerStyle={{ padding: 20, gap: 24 }}>{children}</ScrollView>;
}

/** One state of a component, with a caption. */
export function Sample({
  title,
  style,
  children,
}: {
  title: string;
  style?: StyleProp<ViewStyle>;
  children: ReactNode;
}) {
  return (
    <View style={{ gap: 8 }}>
      <CustomText style={{ ...typeScale.detail, color: colors.$txt_secondary }}>{title}</CustomText>
      <View style={style}>{children}</View>
    </View>
  );
}

/** A button that triggers something. */
export function Action({ title, onPress }: { title: string; onPress: () => void }) {
  return (
    <Pressable
      accessibilityRole="button"
      style={{ minHeight: 44, justifyContent: 'center' }}
      onPress={onPress}
    >
      <CustomText style={{ fontSize: 16 }}>{title}</CustomText>
    </Pressable>
  );
}
