import { useNavigation } from '@react-navigation/native';
import { Component, type ReactNode } from 'react';
import { reportCrash } from '@/services/crashReports';
import { getState } from '@/services/state/handle';
import type { Navigation } from '../headers/headerActions';
import { ErrorPage } from './ErrorPage';

/** A screen that throws gives way to the error page, and the rest of the app goes on. */
export class ScreenBoundary extends Component<{ children: ReactNode }> {
  state = { hasFailed: false };

  static getDerivedStateFromError = () => ({ hasFailed: true });

  componentDidCatch(error: unknown) {
    reportCrash(error);
  }

  render() {
    if (!this.state.hasFailed) return this.props.children;
    return <Failed onTryAgain={() => this.setState({ hasFailed: false })} />;
  }
}

function Failed({ onTryAgain }: { onTryAgain: () => void }) {
  const navigation = useNavigation<Navigation & { canGoBack: () => boolean }>();
  return (
    <ErrorPage
      navigation={navigation}
      backVisible={navigation.canGoBack()}
      // What the screen failed on may be stored, and then only a sign-out is rid of it.
      showLogoutProps={!!getState().authReducer.loginData}
      onTryAgain={onTryAgain}
    />
  );
}
