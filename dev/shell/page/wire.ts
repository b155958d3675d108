/**
 * Calls between two ends of a WebSocket, in order. Like Electron it carries copies of plain data and
 * bytes, and throws on anything else. A message is one text frame, after a frame for each run of
 * bytes in it, so that a large file is never written out as text.
 */
export function openWire<Remote extends Services<Remote>>(
  write: (frame: Frame) => void,
  services: object,
) {
  // A call without an `id` expects no answer; an answer repeats the `id` of its call.
  type Message =
    | { call: string; args: unknown[]; id?: number }
    | { id: number; failed: boolean; value: unknown };

  function mapValues(record: object, change: (value: unknown) => unknown) {
    // The spread makes even `__proto__` a key of the copy's own, so the assignment below changes
    // that key and not the prototype.
    const copy: Record<string, unknown> = { ...record };
    for (const key of Object.keys(copy)) copy[key] = change(copy[key]);
    return copy;
  }

  /** Whether JSON carries it as it is, as it does the server's large answers. */
  function isPlain(value: unknown): boolean {
    if (typeof value !== "object") {
      // Undefined, functions, NaN and the infinities all fail here, which sends the message
      // through `pack`.
      return typeof value === "string" || typeof value === "boolean" || Number.isFinite(value);
    }
    if (value === null) return true;
    // Unlike `every`, `findIndex` also visits the holes of a list, which JSON would turn into
    // null.
    if (Array.isArray(value)) return value.findIndex((item) => !isPlain(item)) < 0;
    if (Object.getPrototypeOf(value) !== Object.prototype) return false;
    for (const key in value) if (!isPlain((value as Record<string, unknown>)[key])) return false;
    return true;
  }

  /** Whatever JSON would lose or mistake becomes a pair of a tag and its content. */
  function pack(message: Message, runs: Uint8Array[]): unknown {
    function each(value: unknown): unknown {
      if (value === null || typeof value === "string" || typeof value === "boolean") return value;
      if (typeof value === "number") return Number.isFinite(value) ? value : ["number", `${value}`];
      if (value === undefined) return ["undefined"];
      // Lists are tagged too, or one could pass for a tag: `["bytes", 0]` travels as `["list",
      // ["bytes", 0]]`.
      if (Array.isArray(value)) return ["list", Array.from(value, each)];
      // An instance of a class may pass here as well, and arrives as a plain record of its own
      // keys.
      if ({}.toString.call(value) === "[object Object]") return mapValues(value, each);
      // `push` answers the new length, so the first run gets index 0, its place among the frames
      // sent ahead of the text.
      if (value instanceof Uint8Array) return ["bytes", runs.push(value) - 1];
      if (value instanceof ArrayBuffer) return ["buffer", runs.push(new Uint8Array(value)) - 1];
      // The time goes through `each` because an invalid date has NaN, which becomes `["number",
      // "NaN"]`.
      if (value instanceof Date) return ["date", each(value.getTime())];
      if (value instanceof Map) return ["map", each([...value])];
      if (value instanceof Set) return ["set", each([...value])];
      throw new Error("An object could not be cloned.");
    }
    return each(message);
  }

  function unpack(packed: unknown, runs: ArrayBuffer[]): unknown {
    function each(value: unknown): unknown {
      if (typeof value !== "object" || value === null) return value;
      if (!Array.isArray(value)) return mapValues(value, each);
      const [tag, content] = value;
      if (tag === "list") return content.map(each);
      if (tag === "number") return Number(content);
      if (tag === "bytes") return new Uint8Array(runs[content] as ArrayBuffer);
      if (tag === "buffer") return runs[content];
      if (tag === "date") return new Date(each(content) as number);
      if (tag === "map") return new Map(each(content) as [unknown, unknown][]);
      if (tag === "set") return new Set(each(content) as unknown[]);
    }
    return each(packed);
  }

  function send(message: Message): void {
    const runs: Uint8Array<ArrayBuffer>[] = [];
    // The text is complete before any run is written, so a value that cannot be packed throws with
    // nothing sent. The `packed` key tells the reader to undo the tags.
    const text = JSON.stringify(isPlain(message) ? message : { packed: pack(message, runs) });
    for (const run of runs) write(run);
    write(text);
  }

  const waiting = new Map<number, (failed: boolean, value: unknown) => void>();
  const received: ArrayBuffer[] = [];
  let lastId = 0;

  async function answer(id: number, work: () => unknown): Promise<void> {
    try {
      // The result is sent inside the `try`, so one that cannot be cloned also goes back as a
      // failure instead of leaving the caller waiting.
      send({ id, failed: false, value: await work() });
    } catch (error) {
      send({ id, failed: true, value: String(error) });
    }
  }

  return {
    tell<Name extends keyof Remote & string>(call: Name, ...args: Parameters<Remote[Name]>): void {
      send({ call, args });
    },

    ask: <Name extends keyof Remote & string>(call: Name, ...args: Parameters<Remote[Name]>) =>
      new Promise<Awaited<ReturnType<Remote[Name]>>>((resolve, reject) => {
        const id = ++lastId;
        // If this throws, the promise rejects and no entry stays in `waiting`. `write` must not
        // deliver the answer before it returns, as nobody would be waiting yet.
        send({ call, args, id });
        waiting.set(id, (failed, value) =>
          failed ? reject(new Error(String(value))) : resolve(value as never),
        );
      }),

    read(frame: string | ArrayBuffer): void {
      // Runs collect until their text comes, so frames must be read in the order in which they
      // were written.
      if (typeof frame !== "string") return void received.push(frame);
      const parsed = JSON.parse(frame);
      // `splice` empties the list, so that the next message counts its runs from 0 again.
      const message: Message = parsed.packed ? unpack(parsed.packed, received.splice(0)) : parsed;
      if ("call" in message) {
        // The service is called without a `this`, so it must not rely on one.
        const work = () => Reflect.get(services, message.call)(...message.args);
        // With nobody to answer, an error thrown here goes to the caller of `read`.
        if (message.id === undefined) work();
        else answer(message.id, work);
      } else {
        // An answer with an unknown number is ignored.
        waiting.get(message.id)?.(message.failed, message.value);
        waiting.delete(message.id);
      }
    },
  };
}

export type Frame = string | Uint8Array<ArrayBuffer>;
/**
 * Parameters of type `never` let functions with any parameters fit.
 */
export type Services<Of> = Record<keyof Of, (...args: never[]) => unknown>;
export type Wire<Remote extends Services<Remote>> = ReturnType<typeof openWire<Remote>>;
