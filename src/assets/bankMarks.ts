type BankMark = { ground: string; ink: string; letters: string };

const white = '#FFFFFF';
const mark = (ground: string, letters: string, ink = white): BankMark => ({ ground, ink, letters });

const busan = mark('#D7263D', 'BNK');
const gwangju = mark('#0B5FA5', 'JB');

/** By the code that banks have among themselves. Banks of one group share a mark. */
export const bankMarks: Readonly<Record<string, BankMark>> = {
  '003': mark('#1F5FBF', 'IBK'),
  '004': mark('#F5B800', 'KB', '#54463A'),
  '011': mark('#12904A', 'NH'),
  '020': mark('#1273C4', 'W'),
  '023': mark('#1B8F5A', 'SC'),
  '027': mark('#0A4C95', 'citi'),
  '031': mark('#00A3A1', 'iM'),
  '032': busan,
  '034': gwangju,
  '037': gwangju,
  '039': busan,
  '071': mark('#E2511A', '우'),
  '081': mark('#008C7E', '하나'),
  '088': mark('#1A46C4', 'S'),
  '089': mark('#171C61', 'K'),
  '090': mark('#FFE000', 'B', '#2B2523'),
  '092': mark('#2B6BF3', 'T'),
};
