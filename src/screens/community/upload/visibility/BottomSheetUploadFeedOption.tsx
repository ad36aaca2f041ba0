import { observer } from 'mobx-react-lite';
import { useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { getAccountsUsersUseridCrews } from '@/api/accounts';
import type { CrewData } from '@/api/types';
import { ActionButton } from '@/components/basic/ActionButton';
import { CustomText } from '@/components/basic/CustomText';
import { typeScale } from '@/components/basic/typeScale';
import { FormLabel } from '@/components/form/FormRow';
import { Segments } from '@/components/form/Segments';
import { PagedListView } from '@/components/list/PagedListView';
import { GestureSheet, type SheetHandle } from '@/components/sheet/GestureSheet';
import { SheetTitle } from '@/components/sheet/SheetTitle';
import { colors } from '@/foundation/colors';
import { sameId } from '@/foundation/sameId';
import { strings } from '@/foundation/strings';
import { resultsOf } from '@/stores/paged';
import { useStore } from '@/stores/root';
import { usePagedList } from '@/stores/usePagedList';
import { UploadFeedCrewListItem } from './UploadFeedCrewListItem';
import { isApplicable, type Visibility, type VisibilityAnswer } from './visibility';

type BottomSheetUploadFeedOptionProps = Visibility & {
  /** A post that is there keeps its kind. */
  isEdit: boolean;
  /** The post belongs to `crewData`. */
  isFixedCrewFeed: boolean;
  onCallback: (answer: VisibilityAnswer) => void;
  onDismiss: () => void;
};

/** Asks who a post is for. */
export const BottomSheetUploadFeedOption = observer(function BottomSheetUploadFeedOption({
  isEdit,
  isFixedCrewFeed,
  isCrewFeed,
  isPrivate,
  crewData,
  onCallback,
  onDismiss,
}: BottomSheetUploadFeedOptionProps) {
  const { userInfo } = useStore().AuthStore;
  const sheet = useRef<SheetHandle>(null);
  const opened = { isCrewFeed: isCrewFeed || isFixedCrewFeed, isPrivate, crewData };
  const [chosen, setChosen] = useState<Visibility>(opened);
  const [height, setHeight] = useState<'62%' | '100%'>('62%');
  const [isListWanted, setIsListWanted] = useState(opened.isCrewFeed);
  const isCrewKept = isEdit || isFixedCrewFeed;

  const crews = usePagedList<CrewData>(
    {
      name: 'getAccountsUsersUseridCrews',
      read: async (config) => {
        const response = await getAccountsUsersUseridCrews(userInfo?.id ?? -1, config);
        if (!isCrewKept || !crewData?.id) return response;
        // Comes first, and once, wherever the list has it.
        const results = [crewData as CrewData, ...resultsOf(response.data)];
        return { ...response, data: { ...response.data, results } };
      },
      holds: 'crew',
      // The list itself says so.
      onFailure: () => undefined,
    },
    isListWanted ? {} : null,
  );

  const chooseCrewPost = () => {
    setHeight('100%');
    setIsListWanted(true);
    if (!chosen.isCrewFeed && isListWanted && crews.items.length === 0) crews.retry();
    setChosen({ ...chosen, isCrewFeed: true });
  };
  const apply = () => {
    onCallback(chosen.isCrewFeed ? { ...chosen, isCrewFeed: true } : { isCrewFeed: false });
    sheet.current?.close();
  };
  return (
    <GestureSheet
      ref={sheet}
      height={height}
      onDismiss={onDismiss}
      foot={
        <ActionButton
          text={strings.apply_long}
          isReady={isApplicable(chosen, opened)}
          onPress={apply}
        />
      }
    >
      <SheetTitle>{strings.feed_type}</SheetTitle>
      <View style={[styles.choices, chosen.isCrewFeed && styles.lined]}>
        <FormLabel text={strings.type} />
        <Segments
          label={strings.type}
          segments={[
            {
              text: strings.public_feed,
              isOn: !chosen.isCrewFeed,
              isDisabled: isFixedCrewFeed || (isEdit && chosen.isCrewFeed),
              onPress: () => setChosen({ ...chosen, isCrewFeed: false }),
            },
            {
              text: strings.crew_feed,
              isOn: chosen.isCrewFeed,
              isDisabled: isEdit && !chosen.isCrewFeed,
              onPress: chooseCrewPost,
            },
          ]}
        />
        {chosen.isCrewFeed && (
          <>
            <FormLabel text={strings.public_status} />
            <Segments
              label={strings.public_status}
              segments={[
                {
                  text: strings.open_all,
                  isOn: !chosen.isPrivate,
                  onPress: () => setChosen({ ...chosen, isPrivate: false }),
                },
                {
                  text: strings.open_crew_member,
                  isOn: chosen.isPrivate,
                  onPress: () => setChosen({ ...chosen, isPrivate: true }),
                },
              ]}
            />
          </>
        )}
      </View>
      {chosen.isCrewFeed && (
        <View accessibilityRole="radiogroup" style={styles.crews}>
          <PagedListView
            list={crews}
            emptyText={strings.joined_crew_list_empty}
            extraData={chosen}
            header={
              <CustomText fontWeight="bold" style={styles.heading}>
                {strings.crew_select}
              </CustomText>
            }
            renderItem={({ item }) => {
              const isSelected = sameId(item.id, chosen.crewData?.id);
              return (
                <UploadFeedCrewListItem
                  data={item}
                  isSelected={isSelected}
                  isDisabled={isCrewKept && !isSelected}
                  handlePressBtnCrewListItem={(crew) => setChosen({ ...chosen, crewData: crew })}
                />
              );
            }}
          />
        </View>
      )}
    </GestureSheet>
  );
});

const styles = StyleSheet.create({
  choices: { gap: 12, paddingHorizontal: 20, paddingVertical: 16 },
  lined: { borderBottomWidth: 1, borderBottomColor: colors.$gray20 },
  crews: { flex: 1 },
  heading: { ...typeScale.title, paddingHorizontal: 20, paddingVertical: 16 },
});
