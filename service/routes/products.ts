/*
 * Serves the product routes: lists, details, creation, edits, deletion, reservations by hand,
 * pull-ups, questions to the seller, likes and category suggestions. A handler finds its product
 * by id, through ownProduct where the seller alone may act, changes the shared records of the
 * world and answers with a view of them. Status 0 means on sale, and a reservation by hand moves
 * its order to reserved for 1 and to completed otherwise. An edit depends on an earlier request:
 * when sellers open their own product, its stock is remembered, and the edit is measured against
 * that. Refusals leave a handler at once, so checks stand before the changes they protect.
 */
import type { ProductOption, ProductUploadRequest, TradeStatus } from '../../src/records';
import { created, refuse } from '../core/answers';
import type { Call, Routes } from '../core/call';
import { checked } from '../core/positions';
import { matchesKeyword } from '../core/text';
import { activityNamed, categoryNamed, gradeNamed, quickMessages } from '../world/configuration';
import { imagesOf } from '../world/media';
import {
  aboutProduct,
  notify,
  notifyOfLowerPrice,
  notifyOfNewProduct,
} from '../world/notifications';
import { isByHand, isComplete, isRunning, isStanding } from '../world/orders';
import { byId, mark, remove } from '../world/records';
import { addMessage, roomAbout, showRoom, showRoomsAbout } from '../world/rooms';
import { simulateAnswer } from '../world/simulatedPartner';
import { brandNames } from '../world/texts/gear';
import { areas, around } from '../world/texts/places';
import {
  draftByHand,
  endReservations,
  moveOrder,
  putBackOnSale,
  revokeAgreement,
  updateReservedPrices,
} from '../world/trade';
import type { Post, Product, Room } from '../world/types';
import { pulledUpToday } from '../world/views/products';
import { isBlockedBetween, showsPost, showsProduct } from '../world/visibility';

const MAX_PULL_UPS = 15;
const DAYS_BETWEEN_PULL_UPS = 3;

/**
 * Empty parts are dropped before the conversion, so a missing parameter gives [] and not [0], and
 * "3,,5" gives [3, 5].
 */
export const numbers = (text = '') => text.split(',').filter(Boolean).map(Number);

/**
 * Compares the stamps as text, which follows time as long as they share one ISO format.
 */
const latest = (one: Product, other: Product) =>
  other.registered_at.localeCompare(one.registered_at);

/** Unknown values sort by date, latest first. */
const sortings: Record<string, (one: Product, other: Product) => number> = {
  popular: (one, other) => other.likes.size - one.likes.size,
  recommendation: (one, other) => other.view_count - one.view_count,
  lower_price: (one, other) => one.price - other.price,
  higher_price: (one, other) => other.price - one.price,
};

/**
 * Sorts the given array in place and returns it. Callers pass the fresh result of a filter;
 * passing world.products itself would reorder the shared records.
 */
export const sorted = (products: Product[], sort = ''): Product[] =>
  products.sort(sortings[sort] ?? latest);

/** Matches the category as well, since many titles contain only the model's name. */
const matchesSearch = ({ title, categories = [], activity }: Product, keyword?: string) =>
  matchesKeyword([title, ...categories.map(({ name }) => name), activity?.name].join(' '), keyword);

/** The products that match a list's filters, without hidden ones. */
export function findProducts({ world, me, query }: Call): Product[] {
  // An empty list turns the filter off. Once ids are given, only a product's first category is
  // compared, and a product without one counts as 0.
  const categories = numbers(query.category_ids);
  const brands = numbers(query.brand_ids);
  const isNear = around(query.area_id, query.distance);
  // The query holds text, so the flag is turned into "true" or "false" for the comparison:
  // is_vendor=false keeps only sellers who aren't vendors.
  const isFromVendor = ({ sellerId }: Product) => Boolean(world.member(sellerId).info.vendor);
  const matches = (product: Product) =>
    showsProduct(world, product, me) &&
    isNear(product.area) &&
    (!query.activity_id || product.activity?.id === Number(query.activity_id)) &&
    (categories.length === 0 || categories.includes(product.categories?.[0]?.id ?? 0)) &&
    (brands.length === 0 || brands.includes(product.brand?.id ?? 0)) &&
    (!query.grade_id || product.grade?.id === Number(query.grade_id)) &&
    (!query.is_vendor || query.is_vendor === String(isFromVendor(product))) &&
    matchesSearch(product, query.keyword);
  return sorted(world.products.filter(matches), query.sort);
}

