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
  /** Of a new post, and of one that is edited. */
  screens: { new: PostScreen; edit: PostScreen };
  /** What reports call it. */
  reported: 'feed' | 'record';
};

/** A post tells something, or what somebody has done outside. */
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
