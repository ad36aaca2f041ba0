import { fileURLToPath } from 'node:url';
import { defineConfig } from 'vitest/config';

export default defineConfig({
  define: { __DEV__: 'true' },
  resolve: {
    // Tests use the browser variants of platform modules.
    extensions: ['.web.tsx', '.web.ts', '.tsx', '.ts', '.web.js', '.js', '.json'],
    alias: [
      { find: /^@\//, replacement: fileURLToPath(new URL('./src/', import.meta.url)) },
      { find: /^react-native$/, replacement: 'react-native-web' },
    ],
  },
  test: {
    include: ['{src,service,scripts,test}/**/*.test.{ts,tsx}'],
    setupFiles: ['test/setup.ts'],
    restoreMocks: true,
    // A proxy can't reach the service on this computer.
    env: { no_proxy: '127.0.0.1' },
    // Tests with several requests in a row take long on a busy machine.
    testTimeout: 60_000,
    hookTimeout: 60_000,
    // Imports react-native, which has to be replaced by react-native-web there, too.
    server: { deps: { inline: [/@react-navigation/] } },
    // Prints the console output of failed tests only.
    silent: 'passed-only',
  },
});