/**
 * An id that no product has ends the request with 404.
 */
const find = ({ world, params }: Call) => byId(world.products, params.productId);

/**
 * Callers go on to change what they get, so refuse has to leave the handler here instead of
 * returning.
 */
function ownProduct(call: Call): Product {
  const product = find(call);
  return product.sellerId === call.me.id ? product : refuse(403);
}

/**
 * The key is the unit's id followed by the ids chosen in it: unit 1 with option 0 gives "1,0". An
 * edit finds an option's earlier id by this key when the form sends none.
 */
const choiceOf = ({ unit }: ProductOption) =>
  [unit?.id, ...(unit?.options ?? []).map(({ id }) => id)].join();

/** Reads the fields of a product form; missing ones are emptied. */
function readForm({ world, me, readBody }: Call, held?: Product) {
  // The four names are the fields that a form must have; the others may be absent.
  const form = readBody<ProductUploadRequest>('title', 'price', 'activity_id', 'category_ids');
  // Takes out the ids that are replaced by whole records below, so that the rest can be copied to
  // the product as it is.
  const { image_ids, content_image_ids, area_id, activity_id, category_ids, ...fields } = form;
  const { grade_id, brand_id, location, options = [], ...plain } = fields;
  // Each sent option is spread last, so its own price and id win over the form's price and the
  // held id. Brand ids count from 1, hence the shift by one into brandNames. Without a brand the
  // field is still present as undefined, which lets Object.assign clear it during an edit.
  return {
    ...plain,
    location: location && checked(location),
    // Options keep their ids, since somebody may be buying one.
    options: options.map((option) => ({
      price: form.price,
      id: held?.options?.find((each) => choiceOf(each) === choiceOf(option))?.id ?? world.newId(),
      ...option,
    })),
    images: imagesOf(world, image_ids, held?.images),
    content_images: imagesOf(world, content_image_ids, held?.content_images),
    activity: activityNamed(activity_id),
    categories: category_ids.map((id) => categoryNamed(activity_id, id)),
    grade: gradeNamed(grade_id),
    brand: brand_id ? { id: brand_id, name: brandNames[brand_id - 1] ?? '' } : undefined,
    area: areas.find(({ id }) => id === area_id) ?? me.info.area,
  };
}

type Goods = Pick<Product, 'stock' | 'options'>;

/** The stock that the seller saw when the form was opened, by product. */
const lastShown = new WeakMap<Product, Goods>();
/**
 * Needs a deep copy, since a shared options array would follow later sales and hide the difference
 * that remainingStock looks for. The product object is the key, so edits must change it in place
 * rather than replace it.
 */
const rememberStock = (product: Product) =>
  lastShown.set(product, structuredClone({ stock: product.stock, options: product.options }));

/** Subtracts what was sold since the seller opened the form from the stock that the form sends. */
function remainingStock(product: Product, form: Goods): Goods {
  // If the seller hasn't opened the product, it is compared with itself, nothing counts as sold,
  // and the form's numbers hold.
  const shown = lastShown.get(product) ?? product;
  // Shown with 1 and now at 0 means one was sold. An option missing on either side counts as 0.
  const soldOf = (id?: number) => {
    const of = ({ options }: Goods) => options?.find((option) => option.id === id)?.stock ?? 0;
    return of(shown) - of(product);
  };
  // Opened at 3, one sold, and 3 sent gives 3 - 3 + 2 = 2. Opened at 3, two sold, and 0 sent would
  // give -2, so the result stops at 0. Options without a stock of their own pass unchanged.
  return {
    stock: Math.max(0, form.stock - shown.stock + product.stock),
    options: form.options?.map((option) =>
      option.stock === undefined
        ? option
        : { ...option, stock: Math.max(0, option.stock - soldOf(option.id)) },
    ),
  };
}

