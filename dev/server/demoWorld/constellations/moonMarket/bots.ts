/*
 * Adds a bot to the market, gives it two commands, and has it post a message with buttons. The
 * texts of the buttons and the answers to them live in one list, which is split when posting and
 * searched again at each press.
 */
import type { Constellation } from "../../../world/constellations/constellation";
import type { Telling } from "../../storyteller";

/**
 * The ids link a press to its answer, so they must differ: find would stop at the first of two
 * equal ones.
 */
const BUTTONS = [
  {
    ...{ id: "look", label: "I’ll look", style: "primary" },
    answer: "Bring a lantern. It’s the one with four holes.",
  },
  { id: "mice", label: "Ask the mice", style: "plain", answer: "The mice want a spoon for it." },
  {
    id: "leave",
    label: "Leave it",
    style: "danger",
    answer: "The other forty will remember this.",
  },
];

/** The one who works there without being a person. */
export function marketBots({ server, minutesAgo, next }: Telling, market: Constellation): void {
  const square = market.nebulas.find(({ name }) => name === "market-square");
  if (!square) return;
  const counter = server.addBot(market, "Button Counter");
  server.goOnline(counter);
  server.offerCommands(market, counter, [
    {
      name: "swap",
      description: "Offers what you have to everybody here",
      // Uses || and not ??, so that an empty text also becomes "something under a cloth".
      onRun: ({ displayName }, { chat }, text) =>
        server.say(counter, chat, `${displayName} offers ${text || "something under a cloth"}.`),
    },
    {
      name: "fog",
      description: "Tells how high it stands",
      onRun: (_, { chat }) => server.say(counter, chat, "Up to the third button."),
    },
  ]);
  minutesAgo(3);
  // The answers are taken out of what is posted and stay on this side. A press with an unknown id
  // yields undefined.
  next(() =>
    server.postWithButtons(
      counter,
      square,
      {
        body: "One of the forty-one has rolled under the stall.",
        buttons: BUTTONS.map(({ answer, ...button }) => button),
      },
      (_, pressed) => BUTTONS.find(({ id }) => id === pressed)?.answer,
    ),
  );
}
