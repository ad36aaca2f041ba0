import { Loader } from '@/ui/basic/Loader';
import { LoadFailure } from '@/ui/list/ListState';
import { FreeArea } from '@/ui/page/FreeArea';
import type { CrewPage } from './useCrewPage';

/** Stands in a tab until there is something to say about the crew. */
export const BeforeCrew = ({ page: { state, retry } }: { page: CrewPage }) => (
  <FreeArea>
    {state === 'failed' ? (
      <LoadFailure onRetry={retry} />
    ) : (
      <Loader style={{ alignSelf: 'center' }} />
    )}
  </FreeArea>
);
