/*
 * Plays videos in three set-ups: with controls, repeating and steered from outside through a
 * handle, and as an upload with the address of a missing file. The scroll callback of the first
 * and the error callback of the third append words to one shared list, printed at the foot of the
 * page, so the order of the calls can be read there. The two buttons act on the second player
 * only.
 */
import { useRef, useState } from 'react';
import { colors } from '@/foundation/colors';
import { CustomText } from '@/ui/basic/CustomText';
import { type VideoHandle, VideoPlayer } from '@/ui/player/VideoPlayer';
import { AppStateActions } from '../AppStateActions';
import { Action, Page, Sample } from '../Page';
import { picture } from '../pictures';

/** Served by the local service. */
const clip = '/files/walk.mp4';
const still = picture(640, 360, '#D8D6EA');

export function VideoPage() {
  const handle = useRef<VideoHandle>(null);
  const [events, setEvents] = useState<string[]>([]);
  // Appends to the latest list, so two calls before the next render are both kept: from [] they
  // give ['잡음', '놓음'], printed as '잡음 놓음'.
  const add = (event: string) => setEvents((last) => [...last, event]);
  return (
    <Page>
      <Sample title="조작 버튼이 있는 동영상">
        <VideoPlayer
          controls
          videoUrl={clip}
          thumbnailUrl={still}
          style={{ height: 210, borderRadius: 8, backgroundColor: colors.$black }}
          resizeMode="contain"
          trackProps={{ place: 'feed', type: 'video', video_id: 7, content_id: 3, title: '설악산' }}
          setIsDisabledScroll={(isDisabled) => add(isDisabled ? '잡음' : '놓음')}
        />
      </Sample>
      <Sample title="목록에서 반복되는 동영상">
        <VideoPlayer
          repeat
          videoUrl={clip}
          thumbnailUrl={still}
          style={{ height: 210, borderRadius: 8 }}
          getRef={(video) => {
            // A ref is enough, as the handle is needed only when a button is pressed and storing
            // it draws nothing anew. While it is null, `?.` makes the buttons do nothing.
            handle.current = video;
          }}
        />
        <Action title="동영상 이어 보기" onPress={() => handle.current?.resume()} />
        <Action title="동영상 멈추기" onPress={() => handle.current?.pause()} />
      </Sample>
      <Sample title="올릴 동영상이 없어졌을 때">
        <VideoPlayer
          isUpload
          isAutoPlay
          videoUrl="/files/missing.mp4"
          thumbnailUrl={still}
          style={{ width: 140, height: 80, borderRadius: 8 }}
          onError={() => add('오류')}
        />
      </Sample>
      <AppStateActions />
      <CustomText props={{ testID: 'events' }}>{events.join(' ')}</CustomText>
    </Page>
  );
}
