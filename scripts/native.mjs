// Generates the native projects in a folder of its own and reads what the app relies on in them.
import { cpSync, existsSync, mkdirSync, readFileSync, rmSync, symlinkSync } from 'node:fs';
import { join } from 'node:path';
import { must, root } from './lib/shell.mjs';

const folder = join(root, 'dist', 'native');
rmSync(folder, { recursive: true, force: true });
mkdirSync(folder, { recursive: true });
for (const name of ['app.config.ts', 'package.json', 'tsconfig.json', 'src/assets']) {
  cpSync(join(root, name), join(folder, name), { recursive: true });
}
symlinkSync(join(root, 'node_modules'), join(folder, 'node_modules'));

await must(
  'Generating the native projects',
  'npx',
  ['expo', 'prebuild', '--no-install', '--template', join(root, 'node_modules/expo/template.tgz')],
  { cwd: folder, env: { CI: '1', EXPO_NO_TELEMETRY: '1', EXPO_NO_GIT_STATUS: '1' } },
);

const manifest = readFileSync(join(folder, 'android/app/src/main/AndroidManifest.xml'), 'utf8');
const plist = readFileSync(
  ['ios/Quarel/Info.plist', 'ios/quarel/Info.plist']
    .map((name) => join(folder, name))
    .find(existsSync),
  'utf8',
);
const wanted = [
  [manifest, 'android:scheme="duzuvarirared"'],
  [manifest, 'android.permission.ACCESS_FINE_LOCATION'],
  [manifest, 'android.permission.ACCESS_COARSE_LOCATION'],
  [manifest, 'android.permission.POST_NOTIFICATIONS'],
  [plist, '<string>duzuvarirared</string>'],
  [plist, 'UIApplicationSceneManifest'],
  [plist, 'NSPhotoLibraryUsageDescription'],
  [plist, 'NSPhotoLibraryAddUsageDescription'],
  [plist, 'NSCameraUsageDescription'],
  [plist, 'NSLocationWhenInUseUsageDescription'],
  [plist, 'NSUserTrackingUsageDescription'],
];
const missing = wanted.filter(([text, part]) => !text.includes(part)).map(([, part]) => part);
if (missing.length > 0) {
  console.error(`Missing in the native projects: ${missing.join(', ')}`);
  process.exit(1);
}
