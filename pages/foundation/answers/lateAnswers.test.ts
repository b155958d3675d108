import { expect, test } from "vitest";
import type { ApiResult } from "../../../bridge/records/ApiResult";
import { ok } from "../../../tests/pages/mainScreen";
import { aMoment, callInSteps, inEveryOrder } from "../../../tests/pages/orders";
import { createLoads } from "./lateAnswers";

test.each([
  { loads: 1, added: ["a", "b"] },
  { loads: 2, added: ["a"] },
])("a list ends as the server has it: $loads × loaded beside $added", async ({ loads, added }) => {
  const faults = await inEveryOrder(() => {
    let server = "";
    let shown = "";
    const take = (list: string) => {
      shown = list;
    };
    const held: Promise<string>[] = [];
    const { load, write } = createLoads(
      async () => held.pop() ?? aMoment().then(() => server),
      take,
    );

    const loading = () =>
      callInSteps<string>(
        (call) => {
          held.push(call);
          void load();
        },
        () => server,
      );
    const adding = (item: string) =>
      callInSteps<ApiResult<string>>(
        (call) => write(call, ({ data }) => take(data)),
        () => {
          server += item;
          return ok(server);
        },
      );
    return {
      steps: [...Array.from({ length: loads }, loading), ...added.map(adding)],
      faultAtEnd: () => (shown === server ? null : { shown, server }),
    };
  });
  expect(faults).toEqual([]);
});

test("a load that a newer one has overtaken ends with that", async () => {
  const arrive: ((answer: string) => void)[] = [];
  const shown: string[] = [];
  const { load } = createLoads(
    () => new Promise<string>((resolve) => arrive.push(resolve)),
    (answer) => shown.push(answer),
  );
  const first = load().then(() => [...shown]);
  void load();
  arrive[0]?.("old");
  await aMoment();
  arrive[1]?.("new");
  expect(await first).toEqual(["new"]);
});
