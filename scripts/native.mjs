// Generates the native projects in a separate folder and checks the settings on which the app
// relies.
import {
  cpSync,
  existsSync,
  mkdirSync,
  readdirSync,
  readFileSync,
  rmSync,
  symlinkSync,
  writeFileSync,
} from 'node:fs';
import { join } from 'node:path';
import { withoutPrivacyManifest } from './lib/privacyManifests.mjs';
import { root, runOrExit } from './lib/shell.mjs';

/** Resolves with the folder of the projects that Expo generates with these values in `.env`. */
async function generate(name, env = '') {
  const folder = join(root, 'dist', name);
  rmSync(folder, { recursive: true, force: true });
  mkdirSync(folder, { recursive: true });
  for (const part of ['app.config.ts', 'package.json', 'tsconfig.json', 'src/assets', 'modules']) {
    cpSync(join(root, part), join(folder, part), { recursive: true });
  }
  symlinkSync(join(root, 'node_modules'), join(folder, 'node_modules'));
  writeFileSync(join(folder, '.env'), env);
  writeFileSync(join(folder, 'push.plist'), '<plist version="1.0"><dict/></plist>');
  await runOrExit(
    'Generating the native projects',
    'node',
    [
      'node_modules/expo/bin/cli',
      'prebuild',
      '--no-install',
      '--template',
      join(root, 'node_modules/expo/template.tgz'),
    ],
    { cwd: folder, env: { CI: '1', EXPO_NO_TELEMETRY: '1', EXPO_NO_GIT_STATUS: '1' } },
  );
  return folder;
}

const [folder, withPush] = await Promise.all([
  generate('native'),
  generate('native-with-push', 'GOOGLE_SERVICES_PLIST=push.plist\nAPPLE_TEAM_ID=TEAMID1234'),
]);

const manifest = readFileSync(join(folder, 'android/app/src/main/AndroidManifest.xml'), 'utf8');
const gradle = readFileSync(join(folder, 'android/gradle.properties'), 'utf8');
const plist = readFileSync(join(folder, 'ios/Quarel/Info.plist'), 'utf8');
const privacy = readFileSync(join(folder, 'ios/Quarel/PrivacyInfo.xcprivacy'), 'utf8');
const project = readFileSync(join(withPush, 'ios/Quarel.xcodeproj/project.pbxproj'), 'utf8');
const wanted = [
  [manifest, 'android:scheme="duzuvarirared"'],
  [manifest, 'android.permission.ACCESS_FINE_LOCATION'],
  [manifest, 'android.permission.ACCESS_COARSE_LOCATION'],
  [manifest, 'android.permission.POST_NOTIFICATIONS'],
  [manifest, 'android:name="com.google.android.gms.permission.AD_ID" tools:node="remove"'],
  [manifest, '|fontScale'],
  [gradle, 'org.gradle.jvmargs=-Xmx4096m -XX:MaxMetaspaceSize=1024m'],
  [gradle, 'expo.gif.enabled=false'],
  [plist, '<string>duzuvarirared</string>'],
  [plist, 'UIApplicationSceneManifest'],
  [plist, '<key>UIViewControllerBasedStatusBarAppearance</key>\n    <true/>'],
  [plist, '<key>FirebaseAppDelegateProxyEnabled</key>\n    <false/>'],
  [plist, 'PHPhotoLibraryPreventAutomaticLimitedAccessAlert'],
  [privacy, 'NSPrivacyAccessedAPICategoryDiskSpace'],
  [project, 'PrivacyInfo.xcprivacy in Resources'],
  [project, 'DEVELOPMENT_TEAM = TEAMID1234;'],
];

