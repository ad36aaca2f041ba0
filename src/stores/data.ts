/*
 * Holds the app-wide state in a MobX-State-Tree model: remote configuration, device state and
 * lists from the service. Plain actions set a field, and a few also save it on the device.
 * setRemoteConfig copies values that were fetched before, so the fetch has to finish first, and
 * hands the quality tables on to the media helpers. App configuration, units and brands each have
 * a request family, whose `apply` callback writes the answer into the fields. The blocks of
 * actions are chained because the last one calls an action of the block before it.
 */
import { types } from 'mobx-state-tree';
import { getAppConfig, getBrands, getUnits } from '@/api/configuration';
import {
  APP_VERSION,
  DEFAULT_COUNTRY,
  DEFAULT_LANGUAGE,
  IS_PRODUCTION,
  SUPPORT_COUNTRIES,
} from '@/foundation/config';
import { setStringDevice, setStringUtil } from '@/foundation/format/texts';
import {
  DEFAULT_IMAGE_QUALITY,
  DEFAULT_VIDEO_QUALITY,
  setUploadImageQuality,
  setuploadVideoQuality,
} from '@/foundation/media/quality';
import { save } from '@/foundation/saved';
import {
  type LinkMetaData,
  STORAGE_KEY_BRAND_LIST,
  STORAGE_KEY_LINK_META_DATA_LIST,
  STORAGE_KEY_PHOTO_PERMISSION_CHECKED,
} from '@/foundation/storageKeys';
import { type StringTable, strings } from '@/foundation/strings';
import { log } from '@/platform/log';
import type {
  Activity,
  AppConfig,
  AppRelease,
  Brand,
  CancelReason,
  CodeName,
  CursorPage,
  FeedCategory,
  ProductGrade,
  ProductUnit,
  QuickMessage,
  ReportReason,
  SportType,
  WithdrawalReason,
} from '@/records';
import { appConfigLists } from './data/appConfigLists';
import { type phoneCarriers, recommendedFirst, sortingOptions } from './data/options';
import { closesApp, type RemoteValues, readRemoteValues } from './data/remote';
import { listOf, pageAt, type Query, resultsOf, withPage } from './paged';
import { type Answer, requestFamily } from './requests';

/**
 * Checked before an entry is added, so a map that starts within the limit stays within it.
 * setMetaDataList doesn't check the size of the map it gets.
 */
const MAX_LINK_META_DATA_COUNT = 100;

