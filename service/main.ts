/*
 * Starts the service from command-line options and prints where to open it. The origin built from
 * host and port feeds the printed environment, the service and the closing message alike, and any
 * failure while starting ends the process with code 1.
 */
import { parseArgs } from 'node:util';
import { createService } from './createService';
import { localValues } from './environment';
import { startMetro } from './watch';
import type { Build } from './web';
import { DEMO_MOBILE } from './world/seed/members';

const { values } = parseArgs({
  options: {
    host: { type: 'string', default: 'localhost' },
    port: { type: 'string', default: '4100' },
    'print-env': { type: 'boolean', default: false },
    watch: { type: 'boolean', default: false },
    // A simulated phone in place of the browser version: "android" or "ios", with its text size
    // ("1.5") and its screen ("320x568").
    phone: { type: 'string' },
    text: { type: 'string' },
    size: { type: 'string' },
  },
});
const origin = `http://${values.host}:${values.port}`;

// Exits before anything listens, so the printed lines can be captured by another command.
if (values['print-env']) {
  for (const [key, value] of Object.entries(localValues(origin))) {
    console.log(`EXPO_PUBLIC_${key}=${value}`);
  }
  process.exit(0);
}

async function start() {
  // Metro takes the port after the service's, 4101 by default, and must be ready before it is
  // handed to the service.
  const metro = values.watch ? await startMetro(Number(values.port) + 1) : undefined;
  const service = await createService({
    origin,
    log: console.log,
    build: values.phone as Build | undefined,
    metro,
    hasPartners: true,
  });
  await service.app.listen({
    host: values.host === 'localhost' ? 'localhost' : '0.0.0.0',
    port: Number(values.port),
  });
  const { text, size } = values;
  // Spreading an undefined option adds no key, so without text and size the address has no query.
  const query = new URLSearchParams({ ...(text && { text }), ...(size && { size }) });
  console.log(`
Quarel runs at ${origin}${query.size > 0 ? `/?${query}` : ''}
Sign in with 0${DEMO_MOBILE}, or sign up with any other number. The SMS code appears here.
`);
}
start().catch((error) => {
  const isTaken = error.code === 'EADDRINUSE';
  console.error(isTaken ? `Port ${values.port} is taken: npm start -- --port 4200` : error);
  process.exit(1);
});
