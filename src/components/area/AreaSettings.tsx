/*
 * Lists the activity area and the interest areas from `AuthStore.userInfo` and leads to the
 * searches that change them. Changing the activity area asks a question first, and deleting an
 * interest area goes through `DeleteAlert`; local state opens and closes both. The areas are not
 * copied into that state to be listed, so a row appears or goes only when the store's `userInfo`
 * changes.
 */
import { observer } from 'mobx-react-lite';
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { colors } from '@/foundation/colors';
import { MAX_LENGTH_INTEREST_LOCATION } from '@/foundation/config';
import { strings } from '@/foundation/strings';
import { useInFlightGuard } from '@/foundation/useInFlightGuard';
import type { Area } from '@/records';
import { enqueueRequest } from '@/stores/requests';
import { useStore } from '@/stores/root';
import { Alert } from '@/ui/alert/Alert';
import { Question } from '@/ui/alert/Question';
import { CustomText } from '@/ui/basic/CustomText';
import { Heading } from '@/ui/basic/Heading';
import { Icon } from '@/ui/basic/Icon';
import { IconButton } from '@/ui/basic/IconButton';
import { labels } from '@/ui/basic/labels';
import { Pressable } from '@/ui/basic/Pressable';
import { ScrollView } from '@/ui/basic/ScrollView';
import { typeScale } from '@/ui/basic/typeScale';
import { PageHeader } from '@/ui/page/PageHeader';
import { failureToast } from '@/ui/toast/failureToast';
import { useToast } from '@/ui/toast/ToastMessage';

/**
 * The parent owns the navigation. In `LocationSetting`, `onChange` and `onAdd` slide the search
 * over this page, which stays mounted beneath it.
 */
type AreaSettingsProps = {
  onClose: () => void;
  /** Opens the search for another activity area. */
  onChange: () => void;
  /** Opens the search for an interest area. */
  onAdd: () => void;
};

/** The user's activity area and interest areas. */
export const AreaSettings = observer(function AreaSettings({
  onClose,
  onChange,
  onAdd,
}: AreaSettingsProps) {
  // Added to the 40 below the last row, so the list can be scrolled clear of the system's bar: an
  // inset of 34 gives 74.
  const { bottom } = useSafeAreaInsets();
  const { userInfo } = useStore().AuthStore;
  const [isChanging, setIsChanging] = useState(false);
  // The area that the user is being asked about, not one that is already gone. Setting it opens
  // the alert, and undefined closes it.
  const [deleted, setDeleted] = useState<Area>();
  // Has one entry for each allowed area, so that free places become buttons for adding. Were the
  // limit 3 and the user had one area, the slots would be that area, undefined and undefined.
  // Without `userInfo` they are all empty, and areas beyond the limit are not drawn.
  const slots = Array.from(
    { length: MAX_LENGTH_INTEREST_LOCATION },
    (_, slot) => userInfo?.interest_area?.[slot],
  );
  return (
    <View style={styles.page}>
      <PageHeader
        title={strings.setting_location}
        right={<IconButton name="close" size={32} label={labels.close} onPress={onClose} />}
      />
      <ScrollView contentContainerStyle={[styles.content, { paddingBottom: bottom + 40 }]}>
        <PartHeading text={strings.activity_location} guide={strings.setting_activity_location} />
        <View style={styles.box}>
          <AreaName area={userInfo?.area} />
          <IconButton
            name="edit"
            label={`${strings.activity_location} ${labels.change}`}
            onPress={() => setIsChanging(true)}
          />
        </View>
        <View style={styles.divider} />
        <PartHeading text={strings.interest_location} guide={strings.setting_interest_location} />
        {slots.map((area, slot) =>
          area ? (
            <View key={area.id} style={styles.box}>
              <AreaName area={area} />
              <IconButton
                name="close"
                label={`${area.dong} ${labels.delete}`}
                onPress={() => setDeleted(area)}
              />
            </View>
          ) : (
            <Pressable
              // biome-ignore lint/suspicious/noArrayIndexKey: empty slots have no id
              key={slot}
              accessibilityRole="button"
              style={[styles.box, styles.emptySlot]}
              onPress={onAdd}
            >
              <Icon name="plus" size={20} color={colors.$txt_secondary} />
              <CustomText style={styles.add}>{strings.add_location}</CustomText>
            </Pressable>
          ),
        )}
      </ScrollView>
      {isChanging && (
        <Question
          alertType="changeActivityLocation"
          onYes={onChange}
          onClose={() => setIsChanging(false)}
        />
      )}
      {deleted && <DeleteAlert area={deleted} onClose={() => setDeleted(undefined)} />}
    </View>
  );
});

/** Stays open until the area is deleted. Lists that were filtered by it then show all areas. */
function DeleteAlert({ area, onClose }: { area: Area; onClose: () => void }) {
  // The store's method is called with the id alone. The alert doesn't touch the list itself but
  // relies on the store to update `userInfo`.
  const { deleteUsersAddLikeAreaAsync } = useStore().AuthStore;
  const toast = useToast();
  const remove = useInFlightGuard(async ({ id }: Area) => {
    // `enqueueRequest` takes a function, so the request is not started here but by the queue, and
    // `answer` is the promise of its result.
    try {
      // Another change of the areas may still be in flight.
      const response = await enqueueRequest(() => deleteUsersAddLikeAreaAsync({ area_id: id }))
        .answer;
      // Only a status of 200 is confirmed with a toast. A request that throws gets the failure
      // toast below instead.
      if (response?.status === 200)
        toast.show('deletedInterestLocation', { data: { icon: 'check' } });
    } catch (error) {
      failureToast(toast, error);
    }
    // Reached after success and failure alike, because the error is caught above. A failed request
    // therefore doesn't leave the alert open.
    onClose();
  });
  // Answer 1 starts the deletion and leaves the closing to `remove`, after the request. Other
  // answers close the alert at once and send nothing.
  return (
    <Alert
      alertType="deleteInterestLocation"
      onRequestClose={onClose}
      onCallback={(answer) => (answer === 1 ? remove(area) : onClose())}
    />
  );
}

const PartHeading = ({ text, guide }: { text: string; guide: string }) => (
  <View style={styles.heading}>
    <Heading style={typeScale.section}>{text}</Heading>
    <CustomText style={styles.guide}>{guide}</CustomText>
  </View>
);

/**
 * A long name is held to one line so that the box keeps its height. Without an area the text is
 * empty, and the box still stands at its minimum of 52.
 */
const AreaName = ({ area }: { area?: Area }) => (
  <CustomText fontWeight="bold" style={styles.name} props={{ numberOfLines: 1 }}>
    {area?.dong}
  </CustomText>
);

/**
 * The divider's margin of -20 cancels the content's padding of 20, so that it spans the whole
 * page. The two have to change together.
 */
const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: colors.$white },
  content: { paddingHorizontal: 20, paddingTop: 20 },
  heading: { gap: 8, marginBottom: 16 },
  guide: { ...typeScale.body, color: colors.$txt_secondary },
  box: {
    minHeight: 52,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 12,
    paddingHorizontal: 16,
    borderWidth: 1,
    borderRadius: 8,
    borderColor: colors.$gray30,
  },
  name: { ...typeScale.row, flex: 1 },
  emptySlot: { justifyContent: 'center', gap: 4 },
  add: { ...typeScale.row, color: colors.$txt_secondary },
  divider: {
    height: 8,
    marginHorizontal: -20,
    marginVertical: 32,
    backgroundColor: colors.$gray10,
  },
});
