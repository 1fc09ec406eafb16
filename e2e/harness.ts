/**
 * A journey walks through the app as its user does, in Chromium and against a local backend of its own:
 *
 *     journey('a wrong password is refused', async phone => {
 *       await phone.open();
 *       await phone.type('loginPwdId', 'wrong');
 *       await phone.press('loginLoginBtnId');
 *       await phone.sees('Wrong password');
 *     });
 *
 * It fails by itself when the app makes a call that the operator's services would refuse, throws an
 * error, writes one to the console, or gives away a secret, unless the journey `allows` it. `phone.page` is
 * Playwright's page, `phone.backend` the backend: it tells what it received, and can be made to fail.
 */
import { mkdirSync } from 'node:fs';
import { setTimeout as wait } from 'node:timers/promises';
import type { Browser, BrowserContext, CDPSession, Page, Request } from 'playwright-core';
import { startBackend, type Backend } from '../local-backend/backend';
import type { Form } from '../local-backend/forms';
import { leakOf, SecretsWatch } from './secrets';
import { leaveSecrets } from './storage';

export type Start = {
  language?: 'en' | 'ar' | 'ku';
  os?: 'android' | 'ios';
  /** What an earlier run of the app left in the plain storage. */
  stored?: Record<string, string>;
  /** What that run left in the protected storage. */
  secrets?: Record<string, string>;
  /** The journey moves the page's clock, from the start on. A restart to set it could cut off the token's refresh. */
  hasClock?: boolean;
  /** Another page than the app's own. */
  address?: string;
};

/** The app in Arabic, on a phone that was already turned round for it. */
export const rightToLeft = { language: 'ar', stored: { 'layout-direction': 'rtl' } } as const;

export type Journey = { name: string; walk: (phone: Phone) => Promise<unknown> };

export const journeys: Journey[] = [];

export const journey = (name: string, walk: Journey['walk']) => void journeys.push({ name, walk });

// A busy machine draws slowly; only a journey that fails waits to the end.
const PATIENCE = 60_000;

// A failed call is the backend's matter: it knows whether the app was allowed to make it.
const isNetworkMessage = (message: string) => message.startsWith('Failed to load resource');

/** Browsers with windows tell of a lost connection in a second way, and the app listens to that one. */
const tellOfConnection = () => {
  for (const change of ['online', 'offline']) {
    window.addEventListener(change, () => (navigator as any).connection?.dispatchEvent(new Event('change')));
  }
};

export class Phone {
  page!: Page;
  private context?: BrowserContext;
  private debugger?: CDPSession;
  private troubles: string[] = [];
  private allowed: RegExp[] = [];
  private allowedLeaks: string[] = [];
  private secrets = new SecretsWatch();
  private openCalls = new Set<Request>();
  private callsMade = 0;

  private constructor(
    private readonly browser: Browser,
    readonly backend: Backend,
  ) {}

  static async create(browser: Browser, webBuild: string, form?: Form) {
    const backend = await startBackend({
      webBuild,
      form,
      lag: Number(process.env.LAG),
      onRefusal: ({ method, path, refusal }) => phone.troubles.push(`refused ${method} ${path}: ${refusal}`),
    });
    const phone = new Phone(browser, backend);
    return phone;
  }

  /** Opens the app on a phone that never had it. */
  async open({
    language = 'en',
    os = 'android',
    stored = {},
    secrets,
    hasClock,
    address = `/?os=${os}`,
  }: Start = {}) {
    await this.context?.close();
    this.context = await this.browser.newContext({
      baseURL: this.backend.appUrl,
      viewport: { width: 375, height: 812 },
      deviceScaleFactor: 2,
      locale: `${language}-IQ`,
      timezoneId: 'Asia/Baghdad',
      storageState: {
        cookies: [],
        origins: [
          {
            origin: this.backend.appUrl,
            localStorage: Object.entries(stored).map(([name, value]) => ({ name, value })),
          },
        ],
      },
    });
    this.context.setDefaultTimeout(PATIENCE);
    await this.context.addInitScript(tellOfConnection);
    await this.secrets.attendTo(this.context);
    this.page = await this.context.newPage();
    this.openCalls.clear();
    this.page.on('request', call => {
      this.openCalls.add(call);
      this.callsMade++;
    });
    this.page.on('requestfinished', call => this.openCalls.delete(call));
    this.page.on('requestfailed', call => this.openCalls.delete(call));
    this.page.on('pageerror', error => this.troubles.push(`uncaught ${error.stack ?? error}`));
    this.page.on('console', message => {
      if (message.type() === 'error' && !isNetworkMessage(message.text())) {
        this.troubles.push(`console error: ${message.text()}`);
      }
    });
    // A page that is held up lets nobody in any more.
    this.debugger = await this.context.newCDPSession(this.page);
    await this.debugger.send('Debugger.enable');
    if (secrets) await leaveSecrets(this.page, secrets);
    if (hasClock) await this.page.clock.install();
    await this.page.goto(address);
  }

