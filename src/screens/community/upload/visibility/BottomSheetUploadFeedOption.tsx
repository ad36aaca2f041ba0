import { observer } from 'mobx-react-lite';
import { useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { sameId } from '@/foundation/sameId';
import { strings } from '@/foundation/strings';
import { ActionButton } from '@/ui/basic/ActionButton';
import { CustomText } from '@/ui/basic/CustomText';
import { typeScale } from '@/ui/basic/typeScale';
import { PagedListView } from '@/ui/list/PagedListView';
import { GestureSheet, type SheetHandle } from '@/ui/sheet/GestureSheet';
import { renderSheetScroll } from '@/ui/sheet/SheetScroll';
import { SheetTitle } from '@/ui/sheet/SheetTitle';
import { UploadFeedCrewListItem } from './UploadFeedCrewListItem';
import { useOwnCrews } from './useOwnCrews';
import { VisibilityChoice } from './VisibilityChoice';
import { isApplicable, type Visibility, type VisibilityAnswer } from './visibility';

type BottomSheetUploadFeedOptionProps = Visibility & {
  /** An existing post keeps its kind and crew. */
  isEdit: boolean;
  /** A post started on a crew's page also keeps its crew. */
  isFixedCrewFeed: boolean;
  onCallback: (answer: VisibilityAnswer) => void;
  onDismiss: () => void;
};

/** Asks who can see the post. */
export const BottomSheetUploadFeedOption = observer(function BottomSheetUploadFeedOption({
  isEdit,
  isFixedCrewFeed,
  isCrewFeed,
  isPrivate,
  crewData,
  onCallback,
  onDismiss,
}: BottomSheetUploadFeedOptionProps) {
  const sheet = useRef<SheetHandle>(null);
  const opened = { isCrewFeed: isCrewFeed || isFixedCrewFeed, isPrivate, crewData };
  const [chosen, setChosen] = useState<Visibility>(opened);
  const [isHigh, setIsHigh] = useState(false);
  const isCrewKept = isEdit || isFixedCrewFeed;

  // Once loaded, the crews stay loaded while hidden.
  const [isListWanted, setIsListWanted] = useState(opened.isCrewFeed);
  const crews = useOwnCrews(isListWanted, isCrewKept ? crewData : undefined);
  const noCrews = useOwnCrews(false);

  const change = (changes: Partial<Visibility>) => {
    setChosen({ ...chosen, ...changes });
    if (!changes.isCrewFeed) return;
    setIsHigh(true);
    setIsListWanted(true);
    const isMissing = crews.items.length === 0 && !crews.isLoading;
    if (!chosen.isCrewFeed && isMissing) crews.retry();
  };
  const apply = () => {
    onCallback(chosen.isCrewFeed ? { ...chosen, isCrewFeed: true } : { isCrewFeed: false });
    sheet.current?.close();
  };
  return (
    <GestureSheet
      ref={sheet}
      height={isHigh ? '100%' : '62%'}
      onPulledUp={() => setIsHigh(true)}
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
      <PagedListView
        list={chosen.isCrewFeed ? crews : noCrews}
        estimatedItemSize={52}
        emptyText={strings.joined_crew_list_empty}
        drawing="crew"
        extraData={chosen}
        padding={{ paddingBottom: 12 }}
        renderScrollComponent={renderSheetScroll}
        header={
          <>
            <VisibilityChoice
              chosen={chosen}
              isEdit={isEdit}
              isFixedCrewFeed={isFixedCrewFeed}
              onChange={change}
            />
            {chosen.isCrewFeed && (
              <View style={styles.heading}>
                <CustomText fontWeight="bold" style={typeScale.title}>
                  {strings.crew_select}
                </CustomText>
              </View>
            )}
          </>
        }
        renderItem={({ item }) => {
          const isSelected = sameId(item.id, chosen.crewData?.id);
          return (
            <UploadFeedCrewListItem
              data={item}
              isSelected={isSelected}
              isDisabled={isCrewKept && !isSelected}
              handlePressBtnCrewListItem={(crew) => change({ crewData: crew })}
            />
          );
        }}
      />
    </GestureSheet>
  );
});

const styles = StyleSheet.create({
  heading: { paddingHorizontal: 20, paddingTop: 16, paddingBottom: 12 },
});
