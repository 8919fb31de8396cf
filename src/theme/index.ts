export * from './colors';
export * from './entryColors';
export * from './fonts';
export * from './mediaQueries';
export * from './ratios';
export {followWindow, sharedStyles} from './resizing';
export * from './styles';
export * from './typography';
export * from '@/utils/scaling';
