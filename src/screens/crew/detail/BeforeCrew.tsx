import { Loader } from '@/ui/basic/Loader';
import { LoadFailure } from '@/ui/list/ListState';
import { FreeArea } from '@/ui/page/FreeArea';
import type { CrewPage } from './useCrewPage';

/** Stands in a tab until there is something to say about the crew. */
export const BeforeCrew = ({ page: { state, retry } }: { page: CrewPage }) =>
  state === 'failed' ? (
    <FreeArea>
      <LoadFailure onRetry={retry} />
    </FreeArea>
  ) : (
    // Not in the middle: what comes at the foot of the page would push it up.
    <Loader style={{ alignSelf: 'center', marginTop: 64 }} />
  );
