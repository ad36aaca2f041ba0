import { ChoiceRows } from '@/components/sheet/ChoiceRows';
import type { SheetContentProps } from '@/components/sheet/sheetContents';
import { useStore } from '@/stores/root';

export function PhoneCarrierList({ onCallback }: SheetContentProps<'phoneCarrierList'>) {
  const { DataStore } = useStore();
  return <ChoiceRows items={DataStore.phoneCarrierList} onChoose={onCallback} />;
}
