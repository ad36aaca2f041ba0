/*
 * Paints a poster's landscape, then a dark fade over its upper part, then title, text and a
 * labelled button. The fade has to lie between the scene and the white letters to keep them
 * readable.
 */
import { posters } from '../../world/texts/posters';
import { landscapes } from './landscapes';
import type { Stage } from './stage';
import { write } from './words';

/** A scene with a banner's texts painted on it. */
export function poster(stage: Stage, id: number): void {
  // Ids beyond the list start over: with 5 posters, 7 gives the one at index 2.
  const { title, content, call, scene } = posters[id % posters.length] ?? posters[0];
  landscapes[scene](stage);
  stage.band(
    0,
    0.55,
    stage.fade([
      [0, '#0b1020', 0.72],
      [0.6, '#0b1020', 0.42],
      [1, '#0b1020', 0],
    ]),
  );
  // The text moves down by 140 for each line of the title.
  stage.add(
    write(title, { x: 90, y: 220, size: 112, weight: 800, color: '#ffffff', line: 140 }) +
      write([content], { x: 94, y: 250 + title.length * 140, size: 50, color: '#ffffff' }),
  );
  const top = stage.height - 190;
  stage.fill(
    `M90 ${top + 24}q0 -24 24 -24H536q24 0 24 24v66q0 24 -24 24H114q-24 0 -24 -24z`,
    '#ffffff',
  );
  stage.add(
    write([call], {
      x: 325,
      y: top + 74,
      size: 46,
      weight: 700,
      color: '#1c1f26',
      anchor: 'middle',
    }),
  );
}
