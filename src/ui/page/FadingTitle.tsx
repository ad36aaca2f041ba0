import { Animated, StyleSheet } from 'react-native';
import { CustomText } from '../basic/CustomText';
import { typeScale } from '../basic/typeScale';
import { useAnimatedTo } from '../motion/useAnimatedTo';

/** A header's title, which fades in when the large title in the content is scrolled away. */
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
