export type GraphQLDocument = {query: string; operationName: string};

// Selection sets shared by several queries

export const text = '{i18nKey additionalOptions}';
export const image = '{type source path}';
export const playerImageFields = `abbreviation accentColor color image ${image} jerseyNumber league secondaryColor`;
export const playerImage = `{${playerImageFields}}`;
export const lockBehavior = '{type details {lockTime}}';
export const questionGrouping = '{identifier type}';
export const statPopup = `{title ${text} subTitle ${text} table ${text} body ${text}}`;
export const shortTeam = '{_id league abbreviation color}';
export const fullGame = `{_id scheduled league homeTeam ${shortTeam} awayTeam ${shortTeam}}`;
export const namedPlayer = '{_id firstName lastName}';
export const freePrize = '{type prize ... on JackpotPrize {minEligibleScore}}';
export const howToPlay = `{contestLogo ${image} exampleImage ${image} backgroundColor}`;
