// A bare home: the pictures, icons and texts that the app's home shows first, from the same
// responses and with the same libraries, but without any interaction. It also requests the sections
// further down and the chats for the tab bar's unread count, since any such home needs them.
import 'expo';
import { NavigationContainer } from '@react-navigation/native';
import { createNativeStackNavigator } from '@react-navigation/native-stack';
import axios from 'axios';
import { Image } from 'expo-image';
import { observer } from 'mobx-react-lite';
import { types } from 'mobx-state-tree';
import { useEffect } from 'react';
import { AppRegistry, FlatList, StyleSheet, Text, View } from 'react-native';
import { SafeAreaProvider } from 'react-native-safe-area-context';
import type { Activity, Banner, ChatRoom, ProductData } from '../../src/records';
import '../../src/app/fonts';
import { type IconName, icons } from '../../src/assets/icons';
import { discountRate } from '../../src/components/product/discount';
import { getComma } from '../../src/foundation/format/number';
import { getThumbnailUrl } from '../../src/foundation/media/thumbnailUrl';

/**
 * Draws a still home from live responses. `load` runs when `Home` mounts, requests in two rounds
 * and writes the results into one store at module level; `Home` observes that store and redraws
 * after a write. Without a banner it renders nothing, so the view with the test ID `shown` appears
 * together with the first content. The chats are read only after that first write, and a second
 * write adds the unread count.
 */
type Section = { title: string; products: ProductData[] };

const Stack = createNativeStackNavigator();
/**
 * `types.frozen` keeps a response as one immutable value instead of a tree of models, so lists are
 * replaced whole. Writes must go through `show`, as MobX-State-Tree rejects changes from outside
 * an action. It assigns just the keys it gets, so setting `unread` later leaves the banners alone.
 */
const store = types
  .model({
    banners: types.frozen<Banner[]>([]),
    activities: types.frozen<Activity[]>([]),
    sections: types.frozen<Section[]>([]),
    below: types.frozen<unknown[]>([]),
    unread: 0,
  })
  .actions((self) => ({ show: (values: object) => Object.assign(self, values) }))
  .create();

async function load() {
  // Read once per `load`, so the session must be in `sessionStorage` before `Home` mounts.
  const headers = { authorization: `Bearer ${sessionStorage.getItem('_quarel_jwt')}` };
  const get = async (path: string) => (await axios.get(`/v3/${path}`, { headers })).data;
  // The second round starts only after both of these, although the answer of `home-modules` is
  // dropped. If a request in either round rejects, the first `store.show` isn't reached and the
  // screen stays empty.
  const [configuration] = await Promise.all([get('app/config'), get('home-modules')]);
  // The names follow the order of the paths: four are named and the other four land in `below`. A
  // path inserted further up shifts the names.
  const [banners, popular, recent, latest, ...below] = await Promise.all(
    [
      'banners?banner_type=2',
      'home-modules/products?page_size=18&sort=popular',
      'home-modules/recent-viewed-products?page_size=12',
      'home-modules/products?page_size=18&sort=latest',
      'home-modules/products-related-to-recent-viewed-products?page_size=12',
      'home-modules/products?page_size=12&activity_id=1&sort=latest',
      'home-modules/boards?page_size=9&sort=latest',
      'home-modules/crews?page_size=9&sort=latest',
    ].map(get),
  );
  // Up to eight activities join the two shortcuts, so at most ten tiles. Six products per section
  // fill two rows of three. `below` is stored but not rendered.
  store.show({
    banners: banners.results,
    activities: configuration.activities.slice(0, 8),
    sections: [
      { title: '지금 인기 있는 상품', products: popular.results.slice(0, 6) },
      { title: '최근 본 상품', products: recent.results.slice(0, 6) },
      { title: '방금 올라온 상품', products: latest.results.slice(0, 6) },
    ],
    below,
  });
  const rooms: ChatRoom[] = [];
  // Each page gives the address of the next, so they can't be requested in parallel. That address
  // is used as it comes, which is why the first one includes `/v3/` and bypasses `get`. A null
  // `next` ends the loop.
  for (let next = '/v3/chats/chatrooms?page_size=30'; next; ) {
    const { data } = await axios.get(next, { headers });
    rooms.push(...data.results);
    next = data.next;
  }
  // A missing count adds 0: rooms with 2, null and 3 give 5.
  store.show({ unread: rooms.reduce((sum, room) => sum + (room.unread_message_count ?? 0), 0) });
}

const shortcuts = [
  ['bookmarkFilled', '관심 상품'],
  ['shieldFilled', '브랜드관'],
] as const;

/**
 * The icon's name also identifies the tab: `Home` compares it with 'message' to place the unread
 * count. `as const` keeps the names literal, as `Sign` accepts only an `IconName`.
 */
