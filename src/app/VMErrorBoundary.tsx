import { hide as hideSplash } from 'expo-splash-screen';
import { Component, type ReactNode } from 'react';
import { BrandedErrorFallback } from './BrandedErrorFallback';

type Props = {
  children: ReactNode;
  /** Unknown until the person has been loaded. */
  getLoginEmail: () => string | null | undefined;
  /** Asked before the app is drawn anew: it then begins by signing out. */
  onSignInAgain: () => void;
};

/** Shows the error page in place of an app that can't be drawn. */
export class VMErrorBoundary extends Component<Props, { error?: Error }> {
  override state: { error?: Error } = {};

  static getDerivedStateFromError(error: unknown) {
    return { error: error instanceof Error ? error : new Error(String(error)) };
  }

  /** An app that was never drawn hasn't hidden it. */
  override componentDidCatch() {
    hideSplash();
  }

  signInAgain = () => {
    this.props.onSignInAgain();
    this.setState({ error: undefined });
  };

  override render() {
    const { error } = this.state;
    if (!error) return this.props.children;
    return (
      <BrandedErrorFallback error={error} loginEmail={this.props.getLoginEmail()} onSignInAgain={this.signInAgain} />
    );
  }
}
