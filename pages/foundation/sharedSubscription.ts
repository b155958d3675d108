type Subscribe<Value> = (listener: (value: Value) => void) => () => void;

/** Serves all listeners from one subscription, which lasts while there are any. */
export function sharedSubscription<Value>(subscribe: Subscribe<Value>): Subscribe<Value> {
  let entries: { listener: (value: Value) => void }[] = [];
  let stop = () => {};

  function tellAll(value: Value): void {
    for (const { listener } of entries) listener(value);
  }

  return (listener) => {
    const entry = { listener };
    entries = [...entries, entry];
    if (entries.length === 1) stop = subscribe(tellAll);
    return () => {
      if (!entries.includes(entry)) return;
      entries = entries.filter((each) => each !== entry);
      if (entries.length === 0) stop();
    };
  };
}
