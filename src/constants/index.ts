/** Every constant of the client, for screens. Modules below them import the table's own file instead. */
export * from './application';
export * from '@/theme/fonts';
export {GraphQL} from './graphQL';
export * from './screens';
export * from './networking';
export * from '@/theme/typography';
export * from '@/theme/ratios';
export * from '@/theme/styles';
export * from './usStates';
export * from '@/theme/colors';
