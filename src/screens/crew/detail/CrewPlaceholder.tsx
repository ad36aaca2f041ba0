import { Loader } from '@/ui/basic/Loader';
import { LoadFailure } from '@/ui/list/ListState';
import { CenteredArea } from '@/ui/page/CenteredArea';
import type { CrewPage } from './useCrewPage';

/** A tab's placeholder until the crew has loaded. */
export const CrewPlaceholder = ({ page: { state, retry } }: { page: CrewPage }) =>
  state === 'failed' ? (
    <CenteredArea>
      <LoadFailure onRetry={retry} />
    </CenteredArea>
  ) : (
    // Near the top, so that content appearing at the foot doesn't move it.
    <Loader style={{ alignSelf: 'center', marginTop: 64 }} />
  );
