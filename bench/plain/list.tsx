// A bare list of the library that the app's lists use: each row has a picture and a title. Two
// columns like the store, or with `?rows` one column like the own products.
import 'expo';
import { LegendList } from '@legendapp/list/react-native';
import { Image } from 'expo-image';
import { useEffect, useState } from 'react';
import { AppRegistry, Text, View } from 'react-native';
import { getThumbnailUrl } from '../../src/foundation/media/thumbnailUrl';
import type { CursorPage, ProductData } from '../../src/records';

const PICTURE = 88;
const ROW = 181;
const isInRows = location.search === '?rows';

function App() {
  const [products, setProducts] = useState<ProductData[]>([]);
  useEffect(() => {
    fetch('/v3/stores/products')
      .then((response) => response.json())
      .then(({ results }: CursorPage<ProductData>) => setProducts(results));
  }, []);
  return (
    <LegendList
      id="list"
      style={{ flex: 1 }}
      data={products}
      keyExtractor={({ id }) => String(id)}
      renderItem={({ item }: { item: ProductData }) => <Row product={item} />}
      numColumns={isInRows ? 1 : 2}
      estimatedItemSize={isInRows ? ROW : 290}
      recycleItems
    />
  );
}

function Row({ product }: { product: ProductData }) {
  const url = getThumbnailUrl(product.image?.url, 300);
  return (
    <View>
      <Image
        source={url}
        recyclingKey={url}
        style={{ width: isInRows ? PICTURE : undefined, aspectRatio: 1 }}
      />
      <Text style={{ height: isInRows ? ROW - PICTURE : 104 }}>{product.title}</Text>
    </View>
  );
}

AppRegistry.registerComponent('list', () => App);
AppRegistry.runApplication('list', { rootTag: document.getElementById('root') });
