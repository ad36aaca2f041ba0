import type { CSSProperties } from 'react';
import { assets, fr, op } from '@/assets/loader.lottie.json';
import { animateWhileMounted } from './animateWhileMounted';

const [ring, arc] = assets.map(({ p }) => p);
const turns = [{ transform: 'rotate(0deg)' }, { transform: 'rotate(720deg)' }];
const timing = { duration: (op / fr) * 1000, iterations: Number.POSITIVE_INFINITY };
const turn = (element: Element | null) => animateWhileMounted(element, turns, timing);

/**
 * Browsers rotate an element on the compositor thread, but repaint the page for a part of an SVG.
 */
export const Spinner = () => (
  <div ref={turn} style={box}>
    <img alt="" src={ring} style={{ ...box, inset: '1.2%', width: '97.6%', height: '97.6%' }} />
    <img alt="" src={arc} style={{ ...box, inset: '0.5% 0.5% 50% 50%', width: '49.5%' }} />
  </div>
);

const box: CSSProperties = { position: 'absolute', inset: 0 };
