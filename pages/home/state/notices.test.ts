import { expect, test, vi } from "vitest";
import type { ApiResult } from "../../../bridge/records/ApiResult";
import type { Notices, TeamNotice } from "../../../bridge/records/Notice";
import { host, nimbro, settle } from "../../../tests/pages/host";
import { NOT_REACHED, ok } from "../../../tests/pages/mainScreen";
import { aMoment, callInSteps, inEveryOrder } from "../../../tests/pages/orders";
import { signIn } from "../../../tests/pages/signIn";
import { noticeHandlers } from "./events/notices";
import { refreshNotices, replyToNotice, seeNotice, useNotices } from "./notices";

const notice = (id: string): TeamNotice => ({
  id,
  kind: "message",
  body: id,
  createdAt: "",
  allowReply: true,
});

const shown = () => useNotices.getState().teamNotices.map(({ id }) => id);

/** One notice is read, another comes in, and the list is on its way. */
function begin(how: "seen" | "reply") {
  signIn();
  useNotices.setState({ teamNotices: [notice("old")] });
  let kept = [notice("old")];
  const list = (): ApiResult<Notices> => ok({ notices: kept, announcement: null });
  const held: Promise<ApiResult<Notices>>[] = [];
  vi.spyOn(nimbro.notices, "list").mockImplementation(() => held.pop() ?? aMoment().then(list));

  let cameBack = false;
  let wasAway = false;
  const stop = useNotices.subscribe(() => {
    const isAway = !shown().includes("old");
    cameBack ||= wasAway && !isAway;
    wasAway = isAway;
  });

  const load = callInSteps<ApiResult<Notices>>((call) => {
    held.push(call);
    void refreshNotices();
  }, list);
  const answer = callInSteps<ApiResult<null>>(
    (call) => {
      vi.spyOn(nimbro.notices, how).mockReturnValue(call);
      if (how === "seen") seeNotice("old");
      else void replyToNotice("old", "Thanks");
    },
    () => {
      kept = kept.filter(({ id }) => id !== "old");
      return ok(null);
    },
  );
  const come = [
    () => {
      kept = [...kept, notice("new")];
    },
    () => noticeHandlers["notice:new"]?.({ type: "notice:new", notice: notice("new") }),
  ];

  return {
    steps: [load, answer, come],
    faultAtEnd() {
      stop();
      const end = shown();
      return cameBack || end.join() !== "new" ? { cameBack, end } : null;
    },
  };
}

test.each(["seen", "reply"] as const)(
  "a notice that was answered (%s) does not come back, whatever is on its way",
  async (how) => expect(await inEveryOrder(() => begin(how))).toEqual([]),
);

test("without a line one gets past a notice, and sees it again once the server can tell of it", async () => {
  signIn();
  useNotices.setState({ teamNotices: [notice("old")] });
  host.answers("notices.seen", NOT_REACHED);
  host.answers("notices.list", NOT_REACHED);
  await settle(() => seeNotice("old"));
  expect(shown()).toEqual([]);
  host.answers("notices.list", ok({ notices: [notice("old")], announcement: null }));
  await settle(refreshNotices);
  expect(shown()).toEqual(["old"]);
});
