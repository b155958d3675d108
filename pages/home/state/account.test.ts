import { expect, onTestFinished, test, vi } from "vitest";
import type { ApiResult } from "../../../bridge/records/ApiResult";
import type { MyStatus } from "../../../bridge/records/MyStatus";
import { host, nimbro, settle } from "../../../tests/pages/host";
import { NOT_REACHED, NOW, ok } from "../../../tests/pages/mainScreen";
import { aMoment, callInSteps, inEveryOrder } from "../../../tests/pages/orders";
import { signIn } from "../../../tests/pages/signIn";
import { aGameState } from "../../../tests/records";
import { addLayer } from "../../foundation/layers/stack";
import { useToast } from "../../foundation/toast";
import { useMyAccount } from "../../people/basics/account/myAccount";
import { refreshStatus } from "../../people/basics/account/myStatus";
import { changeStatus, startAccount } from "./account";

test("my status ends as the server has it, whatever else my phone sets", async () => {
  const faults = await inEveryOrder(() => {
    signIn();
    let server: MyStatus = { status: "online", statusText: null };
    const change = (changes: Partial<MyStatus>) => {
      server = { ...server, ...changes };
      return ok(server);
    };
    const held: Promise<ApiResult<MyStatus>>[] = [];
    vi.spyOn(nimbro.status, "get").mockImplementation(
      () => held.pop() ?? aMoment().then(() => ok(server)),
    );

    const loading = callInSteps<ApiResult<MyStatus>>(
      (call) => {
        held.push(call);
        void refreshStatus();
      },
      () => ok(server),
    );
    const changing = callInSteps<ApiResult<MyStatus>>(
      (call) => {
        vi.spyOn(nimbro.status, "set").mockReturnValue(call);
        void changeStatus({ status: "dnd" });
      },
      () => change({ status: "dnd" }),
    );
    const onMyPhone = [() => change({ status: "away", statusText: "Tea" }), refreshStatus];
    return {
      steps: [loading, changing, onMyPhone],
      faultAtEnd() {
        const shown = useMyAccount.getState().myStatus;
        return JSON.stringify(shown) === JSON.stringify(server) ? null : { shown, server };
      },
    };
  });
  expect(faults).toEqual([]);
});

test("a status text shows its end at once, until the server tells another or refuses", async () => {
  vi.useFakeTimers({ now: new Date(NOW) });
  signIn();
  const shown = () => {
    const { statusText, statusTextEndsAt } = useMyAccount.getState().myStatus;
    return [statusText, statusTextEndsAt];
  };
  const tea: MyStatus = { status: "online", statusText: "Tea", statusTextEndsAt: NOW };
  const take = host.holds("status.set");
  void changeStatus({ statusText: "Tea", statusClearAfter: "today", timeZone: "Asia/Tokyo" });
  expect(shown()).toEqual(["Tea", "2025-03-04T15:00:00.000Z"]);
  await take(ok(tea));
  expect(shown()).toEqual(["Tea", NOW]);

  const refuse = host.holds("status.set");
  const changing = changeStatus({ statusText: "" });
  expect(shown()).toEqual([null, null]);
  await refuse(NOT_REACHED);
  expect([await changing, ...shown()]).toEqual([false, "Tea", NOW]);
});

test("a refusal shows above the dialog that hides the Friends page", async () => {
  signIn();
  host.answers("status.set", NOT_REACHED);
  const close = addLayer({
    rank: 1,
    element: null,
    options: () => ({ onClose() {}, modal: true }),
  });
  await changeStatus({ statusText: "Tea" });
  close();
  expect(useToast.getState().toast).toBe(NOT_REACHED.message);
});

test.each([
  ["Go", "Go"],
  ["Chess", null],
])("a game that has ended here does not seem to go on elsewhere (%s)", async (told, shown) => {
  const playing = (name: string | null): MyStatus => ({
    status: "online",
    statusText: null,
    activity: name === null ? null : { name, since: NOW },
  });
  const activity = () => useMyAccount.getState().myStatus.activity?.name ?? null;
  host.answers("games.state", aGameState());
  host.answers("status.get", ok(playing("Chess")));
  signIn();
  onTestFinished(startAccount());
  await settle();
  expect(activity()).toBe("Chess");

  const answer = host.holds("status.get");
  await host.announces("games.onChange", aGameState({ current: null, detected: null }));
  expect(activity()).toBeNull();
  await answer(ok(playing(told)));
  expect(activity()).toBe(shown);
});
