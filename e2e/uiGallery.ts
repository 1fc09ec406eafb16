import type { Phone } from './harness';

/** Opens a page of the widgets' catalogue, and moves a finger over it. */
export async function openGallery(phone: Phone, page: string, { language = 'en' } = {}) {
  await phone.open({
    address: `/?gallery=${page}&lang=${language}`,
    stored: { 'layout-direction': language === 'en' ? 'ltr' : 'rtl' },
  });
  await phone.shows('events');

  const finger = await phone.page.context().newCDPSession(phone.page);
  const touch = (type: 'touchStart' | 'touchMove' | 'touchEnd', x = 0, y = 0) =>
    finger.send('Input.dispatchTouchEvent', { type, touchPoints: type === 'touchEnd' ? [] : [{ x, y }] });

  const middle = async (testId: string) => {
    const box = (await phone.find(testId).boundingBox())!;
    return { x: box.x + box.width / 2, y: box.y + box.height / 2 };
  };

  /** A drag by so many points, from a point or from the middle of a control. */
  const drag = async (from: string | { x: number; y: number }, across: number, down: number, pause = 16) => {
    const { x, y } = typeof from === 'string' ? await middle(from) : from;
    const steps = 10;
    await touch('touchStart', x, y);
    for (let step = 1; step <= steps; step++) {
      await touch('touchMove', x + (across * step) / steps, y + (down * step) / steps);
      await phone.page.waitForTimeout(pause);
    }
    await touch('touchEnd');
  };

  const tap = async (testId: string) => {
    const { x, y } = await middle(testId);
    await touch('touchStart', x, y);
    await touch('touchEnd');
  };

  /** The callbacks that the widgets made so far. */
  const events = async () =>
    (await phone.page.getByTestId('events').textContent())!.split(' | ').filter(Boolean);

  const isGone = (testId: string) =>
    phone.until(async () => !(await phone.page.getByTestId(testId).filter({ visible: true }).count()));

  return { drag, tap, events, isGone };
}
