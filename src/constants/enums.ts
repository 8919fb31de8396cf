export type ValueOf<Table> = Table[keyof Table];

/** Creates a table whose keys equal its values: `createEnum('win')` returns `{win: 'win'}`. */
export function createEnum<const Value extends string>(...values: Value[]) {
  return Object.fromEntries(values.map(value => [value, value])) as {readonly [Name in Value]: Name};
}