/** Data that the whole app reads: configuration, device and app state. It survives a sign-out. */
export const DataStore = types
  .model('DataStore', {
    isProduction: IS_PRODUCTION,

    // Remote configuration.
    isRemoteConfigOn: false,
    isServiceOn: false,
    isForceUpdate: false,
    isBlockVersion: false,
    newestAppVersion: types.frozen<AppRelease>({ version: '1.0.0', build: 1 }),
    minimumAppVersion: types.frozen<AppRelease>({ version: '1.0.0', build: 1 }),
    /** Build numbers joined by ",". */
    blockAppBuild: '',
    /** In kilometres, around the chosen area. */
    locationDistance: 3,
    crewLocationDistance: 3,
    uploadImageQuality: types.frozen<Readonly<Record<string, number>>>(DEFAULT_IMAGE_QUALITY),
    uploadVideoQuality: types.frozen<Readonly<Record<string, number>>>(DEFAULT_VIDEO_QUALITY),
    abTestType: 0,
    abTestTypeActivity: 0,
    abTestTypeFilter: 0,
    abTestTypeUploadOption: 0,
    remoteConfig: types.frozen<unknown>(null),
    sortingOptionList: types.frozen(sortingOptions),

    // Device and app state.
    appVersion: APP_VERSION,
    countryCode: DEFAULT_COUNTRY,
    languageCode: DEFAULT_LANGUAGE,
    string: types.frozen<Partial<StringTable>>({}),
    timezoneOffset: types.optional(types.number, () => new Date().getTimezoneOffset()),
    /** "active", "background" or "inactive". */
    appStateVisible: '',
    deviceOrientation: 'portrait',
    isRtlMode: false,
    isDarkMode: false,
    isHideBottomTab: false,
    isPhotoPermissionChecked: false,
    /** The activity chosen while signing up, until the first tab has applied it; -1 for none. */
    onboardingActivityId: -1,
    deferredDeeplink: '',
    /** By address of the linked page, oldest first. */
    linkMetaDataList: types.frozen<Readonly<Record<string, LinkMetaData>>>({}),

    // Lists from the service.
    isLoadingAppConfig: false,
    isLoadingUnits: false,
    isLoadingBrands: false,
    activityCategoryList: listOf<Activity>(),
    deactivateReasonList: listOf<WithdrawalReason>(),
    reportProductReasonList: listOf<ReportReason>(),
    reportUserReasonList: listOf<ReportReason>(),
    reportFeedReasonList: listOf<ReportReason>(),
    reportFeedCommentReasonList: listOf<ReportReason>(),
    productGradeList: listOf<ProductGrade>(),
    productQuickMessageLit: listOf<QuickMessage>(),
    feedCategoryList: listOf<FeedCategory>(),
    sportTypeList: listOf<SportType>(),
    paymentMethodList: listOf<CodeName>(),
    paymentCardList: listOf<CodeName>(),
    /** In months. */
    paymentCardQuotaList: listOf<number>(),
    /** In months, interest-free. The service doesn't send them yet. */
    paymentCardQuotaFreeList: listOf<number>(),
    paymentBankList: listOf<CodeName>(),
    paymentVirtualBankList: listOf<CodeName>(),
    paymentCancelReasonSellerList: listOf<CancelReason>(),
    paymentCancelReasonBuyerList: listOf<CancelReason>(),
    phoneCarrierList: types.frozen<typeof phoneCarriers>([]),
    productUnitList: listOf<ProductUnit>(),
    brandList: listOf<Brand>(),
    /** Pages of a brand list that is still loading. */
    tempBrandList: listOf<Brand>(),
  })
  .views((self) => ({
    // False until a remote configuration that is switched on has been applied. The initial
    // isServiceOn of false therefore doesn't close the app at startup.
    get isClosed() {
      return closesApp(self);
    },
  }))
  .actions((self) => ({
    setAppStateVisible(state: string) {
      log('setAppStateVisible', state);
      self.appStateVisible = state;
    },
    setDeviceOrientation(orientation: string) {
      log('setDeviceOrientation', orientation);
      self.deviceOrientation = orientation;
    },
    setCountryCode(code: string) {
      log('setCountryCode', code);
      // An unsupported code is ignored and the current country stays.
      if (SUPPORT_COUNTRIES.includes(code)) self.countryCode = code;
    },
    /** The app is Korean only, whatever the phone's language. */
    setLanguageCode(code: string) {
      // The code is logged and has no other effect.
      log('setLanguageCode', code);
      self.languageCode = DEFAULT_LANGUAGE;
      // The table is empty until this action runs. The store and both text helpers get the same
      // one, so that texts agree wherever they are read.
      self.string = strings;
      setStringDevice(strings);
      setStringUtil(strings);
    },
    setRtlMode(isOn: boolean) {
      self.isRtlMode = isOn;
    },
    setDarkMode(isOn: boolean) {
      self.isDarkMode = isOn;
    },
    setIsHideBottomTab(isHidden: boolean) {
      self.isHideBottomTab = isHidden;
    },
    setOnboardingActivityId(id: number) {
      log('setOnboardingActivityId', id);
      self.onboardingActivityId = id;
    },
    setIsPhotoPermissionChecked(isChecked: boolean) {
      self.isPhotoPermissionChecked = isChecked;
      // The store has the new value at once; the save isn't awaited.
      save(STORAGE_KEY_PHOTO_PERMISSION_CHECKED, isChecked);
    },
    setDeferredDeeplink(link: string) {
      log('setDeferredDeeplink', link);
      self.deferredDeeplink = link;
    },
    setBrandList(list: readonly Brand[]) {
      log('setBrandList', list.length);
      // Replaces the list in memory without saving it, unlike getBrandsAsync after its last page.
      self.brandList = list;
    },
    setMetaDataList(map?: Readonly<Record<string, LinkMetaData>>) {
      log('setMetaDataList');
      // Without a map, for example when nothing was saved, the current previews stay.
      if (map) self.linkMetaDataList = map;
    },
    addMetaDataList(link: string, data: LinkMetaData) {
      // Logged without the link, which may come from a private chat.
      log('addMetaDataList');
      const entries = Object.entries(self.linkMetaDataList);
      // Happens before the link is looked up. With 100 entries, updating the 50th leaves 99, while
      // updating the oldest itself drops it and adds it again at the end, which keeps 100.
      if (entries.length >= MAX_LINK_META_DATA_COUNT) entries.shift();
      // Builds a new object, since a frozen value is replaced and not changed in place. A link
      // that is still in the map keeps its position, a new one goes last; the order decides what
      // is dropped next.
      self.linkMetaDataList = { ...Object.fromEntries(entries), [link]: data };
      save(STORAGE_KEY_LINK_META_DATA_LIST, self.linkMetaDataList);
    },

    /** Applies the last fetched remote configuration and returns it. */
    setRemoteConfig(): RemoteValues {
      const fetched = readRemoteValues();
      log('setRemoteConfig', fetched);
      if (fetched.isRemoteConfigOn) {
        // These three are taken out because they need their own handling: the distances have a
        // lower bound, and `config` is stored under another name.
        const { config, locationDistance, crewLocationDistance, ...values } = fetched;
        // Tables that were missing or invalid are undefined here and must not overwrite the stored
        // ones. False and 0 are real values and are copied.
        Object.assign(self, withoutAbsent(values));
        self.remoteConfig = config;
        // A missing or zero distance keeps the last one: after 10, a fetched 0 leaves 10.
        if (locationDistance > 0) self.locationDistance = locationDistance;
        if (crewLocationDistance > 0) self.crewLocationDistance = crewLocationDistance;
      } else {
        // Switching the remote configuration off also ends a forced update.
        self.isForceUpdate = false;
      }
      // Runs whether the configuration is on or off and looks at the stored value. Once the
      // recommended order is first, it stays so for the life of this store, even if the value
      // returns to 0.
      if (self.abTestTypeFilter === 1) self.sortingOptionList = recommendedFirst;
      // The helpers keep their tables outside the store. They get the stored tables and not the
      // fetched ones, which may be undefined.
      setUploadImageQuality(self.uploadImageQuality);
      setuploadVideoQuality(self.uploadVideoQuality);
      // Returns the values as fetched, which can differ from the store: a distance of 0 comes back
      // as 0 although the store kept 10. When the configuration is off, the store's own values are
      // returned instead.
      if (fetched.isRemoteConfigOn) return fetched;
      return {
        isRemoteConfigOn: self.isRemoteConfigOn,
        isServiceOn: self.isServiceOn,
        newestAppVersion: self.newestAppVersion,
        minimumAppVersion: self.minimumAppVersion,
        isForceUpdate: self.isForceUpdate,
        blockAppBuild: self.blockAppBuild,
        isBlockVersion: self.isBlockVersion,
        locationDistance: self.locationDistance,
        crewLocationDistance: self.crewLocationDistance,
        uploadImageQuality: self.uploadImageQuality,
        uploadVideoQuality: self.uploadVideoQuality,
        abTestType: self.abTestType,
        abTestTypeActivity: self.abTestTypeActivity,
        abTestTypeFilter: self.abTestTypeFilter,
        abTestTypeUploadOption: self.abTestTypeUploadOption,
        config: self.remoteConfig,
      };
    },
  }))
  .actions((self) => {
    // Created once per store, so that starting and cancelling act on the same family. Each is tied
    // to its own loading flag, and cancelling one kind of request leaves the others running.
    const appConfig = requestFamily(self, 'isLoadingAppConfig');
    const units = requestFamily(self, 'isLoadingUnits');
    const brands = requestFamily(self, 'isLoadingBrands');
    /** Public data, the same for everybody. */
    const common = { outlivesSession: true } as const;
    return {
      getAppConfigAsync(params?: Query): Promise<Answer<AppConfig>> {
        // The family supplies the request's config; `params` is added to it last and replaces any
        // set there.
        return appConfig.run((config) => getAppConfig({ ...config, params }), {
          ...common,
          name: 'getAppConfig',
          apply: (data) => {
            // appConfigLists gives a value for each field it maps, so a response without data
            // empties the lists instead of leaving old entries.
            Object.assign(self, appConfigLists(data ?? {}));
          },
        });
      },
      getAppConfigAsyncCancel: () => appConfig.cancel(),

      getUnitsAsync(): Promise<Answer<CursorPage<ProductUnit>>> {
        return units.run(getUnits, {
          ...common,
          ignoresBlock: true,
          apply: (page) => {
            // Units are replaced by the results of this one response; no further page is requested
            // here.
            self.productUnitList = resultsOf(page);
          },
        });
      },
      getUnitsAsyncCancel: () => units.cancel(),

      /** Loads one page; `brandList` changes once the last page has arrived. */
      getBrandsAsync(params?: Query, cursor?: string): Promise<Answer<CursorPage<Brand>>> {
        return brands.run(pageAt(getBrands, params, cursor), {
          ...common,
          ignoresBlock: true,
          apply: (page) => {
            // Pages are collected apart from `brandList`, so readers don't see a half-loaded list.
            // A call without a cursor starts a new collection, which discards pages left over from
            // a load that failed midway.
            self.tempBrandList = withPage(self.tempBrandList, page, cursor);
            // More pages follow, so the visible list stays as it is. With pages A, B and C, the
            // first two calls end here and the third publishes all three together.
            if (page?.next) return;
            self.brandList = self.tempBrandList;
            self.tempBrandList = [];
            // Saved after the last page only, so the copy on the device is a complete list too.
            save(STORAGE_KEY_BRAND_LIST, self.brandList);
          },
        });
      },
      getBrandsAsyncCancel: () => brands.cancel(),

      clearAllDataRequest() {
        // A family that is added above must be listed here as well, or its requests keep running
        // after a reset.
        for (const family of [appConfig, units, brands]) family.cancel();
      },
    };
  })
  .actions((self) => ({
    initializeDataStore() {
      log('initializeDataStore');
      // Stops running requests but resets no fields, so configuration and lists keep their values.
      self.clearAllDataRequest();
    },
  }));

/**
 * Drops entries that are undefined, because Object.assign would copy them over stored values.
 * Null, false, 0 and empty text pass: { uploadImageQuality: undefined, abTestType: 0 } becomes {
 * abTestType: 0 }.
 */
function withoutAbsent<Values extends object>(values: Values): Partial<Values> {
  const present = Object.entries(values).filter(([, value]) => value !== undefined);
  return Object.fromEntries(present) as Partial<Values>;
}
