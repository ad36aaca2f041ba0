import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { colors } from '@/foundation/colors';
import { QUAREL_URL_CS } from '@/foundation/config';
import { strings } from '@/foundation/strings';
import { trackEvent } from '@/foundation/tracking/tracking';
import { CustomText } from '@/ui/basic/CustomText';
import { LinkedText } from '@/ui/basic/LinkedText';
import { Pressable } from '@/ui/basic/Pressable';
import { typeScale } from '@/ui/basic/typeScale';
import { ModalWebView } from '@/ui/webview/ModalWebView';
import type { ProductPage } from './useProductPage';

/** The seller's description, with a link to the customer centre. */
export function Description({ page: { product, productId } }: { page: ProductPage }) {
  const [web, setWeb] = useState<{ uri: string; title: string }>();
  return (
    <View style={styles.box}>
      <LinkedText
        text={product?.content ?? ''}
        style={styles.text}
        props={{ selectable: true }}
        onPressLink={(uri) => setWeb({ uri, title: '' })}
      />
      <Pressable
        accessibilityRole="button"
        hitSlop={10}
        style={styles.inquiry}
        onPress={() => {
          setWeb({ uri: QUAREL_URL_CS, title: strings.customer_center });
          trackEvent('cscenter_inquiry', { place: 'second_view', product_id: productId });
        }}
      >
        <CustomText style={styles.inquiryText}>{strings.customer_center_inquiry}</CustomText>
      </Pressable>
      {web && <ModalWebView {...web} onRequestClose={() => setWeb(undefined)} />}
    </View>
  );
}

const styles = StyleSheet.create({
  box: { gap: 16, paddingHorizontal: 20, paddingBottom: 28 },
  text: { ...typeScale.row, lineHeight: 24 },
  inquiry: { alignSelf: 'flex-end' },
  inquiryText: {
    ...typeScale.detail,
    color: colors.$txt_secondary,
    textDecorationLine: 'underline',
  },
});
