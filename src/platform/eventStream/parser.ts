export type StreamEvent = {name: string; data: string};

/** Cuts the text of an event stream into events, whatever pieces it arrives in. */
export function createEventParser(onEvent: (event: StreamEvent) => void) {
  let rest = '';
  let name = '';
  let data: string[] = [];

  const readLine = (line: string) => {
    if (!line) {
      if (data.length) onEvent({name: name || 'message', data: data.join('\n')});
      name = '';
      data = [];
      return;
    }
    const [, field, value = ''] = /^([^:]*):? ?(.*)$/s.exec(line) ?? [];
    if (field === 'event') name = value;
    if (field === 'data') data.push(value);
  };

  return (piece: string) => {
    rest += piece;
    // A return at the very end may be the first half of a line break.
    const lines = rest.split(/\r\n|\n|\r(?!$)/);
    rest = lines.pop() ?? '';
    lines.forEach(readLine);
  };
}
