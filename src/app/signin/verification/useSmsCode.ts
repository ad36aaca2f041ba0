import { useEffect, useState } from 'react';
import { useEvent } from '@/foundation/useEvent';
import { smsReader } from '@/platform/messages/smsReader';

/**
 * Calls `onCode` with the code of a received SMS, or with an empty text if it contains none, where
 * the system allows it. Returns the hash by which the system assigns an SMS to the app.
 */
export function useSmsCode(onCode: (code: string) => void): string {
  const [hashCode, setHashCode] = useState('');
  const receive = useEvent((text: string) => onCode(/\d{4}/.exec(text)?.[0] ?? ''));
  useEffect(() => {
    if (!smsReader) return;
    const ignore = () => undefined;
    smsReader.appHash().then(setHashCode, ignore);
    const listening = smsReader.listen((text) => receive(text));
    return () => {
      listening.then((stop) => stop(), ignore);
    };
  }, []);
  return hashCode;
}
