/*
 * Draws each entry of `drawingNames` with its name below, three to a line, as three widths of 33%
 * still fit. A drawing added to that list appears here without a change to the page.
 */
import { View } from 'react-native';
import { drawingNames } from '@/assets/drawings';
import { CustomText } from '@/ui/basic/CustomText';
import { Drawing } from '@/ui/drawing/Drawing';
import { Page, Sample } from '../Page';

export function DrawingPage() {
  return (
    <Page>
      <Sample title="빈 화면의 그림" style={{ flexDirection: 'row', flexWrap: 'wrap', rowGap: 16 }}>
        {drawingNames.map((name) => (
          <View key={name} style={{ width: '33%', alignItems: 'center', gap: 4 }}>
            <Drawing name={name} />
            <CustomText style={{ fontSize: 11 }}>{name}</CustomText>
          </View>
        ))}
      </Sample>
    </Page>
  );
}
