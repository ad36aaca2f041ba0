import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { colors } from '@/foundation/colors';
import {
  POLICY_URL_PAY_AGREE_1,
  POLICY_URL_PAY_AGREE_2,
  POLICY_URL_TERMS_PAY,
} from '@/foundation/config';
import { strings } from '@/foundation/strings';
import { CustomText } from '@/ui/basic/CustomText';
import { Icon } from '@/ui/basic/Icon';
import { Pressable } from '@/ui/basic/Pressable';
import { typeScale } from '@/ui/basic/typeScale';
import { ModalWebView } from '@/ui/webview/ModalWebView';

export const policies = [
  { text: strings.payment_policy_agree_pay, page: POLICY_URL_TERMS_PAY },
  { text: strings.payment_policy_agree_private, page: POLICY_URL_PAY_AGREE_1 },
  { text: strings.payment_policy_agree_third_party, page: POLICY_URL_PAY_AGREE_2 },
];
export const noConsent = policies.map(() => false);

type ConsentsProps = { given: readonly boolean[]; onChange: (given: boolean[]) => void };

/** The consents that a purchase requires, with a checkbox for all. */
export function Consents({ given, onChange }: ConsentsProps) {
  const [page, setPage] = useState<string>();
  const hasAll = given.every(Boolean);
  return (
    <View>
      <Pressable
        accessibilityRole="checkbox"
        aria-checked={hasAll}
        style={styles.all}
        onPress={() => onChange(given.map(() => !hasAll))}
      >
        <Icon name="selected" size={28} color={hasAll ? colors.$active : colors.$gray30} />
        <CustomText fontWeight="bold" style={typeScale.row}>
          {strings.payment_policy_agree_all}
        </CustomText>
      </Pressable>
      {policies.map(({ text, page: address }, index) => (
        <View key={text} style={styles.row}>
          <Pressable
            accessibilityRole="checkbox"
            aria-checked={given[index]}
            style={styles.consent}
            onPress={() => onChange(given.map((each, place) => (place === index ? !each : each)))}
          >
            <Icon name="check" size={20} color={given[index] ? colors.$active : colors.$gray40} />
            <CustomText style={styles.text}>{text}</CustomText>
          </Pressable>
          <Pressable
            accessibilityRole="link"
            accessibilityLabel={`${text} ${strings.details}`}
            style={styles.details}
            onPress={() => setPage(address)}
          >
            <CustomText style={styles.detailsText}>{strings.details}</CustomText>
          </Pressable>
        </View>
      ))}
      {page && <ModalWebView uri={page} onRequestClose={() => setPage(undefined)} />}
    </View>
  );
}

const styles = StyleSheet.create({
  all: {
    minHeight: 52,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 8,
    marginBottom: 4,
    borderBottomWidth: 1,
    borderBottomColor: colors.$border_2,
  },
  row: { flexDirection: 'row', alignItems: 'center' },
  consent: {
    flex: 1,
    minHeight: 44,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 8,
    paddingLeft: 4,
  },
  text: { ...typeScale.body, color: colors.$txt_secondary },
  details: { minHeight: 44, justifyContent: 'center', paddingLeft: 8 },
  detailsText: {
    ...typeScale.detail,
    textDecorationLine: 'underline',
    color: colors.$txt_secondary,
  },
});
