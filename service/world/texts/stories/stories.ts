import { camping } from './camping';
import { hiking } from './hiking';
import { climbing, snow } from './others';
import { riding } from './riding';
import { running } from './running';
import type { Story } from './story';
import { fishing, surfing } from './water';

/** The topics of all posts. */
export const stories: Story[] = [
  hiking,
  running,
  riding,
  camping,
  surfing,
  fishing,
  climbing,
  snow,
];
