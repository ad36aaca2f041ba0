import type { ReactNode } from 'react';
import { ScrollView, type StyleProp, View, type ViewStyle } from 'react-native';
import { CustomText } from '@/components/CustomText';
import { colors } from '@/foundation/colors';

/** A page that scrolls; put `Sample`s into it. */
export function Page({ children }: { children: ReactNode }) {
  return (
    <ScrollView
      contentContainerStyle={{ padding: 20, gap: 24 }}
      keyboardShouldPersistTaps="handled"
    >
      {children}
    </ScrollView>
  );
}

/** One state of a component, with a line that says which. */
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
      <CustomText style={{ fontSize: 12, lineHeight: 16, color: colors.$txt_secondary }}>
        {title}
      </CustomText>
      <View style={style}>{children}</View>
    </View>
  );
}
