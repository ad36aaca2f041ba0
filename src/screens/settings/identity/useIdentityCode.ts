/*
 * Drives the two steps of proving an identity by code: `request` sends the form and starts the
 * countdown, and `confirm` sends the typed code with the id that the request returned. Both work
 * on the same `sent`, `code`, `wrongCode` and countdown, and `confirm` does nothing until a
 * request has stored an id. A refused request sets `isUnknown`, a refused code is kept in
 * `wrongCode`, and other errors go to failureToast.
 */
import { type RefObject, useState } from 'react';
import { postAuthenticationsRequest } from '@/api/accounts';
import type { Id } from '@/api/endpoint';
import { errorStatus, isAccountBlock } from '@/api/errors';
import { MAX_LENGTH_AUTH_CERTIFICATION_NUMBER } from '@/foundation/config';
import { useCountdown } from '@/foundation/useCountdown';
import { useStore } from '@/stores/root';
import { useRequest } from '@/stores/useRequest';
import type { InputHandle } from '@/ui/input/CustomTextInput';
import { useOverwriteWhenComplete } from '@/ui/input/useOverwrite';
import { failureToast } from '@/ui/toast/failureToast';
import { useToast } from '@/ui/toast/ToastMessage';
import {
  CODE_LIFE,
  canRequestCode,
  type IdentityForm,
  identityRequest,
  isCodeFresh,
  isWholeCode,
} from './identityForm';

type Sent = { id: Id; mobile: string };

/**
 * An error without a status counts as 0, which is not in the list, so it is not taken for a
 * refusal.
 */
const isRefused = (error: unknown) =>
  [400, 401, 403].includes(errorStatus(error) ?? 0) && !isAccountBlock(error);

/** Requests and confirms the carrier's code. */
export function useIdentityCode(input: RefObject<InputHandle | null>, onConfirmed: () => void) {
  const { AuthStore } = useStore();
  const toast = useToast();
  const requests = useRequest('postAuthenticationsRequest');
  const { left, start, stop } = useCountdown(CODE_LIFE);
  const [sent, setSent] = useState<Sent>();
  const [code, setCode] = useState('');
  const overwrite = useOverwriteWhenComplete(MAX_LENGTH_AUTH_CERTIFICATION_NUMBER, input);
  /** Kept as text, because another code may be typed before the response arrives. */
  const [wrongCode, setWrongCode] = useState<string>();
  // Compared rather than stored, so a refusal that arrives after the text has changed marks
  // nothing. At the start '' is compared with undefined, which is not wrong.
  const isWrong = code === wrongCode;
  const [isUnknown, setIsUnknown] = useState(false);

  const request = async (form: IdentityForm) => {
    if (requests.isLoading || !canRequestCode(form)) return;
    // While more than 280 of the 300 seconds are left, a repeated request ends in this toast.
    if (isCodeFresh(left)) {
      toast.show('receiveCertificationNumberRetryBlock');
      return;
    }
    setWrongCode(undefined);
    setCode('');
    const body = identityRequest(form);
    try {
      const response = await requests.run((config) => postAuthenticationsRequest(body, config));
      if (response?.status !== 200) return;
      toast.show('certificationNumberSend');
      const { authentication_id: id } = response.data;
      // The number went through Number(), so '01012345678' is kept as '1012345678'. A response
      // without an id clears `sent`.
      setSent(id ? { id, mobile: String(body.phone_number) } : undefined);
      start();
    } catch (error) {
      if (isRefused(error)) setIsUnknown(true);
      else failureToast(toast, error);
    }
  };

  const confirm = async () => {
    if (!code || !sent) return;
    // On small phones the toast would cover the error message.
    toast.hideAll();
    // An incomplete code, a countdown at 0 or a code already refused is marked wrong without
    // asking the server.
    if (!isWholeCode(code) || left === 0 || isWrong) return setWrongCode(code);
    try {
      const response = await AuthStore.postAuthenticationsConfirmAsync(
        { authentication_id: sent.id, authentication_otp: code },
        sent.mobile,
      );
      if (response?.status !== 200) return;
      stop();
      toast.show('identityAuthenticationComplete', { data: { icon: 'check' } });
      onConfirmed();
    } catch (error) {
      if (isRefused(error)) setWrongCode(code);
      else failureToast(toast, error);
    }
  };

  return {
    request,
    confirm,
    sent,
    left,
    code,
    isWrong,
    onChangeText: (text: string) => {
      if (isWrong) overwrite.replace(code);
      // Any edit lifts the mark, so a refused code that is typed again can be sent again.
      setWrongCode(undefined);
      setCode(overwrite.digitsOf(text));
    },
    /** The carrier has no customer with these details. */
    isUnknown,
    closeUnknown: () => setIsUnknown(false),
  };
}
