import { LoaderV2 } from '@/ui/loaders/LoaderV2';

type Props = { url: string; onClose: () => void };

export const GamificationModal = ({ url }: Props) => <LoaderV2 loading={!url} />;
