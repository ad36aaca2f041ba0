/*
 * Collects a reason for leaving, sometimes with a text, and sends it after a last question.
 * Picking a row of the reasons sheet stores the whole reason, which decides whether the text area
 * appears and, together with the text, whether the submit button is ready. That button only opens
 * the question; answering yes runs withdraw, which builds the request body and posts it through
 * the store.
 */
import { observer } from 'mobx-react-lite';
import { useState } from 'react';
import { StyleSheet } from 'react-native';
import { NamedText } from '@/components/user/NamedText';
import { colors } from '@/foundation/colors';
import { MAX_LENGTH_DEACTIVATE_REASON } from '@/foundation/config';
import { strings } from '@/foundation/strings';
import { fillText } from '@/foundation/text';
import { useUnsavedInput } from '@/navigation/interruptions';
import type { WithdrawalReason } from '@/records';
import { useStore } from '@/stores/root';
import { Question } from '@/ui/alert/Question';
import { ActionButton } from '@/ui/basic/ActionButton';
import { CustomText } from '@/ui/basic/CustomText';
import { typeScale } from '@/ui/basic/typeScale';
import { FramedPick } from '@/ui/form/FramedPick';
import { TextArea } from '@/ui/form/TextArea';
import { ScrolledContent } from '@/ui/page/ScrolledContent';
import { ScrolledPage } from '@/ui/page/ScrolledPage';
import { RadioSheet } from '@/ui/sheet/RadioSheet';
import { failureToast } from '@/ui/toast/failureToast';
import { useToast } from '@/ui/toast/ToastMessage';
import { isComplete, withdrawalOf } from './withdrawal';

/** Deletes the account, after an explanation, a reason and a confirmation. */
export const SettingDeactivateScreen = observer(function SettingDeactivateScreen() {
  const { AuthStore, DataStore } = useStore();
  // The sheet reports an index, which is looked up in this same array, so the choices must keep
  // its order and length.
  const reasons = DataStore.deactivateReasonList;
  const nickname = AuthStore.userInfo?.nickname;
  const toast = useToast();
  // The whole record, because the list of reasons may be reloaded meanwhile.
  const [reason, setReason] = useState<WithdrawalReason>();
  // Checking the reason is enough, because the text area isn't shown before a reason is picked.
  useUnsavedInput(reason !== undefined);
  // Survives a switch to another reason. A text left over from an earlier choice does no harm,
  // since withdrawalOf sends it only if the current reason needs a description.
  const [text, setText] = useState('');
  // One value for both overlays, so the sheet and the question can't be open together.
  const [open, setOpen] = useState<'reasons' | 'question'>();
  // True while the text area has focus. It draws the line above the foot and tells the scrolled
  // content that typing happens at its end.
  const [isTyping, setIsTyping] = useState(false);
  const close = () => setOpen(undefined);
  // Used twice, as the visible heading and as the label of the pick field below it.
  const question = fillText(strings.deactivate_account_reason, nickname);

  // Runs when the question is answered with yes. The store's isLoadingSignOut, not a local state,
  // marks the button as busy.
  const withdraw = async () => {
    // The button is ready only with a reason, so this mainly narrows the type for withdrawalOf.
    if (!reason) return;
    // Clears messages of an earlier attempt before the new one starts, so that an old failure
    // isn't taken for the new result.
    toast.hideAll();
    try {
      await AuthStore.postAccountsUsersWithdrawalAsync(withdrawalOf(reason, text));
    } catch (error) {
      // If only the response was lost, the account is deleted and the session has ended.
      if (AuthStore.isSignIn) failureToast(toast, error);
    }
  };

  // The overlays come after the scrolled content and are mounted only while open, so each starts
  // afresh. Both call close when they go away.
  return (
    <ScrolledPage
      title={strings.deactivate_account}
      isFootLined={isTyping}
      foot={
        <ActionButton
          text={strings.submit}
          isReady={isComplete(reason, text)}
          isBusy={AuthStore.isLoadingSignOut}
          onPress={() => setOpen('question')}
        />
      }
    >
      <ScrolledContent isTypingAtEnd={isTyping} style={styles.content}>
        <NamedText
          nickname={nickname}
          text={strings.deactivate_account_confirm}
          style={styles.headline}
        />
        <CustomText style={styles.description}>{strings.deactivate_account_description}</CustomText>
        <CustomText fontWeight="bold" style={styles.question}>
          {question}
        </CustomText>
        <FramedPick label={question} text={reason?.content} onPress={() => setOpen('reasons')} />
        {reason?.is_need_description && (
          <>
            <TextArea
              label={strings.input_deactivate_reason_placeholder}
              placeholder={strings.input_deactivate_reason_placeholder}
              maxLength={MAX_LENGTH_DEACTIVATE_REASON}
              value={text}
              onChange={setText}
              onFocus={() => setIsTyping(true)}
              onBlur={() => setIsTyping(false)}
              style={styles.text}
            />
            <CustomText style={styles.guide}>{strings.deactivate_account_service_guide}</CustomText>
          </>
        )}
      </ScrolledContent>
      {open === 'reasons' && (
        <RadioSheet
          isDraggable
          choices={reasons.map(({ id, content }) => ({ id, text: content }))}
          onChoose={(index) => setReason(reasons[index])}
          onDismiss={close}
        />
      )}
      {open === 'question' && (
        <Question alertType="deactivateAccount" onYes={withdraw} onClose={close} />
      )}
    </ScrolledPage>
  );
});

const styles = StyleSheet.create({
  content: { paddingVertical: 24, paddingHorizontal: 20 },
  headline: { ...typeScale.section, textAlign: 'center' },
  description: {
    ...typeScale.body,
    marginTop: 12,
    textAlign: 'center',
    color: colors.$txt_secondary,
  },
  question: { ...typeScale.title, marginTop: 32, marginBottom: 12 },
  text: { marginTop: 12 },
  guide: { ...typeScale.detail, marginTop: 8, color: colors.$txt_secondary },
});
