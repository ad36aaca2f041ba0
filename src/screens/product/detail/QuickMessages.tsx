/*
 * Shows a strip of prepared questions from the data store, each as a button in the form of a
 * speech bubble. A tap hands the question's id to the chat, which does the rest, so nothing here
 * tracks sending or failure.
 */
import { observer } from 'mobx-react-lite';
import { StyleSheet, View } from 'react-native';
import { colors } from '@/foundation/colors';
import { strings } from '@/foundation/strings';
import { useStore } from '@/stores/root';
import { CustomText } from '@/ui/basic/CustomText';
import { Icon } from '@/ui/basic/Icon';
import { Pressable } from '@/ui/basic/Pressable';
import { SideScroll } from '@/ui/basic/SideScroll';
import { typeScale } from '@/ui/basic/typeScale';
import type { ProductPage } from './useProductPage';
import type { TradeChat } from './useTradeChat';

/** Prepared questions that the user can send to the seller with one tap. */
export const QuickMessages = observer(function QuickMessages({
  page,
  chat,
}: {
  page: ProductPage;
  chat: TradeChat;
}) {
  const { productQuickMessageLit } = useStore().DataStore;
  // All three conditions must hold for the box to appear: the user is a visitor, the product isn't
  // a vendor's, and there are questions. Returning null also drops the heading and the bottom
  // padding, so no gap is left in the page.
  if (!page.isVisitor || page.isFromVendor || productQuickMessageLit.length === 0) return null;
  // Only the id is passed on when a question is tapped, never the text on display. The ids also
  // serve as keys, so they have to be unique within the list.
  return (
    <View style={styles.box}>
      <View style={styles.heading}>
        <CustomText fontWeight="bold" style={typeScale.title}>
          {strings.quick_message_to_seller}
        </CustomText>
        <Icon name="smile" size={20} color={colors.$sunrise_orange_50} />
      </View>
      <SideScroll contentContainerStyle={styles.row}>
        {productQuickMessageLit.map(({ id, message }) => (
          <Pressable
            key={id}
            accessibilityRole="button"
            style={styles.balloon}
            onPress={() => chat.askQuestion(id)}
          >
            <CustomText style={typeScale.card}>{message}</CustomText>
          </Pressable>
        ))}
      </SideScroll>
    </View>
  );
});

const styles = StyleSheet.create({
  box: { gap: 12, paddingBottom: 28 },
  heading: { flexDirection: 'row', alignItems: 'center', gap: 6, paddingHorizontal: 20 },
  row: { gap: 8, paddingHorizontal: 20 },
  balloon: {
    minHeight: 44,
    justifyContent: 'center',
    paddingHorizontal: 16,
    borderWidth: 1,
    borderColor: colors.$gray30,
    borderRadius: 20,
    // The corner that makes it look like a speech bubble.
    borderBottomLeftRadius: 4,
    backgroundColor: colors.$white,
  },
});
