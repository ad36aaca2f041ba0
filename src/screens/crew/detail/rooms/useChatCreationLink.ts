import { SCREEN_CREW_DETAIL } from '@/foundation/routes';
import { useHasSlidIn } from '@/navigation/useHasSlidIn';
import { useParamsOnce } from '@/navigation/useParamsOnce';
import type { CrewPage } from '../useCrewPage';

/**
 * A link can ask the crew's owner to create a chat room. Opens the sheet for it once the transition
 * has ended and the crew has loaded.
 */
export function useChatCreationLink({ state, isOwner }: CrewPage, open: () => void): void {
  const isReady = useHasSlidIn() && state === 'loaded';
  const offer = ({ isUploadCrewchat }: { isUploadCrewchat?: boolean }) => {
    if (isUploadCrewchat && isOwner) open();
  };
  useParamsOnce(SCREEN_CREW_DETAIL, ['isUploadCrewchat'], offer, isReady);
}
