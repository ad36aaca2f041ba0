import { camping } from './camping';
import { hiking } from './hiking';
import { climbing, snow } from './others';
import { riding } from './riding';
import { running } from './running';
import type { Topic } from './topic';
import { fishing, surfing } from './water';

/** The topics of all posts. */
export const topics: Topic[] = [hiking, running, riding, camping, surfing, fishing, climbing, snow];
