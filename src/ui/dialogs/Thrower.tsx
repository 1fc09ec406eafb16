import { Component, type ReactNode } from 'react';

type Props = { onError: (error: unknown) => void; children: ReactNode };

/** Hands an error of its children to whoever wrote them, whose screen then shows it. */
export class Thrower extends Component<Props> {
  state = { hasFailed: false };

  static getDerivedStateFromError = () => ({ hasFailed: true });

  componentDidCatch(error: unknown) {
    this.props.onError(error);
  }

  render() {
    return !this.state.hasFailed && this.props.children;
  }
}
