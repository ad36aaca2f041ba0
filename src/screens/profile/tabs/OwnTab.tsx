/*
 * Shows the user's own overview: banners, trades, crews, posts and links to settings. Trades,
 * crews and posts each have two chips that choose between two lists, with the choice kept in
 * `chips`, which comes from the parent. A press calls chips.choose, and the new index then selects
 * the rows, the empty text and the target of the button together. The same index decides which
 * lists SequentialSections gets, so it is told of the three lists on view and not of those behind
 * the other chips.
 */
import { observer } from 'mobx-react-lite';
import type { ReactNode } from 'react';
import { StyleSheet, useWindowDimensions, View } from 'react-native';
import { BannerCarousel } from '@/components/banner/BannerCarousel';
import {
  SCREEN_SETTING_BANK_ACCOUNT_MANAGEMENT,
  SCREEN_SETTING_DELIVERY_ADDRESS_MANAGEMENT,
  SCREEN_SETTING_KEYWORD_MANAGEMENT,
} from '@/foundation/routes';
import { strings } from '@/foundation/strings';
import { openOrReturn } from '@/navigation/moves';
import type { Banner } from '@/records';
import { MenuRow, MenuSection } from '@/ui/page/MenuSection';
import { ChipMenu } from './ChipMenu';
import { FirstPosts } from './FirstPosts';
import type { FullLists } from './fullLists';
import { MoreButton } from './MoreButton';
import { OrderCounts } from './OrderCounts';
import { ProfileBannerListItem } from './ProfileBannerListItem';
import type { Previews } from './previews';
import { SequentialSections } from './SequentialSections';
import { CrewStrip, ProductStrip } from './Strip';
import type { Chips } from './useChips';

type OwnTabProps = {
  previews: Previews;
  open: FullLists;
  /**
   * Holds the selected index for products, crews and posts, and choose to change one of them.
   */
  chips: Chips;
};

/**
 * Just what the three functions below read, so Crews and Posts can call them with these two props
 * alone.
 */
type Chosen = Pick<OwnTabProps, 'previews' | 'chips'>;
/**
 * Has to agree with Trades, which tests the same index itself: 0 is selling, anything else is
 * bought.
 */
const tradesOf = ({ previews, chips }: Chosen) =>
  chips.products === 0 ? previews.selling : previews.bought;
const crewsOf = ({ previews, chips }: Chosen) =>
  chips.crews === 0 ? previews.createdCrews : previews.joinedCrews;
const postsOf = ({ previews, chips }: Chosen) =>
  chips.posts === 0 ? previews.createdPosts : previews.joinedPosts;

/** The user's own overview, with everything that they manage. */
export const OwnTab = ({ footer, ...lists }: OwnTabProps & { footer: ReactNode }) => (
  <SequentialSections lists={[tradesOf(lists), crewsOf(lists), postsOf(lists)]} footer={footer}>
    <View>
      <Banners {...lists.previews.banners} />
      <Trades {...lists} />
    </View>
    <Crews {...lists} />
    <Posts {...lists} />
    <MenuSection>
      <MenuRow
        text={strings.keyword_notification_management}
        onPress={() => openOrReturn(SCREEN_SETTING_KEYWORD_MANAGEMENT)}
      />
      <MenuRow
        text={strings.delivery_address_management}
        onPress={() => openOrReturn(SCREEN_SETTING_DELIVERY_ADDRESS_MANAGEMENT)}
      />
      <MenuRow
        text={strings.bank_account_management}
        onPress={() => openOrReturn(SCREEN_SETTING_BANK_ACCOUNT_MANAGEMENT)}
      />
    </MenuSection>
  </SequentialSections>
);

/**
 * Used for both the computed width and the style's margin, which have to match for the slides to
 * fill their frame.
 */
const MARGIN = 20;
/** Relative to the banner's width. */
const HEIGHT = 0.18;

/**
 * Kept outside the component, so the carousel gets the same function on each render.
 */
const renderBanner = (banner: Banner, press: () => void) => (
  <ProfileBannerListItem data={banner} handlePressBtnBanner={press} />
);

