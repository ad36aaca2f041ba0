/*
 * Lists the store's phone carriers as rows and gives them the sheet's callback to report the
 * choice.
 */
import { useStore } from '@/stores/root';
import { ChoiceRows } from '@/ui/sheet/ChoiceRows';
import type { SheetContentProps } from '@/ui/sheet/sheetContents';

export function PhoneCarrierList({ onCallback }: SheetContentProps<'phoneCarrierList'>) {
  const { DataStore } = useStore();
  return <ChoiceRows items={DataStore.phoneCarrierList} onChoose={onCallback} />;
}
