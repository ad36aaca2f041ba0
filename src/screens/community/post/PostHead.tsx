import { StyleSheet, View } from 'react-native';
import { PostWriter } from '@/components/post/PostWriter';
import { categoryText } from '@/components/post/postTexts';
import { colors } from '@/foundation/colors';
import { SCREEN_CREW_DETAIL, SCREEN_FEED_FILTERING } from '@/foundation/routes';
import { shortened } from '@/foundation/text';
import { openOrReturn, push } from '@/navigation/moves';
import { CustomText } from '@/ui/basic/CustomText';
import { Icon, type IconName } from '@/ui/basic/Icon';
import { Pressable } from '@/ui/basic/Pressable';
import { typeScale } from '@/ui/basic/typeScale';
import type { PostPage } from './usePostPage';

const TITLE_LENGTH = 12;

/** The post's crew, category and writer. */
export function PostHead({ page }: { page: PostPage }) {
  const { post, crew, kind, isRecord, isOwn, sport } = page;
  if (!post) return null;
  const { crewId } = kind;
  const openCrew = (id: number) =>
    openOrReturn(SCREEN_CREW_DETAIL, { crewId: id, entryPoint: 'crewfeed' });
  const openCategory = () =>
    push(SCREEN_FEED_FILTERING, {
      feedActivityId: 0,
      ...(isRecord
        ? { feedActivityIdList: [post.activity_stats?.sport_type_id ?? -1] }
        : { feedCategoryIdList: [post.category?.id ?? -1] }),
    });
  return (
    <>
      <View style={styles.chips}>
        {crewId !== undefined && (
          <Chip
            icon="crew"
            text={shortened(post.crew?.title ?? crew?.title ?? '', TITLE_LENGTH)}
            style={styles.crew}
            onPress={() => openCrew(crewId)}
          />
        )}
        <Chip
          icon={isRecord ? 'route' : 'tag'}
          text={categoryText(post, isRecord ? sport : undefined)}
          onPress={openCategory}
        />
      </View>
      <PostWriter post={post} profileTab={isOwn ? 2 : 1} />
    </>
  );
}

type ChipProps = { icon: IconName; text: string; style?: object; onPress: () => void };

const Chip = ({ icon, text, style, onPress }: ChipProps) => (
  <Pressable
    accessibilityRole="link"
    accessibilityLabel={text}
    hitSlop={8}
    style={[styles.chip, style]}
    onPress={onPress}
  >
    <Icon name={icon} size={16} color={colors.$gray80} />
    <CustomText fontWeight="medium" style={typeScale.detail} props={{ numberOfLines: 1 }}>
      {text}
    </CustomText>
  </Pressable>
);

const styles = StyleSheet.create({
  chips: { flexDirection: 'row', gap: 8, paddingHorizontal: 20, paddingTop: 8 },
  chip: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 4,
    minHeight: 28,
    paddingHorizontal: 8,
    borderRadius: 4,
    backgroundColor: colors.$gray10,
  },
  crew: { flexShrink: 1, backgroundColor: colors.$nature_green10 },
});
