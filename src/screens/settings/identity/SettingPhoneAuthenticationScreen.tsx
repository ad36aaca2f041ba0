/*
 * Gathers name, date of birth, gender digit, carrier and phone number in one form object, then has
 * a code sent and confirmed. The fields pass the keyboard along: the name leads to the date of
 * birth, and a full date leads to the gender digit. The useIdentityCode hook owns the second half,
 * namely the code, its countdown and its errors, and this screen only renders that state. Once the
 * hook calls back, the screen is replaced by the one that adds a bank account.
 */
import { StackActions, useNavigation } from '@react-navigation/native';
import { observer } from 'mobx-react-lite';
import { useEffect, useRef, useState } from 'react';
import { StyleSheet } from 'react-native';
import { colors } from '@/foundation/colors';
import {
  MAX_LENGTH_AUTH_PHONE_NUMBER,
  MAX_LENGTH_BIRTH_DATE_6,
  MAX_LENGTH_INPUT_PRODUCT_TITLE,
} from '@/foundation/config';
import { getDuration } from '@/foundation/format/date';
import { phoneDigits } from '@/foundation/format/number';
import {
  SCREEN_MODAL_BANK_ACCOUNT_ADD,
  SCREEN_SETTING_PHONE_AUTHENTICATION,
} from '@/foundation/routes';
import { strings } from '@/foundation/strings';
import { removeEmoji } from '@/foundation/text';
import { useScreenParams } from '@/navigation/screenParams';
import { useLeaveThis } from '@/navigation/useLeaveThis';
import { announceLive } from '@/platform/announce';
import { useStore } from '@/stores/root';
import { Notice } from '@/ui/alert/Question';
import { ActionButton } from '@/ui/basic/ActionButton';
import { CustomText } from '@/ui/basic/CustomText';
import { typeScale } from '@/ui/basic/typeScale';
import { FormRow, PickRow } from '@/ui/form/FormRow';
import { CustomTextInput, type InputHandle } from '@/ui/input/CustomTextInput';
import { openKeyboard } from '@/ui/input/openKeyboard';
import { useOverwriteWhenComplete } from '@/ui/input/useOverwrite';
import { ScrolledContent } from '@/ui/page/ScrolledContent';
import { TitledPage } from '@/ui/page/TitledPage';
import { ChoiceSheet } from '@/ui/sheet/ChoiceSheet';
import { GenderDigit } from './GenderDigit';
import { canRequestCode, type IdentityForm, shownMobile } from './identityForm';
import { useIdentityCode } from './useIdentityCode';

/** Wide enough for the whole placeholder of the date of birth. */
const NUMBER_WIDTH = 222;

/**
 * The date of birth and the gender digit share one row and therefore one value, "birth". The
 * carrier has none, as it is picked from a sheet.
 */
type Field = 'name' | 'birth' | 'phone' | 'code';

