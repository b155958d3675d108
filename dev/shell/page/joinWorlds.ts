export type AnyFunction = (...args: never[]) => unknown;

/**
 * The context bridge; it runs in both worlds of a page. They share nothing but the document, and
 * Chromium copies an event's detail on its way from one to the other. Functions and promises stay
 * at home and cross as numbers, so each world can call only what the other has handed it.
 * `first` is what this world hands over to begin with; the answer is what the other one does.
 */
export function joinWorlds<Other extends AnyFunction>(
  own: string,
  other: string,
  first: AnyFunction,
): Other {
  type Outcome = { value: unknown } | { error: unknown };
  type Post = { call: number; args: unknown; plain: boolean } | { release: number } | Outcome;

  // After a reload the global of that name is the next document, while this one's functions are still
  // being collected: it would let go of its own that have the same numbers.
  const { document } = window;
  const MARK = "\u0000crossing";
  const lent = new Map<number, AnyFunction>([[0, first]]);
  const unused = new FinalizationRegistry((release: number) => post({ release }));
  const UNCOPIED: Outcome = { error: new Error("An object could not be cloned.") };
  let lastId = 0;
  let outcome: Outcome = UNCOPIED;

  const post = (detail: Post) =>
    document.dispatchEvent(new CustomEvent(other, { detail, cancelable: true }));

  /** Most of what crosses is plain data: a record in which nothing changes is not built anew. */
  function mapInside(value: unknown, change: (item: unknown) => unknown): unknown {
    if (typeof value !== "object" || value === null) return value;
    const isList = Array.isArray(value);
    if (!isList && {}.toString.call(value) !== "[object Object]") return value;
    const record = value as Record<string, unknown>;
    let copy: typeof record | undefined;
    for (const key of Object.keys(record)) {
      const changed = change(record[key]);
      if (changed === record[key]) continue;
      copy ??= isList ? Object.assign([], record) : { ...record };
      copy[key] = changed;
    }
    return copy ?? value;
  }

  function lend(kind: "function" | "promise", call: AnyFunction) {
    lent.set(++lastId, call);
    return { [MARK]: kind, id: lastId };
  }

  function wrap(value: unknown): unknown {
    if (typeof value === "function") return lend("function", value as AnyFunction);
    if (!(value instanceof Promise)) return mapInside(value, wrap);
    return lend("promise", (resolve, reject) => void value.then(resolve, reject));
  }

  function borrow(id: number) {
    const call = (...args: unknown[]) => {
      outcome = UNCOPIED;
      const lentBefore = lastId;
      const wrapped = wrap(args);
      // Where nothing was lent, the other world need not search a large answer once more.
      const hasOutcome = post({ call: id, args: wrapped, plain: lastId === lentBefore });
      const result: Outcome = hasOutcome ? outcome : { value: undefined };
      outcome = UNCOPIED;
      if ("error" in result) throw result.error;
      return unwrap(result.value);
    };
    unused.register(call, id);
    return call;
  }

  function unwrap(value: unknown): unknown {
    if (typeof value !== "object") return value;
    const { [MARK]: kind, id } = Object(value);
    if (kind === "function") return borrow(id);
    return kind === "promise" ? new Promise(borrow(id)) : mapInside(value, unwrap);
  }

  document.addEventListener(own, (event) => {
    const { detail } = event as CustomEvent<Post | null>;
    if (!detail) return;
    if ("release" in detail) lent.delete(detail.release);
    else if (!("call" in detail)) outcome = detail;
    else {
      try {
        const args = detail.plain ? detail.args : unwrap(detail.args);
        const value = lent.get(detail.call)?.(...(args as never[]));
        // Listeners answer nothing. Saying so without an event halves the garbage of a burst.
        if (value === undefined) event.preventDefault();
        else post({ value: wrap(value) });
      } catch (error) {
        post({ error });
      }
    }
  });

  return borrow(0) as AnyFunction as Other;
}
