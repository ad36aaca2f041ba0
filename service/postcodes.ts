/*
 * Builds a browser script, as text, that offers a search over computed addresses. The addresses
 * are worked out once, when the module loads, and written into the script as JSON beside the
 * markup of the search box, so searching needs no request. In the page, each input filters the
 * list by all the words entered, and a click hands the chosen address object to `oncomplete`.
 */
import { looks } from './pages';
import { areas } from './world/texts/places';

const buildings = ['', '', '한빛아파트', '', '늘푸른빌라', '가온빌딩'];

/** Six houses in every neighbourhood. */
const addresses = areas.flatMap(({ address, dong }, area) => {
  // Cuts as many characters off the end as `dong` has, so `address` has to end with it.
  const district = address.slice(0, -dong.length);
  // 망원동 becomes 망원로 and 성수동1가 becomes 성수동로: one ending goes, with the digits before it.
  const road = `${dong.replace(/\d*[가동읍면]$/, '')}로`;
  // Both positions count from 0: area 2, house 3 gives 1000 + 274 + 3, padded to 01277, and road
  // number 3 * 14 + 8 = 50. Codes stay distinct up to 137 houses per area.
  return buildings.map((buildingName, house) => ({
    zonecode: String(1000 + area * 137 + house).padStart(5, '0'),
    roadAddress: `${district}${road} ${house * 14 + 8}`,
    jibunAddress: `${address} ${area + 11}-${house + 1}`,
    buildingName,
  }));
});

const content = `${looks}
<style>
  body { padding: 0; }
  div { box-sizing: border-box; padding: 0 20px 48px; overflow-y: auto; }
  input { box-sizing: border-box; width: 100%; padding: 14px 16px; font: inherit; border: 2px solid #222; }
  p { margin: 12px 0; font-size: 14px; color: #767676; }
  ul { margin: 0; padding: 0; list-style: none; }
  button { color: #222; }
  small { display: block; color: #767676; }
</style>
<input type="search" aria-label="주소 검색" placeholder="도로명, 건물명, 지번">
<p></p>
<ul></ul>`;

/**
 * A stand-in for the script of a search for postal addresses, with the calls that the app uses:
 * `new localSearch.Postcode({ width, height, oncomplete }).embed(element)`.
 */
export const postcodeScript = `
class Postcode {
  constructor(options) {
    this.options = options;
  }
  embed(place) {
    const { width, height, oncomplete } = this.options;
    const box = document.createElement('div');
    Object.assign(box.style, { width, height });
    box.innerHTML = ${JSON.stringify(content)};
    place.append(box);

    const addresses = ${JSON.stringify(addresses)};
    const list = box.querySelector('ul');
    const field = box.querySelector('input');
    const textOf = (address) => Object.values(address).join(' ');
    const show = () => {
      const words = field.value.split(/\\s+/).filter(Boolean);
      const found = addresses.filter((address) => words.every((word) => textOf(address).includes(word)));
      box.querySelector('p').textContent =
        words.length === 0 ? '예) 망원로 22, 성수동1가, 한빛아파트' : found.length + '건을 찾았습니다';
      list.replaceChildren(...(words.length === 0 ? [] : found.slice(0, 50)).map((address) => {
        const button = document.createElement('button');
        const { zonecode, roadAddress, jibunAddress, buildingName } = address;
        button.textContent = [zonecode, roadAddress, buildingName].join(' ').trim();
        button.append(Object.assign(document.createElement('small'), { textContent: jibunAddress }));
        button.onclick = () => oncomplete(address);
        const row = document.createElement('li');
        row.append(button);
        return row;
      }));
    };
    field.oninput = show;
    show();
  }
}
window.localSearch = { Postcode };
`;
