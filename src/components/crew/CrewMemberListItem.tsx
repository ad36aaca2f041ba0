import { StyleSheet, View } from 'react-native';
import { colors } from '@/foundation/colors';
import { SCREEN_PROFILE } from '@/foundation/routes';
import { strings } from '@/foundation/strings';
import { push } from '@/navigation/moves';
import type { CrewMember } from '@/records';
import { CustomText } from '@/ui/basic/CustomText';
import { IconButton } from '@/ui/basic/IconButton';
import { labels } from '@/ui/basic/labels';
import { Pressable } from '@/ui/basic/Pressable';
import { typeScale } from '@/ui/basic/typeScale';
import { PersonInRow, personRow } from '../user/PersonInRow';

type CrewMemberListItemProps = {
  data: CrewMember;
  /** The user owns the crew and gets a menu for every other member. */
  isCrewOwner?: boolean;
  handlePressBtnCallback?: (member: CrewMember) => void;
  /** Opens the member in a sheet instead of a page. */
  openMiniProfile?: (member: CrewMember) => void;
};

/** A member of a crew. */
export function CrewMemberListItem({
  data,
  isCrewOwner = false,
  handlePressBtnCallback,
  openMiniProfile,
}: CrewMemberListItemProps) {
  const { id, nickname, area, is_owner } = data;

  const open = () => {
    if (openMiniProfile) openMiniProfile(data);
    else push(SCREEN_PROFILE, { profileId: id });
  };
  return (
    <View style={styles.row}>
      <Pressable
        accessibilityRole={openMiniProfile ? 'button' : 'link'}
        accessibilityLabel={[is_owner && strings.administrator, nickname, area?.dong]
          .filter(Boolean)
          .join(', ')}
        style={styles.member}
        onPress={open}
      >
        <PersonInRow
          data={data}
          before={
            is_owner && (
              <CustomText fontWeight="bold" style={styles.owner}>
                {strings.administrator}
              </CustomText>
            )
          }
          after={
            <CustomText style={styles.area} props={{ numberOfLines: 1 }}>
              {area?.dong}
            </CustomText>
          }
        />
      </Pressable>
      {isCrewOwner && !is_owner && (
        <IconButton
          name="more"
          label={`${nickname ?? ''}, ${labels.more}`}
          size={32}
          onPress={() => handlePressBtnCallback?.(data)}
        />
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  row: personRow,
  member: { flex: 1, alignSelf: 'stretch' },
  owner: {
    ...typeScale.detail,
    flexShrink: 0,
    paddingHorizontal: 4,
    borderRadius: 4,
    overflow: 'hidden',
    color: colors.$white,
    backgroundColor: colors.$gray80,
  },
  // Shrinks before the name does.
  area: { ...typeScale.detail, flexShrink: 1_000, color: colors.$txt_secondary },
});
