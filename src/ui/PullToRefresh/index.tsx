import { RefreshControl } from 'react-native';
import type { PullToRefreshComponent } from './types';

export const PullToRefresh: PullToRefreshComponent = props => (
  <RefreshControl refreshing={false} {...props} />
);
