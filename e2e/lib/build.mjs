// Journeys run on the sources as they are, not on the last build.
import { buildWeb } from '../../scripts/lib/prepare.mjs';

export default () => buildWeb();
