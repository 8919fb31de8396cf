/** For what all worlds share. It can't be changed, since a change would outlast the reset of a sandbox. */
export function fixed<Value>(value: Value): Value {
  if (typeof value !== 'object' || value === null || Object.isFrozen(value)) return value;
  Object.freeze(value);
  Object.values(value).forEach(fixed);
  return value;
}
