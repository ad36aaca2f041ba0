/*
 * Shows one switch that turns real payments on or off for this device. The saved value is the
 * authority and the state merely mirrors it: the screen reads it after mounting, and each press
 * changes storage first and then reads it back.
 */
import { useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { colors } from '@/foundation/colors';
import { forget, save } from '@/foundation/saved';
import { STORAGE_KEY_IS_REAL_PAY } from '@/foundation/storageKeys';
import { isRealPayment } from '@/foundation/trade/paymentRequest';
import { BtnToggle } from '@/ui/basic/BtnToggle';
import { CustomText } from '@/ui/basic/CustomText';
import { typeScale } from '@/ui/basic/typeScale';
import { ScrolledContent } from '@/ui/page/ScrolledContent';
import { ScrolledPage } from '@/ui/page/ScrolledPage';

/**
 * Also serves as the switch's accessibility label, so a screen reader names it by the text beside
 * it.
 */
const REAL_PAYMENT = '안전결제 실제 결제 연동';

/** Options for testers, unreachable in production builds. */
export function SettingDevelopOptionScreen() {
  // Shows off until the first read finishes, because storage answers asynchronously.
  const [isReal, setIsReal] = useState(false);
  const show = async () => setIsReal(await isRealPayment());
  // The empty dependency list limits this to one read per mount; later reads come from toggle.
  useEffect(() => {
    isRealPayment().then(setIsReal);
  }, []);
  const toggle = async () => {
    // Turning off removes the key instead of saving false, so off and never set are the same
    // state. The write is awaited because the read that follows must see its result.
    await (isReal ? forget(STORAGE_KEY_IS_REAL_PAY) : save(STORAGE_KEY_IS_REAL_PAY, true));
    // Reads the stored value again, in case saving has failed.
    await show();
  };
  return (
    <ScrolledPage title="개발 설정">
      <ScrolledContent>
        <View style={styles.row}>
          <View style={styles.texts}>
            <CustomText style={typeScale.row}>{REAL_PAYMENT}</CustomText>
            <CustomText style={styles.warning}>활성화 시 실제 금액이 결제됩니다!</CustomText>
          </View>
          <BtnToggle isOn={isReal} props={{ accessibilityLabel: REAL_PAYMENT, onPress: toggle }} />
        </View>
      </ScrolledContent>
    </ScrolledPage>
  );
}

/**
 * The texts take the remaining width, which keeps the switch at the end of the row.
 */
const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 12,
    paddingVertical: 12,
    paddingHorizontal: 20,
  },
  texts: { flex: 1, gap: 2 },
  warning: { ...typeScale.detail, color: colors.$txt_secondary },
});
