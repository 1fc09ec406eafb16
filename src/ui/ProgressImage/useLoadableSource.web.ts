import { useEffect, useState } from 'react';
import type { ImageURISource } from 'react-native';
import { logError } from '@/services/logger';
import type { UseLoadableSource } from './types';

export const useLoadableSource: UseLoadableSource = source => {
  const { uri, headers } = source as ImageURISource;
  const [address, setAddress] = useState<string>();
  const needsHeaders = !!uri && !!headers;
  // As a text, equal headers are the same headers.
  const headerText = JSON.stringify(headers);

  useEffect(() => {
    if (!needsHeaders) return;
    let picture: string | undefined;
    const request = new AbortController();
    fetch(uri, { headers: JSON.parse(headerText), signal: request.signal })
      .then(answer => (answer.ok ? answer.blob() : Promise.reject(new Error(`Picture: ${answer.status}`))))
      .then(blob => {
        picture = URL.createObjectURL(blob);
        setAddress(picture);
      })
      .catch(failure => !request.signal.aborted && logError(failure));
    return () => {
      request.abort();
      if (picture) URL.revokeObjectURL(picture);
    };
  }, [needsHeaders, uri, headerText]);

  if (!needsHeaders) return source;
  return address ? { uri: address } : undefined;
};
