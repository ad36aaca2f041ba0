import { Animated, StyleSheet } from 'react-native';
import { CustomText } from '../basic/CustomText';
import { typeScale } from '../basic/typeScale';
import { useAnimatedTo } from '../motion/useAnimatedTo';

/** The title in a header, where a larger one stands in the content until that is scrolled away. */
export function FadingTitle({ text, isShown }: { text: string; isShown: boolean }) {
  const opacity = useAnimatedTo(isShown ? 1 : 0, { duration: 200 });
  return (
    <Animated.View style={[styles.title, { opacity }]} aria-hidden={!isShown}>
      <CustomText fontWeight="bold" style={typeScale.title} props={{ numberOfLines: 1 }}>
        {text}
      </CustomText>
    </Animated.View>
  );
}

const styles = StyleSheet.create({ title: { flexShrink: 1 } });
