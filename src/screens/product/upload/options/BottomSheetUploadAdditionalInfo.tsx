import { observer } from 'mobx-react-lite';
import { useRef, useState } from 'react';
import { Keyboard, Platform, StyleSheet, useWindowDimensions } from 'react-native';
import { BrandList } from '@/components/filter/sheet/BrandList';
import { colors } from '@/foundation/colors';
import { strings } from '@/foundation/strings';
import type { Brand, Category } from '@/records';
import { useStore } from '@/stores/root';
import { TextTab } from '@/ui/basic/TextTab';
import { TabStripScroll } from '@/ui/list/TabStripScroll';
import { useTabStrip } from '@/ui/list/useTabStrip';
import { SwipedPages } from '@/ui/page/SwipedPages';
import { GestureSheet, type GestureSheetProps, type SheetHandle } from '@/ui/sheet/GestureSheet';
import { afterKeyboard } from '@/ui/window/closeKeyboard';
import { type ProductOptions, unitsOf } from './productOptions';
import { UnitPage } from './UnitPage';

/** Id of the brand tab; the tabs of units have the units' ids. */
export const BRAND_TAB = 0;

const EDGE = 20;

type BottomSheetUploadAdditionalInfoProps = Pick<
  GestureSheetProps,
  'onDismiss' | 'isAutoRouteChangeClose'
> & {
  category: Category;
  brand?: Brand;
  productOptionList: ProductOptions;
  /** A unit's id, or `BRAND_TAB`. */
  openTab: number;
  onBrand: (brand?: Brand) => void;
  /**
   * Called with a function that changes the latest options, since two fields may change between
   * renders.
   */
  onOptions: (change: (options: ProductOptions) => ProductOptions) => void;
};

/** A product's brand and the values of its category's units: size, colour, weight. */
export const BottomSheetUploadAdditionalInfo = observer(function BottomSheetUploadAdditionalInfo({
  category,
  brand,
  productOptionList,
  openTab,
  onBrand,
  onOptions,
  ...sheetProps
}: BottomSheetUploadAdditionalInfoProps) {
  const { brandList, productUnitList } = useStore().DataStore;
  const sheet = useRef<SheetHandle>(null);
  const width = Math.ceil(useWindowDimensions().width);
  const units = unitsOf(category, productUnitList);
  const tabs = [
    ...(category.is_brand_used ? [{ id: BRAND_TAB, title: strings.brand }] : []),
    ...units.map(({ id, title }) => ({ id, title })),
  ];
  const [index, setIndex] = useState(() =>
    Math.max(
      0,
      tabs.findIndex(({ id }) => id === openTab),
    ),
  );
  const strip = useTabStrip(
    tabs.map(({ id }) => id),
    tabs[index]?.id ?? openTab,
  );
  const goTo = (place: number) => {
    const go = () => setIndex(place);
    // The sheet would change its height at the same time.
    if (Platform.OS === 'ios') afterKeyboard(go);
    else {
      Keyboard.dismiss();
      go();
    }
  };

  const chooseBrand = (pressed: Brand) => {
    const isChosen = pressed.id === brand?.id;
    onBrand(isChosen ? undefined : pressed);
    if (tabs.length === 1) sheet.current?.close();
    else if (!isChosen) goTo(Math.min(index + 1, tabs.length - 1));
  };
  const renderPage = (id: number) => {
    if (id === BRAND_TAB) {
      return (
        <BrandList brands={brandList} chosen={brand ? [brand.id] : []} onPress={chooseBrand} />
      );
    }
    const unit = units.find((each) => each.id === id);
    return unit && <UnitPage unit={unit} options={productOptionList} onChange={onOptions} />;
  };
  return (
    <GestureSheet ref={sheet} height="86%" {...sheetProps}>
      <TabStripScroll
        strip={strip}
        accessibilityRole="tablist"
        style={[styles.strip, tabs.length > 1 && styles.lined]}
        contentContainerStyle={styles.tabs}
      >
        {tabs.map(({ id, title }, place) => (
          <TextTab
            key={id}
            text={title}
            isOn={place === index}
            style={tabs.length === 1 && { width: width - 2 * EDGE }}
            onPress={() => goTo(place)}
            onLayout={({ nativeEvent }) => strip.setTabLayout(id, nativeEvent.layout)}
          />
        ))}
      </TabStripScroll>
      <SwipedPages
        current={index}
        onChange={goTo}
        pages={tabs.map(({ id }) => ({ key: String(id), content: renderPage(id) }))}
      />
    </GestureSheet>
  );
});

const styles = StyleSheet.create({
  strip: { flexGrow: 0 },
  lined: { borderBottomWidth: 1, borderBottomColor: colors.$gray90_dark },
  tabs: { gap: 20, paddingHorizontal: EDGE },
});
