// Bundles the app for phones and compiles the bundles with the phones' JavaScript engine, as native
// builds do.
import { readdirSync } from 'node:fs';
import { join } from 'node:path';
import { bundle } from './lib/prepare.mjs';
import { root, runOrExit } from './lib/shell.mjs';

const systems = ['android', 'ios'];
const folder = 'dist/phones';
await bundle(systems, folder);

const compilers = {
  linux: 'linux64-bin/hermesc',
  darwin: 'osx-bin/hermesc',
  win32: 'win64-bin/hermesc.exe',
};
if (process.platform === 'linux' && process.arch !== 'x64') {
  console.log('There is no compiler for this processor: the bundles are not compiled.');
  process.exit();
}
const compiler = join(root, 'node_modules/hermes-compiler/hermesc', compilers[process.platform]);
await Promise.all(
  systems.map((system) => {
    const scripts = join(root, folder, '_expo/static/js', system);
    const [name] = readdirSync(scripts);
    const output = ['-out', join(root, folder, `${system}.hbc`)];
    // Without optimisation, which takes half a minute more and finds no other errors.
    const args = ['-emit-binary', '-O0', '-w', ...output, join(scripts, name)];
    return runOrExit(`Reading the ${system} bundle`, compiler, args);
  }),
);