// The App Store requires a text for each of these interfaces that a library contains, whether or
// not the app uses it.
const askedFor = {
  ATTrackingManager: 'NSUserTrackingUsageDescription',
  AVCaptureDevice: 'NSCameraUsageDescription',
  CBCentralManager: 'NSBluetoothAlwaysUsageDescription',
  CLLocationManager: 'NSLocationWhenInUseUsageDescription',
  CMMotionActivityManager: 'NSMotionUsageDescription',
  CNContactStore: 'NSContactsUsageDescription',
  EKEventStore: 'NSCalendarsFullAccessUsageDescription',
  LAContext: 'NSFaceIDUsageDescription',
  PHPhotoLibrary: 'NSPhotoLibraryUsageDescription',
  SFSpeechRecognizer: 'NSSpeechRecognitionUsageDescription',
  UIImageWriteToSavedPhotosAlbum: 'NSPhotoLibraryAddUsageDescription',
  requestRecordPermission: 'NSMicrophoneUsageDescription',
};
const { dependencies } = JSON.parse(readFileSync(join(root, 'package.json'), 'utf8'));
const inLibraries = (path) =>
  Object.keys(dependencies)
    .map((name) => join(root, 'node_modules', name, path))
    .filter(existsSync);
const sources = inLibraries('ios')
  .flatMap((ios) => readdirSync(ios, { recursive: true }).map((name) => join(ios, name)))
  .filter((file) => /\.(swift|mm?)$/.test(file))
  .map((file) => readFileSync(file, 'utf8'))
  .join();
for (const [name, text] of Object.entries(askedFor)) {
  if (sources.includes(name)) wanted.push([plist, text]);
}

const missing = wanted.filter(([text, part]) => !text.includes(part)).map(([, part]) => part);

// Google Play refuses apps that may read all photos but only let users pick some. The libraries'
// permissions become the app's, unless its own manifest removes them.
const permissionsIn = (text) =>
  [...text.matchAll(/<uses-permission[^>]+>/g)].map(([tag]) => ({
    name: /android:name="([^"]+)"/.exec(tag)?.[1],
    isRemoved: tag.includes('tools:node="remove"'),
  }));
const own = permissionsIn(manifest);
const added = inLibraries('android/src/main/AndroidManifest.xml')
  .flatMap((file) => permissionsIn(readFileSync(file, 'utf8')))
  .filter(({ name }) => !own.some((other) => other.name === name));
const unwanted = [...own, ...added]
  .filter(({ name, isRemoved }) => !isRemoved && /READ_MEDIA|MEDIA_LOCATION|CAMERA/.test(name))
  .map(({ name }) => name);

// `modules/firebase-token` adds Firebase to the app if this file exists.
const pushFile = 'ios/Quarel/GoogleService-Info.plist';
if (!existsSync(join(withPush, pushFile))) missing.push(pushFile);
if (existsSync(join(folder, pushFile))) unwanted.push(pushFile);
const linked = await runOrExit(
  'Finding the native modules',
  'node',
  ['node_modules/expo/bin/autolinking', 'resolve', '--platform', 'apple', '--json'],
  { cwd: withPush },
);
if (!linked.includes('"podName":"FirebaseToken"')) missing.push('modules/firebase-token');
if (!linked.includes('"podName":"WebData"')) missing.push('modules/web-data');

// Expo embeds some of its libraries as compiled frameworks. Those found here have to be named in
// `expo.autolinking.ios.buildFromSource` in package.json.
const { modules, configuration } = JSON.parse(/^{.*/m.exec(linked)[0]);
const compiled = modules
  .map(({ packageName }) => packageName)
  .filter((name) => !configuration?.buildFromSource?.includes(name));
for (const { name, packageName } of withoutPrivacyManifest(compiled)) {
  unwanted.push(`${name} without a privacy manifest (build ${packageName} from source)`);
}

if (missing.length + unwanted.length > 0) {
  if (missing.length > 0) console.error(`Missing in the native projects: ${missing.join(', ')}`);
  if (unwanted.length > 0) console.error(`Not allowed in the app: ${unwanted.join(', ')}`);
  process.exit(1);
}
