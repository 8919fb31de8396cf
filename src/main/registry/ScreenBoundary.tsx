import {Component, useEffect, type ReactNode} from 'react';

import {messagePageStyles as styles, SecondaryButton} from '@/components';
import texts from '@/i18n/locales/unpublished.json';
import {ReloadIcon} from '@/icons/ReloadIcon';
import {BackgroundSvgPaths} from '@/illustrations';
import {crashReports} from '@/platform/crashReports';
import {navigation, useScreenPresentation} from '@/platform/navigation';
import {recordFailure} from '@/utils';

import {getImageWidth, FallbackScreen} from '../FallbackScreen';

/** The built-in ones: those in use may be what has failed. */
const {title, body, tryAgain, goBack, close} = texts.screenFailure;

type FailedScreenProps = {instanceId: string; onTryAgain: () => void};

function FailedScreen({instanceId, onTryAgain}: FailedScreenProps) {
  const place = useScreenPresentation(instanceId);

  useEffect(() => {
    // Nobody would see what keeps the touches from the screens beneath.
    if (place === 'overlay') navigation.dismissOverlay(instanceId).catch(() => {});
  }, [place, instanceId]);
  if (place === 'overlay') return null;

  const leave = () => {
    const leaving = place === 'above' ? navigation.pop(instanceId) : navigation.dismissModal(instanceId);
    // A second press may find the screen gone.
    leaving.catch(() => {});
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
      {place !== 'root' && (
        <SecondaryButton text={place === 'above' ? goBack : close} onPress={leave} style={styles.button} />
      )}
    </FallbackScreen>
  );
}

type BoundaryProps = {
  /** What the failure is reported under. */
  name: string;
  insteadOfFailed?: (tryAgain: () => void) => ReactNode;
  children: ReactNode;
};

class Boundary extends Component<BoundaryProps, {hasFailed: boolean}> {
  override state = {hasFailed: false};

  static getDerivedStateFromError = () => ({hasFailed: true});

  override componentDidCatch(cause: unknown) {
    crashReports.log(`${this.props.name} could not be drawn`);
    recordFailure(cause);
  }

  private tryAgain = () => this.setState({hasFailed: false});

  override render() {
    return this.state.hasFailed ? this.props.insteadOfFailed?.(this.tryAgain) : this.props.children;
  }
}

type Props = {
  name: string;
  /** Components in a top bar have none: they leave their place empty. */
  instanceId?: string;
  children: ReactNode;
};

/** Lets a screen fail alone: it says so and offers what can be done about it, and everything else goes on. */
export const ScreenBoundary = ({name, instanceId, children}: Props) => (
  // The outer one is for a page that shares its fault with the screen.
  <Boundary name={name}>
    <Boundary
      name={name}
      insteadOfFailed={retry => instanceId && <FailedScreen instanceId={instanceId} onTryAgain={retry} />}
    >
      {children}
    </Boundary>
  </Boundary>
);
