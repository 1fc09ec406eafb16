import { useEffect, useRef, useState } from 'react';

const LONGEST_LOADER = 8000;

/** Follows the wallet's page as it loads, and knows whether its user may have paid though it has not said so. */
export function useWalletLoads() {
  const [isLoading, setIsLoading] = useState(false);
  const wasShown = useRef(false);
  // What the user has sent may have paid, until its answer is there. From a page that is half there he may have sent
  // something unnoticed.
  const mayBeWaiting = useRef(false);
  // What he does in the wallet's own app, the page may never tell, nor what its server did before it failed.
  const isUntold = useRef(false);
  const mayHavePaid = () => isUntold.current || (wasShown.current && mayBeWaiting.current);

  const showPage = () => {
    wasShown.current = true;
    setIsLoading(false);
  };

  // The loader covers the way back, and a page that hangs must not hold the user.
  useEffect(() => {
    if (!isLoading) return;
    const timer = setTimeout(showPage, LONGEST_LOADER);
    return () => clearTimeout(timer);
  }, [isLoading]);

  return {
    isLoading,
    mayHavePaid,
    loadEvents: {
      onLoadStart: () => {
        mayBeWaiting.current ||= wasShown.current;
        setIsLoading(true);
      },
      onHalfLoaded: () => void (mayBeWaiting.current = true),
      onLoadEnd: () => {
        mayBeWaiting.current = false;
        showPage();
      },
      onAppOpened: () => void (isUntold.current = true),
      // What he has sent is not answered by an error page, though that loads like any other.
      onHttpError: () => void (isUntold.current = mayHavePaid()),
    },
  };
}
