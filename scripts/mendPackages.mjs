// Runs after each installation and patches packages that have faults on phones or in their builds.
import { existsSync, readFileSync, rmSync, writeFileSync } from 'node:fs';
import { join } from 'node:path';
import { root } from './lib/shell.mjs';

/**
 * Some phones' video encoders refuse the settings of react-native-compressor 1.19. Its version
 * 2.0.3 differs by little more than these patches, but adds another native library and needs a
 * newer Android plugin than React Native 0.86.
 */
const compressor = 'react-native-compressor';
const mends = [
  {
    // With these settings iPhones write a video without pictures, but report success.
    file: `${compressor}/ios/Video/VideoMain.swift`,
    wrong: `HighAutoLevel,
          AVVideoExpectedSourceFrameRateKey: frameRate,
          AVVideoAverageNonDroppableFrameRateKey: frameRate,
        ]`,
    right: `HighAutoLevel,
        ]`,
  },
  {
    // The encoder to avoid has a second name, on phones with a Snapdragon processor.
    file: `${compressor}/android/src/main/java/com/reactnativecompressor/Video/VideoCompressor/compressor/Compressor.kt`,
    wrong: '"omx.qcom.video.encoder.avc.secure"',
    right: '"omx.qcom.video.encoder.avc"',
  },
  {
    // Builds it against the same Android SDK as all other libraries. Android refuses an SDK that is
    // older than a library's dependencies require.
    file: 'react-native-otp-verify/android/build.gradle',
    wrong: "safeExtGet('OtpVerify_compileSdkVersion', 34)",
    right: "safeExtGet('compileSdkVersion', 36)",
  },
  {
    // The view that iPhones put on the map gets the marker's name, which VoiceOver reads.
    file: 'react-native-maps/ios/AirMaps/RNMapsMarkerView.mm',
    wrong: `    REMAP_MAPVIEW_STRING_PROP(title)
    REMAP_MAPVIEW_STRING_PROP(identifier)`,
    right: `    REMAP_MAPVIEW_STRING_PROP(title)
    REMAP_MAPVIEW_STRING_PROP(accessibilityLabel)
    REMAP_MAPVIEW_STRING_PROP(identifier)`,
  },
  {
    // While the app is busy, Android's web view loads whatever is tapped. Of a link to another app it
    // would show an error page, in place of the payment that the link belongs to.
    file: 'react-native-webview/android/src/main/java/com/reactnativecommunity/webview/RNCWebViewClient.java',
    wrong: `defaulting to allow loading.");
                            RNCWebViewModuleImpl.shouldOverrideUrlLoadingLock.removeLock(lockIdentifier);
                            return false;`,
    right: `defaulting to allow loading.");
                            RNCWebViewModuleImpl.shouldOverrideUrlLoadingLock.removeLock(lockIdentifier);
                            return !url.matches("(?i)(https?|about|data|blob):.*");`,
  },
  // Expo 57 looks for the window as in apps without scenes, and may not find it. Expo 58 doesn't.
  {
    // Otherwise the photo picker may not open on iPhones.
    file: 'expo-image-picker/ios/ImagePickerModule.swift',
    wrong: `    guard let currentViewController = self.appContext?.utilities?.currentViewController() else {`,
    right: `    var top = SceneGeometry.keyWindow()?.rootViewController
    while let presented = top?.presentedViewController, !presented.isBeingDismissed {
      top = presented
    }
    guard let currentViewController = top else {`,
  },
  {
    // Otherwise signing in with Apple may end the app.
    file: 'expo-apple-authentication/ios/AppleAuthenticationRequest.swift',
    wrong: 'guard let window = UIApplication.shared.keyWindow else',
    right: 'guard let window = SceneGeometry.keyWindow() else',
  },
];

/** Where Expo's libraries have their compiled code, if they come with it. */
const compiledCode = { ios: 'prebuilds/output', android: 'local-maven-repo' };
const { autolinking } = JSON.parse(readFileSync(join(root, 'package.json'), 'utf8')).expo;

/** Throws if builds would use a library's compiled code, and not the mended source. */
function expectSourceBuild(file) {
  const [, library, system] = file.match(/^(.+?)\/(ios|android)\//) ?? [];
  if (!library || autolinking[system]?.buildFromSource?.includes(library)) return;
  if (existsSync(join(root, 'node_modules', library, compiledCode[system]))) {
    throw new Error(`Add ${library} to expo.autolinking.${system}.buildFromSource in package.json`);
  }
}

for (const { file, wrong, right } of mends) {
  expectSourceBuild(file);
  const path = join(root, 'node_modules', file);
  const text = readFileSync(path, 'utf8');
  if (text.includes(right)) continue;
  if (!text.includes(wrong)) throw new Error(`${file} has changed: does it still need its mend?`);
  // Deletes the file first, since it may be a hard link shared with other installations.
  rmSync(path);
  writeFileSync(path, text.replace(wrong, right));
}
