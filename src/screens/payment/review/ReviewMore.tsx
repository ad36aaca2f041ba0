import { strings } from '@/foundation/strings';
import { ChoiceRows } from '@/ui/sheet/ChoiceRows';
import type { SheetContentProps } from '@/ui/sheet/sheetContents';

const rows = [{ name: strings.to_edit }];

/** What can be done with a review of one's own. */
export const ReviewMore = ({ onCallback }: SheetContentProps<'reviewMore'>) => (
  <ChoiceRows items={rows} onChoose={() => onCallback(0)} />
);
