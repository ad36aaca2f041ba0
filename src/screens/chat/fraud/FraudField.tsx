import { useState } from 'react';
import { Keyboard, StyleSheet, View } from 'react-native';
import { colors } from '@/foundation/colors';
import { MAX_LENGTH_INPUT_BANK_ACCOUNT_NUMBER } from '@/foundation/config';
import { removeNonNumeric } from '@/foundation/format/number';
import { strings } from '@/foundation/strings';
import { announceLive } from '@/platform/announce';
import { ActionButton } from '@/ui/basic/ActionButton';
import { CustomText } from '@/ui/basic/CustomText';
import { Icon } from '@/ui/basic/Icon';
import { typeScale } from '@/ui/basic/typeScale';
import { CustomTextInput } from '@/ui/input/CustomTextInput';

type FraudFieldProps = {
  label: string;
  placeholder: string;
  /** Extracts the digits to keep. */
  digitsOf?: (text: string) => string;
  search: (digits: string) => Promise<boolean | undefined>;
  /** Whether a look-up is running, in this field or another one. */
  isSearching: boolean;
  onTyping?: (isTyping: boolean) => void;
};

/** A field for the number to look up, with the last result. */
export function FraudField({
  label,
  placeholder,
  digitsOf = removeNonNumeric,
  search,
  isSearching,
  onTyping,
}: FraudFieldProps) {
  const [digits, setDigits] = useState('');
  const [found, setFound] = useState<{ digits: string; isFraud: boolean }>();
  const [isFocused, setIsFocused] = useState(false);
  const changeFocus = (isTyping: boolean) => {
    setIsFocused(isTyping);
    onTyping?.(isTyping);
  };
  const lookUp = async () => {
    Keyboard.dismiss();
    const isFraud = await search(digits);
    if (isFraud === undefined) return;
    setFound({ digits, isFraud });
    announceLive(words(isFraud).join(' '));
  };
  return (
    <View style={styles.field}>
      <CustomText fontWeight="bold" style={typeScale.card}>
        {label}
      </CustomText>
      <View style={styles.line}>
        <CustomTextInput
          style={[styles.input, isFocused && { borderBottomColor: colors.$black }]}
          props={{
            accessibilityLabel: label,
            keyboardType: 'number-pad',
            maxLength: MAX_LENGTH_INPUT_BANK_ACCOUNT_NUMBER,
            placeholder,
            value: digits,
            // After a search, typing replaces the number.
            selectTextOnFocus: digits === found?.digits,
            onChangeText: (text) => setDigits(digitsOf(text)),
            onFocus: () => changeFocus(true),
            onBlur: () => changeFocus(false),
          }}
        />
        <ActionButton
          isInstant
          text={strings.inquiry}
          isReady={digits !== '' && digits !== found?.digits}
          isBusy={isSearching}
          style={styles.button}
          onPress={lookUp}
        />
      </View>
      {found && (
        <Result isFraud={found.isFraud} about={found.digits === digits ? '' : found.digits} />
      )}
    </View>
  );
}

const warning = colors.$sunrise_red100;

const words = (isFraud: boolean) =>
  isFraud
    ? [strings.fraud_search_not_found_1, strings.fraud_search_not_found_2]
    : [strings.fraud_search_found];

/** The result names its number if the field contains another one by now. */
function Result({ isFraud, about }: { isFraud: boolean; about: string }) {
  const color = isFraud ? warning : colors.$txt_primary_1;
  const [finding, advice] = words(isFraud);
  return (
    <View
      accessibilityLiveRegion="polite"
      style={[styles.result, isFraud && { borderColor: warning }]}
    >
      <View style={styles.line}>
        <CustomText fontWeight="bold" style={typeScale.card}>
          {strings.thecheat}
        </CustomText>
        <CustomText style={styles.about}>{about}</CustomText>
      </View>
      <View style={styles.line}>
        {isFraud && <Icon name="warning" size={16} color={warning} />}
        <CustomText style={[styles.text, { color }]}>{finding}</CustomText>
      </View>
      {advice && <CustomText style={[styles.text, { color }]}>{advice}</CustomText>}
    </View>
  );
}

const styles = StyleSheet.create({
  field: { gap: 8 },
  line: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  input: {
    ...typeScale.row,
    flex: 1,
    height: 52,
    borderBottomWidth: 1,
    borderBottomColor: colors.$gray30,
  },
  button: { minHeight: 44 },
  result: {
    gap: 6,
    marginTop: 4,
    padding: 16,
    borderWidth: 1,
    borderRadius: 8,
    borderColor: colors.$border_2,
  },
  about: { ...typeScale.detail, flexShrink: 1, color: colors.$txt_secondary },
  text: { ...typeScale.body, flexShrink: 1 },
});
