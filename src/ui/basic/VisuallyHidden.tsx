import { StyleSheet } from 'react-native';
import { CustomText } from './CustomText';

/** A text for screen readers only, which takes no space. */
export const VisuallyHidden = ({ text }: { text: string }) => (
  <CustomText style={styles.unseen} props={{ numberOfLines: 1 }}>
    {text}
  </CustomText>
);

const styles = StyleSheet.create({
  unseen: {
    position: 'absolute',
    width: 1,
    height: 1,
    overflow: 'hidden',
    color: 'transparent',
    userSelect: 'none',
  },
});
