import { getUrlParams } from '@/services/format/texts';
import { WebPage } from '@/ui/WebPage';

type Props = { html: string; onVerdict: (isPassed: boolean) => void; onError: () => void };

const isPassed = (address: string) => {
  try {
    const result = JSON.parse(decodeURIComponent(getUrlParams(address).acsResult));
    return result.response.gatewayRecommendation === 'PROCEED';
  } catch {
    return false;
  }
};

/** The page on which the card's bank checks the holder. It ends by going to the gateway's result address. */
export function IssuerPage({ html, onVerdict, onError }: Props) {
  const shouldLoad = (address: string) => {
    const isResult = address.startsWith('gatewaysdk:');
    if (isResult) onVerdict(isPassed(address));
    return !isResult;
  };
  return <WebPage html={html} shouldLoad={shouldLoad} onError={onError} />;
}
