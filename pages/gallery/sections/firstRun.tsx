/*
 * Opens the news and the consent card, each from a button of its own. One state says what is open,
 * so the two can't be open together. The ways out of either end in the same close, so allowing and
 * cancelling have the same effect here.
 */
import { useState } from "react";
import { Button } from "../../foundation/controls/Button";
import { WhatsNew } from "../../settings/about/WhatsNew";
import { allWhatsNew } from "../../settings/basics/news/unseen";
import { ConsentCard } from "../../shell/firstRun/consent/ConsentCard";
import type { ConsentRequest } from "../../shell/firstRun/consent/consent";
import { Specimen } from "../Specimen";

const ME = { id: "mira", username: "mira", displayName: "Mira Okafor", avatarVersion: null };

/**
 * Differs from OWN in each part: an outside app with links, two scopes, two constellations of
 * which one is picked, and no earlier consent.
 */
const REQUEST: ConsentRequest = {
  app: {
    name: "Moss Maps",
    firstParty: false,
    madeBy: "https://moss.example",
    privacyUrl: "https://moss.example/privacy",
    termsUrl: "https://moss.example/terms",
  },
  scopes: ["roles", "email"],
  constellations: [
    { id: "walkers", name: "Night walkers", picked: true },
    { id: "hills", name: "Quiet hills 🌿", picked: false },
  ],
  allowedBefore: false,
};

const OWN: ConsentRequest = {
  app: { name: "Lanterns", firstParty: true },
  scopes: [],
  constellations: [],
  allowedBefore: true,
};

export function Section() {
  // Holds the request itself rather than a flag, so whatever is neither undefined nor "news" can
  // go straight to ConsentCard.
  const [shown, setShown] = useState<ConsentRequest | "news">();
  const close = () => setShown(undefined);
  return (
    <Specimen title="Over the main screen">
      <Button look="quiet" onClick={() => setShown("news")}>
        What's new
      </Button>
      <Button look="quiet" onClick={() => setShown(REQUEST)}>
        An outside app
      </Button>
      <Button look="quiet" onClick={() => setShown(OWN)}>
        An app of our own
      </Button>
      {shown === "news" && <WhatsNew notes={allWhatsNew()} onClose={close} />}
      {shown && shown !== "news" && (
        <ConsentCard
          me={ME}
          request={shown}
          busy={false}
          onAllow={close}
          onCancel={close}
          onClose={close}
        />
      )}
    </Specimen>
  );
}
