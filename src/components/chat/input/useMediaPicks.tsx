import { type ReactElement, useState } from 'react';
import { MAX_LENGTH_MESSAGE_PHOTO } from '@/foundation/config';
import { requestPhotoPermission } from '@/foundation/device';
import { strings } from '@/foundation/strings';
import { fillText } from '@/foundation/text';
import { log } from '@/platform/log';
import { pickMedia } from '@/platform/pick';
import type { MediaPick } from '@/platform/pick.types';
import { openAppSettings } from '@/platform/systemLinks';
import { Alert, type AlertProps } from '../../alert/Alert';
import { canSend } from './sendingChats';

type Notice = Pick<AlertProps, 'alertType' | 'props' | 'isShowBtnCancel'>;

/** Photos and videos that go along with a message, and the notices that choosing them brings up. */
export function useMediaPicks() {
  const [picks, setPicks] = useState<readonly MediaPick[]>([]);
  const [notice, setNotice] = useState<Notice>();

  async function choose(): Promise<void> {
    if (picks.length >= MAX_LENGTH_MESSAGE_PHOTO) {
      const message = fillText(strings.max_select_photo_size_description, MAX_LENGTH_MESSAGE_PHOTO);
      setNotice({ alertType: 'customAlert', props: { message }, isShowBtnCancel: false });
      return;
    }
    if (!(await requestPhotoPermission())) {
      setNotice({ alertType: 'permissionDeniedPhoto' });
      return;
    }
    const options = { kinds: 'media', limit: MAX_LENGTH_MESSAGE_PHOTO } as const;
    const chosen = await pickMedia({ ...options, selected: [...picks] });
    if (!chosen) return;
    const taken = chosen.filter(canSend);
    setPicks(taken);
    if (taken.length < chosen.length) {
      setNotice({ alertType: 'exceedFileSizeLimit', isShowBtnCancel: false });
    }
  }

  const alert: ReactElement | undefined = notice && (
    <Alert
      {...notice}
      onRequestClose={() => setNotice(undefined)}
      onCallback={(answer) => {
        setNotice(undefined);
        if (answer === 1 && notice.alertType === 'permissionDeniedPhoto') openAppSettings();
      }}
    />
  );
  return {
    picks,
    alert,
    clear: () => setPicks([]),
    remove: (pick: MediaPick) => setPicks(picks.filter(({ id }) => id !== pick.id)),
    choose: () => {
      choose().catch((error) => log('Nothing was picked', error));
    },
  };
}
