/** Hands events to one listener. What happens while nobody listens waits for the next one who does. */
export function heldEvents<Event>() {
  let listener: ((event: Event) => void) | undefined;
  const waiting: Event[] = [];
  return {
    emit: (event: Event) => {
      if (listener) listener(event);
      else waiting.push(event);
    },
    listen: (next: (event: Event) => void) => {
      listener = next;
      for (const event of waiting.splice(0)) next(event);
      return () => {
        if (listener === next) listener = undefined;
      };
    },
  };
}
