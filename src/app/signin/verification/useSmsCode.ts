import { useEffect, useState } from 'react';
import { useEvent } from '@/foundation/useEvent';
import { smsReader } from '@/platform/messages/smsReader';

/**
 * Hands over the code in a text message, where the phone shows those to the app; empty when the
 * message holds none. Answers the sign by which such messages find the app.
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
