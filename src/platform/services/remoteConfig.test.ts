import { createServer } from 'node:http';
import { expect, it, vi } from 'vitest';
import { fetchRemoteConfig, remoteBoolean, remoteNumber, remoteText } from './remoteConfig';

it('keeps the last values while they are recent and when the service fails', async () => {
  const answers = [
    { status: 200, body: { isServiceOn: true, locationDistance: 5, blockAppBuild: '298,299' } },
    { status: 500, body: {} },
    { status: 200, body: { isServiceOn: false } },
  ];
  const service = createServer((_request, response) => {
    const answer = answers.shift();
    response.writeHead(answer?.status ?? 404).end(JSON.stringify(answer?.body));
  });
  const address = new URL(globalThis.__QUAREL_ENV__?.REMOTE_CONFIG_URL ?? '');
  await new Promise<void>((resolve) => service.listen(Number(address.port), '127.0.0.1', resolve));
  vi.useFakeTimers({ toFake: ['Date'] });

  try {
    expect(remoteBoolean('isServiceOn')).toBe(false);
    await fetchRemoteConfig(60_000);
    await fetchRemoteConfig(60_000);
    expect(remoteBoolean('isServiceOn')).toBe(true);
    expect(remoteNumber('locationDistance')).toBe(5);
    expect(remoteText('blockAppBuild')).toBe('298,299');
    expect(remoteText('newestAppVersion')).toBe('');
    expect(remoteNumber('abTestType')).toBe(0);

    vi.setSystemTime(Date.now() + 60_000);
    await expect(fetchRemoteConfig(60_000)).rejects.toThrow('500');
    expect(remoteNumber('locationDistance')).toBe(5);

    await fetchRemoteConfig(60_000);
    expect(remoteBoolean('isServiceOn')).toBe(false);
    expect(remoteNumber('locationDistance')).toBe(0);
  } finally {
    vi.useRealTimers();
    service.close();
  }
});
