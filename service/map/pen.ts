import { join } from 'node:path';
import { createCanvas, GlobalFonts, type SKRSContext2D } from '@napi-rs/canvas';

/** Coordinates in pixels: x, y, x, y … */
export type Path = readonly number[];

const modules = join(__dirname, '..', '..', 'node_modules');
const font = 'pretendard/dist/public/static/alternative/Pretendard-SemiBold.ttf';
GlobalFonts.registerFromPath(join(modules, font), 'Map');

const setSize = (context: SKRSContext2D, size: number) => {
  context.font = `${size}px Map`;
};

const ruler = createCanvas(1, 1).getContext('2d');
export function textWidth(text: string, size: number): number {
  setSize(ruler, size);
  return ruler.measureText(text).width;
}

/**
 * Draws into a square picture. Shapes of a single call are drawn together, so that transparent
 * colours don't add up where they overlap.
 */
export function createPen(size: number) {
  const canvas = createCanvas(size, size);
  const context = canvas.getContext('2d');
  context.lineJoin = 'round';

  const trace = (paths: readonly Path[], isClosed: boolean) => {
    context.beginPath();
    for (const path of paths) {
      for (let index = 0; index < path.length; index += 2) {
        const [x, y] = [path[index] as number, path[index + 1] as number];
        if (index) context.lineTo(x, y);
        else context.moveTo(x, y);
      }
      if (isClosed) context.closePath();
    }
  };
  return {
    size,
    context,
    /** Fills closed outlines. One within another is a hole. */
    fill(paths: readonly Path[], color: string): void {
      trace(paths, true);
      context.fillStyle = color;
      context.fill('evenodd');
    },
    lines(paths: readonly Path[], width: number, color: string, isClosed = false): void {
      trace(paths, isClosed);
      context.lineCap = width > 2.5 ? 'round' : 'butt';
      context.lineWidth = width;
      context.strokeStyle = color;
      context.stroke();
    },
    discs(spots: readonly Path[], radius: number, color: string): void {
      context.beginPath();
      for (const [x = 0, y = 0] of spots) {
        context.moveTo(x + radius, y);
        context.arc(x, y, radius, 0, 2 * Math.PI);
      }
      context.fillStyle = color;
      context.fill();
    },
    /** Writes with a light outline, so that the text is legible on any ground. */
    write(text: string, left: number, baseline: number, height: number, color: string): void {
      setSize(context, height);
      context.lineWidth = 6;
      context.strokeStyle = '#ffffffd9';
      context.strokeText(text, left, baseline);
      context.fillStyle = color;
      context.fillText(text, left, baseline);
    },
    png: () => canvas.toBuffer('image/png'),
  };
}
export type Pen = ReturnType<typeof createPen>;
