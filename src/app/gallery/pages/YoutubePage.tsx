/*
 * Shows the YouTube player with a start time in its link, as a preview fed by a text field, and
 * without controls for a shorts link. The field and the second player share `link`, so each edit
 * reaches the player, which reports back through `setIsYoutubeReady` and so switches the text
 * below it.
 */
import { useState } from 'react';
import { CustomText } from '@/ui/basic/CustomText';
import { CustomTextInput } from '@/ui/input/CustomTextInput';
import { YoutubePlayer } from '@/ui/player/YoutubePlayer';
import { AppStateActions } from '../AppStateActions';
import { Page, Sample } from '../Page';

export function YoutubePage() {
  const [link, setLink] = useState('');
  // False at first, so the text says not ready until the player reports otherwise.
  const [isReady, setIsReady] = useState(false);
  return (
    <Page>
      <Sample title="유튜브 동영상">
        <YoutubePlayer videoLink="https://www.youtube.com/watch?v=ridge&t=90s" />
      </Sample>
      <Sample title="올리기 전에 미리 보기">
        <CustomTextInput
          props={{
            value: link,
            onChangeText: setLink,
            maxLength: 500,
            accessibilityLabel: '유튜브 링크',
          }}
        />
        <YoutubePlayer isUpload videoLink={link} setIsYoutubeReady={setIsReady} />
        <CustomText>{isReady ? '올릴 수 있음' : '올릴 수 없음'}</CustomText>
      </Sample>
      <AppStateActions />
      <Sample title="조작 버튼 없는 쇼츠">
        <YoutubePlayer controls={false} videoLink="https://youtube.com/shorts/valley?t=12" />
      </Sample>
    </Page>
  );
}