const tabs = [
  ['homeFilled', '홈'],
  ['store', '스토어'],
  ['community', '커뮤니티'],
  ['message', '메시지'],
  ['person', '마이'],
] as const;

/**
 * SVG paints in document order, so the white `over` strokes stay visible on top of the `solid`
 * shape.
 */
function Sign({ name, size = 32 }: { name: IconName; size?: number }) {
  const { line, solid, over } = icons[name];
  return (
    <svg aria-hidden width={size} height={size} viewBox="0 0 24 24">
      {solid && <path d={solid} />}
      {line && <path d={line} fill="none" stroke="black" />}
      {over && <path d={over} fill="none" stroke="white" />}
    </svg>
  );
}

const Home = observer(function Home() {
  useEffect(() => {
    load();
  }, []);
  // Reading the store during the render is what subscribes the observer; values read outside it
  // would not cause a redraw.
  const { banners, activities, sections, unread } = store;
  const [banner] = banners;
  // Has to come after `useEffect`, since hooks must run in every render and the effect is what
  // loads the banners.
  if (!banner) return null;
  return (
    <View testID="shown" style={{ flex: 1 }}>
      <View style={{ flexDirection: 'row' }}>
        <Sign name="menu" />
        <Text style={[styles.regular, { flex: 1 }]}>쿠아렐에서 검색하세요!</Text>
        <Sign name="bell" />
      </View>
      <FlatList
        data={sections}
        keyExtractor={({ title }) => title}
        renderItem={({ item }) => <Products section={item} />}
        ListHeaderComponent={
          <>
            <Image source={getThumbnailUrl(banner.image?.url, 900)} style={{ height: 187 }} />
            <Text style={styles.bold}>{banner.content}</Text>
            <Text style={styles.bold}>{banner.title}</Text>
            <Text style={styles.bold}>{`1 / ${banners.length}`}</Text>
            <View style={{ flexDirection: 'row', flexWrap: 'wrap' }}>
              {shortcuts.map(([icon, name]) => (
                <View key={name} style={styles.shortcut}>
                  <Sign name={icon} />
                  <Text style={styles.bold}>{name}</Text>
                </View>
              ))}
              {activities.map(({ id, name, image }) => (
                <View key={id} style={styles.shortcut}>
                  <Image source={image?.url} style={{ width: 48, height: 48 }} />
                  <Text style={styles.bold}>{name}</Text>
                </View>
              ))}
            </View>
          </>
        }
      />
      <View style={{ flexDirection: 'row' }}>
        <Sign name="plus" />
        <Text style={styles.bold}>글쓰기</Text>
      </View>
      <View style={{ flexDirection: 'row', height: 60 }}>
        {tabs.map(([icon, name]) => (
          <View key={name} style={{ flex: 1 }}>
            <Sign name={icon} />
            <Text style={styles.medium}>{name}</Text>
            {icon === 'message' && <Text style={styles.bold}>{unread}</Text>}
          </View>
        ))}
      </View>
    </View>
  );
});

/**
 * Three products of 33% take 99% of the width, so the fourth wraps into a new row. The title's 90%
 * leaves the rest of its line to the arrow. A discount of 0 shows the price alone.
 */
function Products({ section }: { section: Section }) {
  return (
    <View style={{ flexDirection: 'row', flexWrap: 'wrap' }}>
      <Text style={[styles.bold, { width: '90%' }]}>{section.title}</Text>
      <Sign name="chevronRight" size={24} />
      {section.products.map((product) => (
        <View key={product.id} style={{ width: '33%', height: 190 }}>
          <Image source={getThumbnailUrl(product.image?.url, 300)} style={{ aspectRatio: 1 }} />
          <Sign name="bookmark" size={24} />
          <Text numberOfLines={2} style={styles.bold}>
            {product.title}
          </Text>
          <Text style={styles.bold}>
            {discountRate(product) > 0 && (
              <Text style={styles.medium}>{`${discountRate(product)}% `}</Text>
            )}
            {`${getComma(product.price)}원`}
          </Text>
        </View>
      ))}
    </View>
  );
}

const styles = StyleSheet.create({
  regular: { fontFamily: 'AppleSDGothicNeoR' },
  medium: { fontFamily: 'AppleSDGothicNeoM' },
  bold: { fontFamily: 'AppleSDGothicNeoB' },
  shortcut: { width: 70, height: 86 },
});

function App() {
  return (
    <SafeAreaProvider>
      <NavigationContainer>
        <Stack.Navigator screenOptions={{ headerShown: false }}>
          <Stack.Screen name="Home" component={Home} />
        </Stack.Navigator>
      </NavigationContainer>
    </SafeAreaProvider>
  );
}

AppRegistry.registerComponent('home', () => App);
AppRegistry.runApplication('home', { rootTag: document.getElementById('root') });
