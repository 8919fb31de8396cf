import {Component, useEffect, type ReactNode} from 'react';

import {messagePageStyles as styles, SecondaryButton} from '@/components';
import texts from '@/i18n/locales/unpublished.json';
import {ReloadIcon} from '@/icons/ReloadIcon';
import {BackgroundSvgPaths} from '@/illustrations';
import {crashReports} from '@/platform/crashReports';
import {navigation, useScreenPresentation} from '@/platform/navigation';
import {reportError} from '@/utils';

import {getImageWidth, FallbackScreen} from '../FallbackScreen';

/** Uses bundled text, because the downloaded translations may have caused the error. */
const {title, body, tryAgain, goBack, close} = texts.screenFailure;

type FailedScreenProps = {instanceId: string; onTryAgain: () => void};

function FailedScreen({instanceId, onTryAgain}: FailedScreenProps) {
  const presentation = useScreenPresentation(instanceId);

  useEffect(() => {
    // Close failed overlays, which would be invisible but still block touches.
    if (presentation === 'overlay') navigation.dismissOverlay(instanceId).catch(() => {});
  }, [presentation, instanceId]);
  if (presentation === 'overlay') return null;

  const closeScreen = () => {
    const closed =
      presentation === 'above' ? navigation.pop(instanceId) : navigation.dismissModal(instanceId);
    // Ignore the error after a double tap, when the screen is already closed.
    closed.catch(() => {});
  };
  return (
    <FallbackScreen
      background={BackgroundSvgPaths.BACKGROUND_2}
      title={title}
      body={body}
      image={<ReloadIcon width={getImageWidth()} />}
      button={tryAgain}
      onPress={onTryAgain}
    >
      {presentation !== 'root' && (
        <SecondaryButton
          text={presentation === 'above' ? goBack : close}
          onPress={closeScreen}
          style={styles.button}
        />
      )}
    </FallbackScreen>
  );
}

type ErrorBoundaryProps = {
  /** Name of the screen in crash reports. */
  name: string;
  renderFallback?: (tryAgain: () => void) => ReactNode;
  children: ReactNode;
};

class ErrorBoundary extends Component<ErrorBoundaryProps, {hasFailed: boolean}> {
  override state = {hasFailed: false};

  static getDerivedStateFromError = () => ({hasFailed: true});

  override componentDidCatch(cause: unknown) {
    crashReports.log(`${this.props.name} failed to render`);
    reportError(cause);
  }

  private tryAgain = () => this.setState({hasFailed: false});

  override render() {
    const {children, renderFallback} = this.props;
    return this.state.hasFailed ? renderFallback?.(this.tryAgain) : children;
  }
}

type Props = {
  name: string;
  /** Undefined for top bar components, which render nothing if they fail. */
  instanceId?: string;
  children: ReactNode;
};

/** Shows an error screen with a retry button if a screen fails to render. Other screens aren't affected. */
export const ScreenBoundary = ({name, instanceId, children}: Props) => (
  // The outer boundary catches errors in the error screen itself.
  <ErrorBoundary name={name}>
    <ErrorBoundary
      name={name}
      renderFallback={retry => instanceId && <FailedScreen instanceId={instanceId} onTryAgain={retry} />}
    >
      {children}
    </ErrorBoundary>
  </ErrorBoundary>
);
