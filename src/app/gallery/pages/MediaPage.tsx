/*
 * Shows thumbnails of selected media and a frame for zooming a picture, and prints what their
 * callbacks report. A press on a thumbnail or its delete button writes the action and the item's
 * id into one shared text, and the frame reports its scale.
 */
import { useState } from 'react';
import { View } from 'react-native';
import type { MediaPick } from '@/platform/media/pick.types';
import { CustomText } from '@/ui/basic/CustomText';
import { CropZoom } from '@/ui/viewer/CropZoom';
import { MessageSelectedMediaListItem } from '@/ui/writing/MessageSelectedMediaListItem';
import { Page, Sample } from '../Page';
import { missingPicture, picture } from '../pictures';

const photo: MediaPick = {
  id: '1',
  uri: picture(400, 300),
  name: 'photo.jpg',
  kind: 'image',
  mime: 'image/jpeg',
  size: 1000,
  width: 400,
  height: 300,
  seconds: 0,
};
/**
 * Whatever isn't set here, such as size and dimensions, carries over from the photo.
 */
const video: MediaPick = {
  ...photo,
  id: '2',
  kind: 'video',
  mime: 'video/mp4',
  seconds: 12,
  thumbnail: picture(300, 400, '#D8D6EA'),
};
/**
 * The thumbnail must be cleared explicitly, or the spread would bring the video's along and there
 * would still be a picture to show.
 */
const unreadable: MediaPick = { ...video, id: '3', uri: missingPicture, thumbnail: undefined };

/**
 * The fourth thumbnail gets no delete handler. It reuses the photo but stands outside the mapped
 * list, so the repeated id doesn't clash as a key.
 */
export function MediaPage() {
  const [said, setSaid] = useState('');
  // Starts at 1, before the frame has reported anything, and is shown with two decimals: 1.5
  // becomes 1.50.
  const [scale, setScale] = useState(1);
  return (
    <Page>
      <Sample title="고른 사진과 동영상" style={{ flexDirection: 'row', gap: 16 }}>
        {[photo, video, unreadable].map((item, index) => (
          <MessageSelectedMediaListItem
            key={item.id}
            data={item}
            index={index}
            handlePressBtnThumbnail={() => setSaid(`보기 ${item.id}`)}
            handlePressBtnDelete={() => setSaid(`삭제 ${item.id}`)}
          />
        ))}
        <MessageSelectedMediaListItem
          data={photo}
          index={3}
          handlePressBtnThumbnail={() => setSaid('보기만')}
        />
      </Sample>
      <CustomText props={{ testID: 'said' }}>{said}</CustomText>
      <Sample title="틀 안에서 확대하고 움직이기">
        <View testID="crop" style={{ width: 280, height: 280 }}>
          <CropZoom
            source={{ uri: picture(800, 600) }}
            width={280}
            height={280}
            onChangeScale={setScale}
          />
        </View>
        <CustomText props={{ testID: 'scale' }}>{`${scale.toFixed(2)}배`}</CustomText>
      </Sample>
    </Page>
  );
}
