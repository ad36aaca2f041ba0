import { StyleSheet, View } from 'react-native';
import { coverOf, withPhotos } from '@/components/crew/crewRecord';
import { colors } from '@/foundation/colors';
import { getComma } from '@/foundation/format/number';
import { useTimeAgo } from '@/foundation/format/useTimeAgo';
import { getThumbnailUrl } from '@/foundation/media/thumbnailUrl';
import { SCREEN_CREW_DETAIL } from '@/foundation/routes';
import { strings } from '@/foundation/strings';
import { fillText } from '@/foundation/text';
import { push } from '@/navigation/moves';
import type { CrewData } from '@/records';
import { CustomText } from '@/ui/basic/CustomText';
import { Icon } from '@/ui/basic/Icon';
import { Pressable } from '@/ui/basic/Pressable';
import { typeScale } from '@/ui/basic/typeScale';
import { Image } from '@/ui/picture/Image';

type CrewProfileListItemProps = { data: CrewData; entryPoint: string };

/** A crew that a member has founded or joined. */
export function CrewProfileListItem({ data, entryPoint }: CrewProfileListItemProps) {
  const { id, title = '', activity, area, member_count, is_crew_member } = data;
  const members = `${strings.member} ${getComma(member_count ?? 0)}${fillText(strings.people)}`;
  const age = useTimeAgo(data.latest_content_created_at);
  return (
    <Pressable
      accessibilityRole="link"
      accessibilityLabel={[
        title,
        activity?.name,
        area?.dong,
        members,
        is_crew_member && strings.joined,
      ]
        .filter(Boolean)
        .join(', ')}
      feedback="highlight"
      style={styles.row}
      onPress={() =>
        push(SCREEN_CREW_DETAIL, { crewId: id, crewData: withPhotos(data), entryPoint })
      }
    >
      <View style={styles.box}>
        <Image source={{ uri: getThumbnailUrl(coverOf(data), 300) }} style={styles.picture} />
      </View>
      <View style={styles.texts}>
        {activity && <CustomText style={styles.activity}>{activity.name}</CustomText>}
        <CustomText fontWeight="bold" style={typeScale.title} props={oneLine}>
          {title}
        </CustomText>
        <View style={styles.line}>
          <CustomText style={styles.detail}>{area?.dong}</CustomText>
          {area?.dong && age !== '' && <View style={styles.divider} />}
          <CustomText style={[styles.detail, { color: colors.$sunrise_orange_60 }]}>
            {age}
          </CustomText>
        </View>
        <View style={styles.line}>
          <Icon name="person" size={14} color={colors.$txt_secondary} />
          <CustomText style={styles.detail}>{members}</CustomText>
          {is_crew_member && (
            <>
              <Icon name="check" size={14} color={colors.$txt_secondary} />
              <CustomText style={styles.detail}>{strings.joined}</CustomText>
            </>
          )}
        </View>
      </View>
    </Pressable>
  );
}

const oneLine = { numberOfLines: 1 };

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 12,
    paddingVertical: 12,
    paddingHorizontal: 20,
  },
  box: {
    width: 80,
    height: 80,
    borderWidth: 0.5,
    borderColor: colors.$gray20,
    borderBottomRightRadius: 8,
    overflow: 'hidden',
  },
  picture: { width: '100%', height: '100%' },
  texts: { flex: 1, gap: 2 },
  activity: {
    ...typeScale.detail,
    alignSelf: 'flex-start',
    paddingHorizontal: 4,
    backgroundColor: colors.$gray20,
  },
  line: { flexDirection: 'row', alignItems: 'center', gap: 4 },
  detail: { ...typeScale.detail, color: colors.$txt_secondary },
  divider: { width: 1, height: 10, backgroundColor: colors.$gray30 },
});
