import { type ReactNode, useState } from 'react';
import { MAX_UPLOAD_VIDEO_DURATION, MAX_UPLOAD_VIDEO_SIZE } from '@/foundation/config';
import { requestPhotoPermission } from '@/foundation/permissions';
import { strings } from '@/foundation/strings';
import { fillText } from '@/foundation/text';
import { log } from '@/platform/log';
import { pickMedia, pickSquarePhoto } from '@/platform/media/pick';
import type { MediaPick } from '@/platform/media/pick.types';
import { openAppSettings } from '@/platform/systemLinks';
import { Alert, type AlertProps } from '../../alert/Alert';

type MediaPickerOptions = {
  /** Photos only, photos and videos, or a single photo cropped to a square. */
  kinds: 'images' | 'media' | 'square';
  max: number;
  /** The number of items that are stored already and count towards the maximum. */
  storedCount?: number;
  /**
   * Returns the items that may be uploaded. If some are missing, an alert says that they are too
   * large.
   */
  within?: (picks: MediaPick[]) => MediaPick[];
  /** Called with the whole new selection. */
  onPick: (picks: MediaPick[]) => void;
};

/**
 * Opens the phone's picker with the current selection, or explains why it can't. The screen has to
 * render `question`.
 */
export function useMediaPicker({
  kinds,
  max,
  storedCount = 0,
  within = beforeTooLarge,
  onPick,
}: MediaPickerOptions): {
  pick: (selected: MediaPick[]) => Promise<void>;
  question: ReactNode;
} {
  const [question, setQuestion] = useState<keyof typeof questions>();
  const pick = async (selected: MediaPick[]) => {
    const limit = max - storedCount;
    try {
      if (!(await requestPhotoPermission())) return setQuestion('permission');
      if (selected.length >= limit) return setQuestion('full');
      const picks = await (kinds === 'square'
        ? pickSquarePhoto()
        : pickMedia({ kinds, limit, selected }));
      if (!picks) return;
      const fitting = picks.slice(0, limit);
      const allowed = kinds === 'media' ? within(fitting) : fitting;
      const readable = allowed.filter(isReadable);
      onPick(readable);
      if (fitting.length < picks.length) setQuestion('full');
      if (readable.length < allowed.length) setQuestion('unreadable');
      if (allowed.length < fitting.length) setQuestion('tooLarge');
    } catch (error) {
      log('The picker failed', error);
    }
  };
  const close = () => setQuestion(undefined);
  return {
    pick,
    question: question && (
      <Alert
        {...questions[question](max)}
        onRequestClose={close}
        onCallback={(answer) => {
          close();
          if (question === 'permission' && answer === 1) openAppSettings();
        }}
      />
    ),
  };
}

const questions = {
  permission: () => ({ alertType: 'permissionDeniedPhoto' }),
  full: (max) => ({
    alertType: 'customAlert',
    isShowBtnCancel: false,
    props: { message: fillText(strings.max_select_photo_size_description, max) },
  }),
  tooLarge: () => ({ alertType: 'exceedFileSizeLimit', isShowBtnCancel: false }),
  unreadable: () => ({ alertType: 'unreadablePhoto', isShowBtnCancel: false }),
} satisfies Record<string, (max: number) => AlertProps>;

/** A photo without a size can't be opened; a video may still be fine. */
const isReadable = ({ kind, size, width, height }: MediaPick) =>
  size > 0 && Math.min(width, height) > (kind === 'image' ? 0 : -1);

const isTooLarge = ({ size, seconds }: MediaPick) =>
  size > MAX_UPLOAD_VIDEO_SIZE || seconds > MAX_UPLOAD_VIDEO_DURATION;

/** Drops only the items over the limits. */
export const withoutTooLarge = (picks: MediaPick[]) => picks.filter((pick) => !isTooLarge(pick));

/** Drops the first item over the limits and all after it. */
function beforeTooLarge(picks: MediaPick[]): MediaPick[] {
  const place = picks.findIndex(isTooLarge);
  return place === -1 ? picks : picks.slice(0, place);
}
