import { Loader } from '@/components/basic/Loader';
import { LoadFailure } from '@/components/list/ListState';
import { FreeArea } from '@/components/page/FreeArea';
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
