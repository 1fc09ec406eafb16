import { page } from '../answers';

/**
 * The page at which the app takes over again. A phone sees its address, or the `address` to which it goes
 * on. In a browser the app sees nothing of its frame, so there the page posts that address.
 */
export const lastPage = (html: string, address = '') =>
  page(
    `${html}<script>
      const address = ${JSON.stringify(address).replaceAll('<', '\\u003c')};
      if (parent !== window) parent.postMessage({ address: address || location.href }, '*');
      else if (address) location.replace(address);
    </script>`,
  );
