import { type ReactNode, useState } from 'react';
import { Platform } from 'react-native';
import { MAX_UPLOAD_VIDEO_DURATION, MAX_UPLOAD_VIDEO_SIZE } from '@/foundation/config';
import { requestPhotoPermission } from '@/foundation/permissions';
import { strings } from '@/foundation/strings';
import { fillText } from '@/foundation/text';
import { useEvent } from '@/foundation/useEvent';
import { log } from '@/platform/log';
import { pickMedia, pickSquarePhoto } from '@/platform/media/pick';
import type { MediaPick } from '@/platform/media/pick.types';
import { openAppSettings } from '@/platform/systemLinks';
import { Alert, type AlertProps } from '../../alert/Alert';
import { useLoadingMark } from './useLoadingQuestion';

type MediaPickerOptions = {
  /** Photos only, photos and videos, or a single photo cropped to a square. */
  kinds: 'images' | 'media' | 'square';
  max: number;
  /** The current selection, to which new items are added. Without it they replace the last ones. */
  selected?: MediaPick[];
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
 * Milliseconds in which even a slow phone opens its picker. iPhones would open a second one above it, and
 * never answer the first.
 */
const OPENING = 2_000;
let openingUntil = 0;

/**
 * Opens the phone's picker, or explains why it can't. The screen has to render `question`.
 */
export function useMediaPicker({
  kinds,
  max,
  selected = [],
  storedCount = 0,
  within = beforeTooLarge,
  onPick,
}: MediaPickerOptions): {
  pick: () => Promise<void>;
  /**
   * The picker hasn't answered yet. iPhones close it at once, and load what is in iCloud only then;
   * the user can go on, and pick again.
   */
  isLoading: boolean;
  question: ReactNode;
} {
  const [question, setQuestion] = useState<keyof typeof questions>();
  const [unanswered, setUnanswered] = useState(0);
  // Browsers answer at once, but not if the user has cancelled.
  const isLoading = unanswered > 0 && Platform.OS !== 'web';
  useLoadingMark(isLoading);
  const limit = max - storedCount;
  // The selection may have changed since the picker was opened.
  const add = useEvent((picked: MediaPick[]) => {
    const ids = new Set(selected.map(({ id }) => id));
    const picks = [...selected, ...picked.filter(({ id }) => !ids.has(id))];
    const fitting = picks.slice(0, limit);
    const allowed = kinds === 'media' ? within(fitting) : fitting;
    const readable = allowed.filter(isReadable);
    onPick(readable);
    if (fitting.length < picks.length) setQuestion('full');
    if (readable.length < allowed.length) setQuestion('unreadable');
    if (allowed.length < fitting.length) setQuestion('tooLarge');
  });
  const pick = async () => {
    if (performance.now() < openingUntil) return;
    openingUntil = performance.now() + OPENING;
    try {
      if (!(await requestPhotoPermission())) return setQuestion('permission');
      const remaining = limit - selected.length;
      if (remaining <= 0) return setQuestion('full');
      setUnanswered((count) => count + 1);
      const picked = await (kinds === 'square'
        ? pickSquarePhoto()
        : pickMedia({ kinds, limit: remaining })
      ).finally(() => setUnanswered((count) => count - 1));
      if (picked) add(picked);
    } catch (error) {
      log('The picker failed', error);
      // Phones refuse the whole selection if one item can't be read, such as one in iCloud without
      // a connection.
      setQuestion('unreadable');
    } finally {
      openingUntil = 0;
    }
  };
  const close = () => setQuestion(undefined);
  return {
    pick,
    isLoading,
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
