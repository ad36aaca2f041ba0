import { memo, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { colors } from '@/foundation/colors';
import { type RoomId, SCREEN_MESSAGE_DETAIL_PRODUCT_FRAUD_INQUIRY } from '@/foundation/routes';
import { strings } from '@/foundation/strings';
import { fillText, shortened } from '@/foundation/text';
import { openOrReturn } from '@/navigation/moves';
import { CustomText } from '@/ui/basic/CustomText';
import { typeScale } from '@/ui/basic/typeScale';
import { GivingWay } from '@/ui/window/GivingWay';
import { BottomSheetSafePaymentGuide } from '../../trade/BottomSheetSafePaymentGuide';
import { useChat } from '../chatContext';
import { BottomSheetFraudGuide } from '../fraud/BottomSheetFraudGuide';

const MAX_TITLE = 10;

type GuideBarProps = { roomId: RoomId; productId?: number; crewTitle?: string };

/** The bar above the messages, with advice on safe trading or the name of the crew. */
export const GuideBar = memo(function GuideBar({
  roomId,
  productId = -1,
  crewTitle = '',
}: GuideBarProps) {
  const { roomType } = useChat();
  return (
    <GivingWay style={styles.bar}>
      {roomType === 'store' ? (
        <TradeGuide roomId={roomId} productId={productId} />
      ) : (
        <CustomText style={styles.text}>
          {fillText(strings.crew_chat_room_guide, shortened(crewTitle, MAX_TITLE))}
        </CustomText>
      )}
    </GivingWay>
  );
});

function TradeGuide({ roomId, productId }: { roomId: RoomId; productId: number }) {
  const [open, setOpen] = useState<'payment' | 'fraud'>();
  const close = () => setOpen(undefined);
  return (
    <>
      {/* The links wrap together: one that is torn looks like two, and Android tears even words. */}
      <View style={styles.guide}>
        <CustomText style={styles.text}>{strings.trade_chat_room_guide}</CustomText>
        <CustomText style={styles.text}>
          <Link text={strings.details} onPress={() => setOpen('payment')} />
          {'  '}
          <Link text={strings.trading_caution} onPress={() => setOpen('fraud')} />
        </CustomText>
      </View>
      {open === 'payment' && <BottomSheetSafePaymentGuide onDismiss={close} />}
      {open === 'fraud' && (
        <BottomSheetFraudGuide
          onDismiss={close}
          onCallback={() =>
            openOrReturn(SCREEN_MESSAGE_DETAIL_PRODUCT_FRAUD_INQUIRY, {
              roomId,
              productId,
              entryPoint: 'guide',
            })
          }
        />
      )}
    </>
  );
}

const Link = ({ text, onPress }: { text: string; onPress: () => void }) => (
  <CustomText fontWeight="bold" style={[styles.text, styles.link]} props={{ onPress }}>
    {text}
  </CustomText>
);

const styles = StyleSheet.create({
  bar: {
    // Shrinks last when a long text makes the input field higher.
    flexShrink: 1,
    overflow: 'hidden',
    paddingHorizontal: 20,
    paddingVertical: 8,
    backgroundColor: colors.$gray10,
  },
  guide: { flexDirection: 'row', flexWrap: 'wrap', columnGap: 3 },
  text: { ...typeScale.detail, color: colors.$gray70 },
  link: { textDecorationLine: 'underline' },
});
