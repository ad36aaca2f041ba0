// Expo reads this file without a compiler, so it must not contain type annotations.
import {
  AndroidConfig,
  withAndroidManifest,
  withAppDelegate,
  withGradleProperties,
  withMainActivity,
} from 'expo/config-plugins.js';

/** The name of the app's root component. The template of the native projects says "main". */
const ROOT = 'quarel';
const ORANGE = '#FF5500';

const values = process.env;

const { EXPO_PUBLIC_WEB_SERVICE_ORIGIN: origin } = values;
const website = origin ? new URL(origin) : undefined;

/** Hosts whose web links open the app. */
const linkHosts = [
  website?.hostname,
  values.EXPO_PUBLIC_DYNAMIC_LINK_HOST,
  values.EXPO_PUBLIC_DEEP_LINK_SERVICE_HOST,
  values.EXPO_PUBLIC_ADJUST_BRAND_URL_HOST_1,
  values.EXPO_PUBLIC_ADJUST_BRAND_URL_HOST_2,
].flatMap((host) => host || []);

/**
 * The pages of the website for which the app has a screen: the rows of `navigation/deepLinkTable`.
 * Android opens all others in the browser. iPhones read them from a file on the website.
 */
const websitePages = [
  ...['secondlist', 'goods', 'feedlist', 'feedmap', 'feed', 'crewfeed', 'crewlist', 'crewmap'],
  ...['crew', 'messengerlist', 'message', 'crewchat', 'profile', 'myprofile', 'search', 'board'],
  ...['notice', 'secondupload', 'uploadcrew', 'feedupload', 'profileedit', 'notificationsetting'],
  'addresssetting',
];

