import { useStore } from '@/stores/root';
import { Action, Sample } from './Page';

/** Simulates that the app goes to the background and returns, to see what players do. */
export function AppStateActions() {
  const { DataStore } = useStore();
  return (
    <Sample title="앱">
      <Action title="앱 뒤로 보내기" onPress={() => DataStore.setAppStateVisible('background')} />
      <Action title="앱 다시 열기" onPress={() => DataStore.setAppStateVisible('active')} />
    </Sample>
  );
}
