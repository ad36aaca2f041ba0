/*
 * Connects one form for creating and editing products to its sections, validation, sending and
 * navigation. `useProductForm` yields the current `form`, the `opened` state to compare it with,
 * and `change`, which the sections call with their edits. Values flow down as props, and
 * `form.isVendor` decides which sections appear and where. On submit the rules in `formRules` run
 * first and may refuse with a toast; a valid form goes to `publish`, and the screen is then left
 * without a question.
 */
import { observer } from 'mobx-react-lite';
import { useEffect } from 'react';
import { StyleSheet, View } from 'react-native';
import { colors } from '@/foundation/colors';
import {
  SCREEN_MODAL_PRODUCT_EDIT,
  SCREEN_MODAL_PRODUCT_UPLOAD,
  SCREEN_PRODUCT_DETAIL,
} from '@/foundation/routes';
import { strings } from '@/foundation/strings';
import { removeSpace } from '@/foundation/text';
import { oneSignalAddTrigger } from '@/foundation/tracking/tracking';
import { leave, replace } from '@/navigation/moves';
import { useStore } from '@/stores/root';
import { FormFrame } from '@/ui/form/FormFrame';
import { useLeaveQuestion } from '@/ui/form/sending/useLeaveQuestion';
import { useFields } from '@/ui/form/useFields';
import { useToast } from '@/ui/toast/ToastMessage';
import type { ToastKey } from '@/ui/toast/toasts';
import {
  chosenCategory,
  isSubmittable,
  isUnsaved,
  type MarkedField,
  missingFields,
  validationFailure,
} from './formRules';
import { GuideButton } from './guide/GuideButton';
import { OptionBlock } from './options/OptionBlock';
import { NO_UNIT } from './options/productOptions';
import { NONE, totalStock } from './productForm';
import { BuyPriceSection, PriceSection, StockSection } from './sections/AmountSections';
import { CategoryRow, GradeSection, SafePaymentRow } from './sections/ChoiceSections';
import { ContentImages } from './sections/ContentImages';
import { DeliveryFeeSection } from './sections/DeliveryFeeSection';
import { DescriptionSection } from './sections/DescriptionSection';
import { ParcelSection } from './sections/ParcelSection';
import { PhotoSection } from './sections/PhotoSection';
import { ActivityArea, TradePlace } from './sections/PlaceSections';
import { CategoryChips, TitleSection } from './sections/TitleSection';
import { VideoSection } from './sections/VideoSection';
import { useInfoReports } from './useInfoReports';
import { useProductForm } from './useProductForm';
import { usePublish } from './usePublish';
import { useTitleSuggestions } from './useTitleSuggestions';

/**
 * Both screens name `ProductUpload` above its `const`. This works because their bodies run on
 * rendering, when the module has been evaluated; using it directly at this level would throw.
 */
export const ModalProductUploadScreen = () => <ProductUpload isEditProduct={false} />;
export const ModalProductEditScreen = () => <ProductUpload isEditProduct />;

/**
 * The fee and the video link are never marked as missing, but a refusal can still point at them.
 */
type Field = MarkedField | 'fee' | 'videoLink';

/** The field that a refusal's toast is about. */
const refused: Partial<Record<ToastKey, Field>> = {
  titleCanNotUseEmoji: 'title',
  lowPriceCannotUseSafePayment: 'price',
  deliveryFeeRequiredInputGuide: 'fee',
  invalidYoutubeUrl: 'videoLink',
};

/**
 * One element for all renders: React can skip the button's subtree when the form renders again on
 * a keystroke.
 */
const guide = <GuideButton />;
const reportExit = () => oneSignalAddTrigger('exit_upload', 'second');

