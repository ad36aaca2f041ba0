/** The sports of activity records, with their metrics and the range of speeds in km/h. */
export const sports = [
  { name: '등산', picture: 'boot', metrics: 'moving_time distance elevation', speed: [2, 3.4] },
  { name: '러닝', picture: 'shoe', metrics: 'moving_time distance pace_per_1km', speed: [9, 13] },
  {
    name: '자전거',
    picture: 'bike',
    metrics: 'moving_time distance speed elevation',
    speed: [19, 29],
  },
  {
    name: '수영',
    picture: 'surfboard',
    metrics: 'moving_time distance pace_per_100m',
    speed: [2, 3],
  },
  { name: '클라이밍', picture: 'rope', metrics: 'moving_time', speed: [0, 0] },
  { name: '헬스', picture: 'heartsensor', metrics: 'moving_time', speed: [0, 0] },
] as const;
