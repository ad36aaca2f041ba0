// A list of posts: with `?cards` the app's own cards, otherwise only their pictures and a text;
// with `?covers` in short rows.
import 'expo';
import { LegendList } from '@legendapp/list/react-native';
import { NavigationContainer } from '@react-navigation/native';
import { createNativeStackNavigator } from '@react-navigation/native-stack';
import { Image } from 'expo-image';
import { useEffect, useState } from 'react';
import { AppRegistry, ScrollView, Text, View } from 'react-native';
import { SafeAreaProvider } from 'react-native-safe-area-context';
import { FeedExpandListItem } from '../../src/components/post/FeedExpandListItem';
import { mediaBox } from '../../src/components/post/mediaBox';
import { getThumbnailUrl } from '../../src/foundation/media/thumbnailUrl';
import type { CursorPage, FeedData } from '../../src/records';
import { keepUpdated } from '../../src/stores/recordEvents';
import { initializeStore } from '../../src/stores/root';
import { ToastMessage } from '../../src/ui/toast/ToastMessage';

/**
 * Shows one response of posts in one of three kinds of row, chosen by the address when the script
 * loads. `Posts` fetches the posts into its own state, and edits of post records reach that state
 * through `keepUpdated`. Rows are recycled in all three modes, so the images in `Bare` and `Short`
 * carry their address as `recyclingKey`. The comparison is with the whole query: `?cards&covers`
 * would match neither flag and give `Bare` rows.
 */
const hasCards = location.search === '?cards';
const isShort = location.search === '?covers';
const Stack = createNativeStackNavigator();
const store = initializeStore();
/** The number of pictures that fit side by side. */
const SEEN = 3;

function Posts() {
  const [posts, setPosts] = useState<readonly FeedData[]>([]);
  useEffect(() => {
    // Not awaited, so the posts may arrive before the configuration does.
    store.DataStore.getAppConfigAsync();
    fetch('/v3/boards')
      .then((response) => response.json())
      .then(({ results }: CursorPage<FeedData>) => setPosts(results));
    // The effect hands this result to React as its cleanup, which ties the subscription to the
    // life of the screen.
    return keepUpdated<FeedData>(store, 'post', (edit) => setPosts(edit));
  }, []);
  return (
    <LegendList
      id="posts"
      style={{ flex: 1 }}
      data={posts}
      keyExtractor={({ id }) => String(id)}
      renderItem={({ item }) =>
        hasCards ? (
          <FeedExpandListItem data={item} isViewable={false} entryPoint="find" />
        ) : isShort ? (
          <Short post={item} />
        ) : (
          <Bare post={item} />
        )
      }
      estimatedItemSize={isShort ? 180 : 450}
      recycleItems
    />
  );
}

/**
 * The pictures of a card that are visible at once, the writer's included, and empty space for the
 * rest.
 */
function Bare({ post }: { post: FeedData }) {
  const { medias = [], content, writer } = post;
  // A post without a writer or picture is allowed; an empty address leaves the image out below,
  // while the text keeps its fixed height.
  const face = getThumbnailUrl(writer?.image?.url, 100);
  return (
    <View>
      {face !== '' && <Image source={face} recyclingKey={face} style={{ width: 40, height: 40 }} />}
      <Text style={{ height: 180 }}>{content?.slice(0, 200)}</Text>
      <ScrollView horizontal>
        {medias.slice(0, SEEN).map((media) => {
          const url = getThumbnailUrl(media.image.url, 900);
          // The third argument is true only for a post with a single medium. It looks at the full
          // list, not at the slice, so a post with five media counts as several.
          const box = mediaBox(media, 350, medias.length === 1, 200);
          return <Image key={url} source={url} recyclingKey={url} style={box} />;
        })}
      </ScrollView>
    </View>
  );
}

function Short({ post: { medias = [], content } }: { post: FeedData }) {
  // Only the first medium is used, in a smaller size than in `Bare`: 300 instead of 900.
  const url = getThumbnailUrl(medias[0]?.image.url, 300);
  return (
    <View>
      {url !== '' && <Image source={url} recyclingKey={url} style={{ width: 62, height: 62 }} />}
      <Text style={{ height: 120 }}>{content?.slice(0, 100)}</Text>
    </View>
  );
}

function App() {
  return (
    <SafeAreaProvider>
      <ToastMessage>
        <NavigationContainer>
          <Stack.Navigator screenOptions={{ headerShown: false }}>
            <Stack.Screen name="Posts" component={Posts} />
          </Stack.Navigator>
        </NavigationContainer>
      </ToastMessage>
    </SafeAreaProvider>
  );
}

AppRegistry.registerComponent('posts', () => App);
AppRegistry.runApplication('posts', { rootTag: document.getElementById('root') });
