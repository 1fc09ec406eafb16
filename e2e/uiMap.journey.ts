import assert from 'node:assert/strict';
import { samplePoints } from '../local-backend/iraq/addresses';
import { courierPosition, sendCourier } from '../local-backend/iraq/couriers';
import { metresBetween, streetAt, streetName, toCell } from '../local-backend/iraq/ground';
import { sheetOf, TILE } from '../local-backend/iraq/sheet';
import { journey, type Phone } from './harness';
import { openGallery } from './uiGallery';

/** The point of the world that the loaded tiles show at a place of the screen, the map's middle by default. */
const shownAt = async (phone: Phone, map: string, place?: { x: number; y: number }) => {
  // In one look: a moment later another tile may be the first.
  const { src, corner } = await phone
    .find(map)
    .locator('.leaflet-tile-loaded')
    .first()
    .evaluate((tile: HTMLImageElement) => ({ src: tile.src, corner: tile.getBoundingClientRect().toJSON() }));
  const [zoom, x, y] = src.match(/\d+/g)!.slice(-3).map(Number);
  const box = (await phone.find(map).boundingBox())!;
  const at = place ?? { x: box.x + box.width / 2, y: box.y + box.height / 2 };
  const scale = TILE / corner.width;
  return sheetOf(zoom, x, y).pointAt((at.x - corner.x) * scale, (at.y - corner.y) * scale);
};

const lookUps = (phone: Phone) => phone.backend.received('/geocode/');

for (const language of ['en', 'ar'] as const) {
  journey(`the geocoder names the street under the pin of a dragged map (${language})`, async phone => {
    const { drag } = await openGallery(phone, 'Maps', { language });
    const start = await shownAt(phone, 'pinMap');
    const before = await phone.find('pinMap').boundingBox();

    await drag('pinMap', 70, -95, 80);
    await phone.until(() => phone.find('street').textContent());
    const pin = (await phone.find('pinMap').getByRole('img').last().boundingBox())!;
    const underTip = await shownAt(phone, 'pinMap', { x: pin.x + 24, y: pin.y + 46 });

    assert.ok(underTip.latitude < start.latitude && underTip.longitude < start.longitude);
    assert.equal(lookUps(phone).length, 1);
    const [latitude, longitude] = /latlng=(.+?),(.+?)&/.exec(lookUps(phone)[0].path)!.slice(1).map(Number);
    assert.ok(metresBetween(underTip, { latitude, longitude }) < 6);
    await phone.sees(streetName(streetAt({ latitude, longitude }), language));
    assert.deepEqual(await phone.find('pinMap').boundingBox(), before, 'the page did not scroll');
  });
}

journey('the map glides to a searched place without a lookup, and the arrow keys move it on', async phone => {
  await openGallery(phone, 'Maps');
  await phone.type('placeSearch', 'tower');
  await phone.page.getByText('Baghdad Tower, Mansour, Baghdad, Iraq').click();
  const tower = { latitude: 33.3118, longitude: 44.3628 };
  await phone.until(async () => metresBetween(await shownAt(phone, 'pinMap'), tower) < 6);
  // Until it has come to rest the map takes no key.
  await phone.find('pinMap').locator('.leaflet-pan-anim').waitFor({ state: 'detached' });

  await phone.find('pinMap').getByRole('application').press('ArrowUp');
  await phone.until(() => lookUps(phone).length);
  assert.ok(Number(/latlng=(.+?),/.exec(lookUps(phone)[0].path)![1]) > tower.latitude + 0.0005);
});

journey('the map follows a courier along the streets to the door', async phone => {
  let progress = 0.6;
  sendCourier(phone.backend.state, 'gallery', samplePoints.covered, () => progress);
  await openGallery(phone, 'Maps');
  const isAt = async (point: typeof samplePoints.covered) =>
    metresBetween(await shownAt(phone, 'trackingMap'), point) < 6;

  const halfway = courierPosition(phone.backend.state, 'gallery')!;
  assert.ok(Math.abs(toCell(halfway)[streetAt(halfway).fixed] - streetAt(halfway).index) < 0.02);
  await phone.until(() => isAt(halfway));
  await phone.page.locator('.map-line').waitFor({ state: 'attached' });
  progress = 1;
  await phone.until(() => isAt(samplePoints.covered));
});

journey('the map kit is fetched when a map first shows, and again after a failure', async phone => {
  await openGallery(phone, 'Buttons');
  const scripts = await phone.page.evaluate(() =>
    performance.getEntriesByType('resource').map(({ name }) => name),
  );
  assert.deepEqual(
    scripts.filter(name => /Leaflet|__common/.test(name)),
    [],
  );

  await phone.page.route(/LeafletMap/, route => route.abort());
  await phone.page.getByText('Maps').click();
  await phone.sees('Try again');
  await phone.page.unroute(/LeafletMap/);
  await phone.find('pinMap').getByText('Try again').click();
  await shownAt(phone, 'pinMap');
});