/** The form that creates or edits a product. */
const ProductUpload = observer(function ProductUpload({
  isEditProduct,
}: {
  isEditProduct: boolean;
}) {
  const screen = isEditProduct ? SCREEN_MODAL_PRODUCT_EDIT : SCREEN_MODAL_PRODUCT_UPLOAD;
  const { DataStore } = useStore();
  const { activityCategoryList: activities, productGradeList, productUnitList } = DataStore;
  const { opened, form, change } = useProductForm(screen, isEditProduct);
  const help = useTitleSuggestions(form, change);
  const report = useInfoReports(!isEditProduct);
  const { sending, publish } = usePublish(isEditProduct);
  // True only if the form opened without an activity. Where one was already set on opening, a
  // switch to another doesn't count.
  const isActivityChosenHere = opened.activityId === NONE && form.activityId !== NONE;
  useEffect(() => report('category', isActivityChosenHere), [report, isActivityChosenHere]);
  const toast = useToast();

  // The first type covers the fields that can be shown, the second those that can also be marked.
  // The missing ones are worked out anew on each render, so they follow the input.
  const fields = useFields<Field, MarkedField>(missingFields(form, activities));
  // For a new product `isUnsaved` leaves out quick choices such as grade, area and fee type. A
  // seller who changed nothing else can leave without a question.
  const hasChanges = isUnsaved(form, opened);
  const { question, leaveWithoutAsking } = useLeaveQuestion({
    hasUnsavedInput: hasChanges,
    alertType: isEditProduct ? 'contentsEditCancel' : 'contentsUploadCancel',
    sending,
    onDiscard: reportExit,
  });
  // Both are undefined when the ids match nothing in the list. The category row then gets an empty
  // name, and the category counts as missing.
  const { activity, category } = chosenCategory(form, activities);

  const submit = async () => {
    // A press during a running request must not start a second `publish`.
    if (sending.isSending) return;
    // Yields the first refusal that applies, so a seller with several problems meets them one
    // press at a time. Empty required fields come before all others.
    const refusal = validationFailure(form, opened, activities);
    // No toast here, for example when a fee is typed but lies outside its limits, or when an
    // edited product has no changes.
    if (refusal === 'silent') return;
    if (refusal) {
      // Empty fields are shown together, while the other refusals lead to the single field given
      // in `refused`. Default suggestions are asked for only if the title holds more than blanks.
      if (refusal === 'fillRequiredField') {
        fields.showMissing();
        if (removeSpace(form.title)) help.suggestDefaults(activities);
      } else fields.show(refused[refusal]);
      toast.show(refusal);
      return;
    }
    const product = await publish(form, opened);
    // Without a product the form stays open and keeps its input, so the seller can try again.
    if (!product) return;
    // The form can still differ from `opened` here, so an ordinary leave could ask about input
    // that has just been sent. An edit simply leaves; a new product leads on to its detail screen
    // and hands over the product from `publish`.
    if (isEditProduct) return leaveWithoutAsking();
    leaveWithoutAsking(() =>
      replace(SCREEN_PRODUCT_DETAIL, { productId: product.id, productData: product }),
    );
  };

  // With changes, the exit is reported by `onDiscard` once the seller agrees to discard them.
  // Reporting it here as well would count an exit that the seller may still cancel.
  const close = () => {
    if (!hasChanges) reportExit();
    leave();
  };

  const { isVendor, options, managedUnitId } = form;
  // Stays falsy until a category is chosen, since the options depend on it. TypeScript also takes
  // a truthy value as proof that `category` is defined, which `OptionBlock` relies on below.
  const asksOptions = category && DataStore.abTestTypeUploadOption === 0;
  // With a managed unit the stock section shows the total from `totalStock` in place of the typed
  // `form.stock`.
  const isSum = managedUnitId !== NO_UNIT;
  // Built once and placed in one of two spots: further up for a vendor, after the area for others.
  // The two conditions exclude each other, so the ref belongs to a single view. The same goes for
  // `video`.
  const stock = (
    <View ref={fields.refOf('stock')}>
      <StockSection
        stock={isSum ? String(totalStock(form)) : form.stock}
        isSum={isSum}
        isVendor={isVendor}
        isMissing={fields.isMarked('stock')}
        unmark={fields.unmark}
        change={change}
      />
    </View>
  );
  const video = (
    <View ref={fields.refOf('videoLink')}>
      <VideoSection videoLink={form.videoLink} change={change} report={report} />
    </View>
  );
  // A new product's form is always ready, so that a press on an incomplete one reaches `submit`
  // and shows what is missing. An edit becomes ready only when it is complete, allowed and
  // different from `opened`.
  return (
    <FormFrame
      ref={fields.frame}
      title={strings.product_trading}
      beside={guide}
      isReady={!isEditProduct || isSubmittable(form, opened, activities)}
      onDone={submit}
      onClose={close}
      sending={sending}
      footText={strings.registration_long}
    >
      <View ref={fields.refOf('photos')}>
        <PhotoSection
          photos={form.photos}
          isMissing={fields.isMarked('photos')}
          change={change}
          report={report}
        />
      </View>
      <View ref={fields.refOf('title')}>
        <TitleSection
          title={form.title}
          isMissing={fields.isMarked('title')}
          unmark={fields.unmark}
          change={change}
          report={report}
          onTyped={help.titleChanged}
        />
      </View>
      {form.activityId === NONE && (
        <CategoryChips
          categories={help.categories}
          reservesSpace={form.title !== ''}
          isMissing={fields.isMarked('categoryId')}
        />
      )}
      <View ref={fields.refOf('categoryId')}>
        <CategoryRow
          activityId={form.activityId}
          categoryId={form.categoryId}
          names={category ? `${activity?.name} > ${category.name}` : ''}
          isMissing={fields.isMarked('categoryId')}
        />
      </View>
      {asksOptions && (
        <OptionBlock
          category={category}
          units={productUnitList}
          brand={form.brand}
          options={options}
          isVendor={isVendor}
          managedUnitId={managedUnitId}
          change={change}
          report={report}
        />
      )}
      {asksOptions && !isVendor && (
        <TradePlace place={form.place} change={change} screen={screen} />
      )}
      {isVendor ? (
        stock
      ) : (
        <GradeSection grades={productGradeList} gradeId={form.gradeId} change={change} />
      )}
      <View ref={fields.refOf('content')}>
        <DescriptionSection
          content={form.content}
          suggestion={form.suggestion}
          isMissing={fields.isMarked('content')}
          unmark={fields.unmark}
          change={change}
          report={report}
        />
      </View>
      {isVendor && video}
      {isVendor && <ContentImages images={form.contentImages} change={change} />}
      <View style={styles.divider} />
      <View ref={fields.refOf('price')}>
        <PriceSection
          value={form.price}
          isMissing={fields.isMarked('price')}
          unmark={fields.unmark}
          change={change}
          report={report}
        />
      </View>
      {!isVendor && (
        <View ref={fields.refOf('fee')}>
          <DeliveryFeeSection feeType={form.feeType} fee={form.fee} change={change} />
        </View>
      )}
      <BuyPriceSection value={form.buyPrice} change={change} report={report} />
      {isVendor && (
        <View ref={fields.refOf('fee')}>
          <ParcelSection feeType={form.feeType} fee={form.fee} change={change} />
        </View>
      )}
      <View style={styles.divider} />
      <ActivityArea area={form.area} change={change} />
      {!isVendor && stock}
      <SafePaymentRow isOn={form.isSecurePayment} change={change} />
      {!isVendor && video}
      {question}
    </FormFrame>
  );
});

const styles = StyleSheet.create({
  divider: { height: 8, backgroundColor: colors.$gray10 },
});
