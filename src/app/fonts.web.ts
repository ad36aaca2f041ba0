import { Asset } from 'expo-asset';
import bold from 'pretendard/dist/web/static/woff2-subset/Pretendard-Bold.subset.woff2';
import medium from 'pretendard/dist/web/static/woff2-subset/Pretendard-Medium.subset.woff2';
import regular from 'pretendard/dist/web/static/woff2-subset/Pretendard-Regular.subset.woff2';

const fonts = { AppleSDGothicNeoR: regular, AppleSDGothicNeoM: medium, AppleSDGothicNeoB: bold };

// Browsers fetch each font when a text first needs it, and show a system font until then.
const sheet = document.createElement('style');
sheet.textContent = Object.entries(fonts)
  .map(
    ([family, asset]) =>
      `@font-face{font-family:"${family}";font-display:swap;src:url("${Asset.fromModule(asset).uri}") format("woff2")}`,
  )
  .join('');
document.head.append(sheet);
