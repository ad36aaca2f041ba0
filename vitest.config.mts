import { fileURLToPath } from 'node:url';
import { defineConfig } from 'vitest/config';

export default defineConfig({
  define: { __DEV__: 'true' },
  resolve: {
    // Tests take the browser's twins of what only a phone has.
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
    // Several requests in a row take their time on a busy machine.
    testTimeout: 60_000,
    hookTimeout: 60_000,
    // Imports react-native, which has to become react-native-web in there too.
    server: { deps: { inline: [/@react-navigation/] } },
    // The log belongs to the tests that fail.
    silent: 'passed-only',
  },
});
