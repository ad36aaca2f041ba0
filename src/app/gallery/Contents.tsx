import { useNavigation } from '@react-navigation/native';
import type { NativeStackNavigationProp } from '@react-navigation/native-stack';
import { CustomText } from '@/ui/basic/CustomText';
import { Pressable } from '@/ui/basic/Pressable';
import { ScrollView } from '@/ui/basic/ScrollView';
import { pages } from './pages';

export function Contents() {
  const navigation = useNavigation<NativeStackNavigationProp<Record<string, undefined>>>();
  return (
    <ScrollView contentContainerStyle={{ paddingVertical: 8 }}>
      {Object.keys(pages)
        .sort()
        .map((name) => (
          <Pressable
            key={name}
            accessibilityRole="link"
            style={{ minHeight: 48, justifyContent: 'center', paddingHorizontal: 20 }}
            onPress={() => navigation.navigate(name)}
          >
            <CustomText style={{ fontSize: 16 }}>{name}</CustomText>
          </Pressable>
        ))}
    </ScrollView>
  );
}
