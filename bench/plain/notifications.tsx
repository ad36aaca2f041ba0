// A bare list of notifications, each with its two pictures and its text.
import 'expo';
import { LegendList } from '@legendapp/list/react-native';
import { Image } from 'expo-image';
import { useEffect, useState } from 'react';
import { AppRegistry, Text, View } from 'react-native';
import { getThumbnailUrl } from '../../src/foundation/media/thumbnailUrl';
import { notificationRow, senderOf } from '../../src/navigation/notificationTable';
import type { CursorPage, Notification, Wrapped } from '../../src/records';

/**
 * Requests one user's notifications after the first render and passes them to the list, which is
 * empty until then. The results sit one level deeper than in a plain page, under `data`. `Row`
 * gets just the inner `notification` of a record, while the record's own `id` becomes the key.
 */
function App() {
  const [notifications, setNotifications] = useState<Notification[]>([]);
  useEffect(() => {
    fetch('/accounts/users/1/notifications')
      .then((response) => response.json())
      .then(({ data }: Wrapped<CursorPage<Notification>>) => setNotifications(data.results));
  }, []);
  return (
    <LegendList
      id="list"
      style={{ flex: 1 }}
      data={notifications}
      keyExtractor={({ id }) => String(id)}
      renderItem={({ item }: { item: Notification }) => <Row news={item.notification} />}
      estimatedItemSize={72}
    />
  );
}

function Row({ news = {} }: { news?: Notification['notification'] }) {
  // The sender comes first and the picture of the notification's type second, and the index picks
  // the key by that order. A type without a row or without a `picture` function gives undefined,
  // which renders no image.
  const pictures = [senderOf(news)?.image, notificationRow(news.type)?.picture?.(news)];
  return (
    <View style={{ flexDirection: 'row', height: 72 }}>
      {pictures.map(
        (picture, index) =>
          picture && (
            <Image
              key={index === 0 ? 'sender' : 'picture'}
              source={getThumbnailUrl(picture.url, 100)}
              style={{ width: 48, height: 48 }}
            />
          ),
      )}
      <Text>{news.message}</Text>
    </View>
  );
}

AppRegistry.registerComponent('list', () => App);
AppRegistry.runApplication('list', { rootTag: document.getElementById('root') });
