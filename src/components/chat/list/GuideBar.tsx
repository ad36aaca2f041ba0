import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { colors } from '@/foundation/colors';
import { strings } from '@/foundation/strings';
import { fillText } from '@/foundation/text';
import { CustomText } from '../../basic/CustomText';
import { typeScale } from '../../basic/typeScale';
import { BottomSheetSafePaymentGuide } from '../../trade/BottomSheetSafePaymentGuide';
import { useChat } from '../chatContext';

const MAX_TITLE = 10;

/** Above the messages: how to trade safely, or whose room this is. */
export function GuideBar({ crewTitle = '' }: { crewTitle?: string }) {
  const { roomType } = useChat();
  return (
    <View style={styles.bar}>
      {roomType === 'store' ? (
        <TradeGuide />
      ) : (
        <CustomText style={styles.text}>
          {fillText(
            strings.crew_chat_room_guide,
            crewTitle.length > MAX_TITLE ? `${crewTitle.slice(0, MAX_TITLE)}...` : crewTitle,
          )}
        </CustomText>
      )}
    </View>
  );
}

function TradeGuide() {
  const [isOpen, setIsOpen] = useState(false);
  return (
    <>
      <CustomText style={styles.text}>
        {strings.trade_chat_room_guide}{' '}
        <CustomText
          fontWeight="bold"
          style={[styles.text, styles.link]}
          props={{ accessibilityRole: 'button', onPress: () => setIsOpen(true) }}
        >
          {strings.details}
        </CustomText>
      </CustomText>
      {isOpen && <BottomSheetSafePaymentGuide onDismiss={() => setIsOpen(false)} />}
    </>
  );
}

const styles = StyleSheet.create({
  bar: { paddingHorizontal: 20, paddingVertical: 8, backgroundColor: colors.$gray10 },
  text: { ...typeScale.detail, color: colors.$txt_secondary },
  link: { textDecorationLine: 'underline' },
});
