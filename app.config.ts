// Expo reads this file without a compiler: no type annotations here.
import {
  AndroidConfig,
  withAndroidManifest,
  withAppDelegate,
  withMainActivity,
} from 'expo/config-plugins.js';

/** The name under which the app registers its root component; the native projects' template says "main". */
const ROOT = 'quarel';
const ORANGE = '#FF5500';

const values = process.env;

/** Hosts whose web addresses open the app. */
const linkHosts = [
  values.EXPO_PUBLIC_WEB_SERVICE_ORIGIN && new URL(values.EXPO_PUBLIC_WEB_SERVICE_ORIGIN).hostname,
  values.EXPO_PUBLIC_DYNAMIC_LINK_HOST,
  values.EXPO_PUBLIC_DEEP_LINK_SERVICE_HOST,
  values.EXPO_PUBLIC_ADJUST_BRAND_URL_HOST_1,
  values.EXPO_PUBLIC_ADJUST_BRAND_URL_HOST_2,
].flatMap((host) => host || []);

const fonts = './node_modules/pretendard/dist/public/static';

const permissions = {
  photos: '상품, 게시글, 채팅에 올릴 사진과 동영상을 고르기 위해 사진첩에 접근해요.',
  savePhotos: '사진과 동영상을 사진첩에 저장하기 위해 접근해요.',
  camera: '상품, 게시글, 채팅에 올릴 사진을 찍기 위해 카메라를 사용해요.',
  microphone: '동영상을 소리와 함께 찍기 위해 마이크를 사용해요.',
  location: '내 주변의 상품, 게시글, 크루를 보여 드리기 위해 위치를 사용해요.',
  tracking: '관심 있는 아웃도어 소식과 광고를 보여 드리기 위해 활동 정보를 사용해요.',
  // Never asked for. The App Store wants a text for whatever a library could ask.
  motion: '위치를 더 정확하게 찾기 위해 동작 정보를 사용해요.',
  faceId: '로그인 정보를 안전하게 보관하기 위해 Face ID를 사용해요.',
};

/** Changes a file of the native projects, or tells that it is no longer the one that was meant. */
const change = (source = { path: '', contents: '' }, place = '', wanted = '') => {
  if (!source.contents.includes(place)) throw new Error(`${source.path} no longer says ${place}`);
  source.contents = source.contents.replace(place, wanted);
};

/**
 * Android starts an app that it had ended with the link that once opened it, also when a new link brings
 * the user back. React Native would follow the old one, and never hear of the new one.
 */
const onlyNewLinks = `if (savedInstanceState != null || (intent.flags and Intent.FLAG_ACTIVITY_LAUNCHED_FROM_HISTORY) != 0) {
      intent = Intent(Intent.ACTION_MAIN)
    }
    super.onCreate(null)
  }

  override fun onNewIntent(intent: Intent) {
    setIntent(intent)
    super.onNewIntent(intent)`;

/** Only tells the compiler what the functions below are given. */
const unnamed = { name: '', slug: '' };

const forMainActivity = (app = unnamed) =>
  withMainActivity(app, (mod) => {
    change(mod.modResults, 'String = "main"', `String = "${ROOT}"`);
    change(mod.modResults, 'import android.os.Bundle', 'import android.content.Intent\n$&');
    change(mod.modResults, 'super.onCreate(null)', onlyNewLinks);
    return mod;
  });

/** Texts follow another size by themselves. Else Android starts the app anew, and what was being written is lost. */
const forManifest = (app = unnamed) =>
  withAndroidManifest(app, (mod) => {
    const activity = AndroidConfig.Manifest.getMainActivityOrThrow(mod.modResults);
    activity.$['android:configChanges'] += '|fontScale';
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
    supportsTablet: false,
    usesAppleSignIn: true,
    associatedDomains: linkHosts.map((host) => `applinks:${host}`),
    infoPlist: { CFBundleDevelopmentRegion: 'ko', ITSAppUsesNonExemptEncryption: false },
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
    // Libraries bring these along, and nothing in the app uses them.
    blockedPermissions: [
      'android.permission.SYSTEM_ALERT_WINDOW',
      'android.permission.RECORD_AUDIO',
    ],
    intentFilters: linkHosts.map((host) => ({
      action: 'VIEW',
      autoVerify: true,
      category: ['BROWSABLE', 'DEFAULT'],
      data: [{ scheme: 'https', host }],
    })),
  },
  web: { bundler: 'metro', output: 'single', favicon: './src/assets/favicon.png' },
  plugins: [
    // iOS 27 starts no app without it.
    ['expo-build-properties', { ios: { enableSceneSupport: true } }],
    [
      'expo-font',
      {
        // Android finds a font by these names; iOS brings the family along.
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
        isAccessMediaLocationEnabled: true,
        granularPermissions: ['photo', 'video'],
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
    forAppDelegate,
  ],
};
