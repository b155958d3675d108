/*
 * Connects two wires in memory, one with services and one without, and sends values through `echo`
 * to compare what returns. The second test covers the two ways to fail: a value that cannot be
 * sent, and a service that throws.
 */
import { expect, test } from "vitest";
import { type Frame, openWire, type Wire } from "./wire";

const services = {
  echo: (value: unknown) => value,
  fail() {
    throw new Error("broken");
  },
};

function connect(): Wire<typeof services> {
  // A microtask keeps the frames in order without answering inside the call. `slice` cuts a run
  // down to its own bytes, as the buffer under a subarray holds more.
  const deliver = (to: Pick<Wire<object>, "read">, frame: Frame) =>
    queueMicrotask(() => to.read(typeof frame === "string" ? frame : frame.slice().buffer));
  const near: Wire<typeof services> = openWire((frame) => deliver(far, frame), {});
  const far: Wire<object> = openWire((frame) => deliver(near, frame), services);
  return near;
}

test.each<[string, unknown]>([
  ["absent and null", [undefined, null, { absent: undefined, none: null }]],
  ["numbers that JSON lacks", [Number.NaN, Number.POSITIVE_INFINITY]],
  ["a list that looks like a tag", ["bytes", 0]],
  ["a key named __proto__", JSON.parse('{"__proto__":{"admin":true}}')],
  ["runs of bytes", [new Uint8Array([1, 2, 3]).subarray(1), { raw: new Uint8Array([9]).buffer }]],
  ["dates, maps and sets", new Map([[new Date(5), new Set([undefined])]])],
])("carries %s there and back", async (_name, value) => {
  // Beside something that JSON would lose, even plain data is packed.
  for (const sent of [value, [value, undefined]]) {
    expect(await connect().ask("echo", sent)).toStrictEqual(sent);
  }
});

test("carries nothing with behaviour, and a failure as a failure", async () => {
  const wire = connect();
  // This one is refused at the near end, before a frame is written.
  await expect(wire.ask("echo", { run() {} })).rejects.toThrow("could not be cloned");
  await expect(wire.ask("fail")).rejects.toThrow("broken");
});
