export type ValueOf<Table> = Table[keyof Table];

/** A table whose members are named exactly as the backend writes them. */
export function createEnum<const Value extends string>(...values: Value[]) {
  return Object.fromEntries(values.map(value => [value, value])) as {readonly [Name in Value]: Name};
}
