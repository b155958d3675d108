import { cut, kept, testEvent } from "../../../../tests/host/events";

const nebula = { constellationId: "c", nebulaId: "n" };
const many = <Entry>(count: number, entry: Entry) => Array<Entry>(count).fill(entry);

testEvent("stage:moved", { needs: nebula });
testEvent("stage:invited", { needs: nebula, defaults: { byName: "", invited: true } }, [
  kept({ invited: false }),
  cut("byName", 64),
]);
testEvent("stage:updated", { needs: { ...nebula, stage: null } });

testEvent(
  "stage:updated",
  {
    within: ["stage", nebula],
    needs: { id: "s", nebulaId: "n", startedBy: "u" },
    defaults: {
      topic: "",
      startedAt: "",
      handsOn: true,
      listenerChat: false,
      speakerLimit: 25,
      speakers: [],
      listenerCount: 0,
      listeners: [],
      handCount: 0,
    },
  },
  [
    kept({ handsOn: false, listenerChat: true, hands: [] }),
    cut("topic", 80),
    [{ speakerLimit: -1, listenerCount: "3", hands: {} }, {}],
    [
      { speakerLimit: 80, listenerCount: 2e6, handCount: 2.9 },
      { speakerLimit: 50, listenerCount: 1e6, handCount: 2 },
    ],
    [
      { speakers: [null, {}, ...many(61, { userId: "u", host: true, invited: 1 })] },
      { speakers: many(60, { userId: "u", host: true, invited: false }) },
    ],
    [
      { listeners: ["", ...many(25, "u")], hands: [7, ...many(101, { userId: "u" })] },
      { listeners: many(24, "u"), hands: many(100, { userId: "u", at: "" }) },
    ],
  ],
);
