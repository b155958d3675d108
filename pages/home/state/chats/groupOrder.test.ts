import { expect, test, vi } from "vitest";
import type { ApiResult } from "../../../../bridge/records/ApiResult";
import { nimbro } from "../../../../tests/pages/host";
import { NOT_REACHED, ok } from "../../../../tests/pages/mainScreen";
import { aMoment, inEveryOrder } from "../../../../tests/pages/orders";
import { signIn } from "../../../../tests/pages/signIn";
import { aConversation } from "../../../../tests/records";
import { useConversations } from "../../../chat/basics/conversations";
import { sortGroups } from "../../../chat/basics/titles";
import { reorderGroups, useGroups } from "./groups";
import { withLoaded } from "./list";
import { refreshConversations } from "./load";

const shownIds = () =>
  sortGroups([...useConversations.getState().byId.values()]).map(({ id }) => id);

/** A server with four groups, which answers one request after the other: refused where `works` says no. */
function begin(works: boolean[]) {
  signIn();
  let groups = [..."abcd"].map((id, groupPosition) =>
    aConversation({ id, kind: "group", partner: null, groupPosition }),
  );
  useConversations.setState(withLoaded({ ids: [], byId: new Map() }, groups));
  vi.spyOn(nimbro.conversations, "list").mockImplementation(async () => ok(groups));

  const asked: { ids: string[]; arrive: (answer: ApiResult<null>) => void }[] = [];
  let namesGroupsThatLeft = false;
  vi.spyOn(nimbro.conversations, "orderGroups").mockImplementation((ids) => {
    namesGroupsThatLeft ||= ids.some((id) => !shownIds().includes(id));
    return new Promise((arrive) => asked.push({ ids, arrive }));
  });
  const fates = [...works];
  let lastWorked = true;
  function answer(): void {
    const { ids, arrive } = asked.shift() ?? {};
    if (!ids || !arrive) return;
    const isKnown = ids.every((id) => groups.some((group) => group.id === id));
    lastWorked = fates.shift() === true && isKnown;
    if (lastWorked)
      groups = groups.map((each) => ({ ...each, groupPosition: ids.indexOf(each.id) }));
    arrive(lastWorked ? ok(null) : NOT_REACHED);
  }

  const steps = [
    [
      () => reorderGroups(shownIds().reverse()),
      () => {
        const [first = "", ...others] = shownIds();
        void reorderGroups([...others, first]);
      },
    ],
    [answer, answer],
    [
      () => {
        groups = groups.filter(({ id }) => id !== "b");
        return refreshConversations();
      },
    ],
  ];

  async function faultAtEnd() {
    while (asked.length > 0) {
      answer();
      await aMoment();
    }
    if (namesGroupsThatLeft) return "It names groups that have left";
    const end = { order: shownIds().join(""), notice: useGroups.getState().notice };
    const server = {
      order: sortGroups(groups)
        .map(({ id }) => id)
        .join(""),
      notice: lastWorked ? null : NOT_REACHED.message,
    };
    return JSON.stringify(end) === JSON.stringify(server) ? null : { end, server };
  }
  return { steps, faultAtEnd };
}

test.each([[[true, true]], [[false, true]], [[true, false]], [[false, false]]])(
  "two quick moves that work or not (%j) end as the server has them, though a group leaves",
  async (works) => {
    expect(await inEveryOrder(() => begin(works))).toEqual([]);
  },
);
