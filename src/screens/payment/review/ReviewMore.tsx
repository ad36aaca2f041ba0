import { ChoiceRows } from '@/components/sheet/ChoiceRows';
import type { SheetContentProps } from '@/components/sheet/sheetContents';
import { strings } from '@/foundation/strings';

const rows = [{ name: strings.to_edit }];

/** What can be done with a review of one's own. */
export const ReviewMore = ({ onCallback }: SheetContentProps<'reviewMore'>) => (
  <ChoiceRows items={rows} onChoose={() => onCallback(0)} />
);
