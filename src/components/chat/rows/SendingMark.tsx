import { StyleSheet, View } from 'react-native';
import { Loader } from '@/ui/basic/Loader';
import { type ChatEntry, isSending } from '../list/chatRows';

/** The loader over a photo or video while it is uploaded and sent. */
export function SendingMark({ message }: { message: ChatEntry }) {
  const isBusy = isSending(message) && ['uploading', 'posting'].includes(message.state);
  if (!isBusy) return null;
  return (
    <View style={styles.over}>
      <Loader />
    </View>
  );
}

const styles = StyleSheet.create({
  over: {
    position: 'absolute',
    inset: 0,
    alignItems: 'center',
    justifyContent: 'center',
    pointerEvents: 'none',
  },
});
