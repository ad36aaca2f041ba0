import { StyleSheet } from 'react-native';
import { Heading } from '../basic/Heading';
import { typeScale } from '../basic/typeScale';

/** Heading for a section of a long form. */
export const FormHeading = ({ text }: { text: string }) => (
  <Heading style={styles.heading}>{text}</Heading>
);

const styles = StyleSheet.create({
  heading: { ...typeScale.title, paddingTop: 32, paddingBottom: 12, paddingHorizontal: 20 },
});
