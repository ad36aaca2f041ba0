/*
 * Fills a two-column list with square thumbnails. The addresses are generated once at module load
 * and double as row keys, which works because each contains its own index. Each visible cell asks
 * for a thumbnail of its address.
 */
import { LegendList } from '@legendapp/list/react-native';
import { useWindowDimensions } from 'react-native';
import { colors } from '@/foundation/colors';
import { getThumbnailUrl } from '@/foundation/media/thumbnailUrl';
import { Image } from '@/ui/picture/Image';

/** Pictures from the local service. */
const addresses = Array.from({ length: 1000 }, (_, index) => `/pictures/mountain-${index}.JPEG`);

/** A thousand pictures in recycled rows, to test fast scrolling. */
export function PictureListPage() {
  // Rounded up so that two columns leave no gap: a width of 375 gives 188.
  const side = Math.ceil(useWindowDimensions().width / 2);
  return (
    <LegendList
      data={addresses}
      keyExtractor={(address) => address}
      numColumns={2}
      estimatedItemSize={side}
      recycleItems
      renderItem={({ item }) => (
        <Image
          source={{ uri: getThumbnailUrl(item, 300) }}
          style={{ width: side, height: side, backgroundColor: colors.$gray10 }}
        />
      )}
    />
  );
}