/** Which links to a host Android opens in the app. */
const linksTo = (host = '') => {
  if (host !== website?.hostname) return [{ scheme: 'https', host }];
  const start = website.pathname.replace(/\/*$/, '/');
  return websitePages.flatMap((page) => [
    { scheme: 'https', host, path: start + page },
    { scheme: 'https', host, pathPrefix: `${start}${page}/` },
  ]);
};

const fonts = './node_modules/pretendard/dist/public/static';

const permissions = {
  photos: '상품, 게시글, 채팅에 올릴 사진과 동영상을 고르기 위해 사진첩에 접근해요.',
  savePhotos: '사진과 동영상을 사진첩에 저장하기 위해 접근해요.',
  camera: '상품, 게시글, 채팅에 올릴 사진을 찍기 위해 카메라를 사용해요.',
  microphone: '동영상을 소리와 함께 찍기 위해 마이크를 사용해요.',
  location: '내 주변의 상품, 게시글, 크루를 보여 드리기 위해 위치를 사용해요.',
  tracking: '관심 있는 아웃도어 소식과 광고를 보여 드리기 위해 활동 정보를 사용해요.',
  // The app never asks for these. The App Store requires a text for each permission that a library
  // could request.
  motion: '위치를 더 정확하게 찾기 위해 동작 정보를 사용해요.',
  faceId: '로그인 정보를 안전하게 보관하기 위해 Face ID를 사용해요.',
};

/**
 * Replaces a text in a file of the native projects. Throws if the template no longer contains it.
 */
const change = (source = { path: '', contents: '' }, place = '', wanted = '') => {
  if (!source.contents.includes(place)) throw new Error(`${source.path} no longer says ${place}`);
  source.contents = source.contents.replace(place, wanted);
};

/**
 * When Android restarts an app that it has ended, it passes the link with which the app was once
 * opened, even if the user comes back through a new link. React Native would open the old link and
 * never receive the new one.
 */
const onlyNewLinks = `if (savedInstanceState != null || (intent.flags and Intent.FLAG_ACTIVITY_LAUNCHED_FROM_HISTORY) != 0) {
      intent = Intent(Intent.ACTION_MAIN)
    }
    super.onCreate(null)
  }

  override fun onNewIntent(intent: Intent) {
    setIntent(intent)
    super.onNewIntent(intent)`;

/** Default values from which the compiler derives the parameters' types. */
const unnamed = { name: '', slug: '' };

const forMainActivity = (app = unnamed) =>
  withMainActivity(app, (mod) => {
    change(mod.modResults, 'String = "main"', `String = "${ROOT}"`);
    change(mod.modResults, 'import android.os.Bundle', 'import android.content.Intent\n$&');
    change(mod.modResults, 'super.onCreate(null)', onlyNewLinks);
    // "Back" on the first page puts the app aside, as the template does up to Android 11. Newer
    // versions may close an app that a link or a message has started.
    change(mod.modResults, 'Build.VERSION.SDK_INT <= Build.VERSION_CODES.R', 'isTaskRoot');
    return mod;
  });

/**
 * Texts adapt to another font size by themselves, though not to another display size (`density`).
 * Without this setting Android would restart the app, and unsaved input would be lost.
 */
const forManifest = (app = unnamed) =>
  withAndroidManifest(app, (mod) => {
    const activity = AndroidConfig.Manifest.getMainActivityOrThrow(mod.modResults);
    activity.$['android:configChanges'] += '|fontScale';
    return mod;
  });

const forGradle = (app = unnamed) =>
  withGradleProperties(app, (mod) => {
    const set = (name = '', value = '') =>
      AndroidConfig.BuildProperties.updateAndroidBuildProperty(mod.modResults, name, value);
    // Release builds run out of the memory that the template allows them.
    set('org.gradle.jvmargs', '-Xmx4096m -XX:MaxMetaspaceSize=1024m');
    // React Native's own component would decode moving GIFs whole (`isForeign` in `ui/picture/Image`).
    set('expo.gif.enabled', 'false');
    return mod;
  });

const forAppDelegate = (app = unnamed) =>
  withAppDelegate(app, (mod) => {
    const place = 'var window: UIWindow?';
    change(mod.modResults, place, `${place}\n  let reactNativeFactoryModuleName = "${ROOT}"`);
    return mod;
  });

export default {
  name: process.env.APP_ENV ? `Quarel ${process.env.APP_ENV}` : 'Quarel',
  slug: 'quarel',
  version: '3.0.0',
  scheme: 'duzuvarirared',
  orientation: 'portrait',
  userInterfaceStyle: 'automatic',
  icon: './src/assets/app-icon.png',
  ios: {
    bundleIdentifier: values.EXPO_PUBLIC_IOS_APP_BUNDLE_ID || 'kr.example.quarel',
    buildNumber: '300',
    appleTeamId: values.APPLE_TEAM_ID,
    supportsTablet: false,
    usesAppleSignIn: true,
    associatedDomains: linkHosts.map((host) => `applinks:${host}`),
    googleServicesFile: values.GOOGLE_SERVICES_PLIST,
    // Compiled into the app, expo-file-system can read the free space.
    privacyManifests: {
      NSPrivacyAccessedAPITypes: [
        {
          NSPrivacyAccessedAPIType: 'NSPrivacyAccessedAPICategoryDiskSpace',
          NSPrivacyAccessedAPITypeReasons: ['E174.1'],
        },
      ],
    },
    infoPlist: {
      CFBundleDevelopmentRegion: 'ko',
      ITSAppUsesNonExemptEncryption: false,
      // From iOS 27 on, only the screens can set the status bar's colour (`CustomStatusBar`).
      UIViewControllerBasedStatusBarAppearance: true,
      // Firebase only gives the push token. Otherwise it would take over the messages, too, which
      // expo-notifications receives.
      FirebaseAppDelegateProxyEnabled: false,
      FirebaseMessagingAutoInitEnabled: false,
    },
  },
  android: {
    package: values.EXPO_PUBLIC_AOS_APP_PACKAGE_NAME || 'kr.example.quarel',
    versionCode: 300,
    googleServicesFile: values.GOOGLE_SERVICES_JSON,
    config: { googleMaps: { apiKey: values.EXPO_PUBLIC_AOS_MAP_KEY } },
    adaptiveIcon: {
      foregroundImage: './src/assets/app-icon-foreground.png',
      monochromeImage: './src/assets/app-icon-monochrome.png',
      backgroundColor: ORANGE,
    },
    permissions: ['ACCESS_FINE_LOCATION', 'ACCESS_COARSE_LOCATION', 'POST_NOTIFICATIONS'],
    // Added by libraries, but not used by the app.
    blockedPermissions: [
      'android.permission.SYSTEM_ALERT_WINDOW',
      'android.permission.RECORD_AUDIO',
      // Web pages could ask for it in the app's name, and then use the camera at any time.
      'android.permission.CAMERA',
      'android.permission.READ_MEDIA_VISUAL_USER_SELECTED',
      // To be allowed with the first analytics service that reads the advertising id.
      'com.google.android.gms.permission.AD_ID',
    ],
    intentFilters: linkHosts.map((host) => ({
      action: 'VIEW',
      autoVerify: true,
      category: ['BROWSABLE', 'DEFAULT'],
      data: linksTo(host),
    })),
  },
  web: { bundler: 'metro', output: 'single', favicon: './src/assets/favicon.png' },
  plugins: [
    // From iOS 27 on, apps without scenes don't start.
    ['expo-build-properties', { ios: { enableSceneSupport: true } }],
    [
      'expo-font',
      {
        // Fonts with these names are part of iOS; on Android they are embedded.
        android: {
          fonts: [
            { fontFamily: 'AppleSDGothicNeoR', file: 'Pretendard-Regular.otf' },
            { fontFamily: 'AppleSDGothicNeoM', file: 'Pretendard-Medium.otf' },
            { fontFamily: 'AppleSDGothicNeoB', file: 'Pretendard-Bold.otf' },
          ].map(({ fontFamily, file }) => ({
            fontFamily,
            fontDefinitions: [{ path: `${fonts}/${file}`, weight: 400 }],
          })),
        },
      },
    ],
    [
      'expo-splash-screen',
      { image: './src/assets/splash.png', imageWidth: 200, backgroundColor: '#000000' },
    ],
    [
      'expo-image-picker',
      {
        photosPermission: permissions.photos,
        cameraPermission: permissions.camera,
        microphonePermission: permissions.microphone,
      },
    ],
    [
      'expo-media-library',
      {
        photosPermission: permissions.photos,
        savePhotosPermission: permissions.savePhotos,
        // Otherwise iOS asks members who allowed only some photos again after each start. The photo
        // picker offers them all.
        preventAutomaticLimitedAccessAlert: true,
        // The system's photo picker needs none, and Google Play refuses apps that may read all photos
        // but only let users pick some.
        granularPermissions: [],
      },
    ],
    [
      'expo-location',
      {
        locationWhenInUsePermission: permissions.location,
        locationAlwaysAndWhenInUsePermission: permissions.location,
        locationAlwaysPermission: permissions.location,
        motionUsagePermission: permissions.motion,
      },
    ],
    ['expo-tracking-transparency', { userTrackingPermission: permissions.tracking }],
    [
      'expo-notifications',
      { icon: './src/assets/notification-icon.png', color: ORANGE, defaultChannel: 'default' },
    ],
    ['expo-screen-orientation', { initialOrientation: 'PORTRAIT_UP' }],
    'expo-apple-authentication',
    'expo-localization',
    ['expo-secure-store', { faceIDPermission: permissions.faceId }],
    'expo-video',
    forMainActivity,
    forManifest,
    forGradle,
    forAppDelegate,
  ],
};
