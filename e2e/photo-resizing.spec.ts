import { expect, test } from '@playwright/test';
import { cameraMetadata } from '../test/cameraMetadata';

// No screen shows whether a photo was resized, and resizing needs a browser: the module is loaded
// into an empty page.
test('a large portrait photo becomes small and upright, and loses its location', {
  tag: '@browser',
}, async ({ page }) => {
  const { createViteServer } = await import('vitest/node');
  const server = await createViteServer({
    configFile: false,
    logLevel: 'error',
    optimizeDeps: { noDiscovery: true },
    resolve: { extensions: ['.web.ts', '.ts'] },
    server: { host: '127.0.0.1', port: 0, hmr: false, watch: null },
  });
  await server.listen();
  await page.goto(`${server.resolvedUrls?.local[0]}package.json`);

  const result = await page.evaluate(
    async (metadata) => {
      const load = (name: string) => import(`/src/platform/media/${name}.ts`);
      const { toJpeg, drawJpeg } = await load('resize.web');
      const { photoPosition } = await load('exif');

      // The camera stores the scene lying on its side: sky at the left, ground at the right.
      const scene = new OffscreenCanvas(4000, 3000);
      const brush = scene.getContext('2d') as OffscreenCanvasRenderingContext2D;
      brush.fillStyle = 'blue';
      brush.fillRect(0, 0, 2000, 3000);
      brush.fillStyle = 'green';
      brush.fillRect(2000, 0, 2000, 3000);
      const pixels = new Uint8Array(await (await drawJpeg(scene, 4000, 3000, 1)).arrayBuffer());
      const mark = new TextEncoder().encode('Exif\0\0');
      const length = 2 + mark.length + metadata.length;
      const head = [0xff, 0xd8, 0xff, 0xe1, length >> 8, length & 255, ...mark, ...metadata];
      const photo = new Blob([new Uint8Array(head), pixels.subarray(2)]);

      const picked = URL.createObjectURL(photo);
      const small = await toJpeg(picked, { quality: 0.7, maxSide: 2000 });
      const shown = await createImageBitmap(await (await fetch(small.uri)).blob());
      const view = new OffscreenCanvas(shown.width, shown.height);
      const look = view.getContext('2d') as OffscreenCanvasRenderingContext2D;
      look.drawImage(shown, 0, 0);
      const colorAt = (y: number) => {
        const [red = 0, green = 0, blue = 0] = look.getImageData(750, y, 1, 1).data;
        return blue > Math.max(red, green) ? 'blue' : 'green';
      };
      return {
        told: [small.width, small.height],
        shown: [shown.width, shown.height],
        top: colorAt(100),
        bottom: colorAt(1900),
        picked: await photoPosition(picked),
        position: await photoPosition(small.uri),
      };
    },
    [...cameraMetadata(true)],
  );
  await server.close();

  expect(result).toEqual({
    told: [1500, 2000],
    shown: [1500, 2000],
    top: 'blue',
    bottom: 'green',
    picked: { latitude: expect.closeTo(37.536, 3), longitude: expect.closeTo(127.01, 3) },
    position: undefined,
  });
});