  /** Starts the app again, with all that it stored. */
  restart() {
    this.openCalls.clear();
    return this.page.reload();
  }

  /** The control with a test id, on the screen that is on top. */
  find = (testId: string) => this.page.getByTestId(testId).filter({ visible: true }).last();

  press = (testId: string) => this.find(testId).click();

  type = (testId: string, text: string) => this.find(testId).fill(text);

  /**
   * Presses the phone's back key, once there is something to reach: a loader, and a dialog that is closing, keep the key
   * to themselves.
   */
  async back() {
    const reachable = '[role]:not([role="progressbar"], [inert], [inert] *)';
    await this.page.locator(reachable).first().waitFor({ state: 'attached' });
    await this.page.keyboard.press('Escape');
  }

  /** Waits until a text is on the screen. */
  sees = (text: string | RegExp) => this.page.getByText(text).filter({ visible: true }).last().waitFor();

  /** Waits until a control is on the screen. */
  shows = (testId: string) => this.find(testId).waitFor();

  /** Waits until a control has left the screen. */
  hides = (testId: string) => this.find(testId).waitFor({ state: 'detached' });

  /** Waits until something has come true, such as a call that the backend received. */
  async until(isTrue: () => unknown) {
    for (const end = Date.now() + PATIENCE; !(await isTrue()); await wait(50)) {
      if (Date.now() > end) throw new Error(`Waited in vain until ${isTrue}`);
    }
  }

  /**
   * Waits until every call has its answer and none has followed from it. For answers that show nothing, and
   * before a steering that a call still on its way would use up.
   */
  settle = () =>
    this.until(async () => {
      if (this.openCalls.size) return false;
      const before = this.callsMade;
      // In turns, since a busy page answers late and then gets more time.
      for (let turn = 0; turn < 5; turn++) await this.page.evaluate(() => {}).then(() => wait(40));
      return this.callsMade === before;
    });

  /** A button takes one press in two seconds. */
  waitForButtons = () => wait(2100);

  /** Gives the app time to do what it must not do. For anything that must happen, wait until it has. */
  leaveAlone = (milliseconds = 500) => wait(milliseconds);

  /** Comes back to the app after a look at something else. */
  comeBack = () => this.page.evaluate(() => void document.dispatchEvent(new Event('visibilitychange')));

  goOffline = () => this.context!.setOffline(true);
  goOnline = () => this.context!.setOffline(false);

  /** Saves what the screen shows as build/screenshots/<name>.png. */
  async picture(name: string, folder = 'build/screenshots') {
    mkdirSync(folder, { recursive: true });
    const path = `${folder}/${name}.png`;
    await this.page.screenshot({ path });
    return path;
  }

  /** The functions in which the app's script is right now, for a page that is held up and gives no picture. */
  async callStack() {
    // A script that answers is not held up. It would only tell what it happens to do next.
    const answer = this.debugger?.send('Runtime.evaluate', { expression: 'true' }).catch(() => {});
    if (await Promise.race([answer, wait(5000)]))
      return 'no function: it answers, but the browser draws nothing';
    const stack = new Promise<string>(resolve => {
      this.debugger?.once('Debugger.paused', ({ callFrames }) => {
        const places = callFrames.map(
          ({ functionName, location: { lineNumber, columnNumber = 0 } }) =>
            `${functionName} (${lineNumber + 1}:${columnNumber + 1})`,
        );
        resolve(places.join(' < '));
      });
    });
    // A page that has crashed answers neither.
    this.debugger?.send('Debugger.pause').catch(() => {});
    return Promise.race([stack, wait(5000).then(() => 'no function')]);
  }

  /** Lets a refused call, an error or an error message pass whose text fits. */
  allow = (trouble: RegExp) => void this.allowed.push(trouble);

  /** Lets one secret pass, in one place. Whatever else is allowed, no other does. */
  allowLeak = (secret: string, place: string) => void this.allowedLeaks.push(leakOf(secret, place));

  unforeseen = () => [
    ...this.troubles.filter(trouble => !this.allowed.some(pattern => pattern.test(trouble))),
    ...this.secrets.leaks(this.backend.received()).filter(leak => !this.allowedLeaks.includes(leak)),
  ];

  async putAway() {
    await this.context?.close();
    await this.backend.stop();
  }
}
