/**
 * Everything that screens share. Modules below them take each file itself. What only a few screens need, such as the
 * header of the tabs and the contexts of a popup, isn't here: they take its file too.
 */
export * from '@/icons';
export {BackgroundSvg, BackgroundSvgFill, BackgroundSvgPaths} from '@/illustrations';
export {SSEListener} from '@/realtime/SSEListener';

// These take the place of react-native's own.
export {RefreshControl} from '@/platform/refreshControl';
export {RasterImage} from './images/RasterImage';
export {ScrollView} from './ScrollView';
export {Text} from './Text';
export {TextInput} from './TextInput';

export {BasicButton} from './buttons/BasicButton';
export {CloseModalButton} from './buttons/CloseModalButton';
export {IconButton} from './buttons/IconButton';
export {PillButton} from './buttons/PillButton';
export {PressableIcon} from './buttons/PressableIcon';
export {PressableOpacity} from './buttons/PressableOpacity';
export {PrimaryButton} from './buttons/PrimaryButton';
export {SecondaryButton} from './buttons/SecondaryButton';
export {InlineTextButton, TextLink} from './buttons/TextLinks';
export {ToggleButton} from './buttons/ToggleButton';
export {Carousel} from './carousel/Carousel';
export {GameFilters} from './contests/GameFilters';
export {LeaguesTabBar, type LeagueTab} from './contests/LeaguesTabBar';
export {QuestionsSearchBar} from './contests/QuestionsSearchBar';
export {SearchEmpty} from './contests/SearchEmpty';
export {SwipedPages} from './carousel/SwipedPages';
export {HorizontalContestTile} from './contests/HorizontalContestTile';
export {CountdownTimer} from './countdown/CountdownTimer';
export {DrawerSheet} from './drawer/DrawerSheet';
export {EntryTile} from './entries/EntryTile';
export {Indicator} from './entries/Indicator';
export {Payout} from './entries/Payout';
export {SquadProgressBar} from './entries/SquadProgressBar';
export {UsernameTitle} from './entries/UsernameTitle';
export {FixedShadow} from './FixedShadow';
export {GamblingProblemFooter} from './GamblingProblemFooter';
export {HeroComponent, HeroComponentTypes} from './hero/HeroComponent';
export {HeroHeader} from './hero/HeroHeader';
export {ImageWrapper} from './images/ImageWrapper';
export {UserImageWithFallback} from './images/UserImageWithFallback';
export {Checkbox} from './inputs/Checkbox';
export {DismissKeyboardView} from './inputs/DismissKeyboardView';
export {EntryFeeInput, type EntryFeeHandle} from './inputs/EntryFeeInput';
export {FieldLock} from './inputs/FieldLock';
export {KeyboardAvoidingContainer} from './inputs/KeyboardAvoidingContainer';
export {OnboardingInput} from './inputs/OnboardingInput';
export {OnboardingInputHeader} from './inputs/OnboardingInputHeader';
export {PhoneInput} from './inputs/PhoneInput';
export {LevelsProgressBar} from './levels/LevelsProgressBar';
export {StarIcon} from './levels/StarIcon';
export {BadgeList, List, type ListSection} from './menus/List';
export {BadgeListButton, ListButton, type ListRow} from './menus/ListButton';
export {LongList, type LongListProps, type LongListRef} from './lists/LongList';
export {usePagedRows} from './lists/usePagedRows';
export {LoadingSpinner} from './LoadingSpinner';
export {themedStyles as messagePageStyles} from './messagePage.styles';
export {ModalHeader} from './modalHeader/ModalHeader';
export {NoEntries} from './NoEntries';
export {Pager} from './Pager';
export {PlayerImage} from './players/PlayerImage';
export {PlayerImageBar} from './players/PlayerImageBar';
export {ProductSelect} from './ProductSelect';
export {ProfilePhoto} from './profilePhoto/ProfilePhoto';
export {ReloadPicks} from './ReloadPicks';
export {FTUEBottomBar} from './signedOut/FTUEBottomBar';
export {HowToPlayBottomBar} from './signedOut/HowToPlayBottomBar';
export {UnAuthedOnboardingButtons} from './signedOut/UnAuthedOnboardingButtons';
export {UngatedWrapper} from './signedOut/UngatedWrapper';
export {renderTabBar} from './tabs/renderTabBar';
export {Tab} from './tabs/Tab';
export {TabBarBorder} from './tabs/TabBarBorder';
export {TabItem} from './tabs/TabItem';
export {TextWrapper} from './text/TextWrapper';
export {Tooltip} from './Tooltip';
