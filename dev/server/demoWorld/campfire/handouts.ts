// What the party has been handed so far, and one thing that it has not.
import { paint } from "../../media/paint";
import type { Server } from "../../server";
import type { Person } from "../../world/people";
import type { Campaign } from "../../world/tabletop/campaign";

const NOTICE = `**LOST:** one street lamp. Iron, two metres, answers to nothing.

Last seen on Candle Lane, *walking*.

> It did not say where it was going. I did not ask. One doesn't.
> Mrs Ottoline Wick, number 9

**Reward:** eleven silver, and a pie. The pie is negotiable.

The Town Council, by what light there is`;

const LETTER = `To whoever comes down here next,

I have had enough. For **forty years** I have stood in the rain so that people could find their keys.

Nobody ever looked *up*.

It is warm here. The frog is good company. He hums a little, and so do I.

> If you must come, come without a torch. We find them rude.

Yours, no longer faithfully,
**The Last Lamp**

P.S. The barrel is not a barrel.`;

const MENU = `Monday: soup
Tuesday: soup, *brown*
Wednesday: ||the same soup||
Thursday: adventurers, if they come

**Please wipe your feet before you sneak in.**`;

/**
 * Takes just the first of the people given as the reader of the letter; the rest of the list is
 * ignored.
 */
export function handOut(server: Server, gm: Person, campaign: Campaign, [reader]: Person[]): void {
  // The picture is kept before the notice is written, because the notice needs its file id.
  const picture = server.keepFile(
    () => paint("candle lane", { width: 560, height: 360 }),
    campaign,
  );
  server.writeHandout(gm, campaign, {
    title: "Have you seen this lamp?",
    body: NOTICE,
    imageFileId: picture.id,
    shared: "all",
  });
  // Shared by name: "some" goes with a list of ids. With no reader the list is empty, and the
  // letter is still written.
  server.writeHandout(gm, campaign, {
    title: "A letter, still warm",
    body: LETTER,
    shared: "some",
    sharedWith: reader ? [reader.id] : [],
  });
  // Says nothing about sharing, so what the server does by default decides who sees it. Giving it
  // a shared value here would change what the players have in hand.
  server.writeHandout(gm, campaign, { title: "The goblins' menu for the week", body: MENU });
}
