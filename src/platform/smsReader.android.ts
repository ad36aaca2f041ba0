import { getHash, removeListener, startOtpListener } from 'react-native-otp-verify';
import type { SmsReader } from './smsReader';

export const smsReader: SmsReader | undefined = {
  async appHash() {
    const [hash = ''] = await getHash();
    return hash;
  },
  async listen(onMessage) {
    await startOtpListener(onMessage);
    return removeListener;
  },
};
