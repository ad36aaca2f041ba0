// Runs after each installation, and mends what packages get wrong on phones.
import { readFileSync, rmSync, writeFileSync } from 'node:fs';
import { join } from 'node:path';
import { root } from './lib/shell.mjs';

/**
 * Some phones' encoders refuse what react-native-compressor 1.19 asks of them. Its 2.0.3 differs by little more
 * than these mends, but brings another native library and asks for a newer Android plugin than React Native 0.86.
 */
const compressor = 'react-native-compressor';
const mends = [
  {
    // iPhones then leave out the pictures, and say that all went well.
    file: `${compressor}/ios/Video/VideoMain.swift`,
    wrong: `HighAutoLevel,
          AVVideoExpectedSourceFrameRateKey: frameRate,
          AVVideoAverageNonDroppableFrameRateKey: frameRate,
        ]`,
    right: `HighAutoLevel,
        ]`,
  },
  {
    // Phones with a Snapdragon: the encoder that must not be taken has a second name.
    file: `${compressor}/android/src/main/java/com/reactnativecompressor/Video/VideoCompressor/compressor/Compressor.kt`,
    wrong: '"omx.qcom.video.encoder.avc.secure"',
    right: '"omx.qcom.video.encoder.avc"',
  },
];

for (const { file, wrong, right } of mends) {
  const path = join(root, 'node_modules', file);
  const text = readFileSync(path, 'utf8');
  if (text.includes(right)) continue;
  if (!text.includes(wrong)) throw new Error(`${file} has changed: does it still need its mend?`);
  // Other installations may share the file.
  rmSync(path);
  writeFileSync(path, text.replace(wrong, right));
}
