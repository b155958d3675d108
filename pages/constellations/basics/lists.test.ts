import { expect, test, vi } from "vitest";
import type { ApiResult } from "../../../bridge/records/ApiResult";
import { aConstellationCard, aNebula } from "../../../tests/constellationRecords";
import { NOT_REACHED, ok } from "../../../tests/pages/mainScreen";
import { aMoment, callInSteps, inEveryOrder } from "../../../tests/pages/orders";
import { signIn } from "../../../tests/pages/signIn";
import { nimbro } from "../../foundation/bridge";
import { togglePin, usePins } from "./lists";

test("nebulas that I pin side by side end as the server has them", async () => {
  const { id: constellationId, name: constellationName, color } = aConstellationCard();
  const faults = await inEveryOrder(() => {
    signIn();
    let server: string[] = [];
    const answer = (): ApiResult<unknown> =>
      ok({
        pins: server.map((id) => ({
          ...{ constellationId, constellationName, color },
          nebula: aNebula({ id }),
        })),
      });
    const held: Promise<ApiResult<unknown>>[] = [];
    vi.spyOn(nimbro.constellations, "request").mockImplementation(
      () => held.pop() ?? aMoment().then(answer),
    );
    const pinning = (id: string, isTaken: boolean) =>
      callInSteps<ApiResult<unknown>>(
        (call) => {
          held.push(call);
          void togglePin(constellationId, aNebula({ id }));
        },
        () => {
          if (isTaken) server = [...server, id];
          return isTaken ? answer() : NOT_REACHED;
        },
      );
    return {
      steps: [pinning("a", true), pinning("b", true), pinning("c", false)],
      faultAtEnd() {
        const shown = usePins.getState().map(({ nebula }) => nebula.id);
        return shown.join() === server.join() ? null : { shown, server };
      },
    };
  });
  expect(faults).toEqual([]);
});
