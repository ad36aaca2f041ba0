// Builds the current sources before the journeys run, if the last build is outdated.
import { buildWeb } from '../../scripts/lib/prepare.mjs';
import { buildPhone } from '../../test/phone/build.mjs';

/** @param {import('@playwright/test').FullConfig} config */
export default async function buildApp({ filteredProjects }) {
  for (const { name } of filteredProjects) {
    if (name === 'browser') await buildWeb();
    else await buildPhone(name);
  }
}
