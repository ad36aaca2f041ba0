import { memo, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { coverOf } from '@/components/crew/crewRecord';
import { colors } from '@/foundation/colors';
import { getThumbnailUrl } from '@/foundation/media/thumbnailUrl';
import { strings } from '@/foundation/strings';
import { CustomText } from '@/ui/basic/CustomText';
import { Icon } from '@/ui/basic/Icon';
import { Pressable } from '@/ui/basic/Pressable';
import { typeScale } from '@/ui/basic/typeScale';
import { formLine } from '@/ui/form/FormRow';
import { Image } from '@/ui/picture/Image';
import type { ChangeForm } from './postForm';
import { BottomSheetUploadFeedOption } from './visibility/BottomSheetUploadFeedOption';
import type { Visibility } from './visibility/visibility';

type VisibilityRowProps = Visibility & {
  isEdit: boolean;
  isFixedCrewFeed: boolean;
  change: ChangeForm;
};

/** Who can see the post. A published community post stays public. */
export const VisibilityRow = memo(function VisibilityRow({
  change,
  ...visibility
}: VisibilityRowProps) {
  const { isEdit, isCrewFeed, isPrivate, crewData } = visibility;
  const [isOpen, setIsOpen] = useState(false);
  const isChangeable = isCrewFeed || !isEdit;
  return (
    <>
      <Pressable
        accessibilityRole="button"
        feedback="highlight"
        disabled={!isChangeable}
        style={styles.row}
        onPress={() => setIsOpen(true)}
      >
        {isCrewFeed ? (
          <Image
            source={{ uri: getThumbnailUrl(coverOf(crewData ?? {}), 100) }}
            style={styles.picture}
          />
        ) : (
          <Icon name="globe" size={24} />
        )}
        <View style={styles.texts}>
          {isCrewFeed && (
            <CustomText style={styles.detail}>
              {isPrivate ? strings.open_crew_member : strings.open_all}
            </CustomText>
          )}
          <CustomText fontWeight="bold" style={typeScale.row} props={{ numberOfLines: 1 }}>
            {isCrewFeed ? crewData?.title : strings.public_feed}
          </CustomText>
        </View>
        {isChangeable && <Icon name="chevronRight" size={20} color={colors.$gray60} />}
      </Pressable>
      {isOpen && (
        <BottomSheetUploadFeedOption
          {...visibility}
          onDismiss={() => setIsOpen(false)}
          onCallback={(chosen) => change({ isPrivate: false, crewData: undefined, ...chosen })}
        />
      )}
    </>
  );
});

const styles = StyleSheet.create({
  row: { ...formLine, paddingVertical: 8 },
  picture: { width: 36, height: 36, borderRadius: 4, backgroundColor: colors.$gray10 },
  texts: { flex: 1 },
  detail: { ...typeScale.detail, color: colors.$txt_secondary },
});
