import type { ReactElement } from 'react';
import type { RefreshControlProps } from 'react-native';

type Props = Partial<RefreshControlProps> & { onRefresh: () => void };

/** For a scroll view's `refreshControl`. The indicator goes at once: the screen itself shows what it waits for. */
export type PullToRefreshComponent = (props: Props) => ReactElement<RefreshControlProps>;
