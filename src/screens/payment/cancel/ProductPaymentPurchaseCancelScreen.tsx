import { observer } from 'mobx-react-lite';
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { isAccountBlock, isCanceled } from '@/api/errors';
import { NamedText } from '@/components/user/NamedText';
import { colors } from '@/foundation/colors';
import { MAX_LENGTH_PAYMENT_CANCEL_REASON } from '@/foundation/config';
import { SCREEN_PRODUCT_PAYMENT_PURCHASE_CANCEL } from '@/foundation/routes';
import { strings } from '@/foundation/strings';
import { removeSpace, replaceDoubleLineBreak } from '@/foundation/text';
import { useUnsavedInput } from '@/navigation/interruptions';
import { useScreenParams } from '@/navigation/screenParams';
import { useLeaveThis } from '@/navigation/useLeaveThis';
import { Alert } from '@/ui/alert/Alert';
import { ActionButton } from '@/ui/basic/ActionButton';
import { typeScale } from '@/ui/basic/typeScale';
import { FramedPick } from '@/ui/form/FramedPick';
import { CustomTextInput } from '@/ui/input/CustomTextInput';
import { ScrolledContent } from '@/ui/page/ScrolledContent';
import { ScrolledPage } from '@/ui/page/ScrolledPage';
import { RadioSheet } from '@/ui/sheet/RadioSheet';
import { useToast } from '@/ui/toast/ToastMessage';
import { reportCancellation } from '../order/reportOrder';
import { cancelFailure } from './cancelFailure';
import { useCancelReasons } from './useCancelReasons';
import { useCancelRequest } from './useCancelRequest';

/** Requests the cancellation of an order from the other party. */
export const ProductPaymentPurchaseCancelScreen = observer(
  function ProductPaymentPurchaseCancelScreen() {
    const [params] = useScreenParams(SCREEN_PRODUCT_PAYMENT_PURCHASE_CANCEL);
    const [{ isSeller, orderData, popToStep = -1 }] = useState(params);
    const toast = useToast();
    const leaveThis = useLeaveThis();
    const reasons = useCancelReasons(isSeller);
    const cancellation = useCancelRequest(orderData);
    const [index, setIndex] = useState(-1);
    const [message, setMessage] = useState('');
    const [isChoosing, setIsChoosing] = useState(false);
    const [isConfirming, setIsConfirming] = useState(false);
    const [isTyping, setIsTyping] = useState(false);
    useUnsavedInput(index > -1);
    const isComplete = index > -1 && removeSpace(message) !== '';
    const other = isSeller ? orderData.buyer : orderData.seller;
    const reason = reasons[index];

    const submit = () => {
      toast.hideAll();
      if (isComplete) setIsConfirming(true);
      else toast.show('enterAllInfo');
    };
    const send = async () => {
      const text = replaceDoubleLineBreak(message).trim();
      try {
        const { isSent, news } = await cancellation.send({
          cancel_reason_id: reason?.id ?? -1,
          cancel_reason_text: text,
        });
        if (news) {
          toast.show(...news);
          leaveThis();
        }
        if (!isSent) return;
        reportCancellation('request_cancel', orderData, text);
        leaveThis(popToStep);
      } catch (error) {
        if (isCanceled(error) || isAccountBlock(error)) return;
        const failure = cancelFailure(error);
        toast.show(failure.text);
        if (failure.isFinal) leaveThis();
      }
    };

    return (
      <ScrolledPage
        title={strings.trade_cancel}
        foot={
          <ActionButton
            text={strings.transaction_cancel_long}
            isReady={isComplete}
            isDisabled={false}
            isBusy={cancellation.isSending}
            onPress={submit}
          />
        }
      >
        <ScrolledContent isTypingAtEnd={isTyping}>
          <NamedText
            nickname={other?.nickname}
            text={strings.payment_purchase_cancel_confirm}
            style={styles.question}
          />
          <View style={styles.rule} />
          <FramedPick
            label={strings.payment_cancel_reason}
            text={reason?.name}
            style={styles.reason}
            onPress={() => setIsChoosing(true)}
          />
          <CustomTextInput
            style={styles.message}
            props={{
              multiline: true,
              scrollEnabled: true,
              maxLength: MAX_LENGTH_PAYMENT_CANCEL_REASON,
              accessibilityLabel: strings.input_payment_cancel_placeholder,
              placeholder: strings.input_payment_cancel_placeholder,
              value: message,
              onChangeText: setMessage,
              onFocus: () => setIsTyping(true),
              onBlur: () => setIsTyping(false),
            }}
          />
        </ScrolledContent>
        {isChoosing && (
          <RadioSheet
            choices={reasons.map(({ id, name }) => ({ id, text: name }))}
            onChoose={setIndex}
            onDismiss={() => setIsChoosing(false)}
          />
        )}
        {isConfirming && (
          <Alert
            alertType="paymentCancel"
            onRequestClose={() => setIsConfirming(false)}
            onCallback={(answer) => {
              if (cancellation.isSending) return;
              setIsConfirming(false);
              if (answer === 1) send();
            }}
          />
        )}
      </ScrolledPage>
    );
  },
);

const styles = StyleSheet.create({
  question: {
    ...typeScale.section,
    paddingVertical: 24,
    paddingHorizontal: 20,
    textAlign: 'center',
  },
  rule: { height: 3, marginHorizontal: 20, backgroundColor: colors.$black },
  reason: { marginTop: 20, marginHorizontal: 20 },
  message: {
    ...typeScale.body,
    height: 160,
    margin: 20,
    marginTop: 12,
    padding: 16,
    borderWidth: 1,
    borderRadius: 8,
    borderColor: colors.$gray30,
    textAlignVertical: 'top',
  },
});
