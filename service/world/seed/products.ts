/*
 * Makes up the products on sale. The gear of all activities is flattened into one list of kinds,
 * and `listing` walks through it again and again, drawing a seller, a model, a grade and a price
 * for each product. Whether the seller is a business decides much of the rest: grade, stock,
 * status, delivery and options. `optionsOf` makes the options, and `soldByOneChoice` then brings
 * them into line with the product's stock. At the end, the demo member is given a list of viewed
 * products.
 */
import type { ProductOption } from '../../../src/records';
import { koreanTime } from '../../core/clock';
import type { GearName } from '../../pictures/gear/gear';
import { paintOf } from '../../pictures/photo';
import {
  activityNamed,
  activityNames,
  categoryId,
  categoryNamed,
  gradeNamed,
} from '../configuration';
import {
  brandNames,
  closings,
  conditions,
  gear,
  litres,
  NEW_GRADE,
  plain,
  promises,
  sizeless,
  units,
  WORN_GRADE,
} from '../texts/gear';
import { areas, places } from '../texts/places';
import { prices } from '../texts/prices';
import type { Member, Product } from '../types';
import { type Chance, DAY } from './chance';
import { likedBy } from './members';

const PER_CATEGORY = 26;

/** The products on sale: the same number in every category, from all members. */
export function seedProducts(chance: Chance, members: Member[], everybody: Member[]): Product[] {
  const { random, photos, now } = chance;
  const kinds = activityNames.flatMap((activity, index) =>
    (gear[activity] ?? []).map((kind, place) => ({
      ...kind,
      activity: activityNamed(index + 1),
      category: categoryNamed(index + 1, categoryId(index + 1, place)),
    })),
  );
  const count = kinds.length * PER_CATEGORY;
  const listing = (index: number): Product => {
    // The remainder goes through the kinds in turn, so neighbouring products differ in kind, and
    // after `count` products each kind has had exactly `PER_CATEGORY`.
    const kind = kinds[index % kinds.length] as (typeof kinds)[number];
    // The demo member sells many products.
    const seller = index % 12 === 4 ? (members[0] as Member) : random.one(members);
    const isVendor = Boolean(seller.info.vendor);
    const brand = random.whole(1, brandNames.length);
    const [state, opening, grade] = isVendor
      ? (['', '새상품 정품입니다.', NEW_GRADE] as const)
      : random.one(conditions);
    const remarks = isVendor ? promises : grade === WORN_GRADE ? [''] : kind.remarks;
    // The model's drawing also selects the price range, the pictures, the volume and the colour,
    // so these fit one another.
    const [model, drawing] = random.one(Object.entries(kind.models));
    const [least, most] = prices[drawing];
    // Cheap products are more frequent, and worn ones have the lowest price.
    const share = grade === WORN_GRADE ? 0 : random.whole(0, 100) ** 2 * 0.0001;
    // `prices` are in thousands of won. With a range of 40 to 200 and a draw of 50, the share is
    // 0.25 and the price 80,000 won; without squaring it would be 120,000.
    const price = roundPrice((least + (most - least) * share) * 1000);
    const title = `${brandNames[brand - 1]} ${model}`;
    const deliveryFee = random.chance(0.4) ? 0 : random.one([3000, 3500, 4000, 5000]);
    const likes = likedBy(chance, everybody, 180);
    const stock = isVendor ? random.whole(5, 40) : 1;
    // Goods of a business stay at status 0; about 15 in 100 of the others get 1 or 2, which
    // `seedNotifications` doesn't count as on sale.
    const status = isVendor || random.chance(0.85) ? 0 : random.one([1, 2] as const);
    const product: Product = {
      id: index + 1,
      sellerId: seller.id,
      // The latest products have the highest ids.
      registered_at: koreanTime(now - (count - index) * (DAY / 12)),
      title: state ? `${title} ${state}` : title,
      content: `${opening} ${random.one(remarks)}\n\n${random.one(closings)}`,
      price,
      buy_price: random.chance(0.6) ? roundPrice((price * random.whole(11, 22)) / 10) : 0,
      previous_price: random.chance(0.1) ? price + 10_000 : undefined,
      delivery_fee: deliveryFee,
      delivery_fee_type: deliveryFee === 0 ? 'free' : isVendor ? 'combined' : 'individual',
      stock,
      status,
      is_secure_payment: random.chance(0.8),
      // Some products have a video.
      video_link: index % 8 === 2 ? 'https://www.youtube.com/watch?v=M7lc1UVf-VE' : '',
      total_pull_up_count: random.chance(0.2) ? random.whole(1, 5) : 0,
      view_count: likes.size * random.whole(4, 12) + random.whole(3, 120),
      room_count: random.whole(0, 6),
      grade: gradeNamed(grade),
      activity: kind.activity,
      categories: [kind.category],
      brand: { id: brand, name: brandNames[brand - 1] ?? '' },
      // Every area filter of the demo member needs results.
      area: index % 9 === 0 ? areas[(index / 9) % 3] : seller.info.area,
      location: random.chance(0.3) ? random.one(places) : undefined,
      images: photos([drawing], random.whole(1, 5), index + 1),
      content_images: isVendor
        ? [...photos([`about_${drawing}`], 2, index + 1), ...photos([drawing], 2, index + 1)]
        : [],
      options: optionsOf(kind.units, isVendor ? { price, stock } : undefined, chance, {
        index,
        drawing,
      }),
      under_reservations: [],
      likes,
    };
    // The options and the stock returned here replace those set above.
    return { ...product, ...soldByOneChoice(product) };
  };
  const products = Array.from({ length: count }, (_, index) => listing(index));
  const demo = members[0];
  if (demo) {
    demo.viewed = products.filter(({ id }) => id % 19 === 6).map(({ id }) => id);
  }
  return products;
}

