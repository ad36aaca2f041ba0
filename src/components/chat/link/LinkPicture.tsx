import { useEffect, useState } from 'react';
import { StyleSheet } from 'react-native';
import { copyForeignPicture, findForeignPicture } from '@/platform/media/foreignPicture';
import { Image } from '@/ui/picture/Image';

/** The picture that a page names as its own. */
export function LinkPicture({ address }: { address: string }) {
  const [copy, setCopy] = useState(() => findForeignPicture(address));
  const [round, setRound] = useState(0);
  useEffect(() => {
    const abort = new AbortController();
    copyForeignPicture(address, abort)
      .then(setCopy)
      // Less and less often, since the address may never answer.
      .catch(() => setTimeout(setRound, 1000 * 2 ** round, round + 1));
    return () => abort.abort();
  }, [address, round]);
  return <Image source={{ uri: copy }} style={styles.whole} resizeMode="contain" isForeign />;
}

const styles = StyleSheet.create({
  // Four times as high as the visible part, so that high pictures fill its width, too.
  whole: { position: 'absolute', left: 0, right: 0, top: '-150%', bottom: '-150%' },
});
