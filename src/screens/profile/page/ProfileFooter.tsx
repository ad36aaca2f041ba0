/*
 * Shows the operator's details at the end of a profile, with links that open in a web view on top
 * of the page. The links share one piece of state, the address to show, so a single `ModalWebView`
 * serves them all. Rows wrap where the text is too wide for the screen.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { colors } from '@/foundation/colors';
import { POLICY_URL_PRIVACY, POLICY_URL_TERMS, QUAREL_URL_BUSINESS } from '@/foundation/config';
import { strings } from '@/foundation/strings';
import { CustomText } from '@/ui/basic/CustomText';
import { Pressable } from '@/ui/basic/Pressable';
import { typeScale } from '@/ui/basic/typeScale';
import { ModalWebView } from '@/ui/webview/ModalWebView';

/** Links to the operator's details and terms. */
export function ProfileFooter({ paddingBottom }: { paddingBottom: number }) {
  // The address of the opened page. The web view is mounted only while one is set, and its request
  // to close resets this, which unmounts it.
  const [page, setPage] = useState('');
  // The caller's padding comes last in the style array. It covers what the footer can't know: the
  // create button and the bottom inset.
  return (
    <View style={[styles.footer, { paddingBottom }]}>
      <CustomText fontWeight="bold" style={styles.name}>
        {strings.corporation_name}
      </CustomText>
      <Line text={`${strings.company_business_number} | ${strings.company_representative}`} />
      <View style={styles.row}>
        <Line text={strings.communication_business_number} />
        <WebLink text={strings.check_business_info} onPress={() => setPage(QUAREL_URL_BUSINESS)} />
      </View>
      <Line text={strings.company_address_only} />
      <Line text={`${strings.company_phone_number_only} | ${strings.email_help}`} />
      <CustomText style={styles.notice}>{strings.company_responsibility_description}</CustomText>
      <View style={styles.row}>
        <WebLink text={strings.terms_of_use} onPress={() => setPage(POLICY_URL_TERMS)} />
        <WebLink text={strings.privacy_policy} onPress={() => setPage(POLICY_URL_PRIVACY)} />
      </View>
      {page !== '' && <ModalWebView uri={page} onRequestClose={() => setPage('')} />}
    </View>
  );
}

const Line = ({ text }: { text: string }) => <CustomText style={styles.line}>{text}</CustomText>;

/**
 * The text is small, so the touch area reaches 14 points beyond it above and below, 28 in total,
 * without moving the layout.
 */
const WebLink = ({ text, onPress }: { text: string; onPress: () => void }) => (
  <Pressable accessibilityRole="link" hitSlop={{ top: 14, bottom: 14 }} onPress={onPress}>
    <CustomText fontWeight="bold" style={styles.line}>
      {text}
    </CustomText>
  </Pressable>
);

/**
 * Margins add to the `gap` of 4: below the name there are 4 + 4 = 8 points, and below the notice
 * 12 + 4 = 16.
 */
const styles = StyleSheet.create({
  footer: {
    gap: 4,
    marginTop: 40,
    paddingTop: 20,
    paddingHorizontal: 20,
    backgroundColor: colors.$gray10,
  },
  name: { ...typeScale.card, marginBottom: 4 },
  row: { flexDirection: 'row', flexWrap: 'wrap', columnGap: 12 },
  line: { ...typeScale.detail, color: colors.$gray70 },
  notice: { ...typeScale.detail, marginTop: 4, marginBottom: 12, color: colors.$gray70 },
});
