import { waitFor } from "@testing-library/react";
import { expect, test } from "vitest";
import { BRAMBLE, characterPdf } from "../../../../tests/characterPdf";
import { host } from "../../../../tests/pages/host";
import { NOT_REACHED } from "../../../../tests/pages/mainScreen";
import { alerts, button, field, picksFile, press } from "../../../../tests/pages/person";
import { signIn } from "../../../../tests/pages/signIn";
import { openAtTable } from "../../../../tests/pages/tabletop";
import { ImportPanel } from "./ImportPanel";

const MOST = 15 * 1024 * 1024;
const TOO_BIG = "That PDF is bigger than 15 MB. Export just the character sheet.";
const UNREADABLE =
  "That PDF couldn't be read. Try exporting it again, or copy the character in instead.";

async function choose(content: Uint8Array<ArrayBuffer>): Promise<void> {
  picksFile(new File([content], "sheet.pdf", { type: "application/pdf" }));
  await press("Choose a PDF");
}

test("what can't be read says why; a good one comes through without the server's rules", async () => {
  signIn();
  await openAtTable(<ImportPanel rules="2014" onBack={() => {}} onMade={() => {}} />);
  host.answers("campfire.request", NOT_REACHED);
  await choose(new Uint8Array(MOST + 1));
  expect(alerts()).toEqual([TOO_BIG]);
  await choose(new Uint8Array(MOST));
  await waitFor(() => expect(alerts()).toEqual([UNREADABLE]));

  await choose(await characterPdf(BRAMBLE));
  await waitFor(() => button("Bring Bramble to the table"));
  expect([field("HP max").value, document.activeElement]).toEqual(["32", field("Name")]);
  await press("Back");
  expect(alerts()).toEqual([]);
});
