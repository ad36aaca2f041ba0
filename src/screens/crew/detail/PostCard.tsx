import type { ComponentProps } from 'react';
import { StyleSheet, View, type ViewProps } from 'react-native';
import { FeedExpandListItem } from '@/components/post/FeedExpandListItem';
import { colors } from '@/foundation/colors';

type PostCardProps = Omit<ComponentProps<typeof FeedExpandListItem>, 'isCrewDetail'> &
  Pick<ViewProps, 'onLayout'> & { isFirst: boolean };

/** A post on its crew's page, with a separator above unless it is the first. */
export const PostCard = ({ isFirst, onLayout, ...post }: PostCardProps) => (
  <View style={!isFirst && styles.next} onLayout={onLayout}>
    <FeedExpandListItem {...post} isCrewDetail />
  </View>
);

const styles = StyleSheet.create({
  next: { paddingTop: 8, borderTopWidth: 0.5, borderTopColor: colors.$gray20 },
});
