// Text messages with a code, on Android: a journey sends one as the event "sms".
import { emit } from '../engine';
import type { NativeLibrary } from '../library';
import { system } from '../settings';

/** Each call of `getOtp` delivers one message (OtpVerifyModule.java, OtpBroadcastReceiver.java). */
let isListening = false;
window.addEventListener('sms', (event) => {
  if (!isListening) return;
  isListening = false;
  emit('com.faizalshap.otpVerify:otpReceived', (event as CustomEvent).detail);
});

export const otpVerify: NativeLibrary = {
  modules: {
    OtpVerify:
      system === 'android'
        ? {
            getOtp: async () => {
              isListening = true;
              return true;
            },
            getHash: async () => ['phone'],
          }
        : undefined,
  },
};
