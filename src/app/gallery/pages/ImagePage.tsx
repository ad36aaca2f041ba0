/*
 * Shows the picture components with addresses that load, are empty or fail, so that each fallback
 * can be seen. Loadable addresses come from `picture` and failing ones from `missingPicture`. Two
 * components report back through callbacks, and the page prints what they say: how many times a
 * picture failed, and which size `AutoScaleImage` found.
 */
import { useState } from 'react';
import { View } from 'react-native';
import { ProfileThumbnail } from '@/components/user/ProfileThumbnail';
import { colors } from '@/foundation/colors';
import { AutoScaleImage } from '@/screens/product/detail/AutoScaleImage';
import { CustomText } from '@/ui/basic/CustomText';
import { Image, type ResizeMode } from '@/ui/picture/Image';
import { ImageOrDrawing } from '@/ui/picture/ImageOrDrawing';
import { NinePatchImage } from '@/ui/picture/NinePatchImage';
import { Page, Sample } from '../Page';
import { missingPicture, picture } from '../pictures';

const row = { flexDirection: 'row', flexWrap: 'wrap', gap: 12 } as const;
/**
 * The samples put a wide picture into a square, where the modes differ clearly. For 160 × 90 in a
 * box of 72 × 72, cover scales by 72 / 90 = 0.8 to 128 × 72 and cuts the sides, while contain
 * scales by 72 / 160 = 0.45 to 72 × 40.5 and leaves the gray ground visible above and below.
 */
const modes: ResizeMode[] = ['cover', 'contain', 'stretch', 'center'];
/**
 * Spread over the nine pieces by `piece % 3`: pieces 0, 3 and 6 get the first colour, 1, 4 and 7
 * the second, 2, 5 and 8 the third. Consecutive pieces thus differ, which makes the seams visible.
 */
const skies = ['#BFDCE6', '#F3E3C8', '#D8D6EA'];
/**
 * One size for all four corners. In the box of height 88, two corners of 20 leave 48 between them.
 */
const corner = { width: 20, height: 20 };

/**
 * Among the drawings, the crew gets an address that fails and the other two an empty one, so both
 * ways to a fallback are covered. Among the thumbnails, the missing address is keyed by an empty
 * string, which works for one such entry in the list only.
 */
export function ImagePage() {
  // Counts the calls of `onError`. The updater form adds to the latest count, even if several
  // failures arrive before the next render.
  const [tries, setTries] = useState(0);
  // Stays empty until `getSize` is called, so no text shows before the picture has been measured.
  const [size, setSize] = useState('');
  return (
    <Page>
      <Sample title="채우기: cover, contain, stretch, center" style={row}>
        {modes.map((mode) => (
          <Image
            key={mode}
            source={{ uri: picture(160, 90) }}
            resizeMode={mode}
            style={{ width: 72, height: 72, backgroundColor: colors.$gray20 }}
          />
        ))}
      </Sample>
      <Sample title="도구의 기본 보기" style={row}>
        {modes.map((mode) => (
          <Image
            key={mode}
            isFastImage={false}
            source={{ uri: picture(160, 90) }}
            resizeMode={mode}
            style={{ width: 72, height: 72, backgroundColor: colors.$gray20 }}
          />
        ))}
      </Sample>
      <Sample title="주소가 없는 사진은 자리만 지켜요" style={row}>
        <Image
          source={{ uri: '' }}
          style={{ width: 72, height: 72, backgroundColor: colors.$gray20 }}
        />
      </Sample>
      <Sample title="불러올 수 없는 사진은 다시 요청하다가 멈춰요">
        <Image
          source={{ uri: missingPicture }}
          onError={() => setTries((last) => last + 1)}
          style={{ width: 72, height: 72, backgroundColor: colors.$gray20 }}
        />
        <CustomText props={{ testID: 'tries' }}>{`실패 ${tries}번`}</CustomText>
      </Sample>
      <Sample title="상품, 크루, 게시글의 사진이 없을 때는 그림" style={row}>
        {(['product', 'crew', 'mountains'] as const).map((drawing, index) => (
          <ImageOrDrawing
            key={drawing}
            drawing={drawing}
            source={{ uri: index === 1 ? missingPicture : '' }}
            style={{ width: 72, height: 72, borderRadius: 8 }}
          />
        ))}
        <ImageOrDrawing
          drawing="product"
          source={{ uri: picture(90, 90) }}
          style={{ width: 72, height: 72, borderRadius: 8 }}
        />
      </Sample>
      <Sample title="너비에 맞춘 높이">
        <AutoScaleImage
          source={{ uri: picture(800, 600) }}
          style={{ width: 240 }}
          getSize={({ width, height }) => setSize(`${width} × ${height}`)}
        />
        <CustomText props={{ testID: 'size' }}>{size}</CustomText>
      </Sample>
      <Sample title="사람의 사진: 있음, 없음, 불러올 수 없음" style={row}>
        {[picture(120, 120), undefined, missingPicture].map((uri) => (
          <View
            key={uri ?? ''}
            style={{ width: 72, height: 72, borderRadius: 36, overflow: 'hidden' }}
          >
            <ProfileThumbnail uri={uri} />
          </View>
        ))}
        <View style={{ width: 40, height: 40, borderRadius: 20, overflow: 'hidden' }}>
          <ProfileThumbnail defaultThumbnailSize={30} />
        </View>
      </Sample>
      <Sample title="아홉 조각 그림">
        <View style={{ height: 88 }}>
          <NinePatchImage
            images={[0, 1, 2, 3, 4, 5, 6, 7, 8].map((piece) => ({
              uri: picture(40, 40, skies[piece % 3]),
            }))}
            styleTL={corner}
            styleTR={corner}
            styleBL={corner}
            styleBR={corner}
          />
        </View>
      </Sample>
    </Page>
  );
}
