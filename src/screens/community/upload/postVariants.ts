import {
  SCREEN_MODAL_FEED_ACTIVITY_RECORD_EDIT,
  SCREEN_MODAL_FEED_ACTIVITY_RECORD_UPLOAD,
  SCREEN_MODAL_FEED_EDIT,
  SCREEN_MODAL_FEED_UPLOAD,
} from '@/foundation/routes';
import type { StringKey } from '@/foundation/strings';

export type PostScreen =
  | typeof SCREEN_MODAL_FEED_UPLOAD
  | typeof SCREEN_MODAL_FEED_EDIT
  | typeof SCREEN_MODAL_FEED_ACTIVITY_RECORD_UPLOAD
  | typeof SCREEN_MODAL_FEED_ACTIVITY_RECORD_EDIT;

type PostVariant = {
  title: StringKey;
  placeholder: StringKey;
  /** The routes for creating and editing. */
  screens: { new: PostScreen; edit: PostScreen };
  /** Name in the statistics. */
  reported: 'feed' | 'record';
};

/** The two kinds of posts: ordinary ones, and activity records. */
export const postVariants = {
  post: {
    title: 'feed_upload',
    placeholder: 'input_feed_contents_description_placeholder',
    screens: { new: SCREEN_MODAL_FEED_UPLOAD, edit: SCREEN_MODAL_FEED_EDIT },
    reported: 'feed',
  },
  record: {
    title: 'upload_activity_record',
    placeholder: 'input_feed_contents_activity_record_description_placeholder',
    screens: {
      new: SCREEN_MODAL_FEED_ACTIVITY_RECORD_UPLOAD,
      edit: SCREEN_MODAL_FEED_ACTIVITY_RECORD_EDIT,
    },
    reported: 'record',
  },
} as const satisfies Record<string, PostVariant>;
