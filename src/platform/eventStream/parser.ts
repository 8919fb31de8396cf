type StreamEvent = {name: string; data: string};

/** Returns a function that parses an event stream chunk by chunk. Events can be split across chunks. */
export function createEventParser(onEvent: (event: StreamEvent) => void) {
  let incompleteLine = '';
  let name = '';
  let data: string[] = [];

  const parseLine = (line: string) => {
    const isEndOfEvent = !line;
    if (isEndOfEvent) {
      if (data.length) onEvent({name: name || 'message', data: data.join('\n')});
      name = '';
      data = [];
      return;
    }
    const [, field, value = ''] = /^([^:]*):? ?(.*)$/s.exec(line) ?? [];
    if (field === 'event') name = value;
    if (field === 'data') data.push(value);
  };

  return (chunk: string) => {
    // A `\r` at the end of a chunk may be the first half of a `\r\n`.
    const lines = (incompleteLine + chunk).split(/\r\n|\n|\r(?!$)/);
    incompleteLine = lines.pop() ?? '';
    lines.forEach(parseLine);
  };
}