/**
 * hasSpace is separate from the rows: the frame can take its height while the list is still empty,
 * so the sections below don't jump when banners come.
 */
const Banners = observer(function Banners({ list, hasSpace }: Previews['banners']) {
  // A window 390 wide gives 390 - 40 = 350, and a height of 0.18 * 350 = 63. A fractional 411.4 is
  // rounded up to 412 first, so the slides have a whole width.
  const width = Math.ceil(useWindowDimensions().width) - 2 * MARGIN;
  const height = HEIGHT * width;
  // Stands after the hook, since React needs the same hooks on each render.
  if (!hasSpace) return null;
  return (
    <View style={[styles.banners, { height }]}>
      {/*
       * Mounted only once there are banners, because mounting tracks an impression of the first
       * one.
       */}
      {list.items.length > 0 && (
        <BannerCarousel
          place="profile"
          banners={list.items}
          width={width}
          height={height}
          isRefreshing={list.isLoading}
          renderSlide={renderBanner}
        />
      )}
    </View>
  );
});

/**
 * The strips have different keys, so a change of chip mounts a new one, and nothing that the old
 * strip held, such as how far it was scrolled, carries over to the other list.
 */
function Trades({ previews, chips }: Omit<OwnTabProps, 'open'>) {
  return (
    <View>
      <ChipMenu
        index={chips.products}
        btnList={[{ title: strings.sell_product }, { title: strings.buy_product }]}
        onPressBtnChip={(index) => chips.choose('products', index)}
      />
      {chips.products === 0 ? (
        <>
          <OrderCounts side="sell" />
          <ProductStrip
            key="sell"
            list={previews.selling}
            emptyText={strings.product_sell_list_empty}
          />
        </>
      ) : (
        <>
          <OrderCounts side="buy" />
          <ProductStrip
            key="buy"
            list={previews.bought}
            emptyText={strings.product_buy_list_empty}
          />
        </>
      )}
    </View>
  );
}

/**
 * Indexed by the chip, so the order has to match the titles in btnList: 0 is created, 1 is joined.
 */
const kinds = ['create', 'join'] as const;

/**
 * An observer, because it reads the number of rows to decide on the button. An empty list has
 * none, as the strip then has only its empty text or state to show.
 */
const Crews = observer(function Crews({ previews, open, chips }: OwnTabProps) {
  const chip = chips.crews;
  const list = crewsOf({ previews, chips });
  return (
    <View>
      <ChipMenu
        index={chip}
        btnList={[{ title: strings.created_crew }, { title: strings.joined_crew }]}
        onPressBtnChip={(index) => chips.choose('crews', index)}
      />
      <CrewStrip
        key={chip}
        list={list}
        emptyText={chip === 0 ? strings.created_crew_list_empty : strings.joined_crew_list_empty}
      />
      {list.items.length > 0 && (
        <MoreButton text={strings.crew_more} onPress={() => open.crews(kinds[chip])} />
      )}
    </View>
  );
});

/**
 * FirstPosts reads the rows and brings its own button, so unlike Crews this needs neither an
 * observer nor a MoreButton.
 */
function Posts({ previews, open, chips }: OwnTabProps) {
  const chip = chips.posts;
  return (
    <View>
      <ChipMenu
        index={chip}
        btnList={[{ title: strings.created_feed }, { title: strings.joined_feed }]}
        onPressBtnChip={(index) => chips.choose('posts', index)}
      />
      <FirstPosts
        list={postsOf({ previews, chips })}
        emptyText={chip === 0 ? strings.registered_feed_list_empty : strings.joined_feed_list_empty}
        onMore={() => open.posts(kinds[chip])}
      />
    </View>
  );
}

/**
 * The height is set in Banners, as it depends on the window. Here overflow cuts the slides to the
 * rounded corners.
 */
const styles = StyleSheet.create({
  banners: { marginHorizontal: MARGIN, marginBottom: 28, borderRadius: 8, overflow: 'hidden' },
});
