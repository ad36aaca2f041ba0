import type { MediaPick } from '@/platform/media/pick.types';
import type { RootStore } from '@/stores/root';
import type { SendingSteps } from '@/ui/form/sending/sending';
import { formBody, type ProfileForm } from './profileForm';

/** Uploads the picture, saves the texts, and finally sets the picture. */
export async function saveProfile(
  { uploadPhotos, sendByStore }: SendingSteps,
  AuthStore: RootStore['AuthStore'],
  form: ProfileForm,
  picture?: MediaPick,
): Promise<true> {
  const { images } = await uploadPhotos(picture ? [picture] : [], { until: 0.5 });
  const [image_id] = images.map(({ id }) => id);
  if (picture && !image_id) throw new Error('The picture has no number');
  const body = formBody(form, AuthStore.userInfo);
  if (body) {
    await sendByStore((onProgress) => AuthStore.patchAccountsUsersMeAsync(body, onProgress), {
      until: 1,
    });
  }
  if (image_id) {
    await sendByStore(() => AuthStore.postUsersSetImageAsync({ image_id }), { until: 1 });
  }
  return true;
}
