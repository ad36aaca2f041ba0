/*
 * Turns the body of a finished upload request into one analytics event, raises a user counter by
 * one, and gives OneSignal a tag and a trigger under the same name as the event.
 */
import { addTrackUserProps } from '@/foundation/tracking/identity';
import { oneSignalAddTrigger, oneSignalSendTag, trackEvent } from '@/foundation/tracking/tracking';
import type { ProductUploadRequest, UserInfo } from '@/records';

type Created = {
  productId: number;
  body: ProductUploadRequest;
  /** Names of activity and category, joined by "_". */
  kind: string;
  condition?: string;
  address?: string;
  isSuggestionApplied: boolean;
  /** The user's record before the upload. */
  user?: UserInfo;
};

/** Reports a new product to the measuring services. */
export function reportCreated({ productId, body, kind, user, ...rest }: Created): void {
  addTrackUserProps('upload_count', 1);
  // Stock 0 is reported as quantity 1. A buy price of 0 is left out, because spreading 0 adds no
  // key, whereas a `brand_id` of -1 is truthy and is sent.
  trackEvent('upload_second', {
    product_id: productId,
    title: body.title,
    photo_number: body.image_ids.length,
    price: body.price,
    condition: rest.condition ?? '',
    video: body.video_link,
    location: rest.address ?? '',
    activity_product: kind,
    quantity: Math.max(1, body.stock),
    description_suggestion: rest.isSuggestionApplied ? 'apply' : 'cancel',
    ...(body.buy_price && { retail_price: body.buy_price }),
    ...(body.brand_id && { brand_id: body.brand_id }),
  });
  // `user` predates the upload, so the new product is added here: a count of 4 becomes 5, and a
  // missing record or count gives 1.
  oneSignalSendTag('upload_second', (user?.seller_counts?.all_product_count || 0) + 1);
  oneSignalAddTrigger('upload_second', kind);
}
