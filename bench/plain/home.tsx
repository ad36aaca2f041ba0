// A bare home: the pictures and texts that the app's home shows at first, from the same answers and
// on the same libraries, without anything that can be pressed, moved or changed.
import 'expo';
import { NavigationContainer } from '@react-navigation/native';
import { createNativeStackNavigator } from '@react-navigation/native-stack';
import axios from 'axios';
import { Image } from 'expo-image';
import { observer } from 'mobx-react-lite';
import { types } from 'mobx-state-tree';
import { useEffect } from 'react';
import { AppRegistry, FlatList, Text, View } from 'react-native';
import { SafeAreaProvider } from 'react-native-safe-area-context';
import type { Activity, Banner, ProductData } from '../../src/api/types';
import { getThumbnailUrl } from '../../src/foundation/media/thumbnailUrl';

type Section = { title: string; products: ProductData[] };

const Stack = createNativeStackNavigator();
const store = types
  .model({
    banner: types.frozen<Banner>(),
    activities: types.frozen<Activity[]>([]),
    sections: types.frozen<Section[]>([]),
  })
  .actions((self) => ({ show: (values: object) => Object.assign(self, values) }))
  .create({ banner: {} as Banner });

async function load() {
  const headers = { authorization: `Bearer ${sessionStorage.getItem('_quarel_jwt')}` };
  const get = async (path: string) => (await axios.get(`/v3/${path}`, { headers })).data;
  const [banners, configuration, popular, recent] = await Promise.all([
    get('banners?banner_type=2'),
    get('app/config'),
    get('home-modules/products?page_size=18&sort=popular'),
    get('home-modules/recent-viewed-products?page_size=12'),
  ]);
  store.show({
    banner: banners.results[0],
    activities: configuration.activities.slice(0, 8),
    sections: [
      { title: '지금 인기 있는 상품', products: popular.results.slice(0, 6) },
      { title: '최근 본 상품', products: recent.results.slice(0, 6) },
    ],
  });
}

const Home = observer(function Home() {
  useEffect(() => {
    load();
  }, []);
  const { banner, activities, sections } = store;
  if (sections.length === 0) return null;
  return (
    <View testID="shown" style={{ flex: 1 }}>
      <Text>쿠아렐에서 검색하세요!</Text>
      <FlatList
        data={sections}
        keyExtractor={({ title }) => title}
        renderItem={({ item }) => <Products section={item} />}
        ListHeaderComponent={
          <>
            <Image source={getThumbnailUrl(banner.image?.url, 900)} style={{ height: 187 }} />
            <Text>{banner.content}</Text>
            <Text>{banner.title}</Text>
            <View style={{ flexDirection: 'row', flexWrap: 'wrap' }}>
              {activities.map(({ id, name, image }) => (
                <View key={id} style={{ width: 70, height: 86 }}>
                  <Image source={image?.url} style={{ width: 48, height: 48 }} />
                  <Text>{name}</Text>
                </View>
              ))}
            </View>
          </>
        }
      />
      <View style={{ flexDirection: 'row', height: 60 }}>
        {['홈', '스토어', '커뮤니티', '메시지', '마이'].map((name) => (
          <Text key={name} style={{ flex: 1 }}>
            {name}
          </Text>
        ))}
      </View>
    </View>
  );
});

function Products({ section }: { section: Section }) {
  return (
    <View style={{ flexDirection: 'row', flexWrap: 'wrap' }}>
      <Text style={{ width: '100%' }}>{section.title}</Text>
      {section.products.map(({ id, title, price, image }) => (
        <View key={id} style={{ width: '33%', height: 190 }}>
          <Image source={getThumbnailUrl(image?.url, 300)} style={{ aspectRatio: 1 }} />
          <Text numberOfLines={2}>{title}</Text>
          <Text>{price}</Text>
        </View>
      ))}
    </View>
  );
}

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