/** Changes a price. Members who like the product are notified if it drops. */
function setPrice({ world, me }: Call, product: Product, price: number): void {
  // The old price must be read before it is overwritten. An unchanged price returns early, so
  // previous_price keeps the last different one: after 40,000 to 39,000, saving 39,000 again
  // leaves 40,000 there. Reserved orders are updated after the product, whose new price they take.
  const { price: last } = product;
  if (price === last) return;
  Object.assign(product, { price, previous_price: last });
  updateReservedPrices(world, product);
  if (price < last) notifyOfLowerPrice(world, me, product);
}

/**
 * The room between a visitor and the seller. Reserved products can only be asked about by whom they
 * are reserved for.
 */
function roomOf({ world, me, views }: Call, product: Product) {
  // Reads the view made for the asking member, in which each of two buyers finds their own
  // reservation.
  const { under_reservations } = views.product(product);
  const isChosen = under_reservations?.some(({ id }) => id === me.id);
  // At status 0 everybody may ask. At 1 or 2 the check comes before roomAbout, so a refused
  // visitor doesn't reach the room.
  if (product.status > 0 && !isChosen) refuse(403, 20003);
  return roomAbout(world, product, me.id);
}

function like(call: Call, isLiked: boolean) {
  const { world, me, readBody } = call;
  const product = byId(world.products, readBody<{ goods_id: number }>('goods_id').goods_id);
  // Serves both like routes: isLiked decides whether the member's mark is set or taken away, and
  // the seller hears only of a new like.
  mark(product.likes, me.id, isLiked, world.now());
  if (isLiked) {
    notify(world, product.sellerId, me, {
      type: 'notification_like_product',
      message: `${me.info.nickname}님이 회원님의 상품을 찜했어요`,
      ...aboutProduct(product),
    });
  }
  return {};
}

