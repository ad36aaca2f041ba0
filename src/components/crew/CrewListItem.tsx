import { observer } from 'mobx-react-lite';
import { useState } from 'react';
import { StyleSheet, useWindowDimensions, View } from 'react-native';
import { colors } from '@/foundation/colors';
import { getComma } from '@/foundation/format/number';
import { getThumbnailUrl } from '@/foundation/media/thumbnailUrl';
import { SCREEN_CREW_DETAIL } from '@/foundation/routes';
import { strings } from '@/foundation/strings';
import { fillText } from '@/foundation/text';
import { trackEvent } from '@/foundation/tracking/tracking';
import { push } from '@/navigation/moves';
import type { CrewData } from '@/records';
import { CustomText } from '@/ui/basic/CustomText';
import { Icon } from '@/ui/basic/Icon';
import { Pages } from '@/ui/basic/Pages';
import { Pressable } from '@/ui/basic/Pressable';
import { typeScale } from '@/ui/basic/typeScale';
import { Image } from '@/ui/picture/Image';
import { coverOf, withPhotos } from './crewRecord';

type CrewListItemProps = {
  data: CrewData;
  /** On the home: only the cover, without margins. */
  isHome?: boolean;
  /** Index in the list; the first card has no top margin. */
  index?: number;
  /** Title of the home section, for the statistics. */
  sectionTitle?: string;
  /** Passed to the crew's page: where it was opened from. */
  entryPoint?: string;
};

/** A crew with its photos. */
export const CrewListItem = observer(function CrewListItem({
  data,
  isHome = false,
  index,
  sectionTitle = '',
  entryPoint,
}: CrewListItemProps) {
  const members = `${strings.member} ${getComma(data.member_count)}${fillText(strings.people)}`;
  const open = () => {
    if (isHome) trackEvent('home_content_group', { type: sectionTitle, content_id: data.id });
    push(SCREEN_CREW_DETAIL, { crewId: data.id, crewData: withPhotos(data), entryPoint });
  };
  const name = [
    data.title,
    data.activity?.name,
    data.area?.dong,
    members,
    data.is_crew_member && strings.joined,
  ];
  return (
    <Pressable
      accessibilityRole="link"
      accessibilityLabel={name.filter(Boolean).join(', ')}
      style={!isHome && [styles.inList, index === 0 && styles.first]}
      onPress={open}
    >
      <View style={styles.photos}>
        <Photos urls={isHome ? [coverOf(data)] : (data.images ?? []).map(({ url }) => url)} />
        {data.activity && <CustomText style={styles.activity}>{data.activity.name}</CustomText>}
      </View>
      <View aria-hidden style={styles.texts}>
        <View style={styles.line}>
          {data.is_pinned && <Icon name="pinFilled" size={20} />}
          <CustomText fontWeight="bold" style={styles.title} props={oneLine}>
            {data.title}
          </CustomText>
        </View>
        <CustomText style={styles.description} props={oneLine}>
          {data.description}
        </CustomText>
        <View style={styles.line}>
          {data.area?.dong && (
            <>
              <CustomText style={styles.detail} props={oneLine}>
                {data.area.dong}
              </CustomText>
              <View style={styles.divider} />
            </>
          )}
          <Icon name="people" size={16} color={colors.$txt_secondary} />
          <CustomText style={styles.detail}>{members}</CustomText>
          {data.is_crew_member && (
            <>
              <Icon name="check" size={12} />
              <CustomText fontWeight="medium" style={styles.joined}>
                {strings.joined}
              </CustomText>
            </>
          )}
        </View>
      </View>
    </Pressable>
  );
});

const oneLine = { numberOfLines: 1 };

function Photos({ urls }: { urls: string[] }) {
  const pageWidth = Math.ceil(useWindowDimensions().width) - 40;
  const [current, setCurrent] = useState(0);
  const picture = (url = '') => (
    <Image source={{ uri: getThumbnailUrl(url, 900) }} style={styles.photo} />
  );
  if (urls.length < 2) return picture(urls[0]);
  return (
    <>
      <Pages
        count={urls.length}
        pageWidth={pageWidth}
        current={current}
        onChange={setCurrent}
        renderPage={(page) => picture(urls[page])}
      />
      <View style={styles.dots}>
        {urls.map((url, place) => (
          <View key={url} style={[styles.dot, place === current && styles.currentDot]} />
        ))}
      </View>
    </>
  );
}

const styles = StyleSheet.create({
  inList: { paddingHorizontal: 20, paddingVertical: 16 },
  first: { paddingTop: 0 },
  photos: {
    height: 162,
    borderRadius: 8,
    borderBottomRightRadius: 20,
    backgroundColor: colors.$gray10,
    overflow: 'hidden',
  },
  photo: { width: '100%', height: 162, borderWidth: 0.5, borderColor: colors.$border_2 },
  activity: {
    ...typeScale.detail,
    position: 'absolute',
    top: 8,
    left: 8,
    paddingHorizontal: 8,
    paddingVertical: 4,
    borderRadius: 4,
    overflow: 'hidden',
    color: colors.$white,
    backgroundColor: colors.$black_a70,
  },
  dots: {
    position: 'absolute',
    bottom: 8,
    alignSelf: 'center',
    flexDirection: 'row',
    gap: 6,
    pointerEvents: 'none',
  },
  dot: {
    width: 10,
    height: 10,
    borderWidth: 2,
    borderRadius: 5,
    borderColor: colors.$black_a25,
    backgroundColor: colors.$white_a50,
  },
  currentDot: { backgroundColor: colors.$white },
  texts: { gap: 2, marginTop: 12 },
  line: { flexDirection: 'row', alignItems: 'center', gap: 4 },
  title: typeScale.title,
  description: typeScale.body,
  detail: { ...typeScale.detail, color: colors.$txt_secondary },
  divider: { width: 1, height: 12, marginHorizontal: 4, backgroundColor: colors.$gray30 },
  joined: typeScale.detail,
});
