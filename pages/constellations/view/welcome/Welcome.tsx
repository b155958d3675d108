import { sessionStore } from "../../../foundation/answers/session";
import type { Detail } from "../../basics/details";
import { useConstellation, useHere } from "../../basics/here";
import { useConstellationsPhase } from "../../basics/phase";
import { constellationSlots } from "../../basics/slots";
import { WelcomeDialog } from "./WelcomeDialog";

/** The constellation whose welcome I have put aside. */
const usePutAside = sessionStore(() => ({ constellationId: "" }));

const needsWelcome = ({ welcomedAt, welcome, me }: Detail) =>
  welcomedAt === null && welcome.screen && !me.owner;

/** Greets whoever is new here. What else they are asked follows. */
export function Welcome() {
  const { constellationId } = useHere();
  const isDue = useConstellation(needsWelcome);
  const isPutAside = usePutAside((put) => put.constellationId === constellationId);
  const isThere = useConstellationsPhase(({ phase }) => phase === "space");
  const { Onboarding } = constellationSlots;
  if (!isThere) return null;
  if (isDue && !isPutAside)
    return <WelcomeDialog onClose={() => usePutAside.setState({ constellationId })} />;
  return Onboarding && <Onboarding constellationId={constellationId} />;
}
