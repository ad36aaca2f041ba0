import { StyleSheet } from 'react-native';
import { CustomText } from '../basic/CustomText';
import { typeScale } from '../basic/typeScale';

/** Begins a part of a long form. */
export const FormHeading = ({ text }: { text: string }) => (
  <CustomText fontWeight="bold" style={styles.heading} props={{ accessibilityRole: 'header' }}>
    {text}
  </CustomText>
);

const styles = StyleSheet.create({
  heading: { ...typeScale.title, paddingTop: 32, paddingBottom: 12, paddingHorizontal: 20 },
});
