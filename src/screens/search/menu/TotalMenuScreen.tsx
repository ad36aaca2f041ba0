import { observer } from 'mobx-react-lite';
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { SearchEntry } from '@/components/search/SearchEntry';
import { colors } from '@/foundation/colors';
import {
  SCREEN_COMMUNITY_FILTERING,
  SCREEN_PRODUCT_FILTERING,
  SCREEN_SEARCH,
} from '@/foundation/routes';
import { strings } from '@/foundation/strings';
import { openOrReturn } from '@/navigation/moves';
import { BackButton } from '@/ui/basic/BackButton';
import { CustomText } from '@/ui/basic/CustomText';
import { useIsNarrow, useTextScale } from '@/ui/basic/largeTexts';
import { Pressable } from '@/ui/basic/Pressable';
import { typeScale } from '@/ui/basic/typeScale';
import { HeaderBand } from '@/ui/page/HeaderBand';
import { BrandMenu, CommunityMenu, StoreMenu } from './menus';

const shortcuts = [
  {
    text: strings.product_popular,
    open: () => openOrReturn(SCREEN_PRODUCT_FILTERING, { sortingQuery: 'popular' }),
  },
  {
    text: strings.brand_product,
    open: () => openOrReturn(SCREEN_PRODUCT_FILTERING, { productBrand: 'brand' }),
  },
  {
    text: strings.feed_popular,
    open: () => openOrReturn(SCREEN_COMMUNITY_FILTERING, { tabIndex: 0, sortingQuery: 'popular' }),
  },
];

const menus = [
  { title: strings.store, Menu: StoreMenu },
  { title: strings.store_brand, Menu: BrandMenu },
  { title: strings.tab_community, Menu: CommunityMenu },
];

/** All activities, brands and post categories, with links to their lists. */
export const TotalMenuScreen = observer(function TotalMenuScreen() {
  const [current, setCurrent] = useState(0);
  const isNarrow = useIsNarrow();
  const hasLargeTexts = useTextScale() > 1;
  const Menu = menus[current]?.Menu;
  return (
    <View style={styles.screen}>
      <HeaderBand style={styles.header}>
        <BackButton />
        <SearchEntry onPress={() => openOrReturn(SCREEN_SEARCH)} />
      </HeaderBand>
      <View style={[styles.shortcuts, isNarrow && styles.lines]}>
        {shortcuts.map(({ text, open }) => (
          <Pressable
            key={text}
            accessibilityRole="link"
            style={[styles.shortcut, isNarrow && styles.asWideAsText]}
            onPress={open}
          >
            <CustomText fontWeight="medium" style={typeScale.card} props={{ numberOfLines: 1 }}>
              {text}
            </CustomText>
          </Pressable>
        ))}
      </View>
      <View style={styles.panes}>
        <View accessibilityRole="tablist" style={styles.tabs}>
          {menus.map(({ title }, index) => (
            <Pressable
              key={title}
              accessibilityRole="tab"
              aria-selected={index === current}
              style={[styles.tab, index === current && { backgroundColor: colors.$white }]}
              onPress={() => setCurrent(index)}
            >
              <CustomText fontWeight={index === current ? 'bold' : 'medium'} style={typeScale.card}>
                {hasLargeTexts ? title.replace(' ', '\n') : title}
              </CustomText>
            </Pressable>
          ))}
        </View>
        <View style={styles.menu}>{Menu && <Menu />}</View>
      </View>
    </View>
  );
});

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: colors.$white },
  header: { gap: 12, paddingRight: 20 },
  shortcuts: { flexDirection: 'row', gap: 8, paddingVertical: 12, paddingHorizontal: 20 },
  lines: { flexWrap: 'wrap' },
  shortcut: {
    flexGrow: 1,
    flexBasis: 0,
    minHeight: 44,
    alignItems: 'center',
    justifyContent: 'center',
    paddingHorizontal: 4,
    borderWidth: 1,
    borderRadius: 4,
    borderColor: colors.$gray30,
  },
  asWideAsText: { flexBasis: 'auto' },
  panes: {
    flex: 1,
    flexDirection: 'row',
    borderTopWidth: 1,
    borderTopColor: colors.$gray90_dark,
  },
  // Wide enough for the longest title, or for its words if texts are large: Android would break it
  // within one.
  tabs: { minWidth: 112, backgroundColor: colors.$gray10 },
  tab: { minHeight: 52, justifyContent: 'center', paddingLeft: 20, paddingRight: 12 },
  menu: { flex: 1 },
});
