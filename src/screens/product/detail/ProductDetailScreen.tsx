/*
 * Puts a product's page together from the photo header, the scrolled content, the bottom bar and
 * the menus. It creates the page and the chat once and hands the same two objects down, so these
 * parts work on shared data. The parts answer through callbacks: the content reports its
 * scrolling, which restyles the header and the status bar, and a press on the trade status opens a
 * sheet.
 */
import { observer } from 'mobx-react-lite';
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { colors } from '@/foundation/colors';
import { SCREEN_HOME } from '@/foundation/routes';
import { strings } from '@/foundation/strings';
import { useEvent } from '@/foundation/useEvent';
import { openOrReturn } from '@/navigation/moves';
import { Notice } from '@/ui/alert/Question';
import { CustomStatusBar } from '@/ui/basic/CustomStatusBar';
import { labels } from '@/ui/basic/labels';
import { PhotoHeader } from '@/ui/page/PhotoHeader';
import { BottomBar } from './BottomBar';
import { ProductContent } from './ProductContent';
import { type OpenMenu, ProductMenu } from './ProductMenu';
import { shareProduct } from './shareProduct';
import { useProductPage } from './useProductPage';
import { useTradeChat } from './useTradeChat';

/** A product's page. */
export const ProductDetailScreen = observer(function ProductDetailScreen() {
  const page = useProductPage();
  const chat = useTradeChat(page);
  const [isScrolled, setIsScrolled] = useState(false);
  // One value for both sheets, so they can't be open together. Undefined means that neither is
  // open.
  const [menu, setMenu] = useState<OpenMenu>();
  const openStatus = useEvent(() => setMenu('tradeStatus'));
  const { product, state } = page;
  // The light header needs a photo behind it. A product without photos, or one that isn't there
  // yet, gets the solid header with dark status bar content even at the top.
  const isSolid = isScrolled || !product?.images?.length;
  return (
    <View style={styles.screen}>
      <CustomStatusBar barStyle={isSolid ? 'dark-content' : 'light-content'} />
      <PhotoHeader
        isSolid={isSolid}
        left={[
          { name: 'back', label: labels.back, onPress: page.leavePage, isInstant: true },
          { name: 'home', label: strings.tab_home, onPress: () => openOrReturn(SCREEN_HOME) },
        ]}
        right={[
          {
            name: 'share',
            label: labels.share,
            // Does nothing while there is no product, as this button isn't disabled during
            // loading.
            onPress: () => product && shareProduct(product),
          },
          {
            name: 'more',
            label: labels.more,
            isDisabled: state !== 'loaded',
            // Reachable only once the state is 'loaded'. The trade status sheet doesn't open from
            // here but from the status label in the summary.
            onPress: () => setMenu('more'),
          },
        ]}
      />
      <ProductContent
        page={page}
        chat={chat}
        onPressStatus={openStatus}
        onScrolledAway={setIsScrolled}
      />
      <BottomBar page={page} chat={chat} />
      <ProductMenu page={page} open={menu} onClose={() => setMenu(undefined)} />
      {chat.refusal && <Notice alertType={chat.refusal} onClose={chat.closeRefusal} />}
    </View>
  );
});

const styles = StyleSheet.create({ screen: { flex: 1, backgroundColor: colors.$white } });