export const products: Routes = {
  'GET /v3/stores/products': (call) => call.page(findProducts(call), call.views.productRow),
  'POST /v3/stores/products': (call) => {
    const { world, me, views } = call;
    // The form is spread first, so an id, a status or a seller sent in the body is overwritten by
    // the values below it.
    const product: Product = {
      ...readForm(call),
      id: world.newId(),
      sellerId: me.id,
      registered_at: world.now(),
      status: 0,
      view_count: 0,
      room_count: 0,
      total_pull_up_count: 0,
      likes: new Map(),
    };
    // New products go to the end of the array.
    world.products.push(product);
    notifyOfNewProduct(world, me, product);
    return created(views.product(product));
  },
  'GET /v3/stores/products/:productId': (call) => {
    const product = find(call);
    const { me, views } = call;
    product.view_count += 1;
    // Moves the product to the front without a duplicate: opening 5 turns [7, 5, 3] into [5, 7,
    // 3].
    me.viewed = [product.id, ...me.viewed.filter((id) => id !== product.id)];
    // Only the seller's own visit counts as opening the form. A visitor's must not replace the
    // remembered stock, or sales made since then would be lost from the calculation.
    if (product.sellerId === me.id) rememberStock(product);
    return views.product(product);
  },
  'PUT /v3/stores/products/:productId': (call) => {
    const product = ownProduct(call);
    // The price is kept apart because setPrice compares it with the old one; assigned together
    // with the form, it would look unchanged and nobody would be notified.
    const { price, ...form } = readForm(call, product);
    // Has to be read before the next line overwrites the stock.
    const wasOrdered = product.stock === 0;
    // remainingStock runs before anything is assigned, so it still sees the current stock, and its
    // values come last to win over the form's.
    Object.assign(product, form, remainingStock(product, form));
    setPrice(call, product, price);
    if (wasOrdered) putBackOnSale(call.world, product);
    // The answer shows the seller the new stock, so the next edit is measured from here. Without
    // this, a sale would be subtracted twice.
    rememberStock(product);
    showRoomsAbout(call.world, product);
    return call.views.product(product);
  },
  'DELETE /v3/stores/products/:productId': (call) => {
    const { orders: placed, products: all, rooms } = call.world;
    const product = ownProduct(call);
    // A product can't be deleted while a payment for it is running.
    if (placed.some((order) => order.productId === product.id && isRunning(order))) {
      refuse(403, 20501);
    }
    endReservations(call.world, product.id);
    remove(all, product);
    for (const room of rooms.filter(({ productId }) => productId === product.id)) {
      // The room keeps its own copy, since the product can no longer be looked up and the chat
      // still has to show it.
      room.deleted = { ...product, is_deleted: true };
      showRoom(call.world, room);
    }
    return {};
  },
  'GET /v3/stores/products/:productId/seller': (call) =>
    call.views.seller(call.world.member(find(call).sellerId)),
  'GET /v3/stores/products/:productId/reviews': (call) => {
    const { sellerId } = find(call);
    const received = call.world.reviews.filter(({ revieweeId }) => revieweeId === sellerId);
    return call.page(received.reverse(), call.views.review);
  },
  'GET /v3/stores/products/:productId/related-products': (call) => {
    const { world, me, query, views, page } = call;
    const { id, categories } = find(call);
    // Compares first categories only. Two products without a category count as alike, because
    // undefined equals undefined.
    const alike = world.products.filter(
      (other) =>
        other.id !== id &&
        showsProduct(world, other, me) &&
        other.categories?.[0]?.id === categories?.[0]?.id &&
        (query.vendor_only !== 'true' || world.member(other.sellerId).info.vendor),
    );
    return page(sorted(alike), views.productRow);
  },
  'GET /v3/stores/products/:productId/recommended-products': (call) => {
    const { world, me, views, page } = call;
    const { id, activity } = find(call);
    const alike = world.products.filter(
      (other) =>
        other.id !== id &&
        showsProduct(world, other, me) &&
        other.activity?.id === activity?.id &&
        other.status === 0,
    );
    return page(sorted(alike, 'popular'), views.productRow);
  },
  /** Posts of crews with the same activity. */
  'GET /v3/stores/products/:productId/related-boards': (call) => {
    const { world, me, views, page } = call;
    const { activity } = find(call);
    const alike = world.crews.filter((crew) => crew.activity?.id === activity?.id);
    const crewIds = new Set(alike.map(({ id }) => id));
    // Posts outside crews stand as -1 and don't match. Private posts are left out even for members
    // of their crew.
    const isAlike = (post: Post) =>
      crewIds.has(post.crewId ?? -1) && !post.is_private && showsPost(world, post, me);
    return page(world.posts.filter(isAlike).reverse(), views.post);
  },

  'POST /v3/stores/products/:productId/reservation': (call) => {
    const { world, readBody, views } = call;
    const { status, user_id } = readBody<{ status: TradeStatus; user_id?: number }>('status');
    const product = ownProduct(call);
    // Orders marked isOver belong to finished sales of pieces that have since been offered again,
    // so they no longer decide anything here.
    const placed = world.orders.filter(
      ({ productId, isOver }) => productId === product.id && !isOver,
    );
    const theirs = placed.findLast((order) => order.buyerId === user_id && isStanding(order));
    // When several were sold, the one of the named buyer is returned.
    const last = (status === 0 ? theirs : undefined) ?? placed.at(-1);
    // True if the latest deal was made by hand and still holds the product, so that the seller may
    // change or revoke it.
    const isAgreed = last !== undefined && isByHand(last) && product.status > 0;
    // Products without a running payment can be traded by hand.
    const isFree = isAgreed || (status > 0 && product.stock > 0);
    // Refuses if the named buyer is already paying, or if a payment runs and neither a deal by
    // hand nor a spare piece is left to act on. With two pieces and one being paid for, the other
    // can still be reserved for somebody else.
    const isPaying = theirs && isRunning(theirs);
    if (isPaying || (placed.some(isRunning) && !isFree)) refuse(403, 20202);

    // Completing a reservation for the same buyer goes on with the same order instead of drafting
    // a second one.
    const isSame = status > 0 && last?.order_status === 'reserved' && last.buyerId === user_id;
    // The earlier sale stands if the seller offers the remaining stock.
    const hasRest = status === 0 && last && isComplete(last) && product.stock > 0;
    // A different choice replaces the deal: reserving for member 2 what was sold to member 1
    // revokes that sale and brings its piece back.
    if (isAgreed && !isSame && !hasRest) revokeAgreement(world, last);
    // The buyer has returned it, or the seller has another one.
    else if (last && isComplete(last) && status === 0) {
      last.isOver = true;
      // Offers at least one piece: 0 becomes 1, while a remaining stock of 2 stays 2.
      product.stock = Math.max(1, product.stock);
    }
    if (!isSame) endReservations(world, product.id);
    product.status = status;
    product.under_reservations = [];
    if (status > 0 && user_id) {
      const { id: buyerId } = world.member(user_id);
      product.under_reservations = [{ ...views.summary(buyerId), reservation_status: status }];
      const order = isSame ? last : draftByHand(world, product, buyerId);
      // The seller's id goes along as the cause, so the chat message is unread for the buyer but
      // not for the seller.
      moveOrder(world, order, status === 1 ? 'reserved' : 'completed', { by: call.me.id });
    }
    // last was picked before the reservations ended, so it still tells whose chat needs the
    // message.
    if (status === 0 && last?.order_status === 'reserved') {
      addMessage(world, roomAbout(world, product, last.buyerId), {
        type: 'chat_system_message_selling_status',
        message: '판매자가 이 상품을 다시 판매중으로 바꿨어요',
        product: { status },
        by: call.me.id,
      });
    }
    showRoomsAbout(world, product);
    return views.product(product);
  },
  /** Everybody who has asked about the product. */
  'GET /v3/stores/products/:productId/reservation-users': (call) => {
    const { world, views, page } = call;
    const product = ownProduct(call);
    // Rooms of withdrawn buyers are left out, as nothing can be reserved for them.
    const hasLeft = ({ members }: Room) =>
      [...members].some((id) => id !== product.sellerId && world.member(id).withdrawnAt);
    const rooms = world.rooms.filter((room) => room.productId === product.id && !hasLeft(room));
    return page(
      rooms.map((room) => {
        const { users, last_chat, product: shown } = views.room(room);
        // The other person in the room is the one who asked; status 0 in the row means that
        // nothing is reserved for them.
        const { id } = users?.find((user) => user.id !== product.sellerId) ?? refuse(404);
        const chosen = shown?.under_reservations?.find((user) => user.id === id);
        const { reservation_status = 0 } = chosen ?? {};
        return { ...views.summary(id), reservation_status, last_chat };
      }),
    );
  },
  'POST /stores/products/:productId/pull-up': (call) => {
    const { world, me, readBody, views } = call;
    const { price } = readBody<{ price: number }>('price');
    const product = ownProduct(call);
    // A pull-up overwrites registered_at, so the days below count from the last pull-up, or from
    // the creation if there was none.
    const { total_pull_up_count = 0, registered_at } = product;
    const days = (world.clock.now() - Date.parse(registered_at)) / (24 * 3_600_000);
    if (product.status > 0) refuse(403, 20101);
    // The first pull-up needs no waiting. After that, 2.9 days are refused and 3 are enough. This
    // stands before the daily limit and so decides which code a second attempt gets.
    if (total_pull_up_count > 0 && days < DAYS_BETWEEN_PULL_UPS) refuse(403, 20102);
    if (total_pull_up_count >= MAX_PULL_UPS) refuse(403, 20103);
    // The time is kept on the member, so this limit spans all of the member's products.
    if (pulledUpToday(me, world.clock.now())) refuse(403, 20104);
    me.pulledUpAt = world.now();
    // Must run before setPrice, because options are compared with the old price to find those that
    // follow it.
    Object.assign(product, {
      registered_at: world.now(),
      total_pull_up_count: total_pull_up_count + 1,
      // Options that cost as much as the product follow its price.
      options: product.options?.map((option) =>
        option.price === product.price ? { ...option, price } : option,
      ),
    });
    setPrice(call, product, price);
    showRoomsAbout(world, product);
    return views.product(product);
  },

  'POST /v1/goods/:productId/join-room': (call) => ({
    data: { id: roomOf(call, find(call)).id },
  }),
  'POST /v3/stores/products/:productId/quick-message/:quickmessageId': (call) => {
    const { world, me } = call;
    const product = find(call);
    // Stands before roomOf, so that a blocked member doesn't reach the room at all.
    if (isBlockedBetween(me, world.member(product.sellerId))) refuse(403);
    const room = roomOf(call, product);
    const { message } = byId(quickMessages, call.params.quickmessageId);
    addMessage(world, room, { type: 'chat_message', message, writerId: me.id });
    if (world.hasPartners) simulateAnswer(world, room, me.id);
    return { room_id: room.id };
  },

  'POST /accounts/users/add-like-goods': (call) => like(call, true),
  'DELETE /accounts/users/add-like-goods': (call) => like(call, false),
  'POST /accounts/users/add-block-goods': ({ me, readBody }) => {
    me.hiddenProducts.add(readBody<{ block_goods_id: number }>('block_goods_id').block_goods_id);
    return {};
  },
  'DELETE /accounts/users/add-block-goods': ({ me, readBody }) => {
    me.hiddenProducts.delete(readBody<{ block_goods_id: number }>('block_goods_id').block_goods_id);
    return {};
  },
  'POST /v1/users/:userId/purchased-goods/delete-purchased': ({ world, me, readBody }) => {
    const { goods_id } = readBody<{ goods_id: number }>('goods_id');
    // Matches the signed-in member's own purchases, whatever user the address names.
    const order = world.orders.find(
      (each) => each.productId === goods_id && each.buyerId === me.id,
    );
    remove(world.orders, order ?? refuse(404));
    return {};
  },

  /**
   * Suggests categories by words shared with other titles. Words that many titles contain count
   * little.
   */
  'POST /v3/recommendations/categories': ({ world, readBody }) => {
    const words = readBody<{ title: string }>('title').title.split(' ');
    const found = new Map<number | undefined, { category: object; fit: number }>();
    // Single characters are skipped, since they would match unrelated titles.
    for (const word of words.filter(({ length }) => length > 1)) {
      const alike = world.products.filter(({ title }) => title.includes(word));
      for (const { activity, categories: [category] = [] } of alike) {
        const { fit = 0 } = found.get(category?.id) ?? {};
        // A word found in one title adds 1 to that title's category; found in four, it adds a
        // quarter for each of them. Only a title's first category gains.
        const sum = fit + 1 / alike.length;
        found.set(category?.id, { category: { ...category, activity }, fit: sum });
      }
    }
    const best = [...found.values()].sort((one, other) => other.fit - one.fit);
    return { results: best.slice(0, 3).map(({ category }) => category) };
  },
  'POST /v3/recommendations/product-content': ({ readBody }) => ({
    content: `${readBody<{ title: string }>('title').title} 판매합니다.\n\n· 구입 시기:\n· 사용 횟수:\n· 구성품:\n\n궁금한 점은 채팅 주세요!`,
  }),
};
