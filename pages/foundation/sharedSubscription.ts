type Subscribe<Value> = (listener: (value: Value) => void) => () => void;

/**
 * Serves all listeners from one subscription, which lasts while there are any. As with the events
 * of the DOM, one that has left hears no more, and one that throws keeps nothing from the others.
 */
export function sharedSubscription<Value>(subscribe: Subscribe<Value>): Subscribe<Value> {
  let entries: { listener: (value: Value) => void; left: boolean }[] = [];
  let stop = () => {};

  function tellAll(value: Value): void {
    for (const { listener, left } of entries) {
      try {
        if (!left) listener(value);
      } catch (error) {
        reportError(error);
      }
    }
  }

  return (listener) => {
    const entry = { listener, left: false };
    entries = [...entries, entry];
    if (entries.length === 1) stop = subscribe(tellAll);
    return () => {
      if (entry.left) return;
      entry.left = true;
      entries = entries.filter((each) => each !== entry);
      if (entries.length === 0) stop();
    };
  };
}
