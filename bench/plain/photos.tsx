// A chat's photos in a bare list of the library that the chat uses.
import 'expo';
import { LegendList } from '@legendapp/list/react-native';
import { Image } from 'expo-image';
import { useEffect, useState } from 'react';
import { AppRegistry, useWindowDimensions, View } from 'react-native';
import { gridOf } from '../../src/components/chat/rows/messageMedia';
import { getThumbnailUrl } from '../../src/foundation/media/thumbnailUrl';
import type { ChatMessage } from '../../src/records';

/**
 * Fetches one room's messages, reverses them so that the response's first result is at the bottom,
 * and opens the list at its end. Nothing is rendered before the messages arrive, since the
 * starting position is taken from the rows present at first. The number of images is the item
 * type, so a row is recycled only for a message with equally many.
 */
function Photos() {
  const [messages, setMessages] = useState<ChatMessage[]>([]);
  useEffect(() => {
    fetch('/chats/chatrooms/5001/messages')
      .then((answer) => answer.json())
      .then(({ results }) => setMessages(results.reverse()));
  }, []);
  if (messages.length === 0) return null;
  return (
    <View style={{ position: 'absolute', inset: 0 }}>
      <LegendList
        id="list"
        data={messages}
        keyExtractor={({ id }) => String(id)}
        renderItem={({ item }) => <Row images={item.images} />}
        estimatedItemSize={56}
        initialScrollAtEnd
        recycleItems
        getItemType={({ images = [] }) => String(images.length)}
        style={{ flex: 1 }}
      />
    </View>
  );
}

/** Fixed keys, so that a recycled row reuses its image views, as in the chat. */
const places = ['first', 'second', 'third', 'fourth'];

function Row({ images = [] }: Pick<ChatMessage, 'images'>) {
  const width = useWindowDimensions().width - 131;
  return (
    <View style={{ width, flexDirection: 'row', flexWrap: 'wrap', paddingTop: 16 }}>
      {gridOf(images.length).map(({ share, ratio, size }, index) => {
        // The address doubles as `recyclingKey`, so a reused view drops its former photo instead
        // of showing it until the new one has loaded.
        const url = getThumbnailUrl(images[index]?.url, size);
        // With a window of 375 the row is 244 wide; a cell with share 0.5 and ratio 1 then
        // measures 122 by 122.
        const side = width * share;
        return (
          <Image
            key={places[index]}
            source={url}
            recyclingKey={url}
            style={{ width: side, height: side / ratio }}
          />
        );
      })}
    </View>
  );
}

AppRegistry.registerComponent('main', () => Photos);
AppRegistry.runApplication('main', { rootTag: document.getElementById('root') });
