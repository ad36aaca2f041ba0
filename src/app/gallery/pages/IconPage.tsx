/*
 * Draws each icon of `iconNames` with its name, five to a line, then samples of size, colour and
 * shadow with fixed icons. An icon added to the list appears in the first sample by itself. The
 * white icons stand on gray, since on a white ground only their shadows would show.
 */
import { View } from 'react-native';
import { iconNames } from '@/assets/icons';
import { colors } from '@/foundation/colors';
import { CustomText } from '@/ui/basic/CustomText';
import { Icon } from '@/ui/basic/Icon';
import { Page, Sample } from '../Page';

/**
 * Names and sizes serve as React keys here, so neither list may hold a duplicate.
 */
export function IconPage() {
  return (
    <Page>
      <Sample title="모든 아이콘" style={{ flexDirection: 'row', flexWrap: 'wrap', rowGap: 16 }}>
        {iconNames.map((name) => (
          <View key={name} style={{ width: '20%', alignItems: 'center', gap: 4 }}>
            <Icon name={name} size={32} />
            <CustomText style={{ fontSize: 9, lineHeight: 12 }}>{name}</CustomText>
          </View>
        ))}
      </Sample>
      <Sample title="크기와 색" style={{ flexDirection: 'row', alignItems: 'center', gap: 12 }}>
        {[12, 16, 20, 24, 32, 44].map((size) => (
          <Icon key={size} name="heart" size={size} color={colors.$sunrise_orange} />
        ))}
      </Sample>
      <Sample
        title="사진 위에서 보이는 그림자"
        style={{ flexDirection: 'row', gap: 12, backgroundColor: colors.$gray20, padding: 12 }}
      >
        <Icon name="close" size={32} color={colors.$white} hasShadow />
        <Icon name="download" size={32} color={colors.$white} hasShadow />
        <Icon name="bookmark" size={32} color={colors.$white} hasShadow />
        <Icon name="play" size={32} color={colors.$white} hasShadow />
      </Sample>
    </Page>
  );
}
