import {
  SCREEN_MODAL_CREW_UPLOAD,
  SCREEN_MODAL_FEED_ACTIVITY_RECORD_UPLOAD,
  SCREEN_MODAL_FEED_UPLOAD,
  SCREEN_MODAL_PRODUCT_UPLOAD,
} from '@/foundation/routes';
import type { StringKey } from '@/foundation/strings';
import type { IconName } from '@/ui/basic/Icon';

type UploadOption = {
  /** Name in the statistics. */
  type: 'second' | 'feed' | 'crew';
  route:
    | typeof SCREEN_MODAL_PRODUCT_UPLOAD
    | typeof SCREEN_MODAL_FEED_ACTIVITY_RECORD_UPLOAD
    | typeof SCREEN_MODAL_FEED_UPLOAD
    | typeof SCREEN_MODAL_CREW_UPLOAD;
  icon: IconName;
  title: StringKey;
  description: StringKey;
  /** The only screen that offers it; all do if undefined. */
  onlyOn?: 'home' | 'community';
};

/** What a user can create. Screens refer to the options by index. */
export const uploadOptions: readonly UploadOption[] = [
  {
    type: 'second',
    route: SCREEN_MODAL_PRODUCT_UPLOAD,
    icon: 'tent',
    title: 'floating_btn_upload_product',
    description: 'floating_btn_upload_product_description',
    onlyOn: 'home',
  },
  {
    type: 'feed',
    route: SCREEN_MODAL_FEED_ACTIVITY_RECORD_UPLOAD,
    icon: 'stopwatch',
    title: 'floating_btn_upload_activity_record',
    description: 'floating_btn_upload_activity_record_description',
  },
  {
    type: 'feed',
    route: SCREEN_MODAL_FEED_UPLOAD,
    icon: 'write',
    title: 'floating_btn_upload_rest_contents',
    description: 'floating_btn_upload_rest_contents_description',
  },
  {
    type: 'crew',
    route: SCREEN_MODAL_CREW_UPLOAD,
    icon: 'crew',
    title: 'floating_btn_upload_crew',
    description: 'floating_btn_upload_crew_description',
    onlyOn: 'community',
  },
];
