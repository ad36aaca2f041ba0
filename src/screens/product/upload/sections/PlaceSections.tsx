import { memo, useState } from 'react';
import { StyleSheet } from 'react-native';
import { LocationSetting } from '@/components/area/LocationSetting';
import { colors } from '@/foundation/colors';
import {
  type SCREEN_MODAL_PRODUCT_EDIT,
  type SCREEN_MODAL_PRODUCT_UPLOAD,
  SCREEN_SEARCH_ADDRESS,
} from '@/foundation/routes';
import { strings } from '@/foundation/strings';
import { push } from '@/navigation/moves';
import type { Area, Place } from '@/records';
import { Alert } from '@/ui/alert/Alert';
import { CustomText } from '@/ui/basic/CustomText';
import { IconButton } from '@/ui/basic/IconButton';
import { labels } from '@/ui/basic/labels';
import { typeScale } from '@/ui/basic/typeScale';
import { FormRow, PickRow } from '@/ui/form/FormRow';
import { PlaceRow } from '@/ui/form/PlaceRow';
import { useToast } from '@/ui/toast/ToastMessage';
import type { ChangeForm } from '../productForm';

type TradePlaceProps = {
  place?: Place;
  change: ChangeForm;
  /** The screen to which the place search returns. */
  screen: typeof SCREEN_MODAL_PRODUCT_EDIT | typeof SCREEN_MODAL_PRODUCT_UPLOAD;
};

/** The optional place of the trade. */
export const TradePlace = memo(function TradePlace({ place, change, screen }: TradePlaceProps) {
  const search = () => push(SCREEN_SEARCH_ADDRESS, { returnScreen: screen });
  return (
    <>
      <PickRow
        label={strings.trade_experience_place}
        value=""
        placeholder={place ? '' : strings.options}
        onPress={search}
      />
      {place && (
        <PlaceRow place={place} onPress={search} onClear={() => change({ place: undefined })} />
      )}
    </>
  );
});

/** The area in which the product is listed. It can be changed but not removed. */
export const ActivityArea = memo(function ActivityArea({
  area,
  change,
}: {
  area?: Area;
  change: ChangeForm;
}) {
  const toast = useToast();
  const [step, setStep] = useState<'question' | 'search'>();
  const close = () => setStep(undefined);
  return (
    <FormRow label={strings.activity_location_none_space} isRequired>
      <CustomText fontWeight="bold" style={styles.area}>
        {area?.dong}
      </CustomText>
      <IconButton
        name="clear"
        size={20}
        color={colors.$gray40}
        label={`${strings.activity_location_none_space} ${labels.change}`}
        onPress={() => setStep('question')}
      />
      {step === 'question' && (
        <Alert
          alertType="changeActivityLocation"
          onRequestClose={close}
          onCallback={(answer) => setStep(answer === 1 ? 'search' : undefined)}
        />
      )}
      {step === 'search' && (
        <LocationSetting
          isUpload
          screen="product"
          onChanged={({ location, toastType, toastData }) => {
            change({ area: location });
            toast.show(toastType, { data: toastData });
          }}
          onRequestClose={close}
        />
      )}
    </FormRow>
  );
});

const styles = StyleSheet.create({
  area: { ...typeScale.row, flex: 1, textAlign: 'right' },
});
