import { expect, test, vi } from "vitest";
import type { ApiResult } from "../../../bridge/records/ApiResult";
import { nimbro } from "../../../tests/pages/host";
import { ok } from "../../../tests/pages/mainScreen";
import { aMoment } from "../../../tests/pages/orders";
import { signIn } from "../../../tests/pages/signIn";
import { followPresence } from "./presence";

test("at a table that is closed and opened again at once, the last word is that I am there", async () => {
  signIn();
  const sent: unknown[] = [];
  const answers: ((answer: ApiResult<null>) => void)[] = [];
  vi.spyOn(nimbro.campfire, "request").mockImplementation((_method, _path, body) => {
    sent.push(body);
    return new Promise((resolve) => answers.push(resolve));
  });
  const leave = followPresence("table");
  leave();
  const leaveAgain = followPresence("table");
  expect(sent).toEqual([{}]);
  for (let count = 0; count < 3; count++) {
    answers[count]?.(ok(null));
    await aMoment();
  }
  expect(sent).toEqual([{}, { away: true }, {}]);
  leaveAgain();
});
