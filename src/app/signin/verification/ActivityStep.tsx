import { observer } from 'mobx-react-lite';
import { StyleSheet, View } from 'react-native';
import { CategoryFilterListItem } from '@/components/filter/CategoryFilterListItem';
import { strings } from '@/foundation/strings';
import { useStore } from '@/stores/root';
import { Heading } from '@/ui/basic/Heading';
import { ScrollView } from '@/ui/basic/ScrollView';
import { typeScale } from '@/ui/basic/typeScale';

/** Asks a new member for the activity to see first. */
export const ActivityStep = observer(function ActivityStep({
  onChoose,
}: {
  onChoose: (activityId: number) => void;
}) {
  const { activityCategoryList, onboardingActivityId } = useStore().DataStore;
  return (
    <ScrollView contentContainerStyle={styles.content}>
      <Heading style={styles.title}>{strings.login_activity_title}</Heading>
      <View style={styles.chips}>
        {activityCategoryList
          .filter((activity) => !activity.list_only)
          .map(({ id, name }) => (
            <CategoryFilterListItem
              key={id}
              isFillBG
              isUseIcon={false}
              isOn={id === onboardingActivityId}
              text={name}
              props={{ onPress: () => onChoose(id) }}
            />
          ))}
      </View>
    </ScrollView>
  );
});

const styles = StyleSheet.create({
  content: { paddingHorizontal: 20, paddingTop: 32, paddingBottom: 40, gap: 24 },
  title: { ...typeScale.question },
  chips: { flexDirection: 'row', flexWrap: 'wrap', gap: 8 },
});
