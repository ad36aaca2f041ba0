// The app's sign, a Q whose tail is the way down from a peak, and its name in the same line.

export const symbol = {
  width: 100,
  height: 100,
  stroke: 9,
  paths: ['M82 49a34 34 0 1 0 -68 0a34 34 0 1 0 68 0z', 'M22 71L45 38L84 90'],
};

export const word = {
  width: 176,
  height: 56,
  stroke: 5.5,
  paths: [
    'M30 16V53M30 29a13 13 0 1 0 -26 0a13 13 0 1 0 26 0',
    'M42 16V30.5a11.5 11.5 0 0 0 23 0V16M65 16V42',
    'M103 16V42M103 29a13 13 0 1 0 -26 0a13 13 0 1 0 26 0',
    'M116 16V42M116 27a11 11 0 0 1 11 -11',
    'M135 29H161a13 13 0 1 0 -3.5 9',
    'M172 3V42',
  ],
};

export type LogoShape = typeof symbol;