/** Verifies the user's identity, which a first bank account requires. */
export const SettingPhoneAuthenticationScreen = observer(
  function SettingPhoneAuthenticationScreen() {
    // Not used here, just handed on to the bank account screen.
    const [{ isAddBankAccountAndSellApprove }] = useScreenParams(
      SCREEN_SETTING_PHONE_AUTHENTICATION,
    );
    const navigation = useNavigation();
    const leaveThis = useLeaveThis();
    const { AuthStore, DataStore } = useStore();
    // Computed once on mount, so a later change of the user info can't lock or unlock the phone
    // field halfway through. A non-empty number makes that field read-only and greys it.
    const [mobile] = useState(() => shownMobile(AuthStore.userInfo?.mobile));
    // The carrier is left out until one is picked, and its row shows the placeholder meanwhile.
    const [form, setForm] = useState<IdentityForm>({
      name: '',
      birth: '',
      gender: '',
      phone: mobile,
    });
    // Highlights the row being edited. For the code it also tells the scrolled content that typing
    // happens at its end.
    const [focused, setFocused] = useState<Field>();
    const [isChoosing, setIsChoosing] = useState(false);
    const name = useRef<InputHandle>(null);
    const birth = useRef<InputHandle>(null);
    const gender = useRef<InputHandle>(null);
    const codeInput = useRef<InputHandle>(null);
    // The hook gets the code input's ref and what to do at the end. Replacing the route, instead
    // of pushing a new one, keeps this screen out of the back stack, and leaveThis wraps that
    // navigation.
    const code = useIdentityCode(codeInput, () =>
      leaveThis(() =>
        navigation.dispatch(
          StackActions.replace(SCREEN_MODAL_BANK_ACCOUNT_ADD, { isAddBankAccountAndSellApprove }),
        ),
      ),
    );
    // The code field is mounted only once code.sent is set, so its ref is still null when the
    // request starts. An effect runs after that render, when there is an input to focus.
    useEffect(() => {
      if (code.sent) openKeyboard(codeInput.current);
    }, [code.sent]);
    // The visible message relies on accessibilityLiveRegion, which React Native supports on
    // Android only, so it is announced here too. A second wrong code is announced only if isWrong
    // was reset in between.
    useEffect(() => {
      if (code.isWrong) announceLive(strings.input_certification_retry);
    }, [code.isWrong]);

    // Merges into the latest state instead of the rendered one, so two changes made in the same
    // event both survive.
    const change = (fields: Partial<IdentityForm>) => setForm((now) => ({ ...now, ...fields }));
    // The callback stores the first digit handed to it as the gender digit and ignores any others,
    // which links the two halves of the resident number.
    const birthAnew = useOverwriteWhenComplete(MAX_LENGTH_BIRTH_DATE_6, birth, ([digit]) =>
      change({ gender: digit }),
    );
    // Builds the focus handlers that the inputs spread into their props. The optional callback
    // runs after the field is marked as focused.
    const focus = (field: Field, onFocus?: () => void) => ({
      onFocus: () => {
        setFocused(field);
        onFocus?.();
      },
      // Clears the mark only if this field still holds it. When focus moves from the name to the
      // phone number and the new field reports first, the late blur of the name must not erase
      // "phone".
      onBlur: () => setFocused((now) => (now === field ? undefined : now)),
    });
    // Without a native limit the handlers receive the full text and shorten it themselves. Spread
    // before the other props, so a field could still override these.
    const digits = { keyboardType: 'number-pad', maxLength: undefined } as const;

    // The code section follows code.sent, while the carrier sheet and the notice lie outside the
    // scrolled content. The request button appends the remaining time only while code.left is
    // above zero and shows its plain text otherwise.
    return (
      <TitledPage title={strings.phone_authentication}>
        <ScrolledContent isTypingAtEnd={focused === 'code'}>
          <FormRow
            label={strings.name}
            isFocused={focused === 'name'}
            onPressLabel={() => openKeyboard(name.current)}
          >
            <CustomTextInput
              fontWeight="bold"
              style={styles.input}
              props={{
                ...focus('name'),
                ref: name,
                accessibilityLabel: strings.name,
                placeholder: strings.name,
                maxLength: MAX_LENGTH_INPUT_PRODUCT_TITLE,
                value: form.name,
                // Emoji are removed before the text reaches the state, so they never appear in the
                // controlled input's value.
                onChangeText: (text) => change({ name: removeEmoji(text) }),
                submitBehavior: 'submit',
                // With submitBehavior "submit" the name field isn't blurred first, so the keyboard
                // stays up while focus moves on.
                onSubmitEditing: () => openKeyboard(birth.current),
              }}
            />
          </FormRow>
          <FormRow
            label={strings.resident_registration_number}
            isFocused={focused === 'birth'}
            leastWidth={NUMBER_WIDTH}
            onPressLabel={() => openKeyboard(birth.current)}
          >
            <CustomTextInput
              fontWeight="bold"
              style={[styles.input, styles.birth]}
              props={{
                ...focus('birth', () => birthAnew.replace(form.birth)),
                ...digits,
                ref: birth,
                accessibilityLabel: strings.six_digit_date_of_birth,
                placeholder: strings.six_digit_date_of_birth,
                value: form.birth,
                // The cleaned text is kept in a variable because form.birth still holds the
                // previous value during this event. The length check has to see the new one to
                // move on at the last digit.
                onChangeText: (text) => {
                  const cleaned = birthAnew.digitsOf(text);
                  change({ birth: cleaned });
                  if (cleaned.length === MAX_LENGTH_BIRTH_DATE_6) openKeyboard(gender.current);
                },
              }}
            />
            <CustomText style={typeScale.row}>-</CustomText>
            <GenderDigit
              {...focus('birth')}
              ref={gender}
              value={form.gender}
              onChange={(digit) => change({ gender: digit })}
              onStepBack={() => openKeyboard(birth.current)}
            />
          </FormRow>
          <PickRow
            label={strings.carrier}
            value={form.carrier?.name ?? ''}
            placeholder={strings.carrier}
            onPress={() => setIsChoosing(true)}
          />
          <FormRow label={strings.phone_number} isFocused={focused === 'phone'}>
            <CustomTextInput
              fontWeight="bold"
              style={[styles.input, mobile !== '' && { color: colors.$txt_secondary }]}
              props={{
                ...focus('phone'),
                ...digits,
                accessibilityLabel: strings.phone_number,
                placeholder: strings.phone_number,
                editable: mobile === '',
                value: form.phone,
                // Reduces the text to digits before cutting it. In the opposite order, the hyphens
                // of a pasted "010-1234-5678" would use up places and push out the last digits.
                onChangeText: (text) =>
                  change({ phone: phoneDigits(text).slice(0, MAX_LENGTH_AUTH_PHONE_NUMBER) }),
                onSubmitEditing: () => code.request(form),
              }}
            />
          </FormRow>
          <ActionButton
            isInstant
            text={
              strings.certification_number_request +
              (code.left > 0 ? ` ${getDuration(code.left)}` : '')
            }
            isReady={canRequestCode(form)}
            style={styles.button}
            onPress={() => code.request(form)}
          />
          {code.sent && (
            <>
              <FormRow
                label={strings.certification_number}
                isFocused={focused === 'code'}
                isError={code.isWrong}
                onPressLabel={() => openKeyboard(codeInput.current)}
              >
                <CustomTextInput
                  fontWeight="bold"
                  style={styles.input}
                  props={{
                    ...focus('code'),
                    ...digits,
                    ref: codeInput,
                    accessibilityLabel: strings.certification_number,
                    placeholder: strings.input_certification_number_placeholder,
                    autoComplete: 'one-time-code',
                    value: code.code,
                    onChangeText: code.onChangeText,
                    onSubmitEditing: code.confirm,
                  }}
                />
              </FormRow>
              {code.isWrong && (
                <CustomText style={styles.wrong} props={{ accessibilityLiveRegion: 'polite' }}>
                  {strings.input_certification_retry}
                </CustomText>
              )}
              <ActionButton
                isInstant
                text={strings.certification_number_confirm}
                isReady={code.code !== ''}
                style={styles.button}
                onPress={code.confirm}
              />
            </>
          )}
        </ScrolledContent>
        {isChoosing && (
          <ChoiceSheet
            items={DataStore.phoneCarrierList}
            onChoose={(carrier) => change({ carrier })}
            onDismiss={() => setIsChoosing(false)}
          />
        )}
        {code.isUnknown && (
          <Notice alertType="certificationCarrierInfoError" onClose={code.closeUnknown} />
        )}
      </TitledPage>
    );
  },
);

/**
 * In the date field, birth comes after input in the style array, so its vertical padding of 11
 * replaces the 17 and the rest of input still applies.
 */
const styles = StyleSheet.create({
  input: { ...typeScale.row, flex: 1, paddingVertical: 17, textAlign: 'right' },
  birth: { paddingVertical: 11 },
  button: { marginVertical: 16, marginHorizontal: 20 },
  wrong: { ...typeScale.detail, marginTop: 8, marginHorizontal: 20, color: colors.$sunrise_red100 },
});
