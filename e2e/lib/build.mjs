// Builds the current sources before the journeys run, if the last build is outdated.
import { buildWeb } from '../../scripts/lib/prepare.mjs';

export default () => buildWeb();
