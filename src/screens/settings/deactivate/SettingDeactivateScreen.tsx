import { observer } from 'mobx-react-lite';
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import type { WithdrawalReason } from '@/api/types';
import { Alert } from '@/components/alert/Alert';
import { ActionButton } from '@/components/basic/ActionButton';
import { CustomText } from '@/components/basic/CustomText';
import { CustomTextInput } from '@/components/basic/CustomTextInput';
import { Icon } from '@/components/basic/Icon';
import { Pressable } from '@/components/basic/Pressable';
import { typeScale } from '@/components/basic/typeScale';
import { ScrolledContent } from '@/components/page/ScrolledContent';
import { ScrolledPage } from '@/components/page/ScrolledPage';
import { BottnomSheet } from '@/components/sheet/BottnomSheet';
import { failureToast } from '@/components/toast/failureToast';
import { useToast } from '@/components/toast/ToastMessage';
import { colors } from '@/foundation/colors';
import { MAX_LENGTH_DEACTIVATE_REASON } from '@/foundation/config';
import { strings } from '@/foundation/strings';
import { fillText } from '@/foundation/text';
import { useStore } from '@/stores/root';
import { isComplete, withdrawalOf } from './withdrawal';

/** Leaving for good: what it means, why, and a last question. */
export const SettingDeactivateScreen = observer(function SettingDeactivateScreen() {
  const { AuthStore, DataStore } = useStore();
  const nickname = AuthStore.userInfo?.nickname ?? '';
  const toast = useToast();
  const [reason, setReason] = useState<WithdrawalReason>();
  const [text, setText] = useState('');
  const [isChoosing, setIsChoosing] = useState(false);
  const [isAsking, setIsAsking] = useState(false);
  const [isTyping, setIsTyping] = useState(false);

  const withdraw = async () => {
    if (!reason) return;
    try {
      await AuthStore.postAccountsUsersWithdrawalAsync(withdrawalOf(reason, text));
    } catch (error) {
      // Where the answer was lost, the account may be gone, and the session with it.
      if (AuthStore.isSignIn) failureToast(toast, error);
    }
  };

  return (
    <ScrolledPage
      title={strings.deactivate_account}
      foot={
        <ActionButton
          text={strings.submit}
          isReady={isComplete(reason, text) && !AuthStore.isLoadingSignOut}
          onPress={() => setIsAsking(true)}
        />
      }
    >
      <ScrolledContent isTypingAtEnd={isTyping} style={styles.content}>
        <CustomText fontWeight="bold" style={styles.headline}>
          <CustomText fontWeight="bold" style={{ color: colors.$sunrise_orange_60 }}>
            {nickname}
          </CustomText>
          {fillText(strings.deactivate_account_confirm)}
        </CustomText>
        <CustomText style={styles.description}>{strings.deactivate_account_description}</CustomText>
        <CustomText fontWeight="bold" style={styles.question}>
          {fillText(strings.deactivate_account_reason, nickname)}
        </CustomText>
        <Pressable
          accessibilityRole="button"
          accessibilityLabel={reason?.content ?? strings.input_select_placeholder}
          style={styles.reason}
          onPress={() => setIsChoosing(true)}
        >
          <CustomText style={[styles.reasonText, !reason && { color: colors.$gray40 }]}>
            {reason?.content ?? strings.input_select_placeholder}
          </CustomText>
          <Icon name="chevronDown" size={24} color={colors.$gray60} />
        </Pressable>
        {reason?.is_need_description && (
          <View style={styles.words}>
            <CustomTextInput
              style={styles.text}
              props={{
                multiline: true,
                scrollEnabled: true,
                maxLength: MAX_LENGTH_DEACTIVATE_REASON,
                accessibilityLabel: strings.input_deactivate_reason_placeholder,
                placeholder: strings.input_deactivate_reason_placeholder,
                value: text,
                onChangeText: setText,
                onFocus: () => setIsTyping(true),
                onBlur: () => setIsTyping(false),
              }}
            />
            <CustomText style={styles.guide}>{strings.deactivate_account_service_guide}</CustomText>
          </View>
        )}
      </ScrolledContent>
      <BottnomSheet
        isVisible={isChoosing}
        sheetType="deactivateReason"
        onRequestClose={() => setIsChoosing(false)}
        onCallback={(index) => {
          setIsChoosing(false);
          setReason(DataStore.deactivateReasonList[index]);
        }}
      />
      {isAsking && (
        <Alert
          alertType="deactivateAccount"
          onRequestClose={() => setIsAsking(false)}
          onCallback={(answer) => {
            setIsAsking(false);
            if (answer === 1) withdraw();
          }}
        />
      )}
    </ScrolledPage>
  );
});

const styles = StyleSheet.create({
  content: { paddingTop: 24, paddingHorizontal: 20 },
  headline: { ...typeScale.section, textAlign: 'center' },
  description: {
    ...typeScale.body,
    marginTop: 12,
    textAlign: 'center',
    color: colors.$txt_secondary,
  },
  question: { ...typeScale.title, marginTop: 32 },
  reason: {
    minHeight: 52,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 8,
    marginTop: 12,
    paddingHorizontal: 16,
    borderWidth: 1,
    borderRadius: 8,
    borderColor: colors.$gray30,
  },
  reasonText: { ...typeScale.row, flex: 1 },
  words: { gap: 8, marginTop: 12 },
  text: {
    ...typeScale.body,
    height: 160,
    padding: 16,
    borderWidth: 1,
    borderRadius: 8,
    borderColor: colors.$gray30,
    textAlignVertical: 'top',
  },
  guide: { ...typeScale.detail, color: colors.$txt_secondary },
});