/** Products of a business have options of a single unit, whose stocks add up to the product's. */
function soldByOneChoice({ options = [], stock }: Product): Pick<Product, 'options' | 'stock'> {
  // The first stock-managed option decides the unit. Managed options of other units are dropped,
  // while options without managed stock stay. Private sellers have no managed option, so their
  // product is left as it is.
  const unitId = options.find(({ is_stock_managed }) => is_stock_managed)?.unit?.id;
  if (unitId === undefined) return { options, stock };
  const sold = options.filter(({ unit }) => unit?.id === unitId);
  return {
    options: options.filter((option) => !option.is_stock_managed || sold.includes(option)),
    stock: sold.reduce((sum, { stock: one = 0 }) => sum + one, 0),
  };
}

/** Rounds to two digits, at least to thousands: 39,000 or 1,800,000 won. */
function roundPrice(price: number): number {
  // The step keeps the first two digits: 1,834,000 has a step of 100,000 and becomes 1,800,000.
  // Below 100,000 the step stays at 1,000.
  const step = 10 ** Math.max(3, Math.floor(Math.log10(price)) - 1);
  return Math.round(price / step) * step;
}

/** One size or colour; products of a business have several, each with its own stock. */
function optionsOf(
  unitIds: number[] = [],
  goods: { price: number; stock: number } | undefined,
  { random }: Chance,
  { index, drawing }: { index: number; drawing: GearName },
): ProductOption[] {
  // A drawing without a fixed colour gets one from the product's id, the number that `photos` is
  // given too.
  const paint = plain[drawing] ?? paintOf(index + 1);
  return unitIds.flatMap((unitId, place): ProductOption[] => {
    const unit = units.find(({ id }) => id === unitId);
    if (!unit || (unit.title === '사이즈' && sizeless.includes(drawing))) return [];
    const { id, title, symbol } = unit;
    // Leaves room for ten options per unit and ten units per product, so ids don't collide: the
    // second unit of the product at index 12 starts at 1211.
    const first = index * 100 + place * 10 + 1;
    if (!unit.options) {
      const [least, most] = litres[drawing] ?? [20, 30];
      // Unit 1 takes its range from `litres`, or 20 to 30 if the drawing has none. The other units
      // without options get a multiple of 5 from 230 to 285.
      const value = String(id === 1 ? random.whole(least, most) : random.whole(46, 57) * 5);
      return [{ id: first, value, unit: { id, title, symbol, options: [] } }];
    }
    const one = unit.options.find((option) => option.title === paint) ?? random.one(unit.options);
    // Only the first unit of a business gets further options. `one` may be among them, so usually
    // three or four remain; filtering the unit's own list keeps its order and avoids duplicates.
    const others = goods && place === 0 ? random.some(unit.options, 3) : [];
    const chosen = unit.options.filter((option) => option === one || others.includes(option));
    // The stock is split evenly and rounded up: 20 pieces over 3 options give 7 each. The sum of
    // 21 then becomes the product's stock in `soldByOneChoice`.
    return chosen.map((option, which) => ({
      id: first + which,
      price: goods?.price,
      stock: goods ? Math.ceil(goods.stock / chosen.length) : 1,
      is_stock_managed: Boolean(goods),
      unit: { id, title, symbol, options: [option] },
    }));
  });
}
