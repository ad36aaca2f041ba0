import { getHash, getOtp, removeListener, startOtpListener } from 'react-native-otp-verify';
import type { SmsReader } from './smsReader';

const TIME_IS_UP = 'Timeout Error.';

export const smsReader: SmsReader | undefined = {
  async appHash() {
    const [hash = ''] = await getHash();
    return hash;
  },
  async listen(onMessage) {
    await startOtpListener((text) => {
      // The system waits for one message and at most five minutes, so it is asked again after
      // either.
      getOtp().catch(() => undefined);
      if (text !== TIME_IS_UP) onMessage(text);
    });
    return removeListener;
  },
};
