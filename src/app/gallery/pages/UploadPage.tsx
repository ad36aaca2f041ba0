/*
 * Opens the upload sheet for one of three places and prints the option chosen in it. Pressing a
 * name stores it in `screen`, which mounts the sheet; the sheet's callback writes the option into
 * `said`, and dismissing the sheet clears `screen`, which unmounts it. The upload button below the
 * page shares none of this state.
 */
import { useState } from 'react';
import { View } from 'react-native';
import { BottomSheetUpload } from '@/components/upload/BottomSheetUpload';
import { UploadBtn } from '@/components/upload/UploadBtn';
import { CustomText } from '@/ui/basic/CustomText';
import { Pressable } from '@/ui/basic/Pressable';
import { Page, Sample } from '../Page';

const places = ['home', 'community', 'crew'];

export function UploadPage() {
  // Undefined means no sheet. Choosing an option leaves this set, so the sheet stays mounted until
  // `onDismiss`.
  const [screen, setScreen] = useState<string>();
  const [said, setSaid] = useState('');
  return (
    <View style={{ flex: 1 }}>
      <Page>
        <Sample title="무엇을 만들지 묻는 시트">
          {places.map((place) => (
            <Pressable key={place} accessibilityRole="button" onPress={() => setScreen(place)}>
              <CustomText style={{ lineHeight: 44 }}>{place}</CustomText>
            </Pressable>
          ))}
        </Sample>
        <CustomText props={{ testID: 'said' }}>{said}</CustomText>
      </Page>
      <UploadBtn screen="home" />
      {screen && (
        <BottomSheetUpload
          screen={screen}
          onCallback={(option) => setSaid(`${option}번`)}
          onDismiss={() => setScreen(undefined)}
        />
      )}
    </View>
  );
}
