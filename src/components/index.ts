/** Everything that screens share. Modules below the screens take each file itself. */
export * from '@/icons';
export {BackgroundSvg, BackgroundSvgFill, BackgroundSvgPaths} from '@/illustrations';
export {SSEListener} from '@/realtime/SSEListener';

export {BasicButton} from './buttons/BasicButton';
export {CloseModalButton} from './buttons/CloseModalButton';
export {IconButton} from './buttons/IconButton';
export {PressableIcon} from './buttons/PressableIcon';
export {PressableOpacity} from './buttons/PressableOpacity';
export {PrimaryButton} from './buttons/PrimaryButton';
export {SecondaryButton} from './buttons/SecondaryButton';
export {InlineTextButton, TextLink} from './buttons/TextLinks';
export {ToggleButton} from './buttons/ToggleButton';
export {CountdownTimer} from './countdown/CountdownTimer';
export {BadgeList, List, type ListSection} from './lists/List';
export {BadgeListButton, ListButton, type ListRow} from './lists/ListButton';
export {LoadingSpinner} from './LoadingSpinner';
export {ModalHeader} from './modalHeader/ModalHeader';
export {NoEntries} from './NoEntries';
export {ProductSelect} from './ProductSelect';
export {TextWrapper} from './text/TextWrapper';
