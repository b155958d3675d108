import { expect, onTestFinished, test, vi } from "vitest";
import type { ApiResult } from "../../../bridge/records/ApiResult";
import { anEvent } from "../../../tests/constellationRecords";
import { NOT_REACHED, ok } from "../../../tests/pages/mainScreen";
import { aMoment } from "../../../tests/pages/orders";
import { signIn } from "../../../tests/pages/signIn";
import { nimbro } from "../../foundation/bridge";
import { useToast } from "../../foundation/toast";
import { answerEvent, eventsOf, followEvents, usePlanned } from "./events";

const POND = "pond";
const event = anEvent({ going: 2 });

/** My constellation has planned it. Each of my answers waits for the test to take or refuse it. */
async function start() {
  signIn();
  let planned = event;
  const asked: { sent: unknown; answer: (result: ApiResult<unknown>) => void }[] = [];
  vi.spyOn(nimbro.constellations, "request").mockImplementation((method, _, body) =>
    method === "GET"
      ? Promise.resolve(ok({ events: [planned] }))
      : new Promise((answer) => asked.push({ sent: Object(body).answer, answer })),
  );
  onTestFinished(followEvents(POND));
  await aMoment();
  return {
    sent: () => asked.map(({ sent }) => sent),
    async answer(result: ApiResult<unknown>) {
      asked.shift()?.answer(result);
      await aMoment();
    },
    othersChange(changes: Partial<typeof event>) {
      planned = { ...planned, ...changes };
    },
  };
}

const shown = () => {
  const [{ mine, going, maybe } = event] = eventsOf(usePlanned.getState(), POND);
  return [mine, going, maybe];
};

test("a refused answer takes back only itself", async () => {
  const { answer, othersChange } = await start();
  answerEvent(POND, event.id, "going");
  expect(shown()).toEqual(["going", 3, 0]);
  othersChange({ going: 5 });
  followEvents(POND)();
  await aMoment();
  expect(shown()).toEqual(["going", 6, 0]);
  await answer(NOT_REACHED);
  expect([shown(), useToast.getState().toast]).toEqual([[null, 5, 0], NOT_REACHED.message]);
});

test("two quick presses go out one by one, and end as pressed", async () => {
  const { sent, answer, othersChange } = await start();
  answerEvent(POND, event.id, "going");
  answerEvent(POND, event.id, "maybe");
  expect([shown(), sent()]).toEqual([["maybe", 2, 1], ["going"]]);
  await answer(ok({ event: { ...event, mine: "going", going: 3 } }));
  expect([shown(), sent()]).toEqual([["maybe", 2, 1], ["maybe"]]);
  const answered = { ...event, mine: "maybe" as const, maybe: 1 };
  othersChange(answered);
  await answer(ok({ event: answered }));
  expect(shown()).toEqual(["maybe", 2, 1]);
});
