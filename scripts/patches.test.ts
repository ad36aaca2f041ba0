import { existsSync, readdirSync, readFileSync } from 'node:fs';
import { expect, it } from 'vitest';

/** Where Expo's libraries have their compiled code, if they come with it. */
const compiledCode = { ios: 'prebuilds/output', android: 'local-maven-repo' };

it('native libraries with a patch are compiled from their source', () => {
  const { autolinking = {} } = JSON.parse(readFileSync('package.json', 'utf8')).expo;
  const patches = readdirSync('patches').map((name) => readFileSync(`patches/${name}`, 'utf8'));
  const patched = [
    ...patches.join('\n').matchAll(/^\+\+\+ b\/(node_modules\/(.+?)\/(ios|android))\//gm),
  ];
  expect(patched).not.toEqual([]);
  const ignored = patched.filter(([, , library = '', system]) => {
    const { [system as 'ios']: folder } = compiledCode;
    const isFromSource = autolinking[system ?? '']?.buildFromSource?.includes(library);
    return existsSync(`node_modules/${library}/${folder}`) && !isFromSource;
  });
  // Name them in `expo.autolinking.<system>.buildFromSource` in package.json.
  expect(ignored.map(([, , library, system]) => `${library} (${system})`)).toEqual([]);
});

it('the table says of each patch why it exists', () => {
  const patched = readdirSync('patches')
    .filter((name) => name.endsWith('.patch'))
    .map((name) => name.replace(/\+[^+]+$/, '').replace('+', '/'));
  const rows = readFileSync('patches/README.md', 'utf8').matchAll(/^\| `(.+?)`/gm);
  expect([...new Set([...rows].map(([, name]) => name))]).toEqual(patched.sort());
});
