import { existsSync, readdirSync, readFileSync, statSync } from 'node:fs';
import { basename, join } from 'node:path';
import { gunzipSync } from 'node:zlib';
import { root } from './shell.mjs';

/** What a binary contains if it uses an interface for which Apple requires a reason. */
const withReason = [
  // The times of files
  ...['_NSFileCreationDate', '_NSFileModificationDate', '_NSURLCreationDateKey'],
  ...['_NSURLContentModificationDateKey', '_stat', '_fstat', '_fstatat', '_lstat', '_getattrlist'],
  ...['_fgetattrlist', '_getattrlistat', '_getattrlistbulk', 'fileModificationDate'],
  // Photos have these, too, and their name is all that a binary shows.
  ...['creationDate', 'modificationDate'],
  // The free space
  ...['_NSFileSystemFreeSize', '_NSFileSystemSize', '_NSURLVolumeTotalCapacityKey', '_statfs'],
  ...['_NSURLVolumeAvailableCapacityKey', '_NSURLVolumeAvailableCapacityForImportantUsageKey'],
  ...['_NSURLVolumeAvailableCapacityForOpportunisticUsageKey', '_fstatfs', '_statvfs', '_fstatvfs'],
  // The time since the phone was started, its keyboards, and stored settings
  ...['_mach_absolute_time', 'systemUptime', 'activeInputModes', '_OBJC_CLASS_$_NSUserDefaults'],
];

/** Apple's list of libraries that always need a manifest, except those for Flutter and the like. */
const listed = new RegExp(
  `^(${[
    'Abseil|AFNetworking|Alamofire|AppAuth|BoringSSL|Charts|FBAEMKit|FBLPromises|FBSDK\\w+',
    'Firebase\\w+|FMDB|Google(DataTransport|SignIn|ToolboxForMac|Utilities)|grpcpp|GTM\\w+|hermes',
    'IQKeyboardManager(Swift)?|Kingfisher|leveldb|Lottie|MBProgressHUD|nanopb|OneSignal\\w*|OpenSSL',
    'Promises|Protobuf|Reachability|RealmSwift|Rx(Cocoa|Relay|Swift)|SDWebImage|SnapKit|Starscream',
    'SVProgressHUD|SwiftyGif|SwiftyJSON|Toast',
  ].join('|')})$`,
);

const filesIn = (folder) =>
  existsSync(folder)
    ? readdirSync(folder, { recursive: true })
        .map((name) => join(folder, name))
        // Debug symbols don't become part of the app.
        .filter((file) => !file.includes('.dSYM') && statSync(file).isFile())
    : [];

/** The compiled frameworks that come with an Expo package: its own, and those which it needs. */
function frameworksOf(packageName) {
  const folder = join(root, 'node_modules', packageName, 'prebuilds');
  const own = filesIn(join(folder, 'output/release')).map((file) => ({
    name: basename(file, '.tar.gz'),
    // An archive contains the names of its files, too.
    contents: gunzipSync(readFileSync(file)),
  }));
  const needed = join(folder, 'spm-deps');
  const others = (existsSync(needed) ? readdirSync(needed) : []).map((name) => ({
    name,
    contents: Buffer.concat(
      filesIn(join(needed, name, 'release')).flatMap((file) => [
        Buffer.from(file),
        readFileSync(file),
      ]),
    ),
  }));
  return [...own, ...others];
}

/**
 * The compiled frameworks of these packages that the App Store refuses, because they have no privacy
 * manifest but need one.
 */
export const withoutPrivacyManifest = (packageNames) =>
  packageNames.flatMap((packageName) =>
    frameworksOf(packageName)
      // A manifest beside the framework doesn't become part of the app.
      .filter(({ contents }) => !contents.includes('.framework/PrivacyInfo.xcprivacy'))
      .filter(
        ({ name, contents }) =>
          listed.test(name) || withReason.some((symbol) => contents.includes(`\0${symbol}\0`)),
      )
      .map(({ name }) => ({ name, packageName })),
  );
