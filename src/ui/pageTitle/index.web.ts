import type { KeepPageTitle } from './types';

const PAUSE = 300;

const isInFront = (heading: HTMLElement) => {
  const { left, top, width, height } = heading.getBoundingClientRect();
  return heading.contains(document.elementFromPoint(left + width / 2, top + height / 2));
};

/** On a wide window the app stands in a frame, and the tab shows the title of the page around it. */
const shownPage = () => (window.frameElement ? window.parent.document : document);

/** The page's title names the screen in front by its heading, so that a screen reader announces a new one. */
export const keepPageTitle: KeepPageTitle = () => {
  const appName = document.title;
  let timer: ReturnType<typeof setTimeout> | undefined;
  const name = () => {
    timer = undefined;
    const headings = [...document.querySelectorAll<HTMLElement>('#root [role="heading"], #root h1')];
    const heading = headings.find(isInFront);
    // Under a sheet or a loader without a heading the screen is still the same.
    if (!heading && document.querySelector('#root [role="dialog"], #root [role="progressbar"]')) return;
    // A drawn heading has only a label.
    const text = heading?.ariaLabel ?? heading?.textContent?.trim();
    shownPage().title = text ? `${text} – ${appName}` : appName;
  };
  // Not at each change: a list that scrolls makes hundreds.
  const observer = new MutationObserver(() => (timer ??= setTimeout(name, PAUSE)));
  observer.observe(document.body, { childList: true, subtree: true });
  return () => {
    observer.disconnect();
    clearTimeout(timer);
  };
};
