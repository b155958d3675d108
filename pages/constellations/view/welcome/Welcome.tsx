import type { ReactNode } from "react";
import { sessionStore } from "../../../foundation/answers/session";
import type { Detail } from "../../basics/details";
import { useConstellation, useHere } from "../../basics/here";
import { constellationSlots } from "../../basics/slots";
import { useConstellationsPhase } from "../../basics/ways/phase";
import { WelcomeDialog } from "./WelcomeDialog";

/** The constellation whose welcome I have put aside. */
const usePutAside = sessionStore(() => ({ constellationId: "" }));

const needsWelcome = ({ welcomedAt, welcome, me }: Detail) =>
  welcomedAt === null && welcome.screen && !me.owner;

/** Greets whoever is new here. What else they are asked comes before they see what is inside. */
export function Welcome({ children }: { children?: ReactNode }) {
  const { constellationId } = useHere();
  const isDue = useConstellation(needsWelcome);
  const isPutAside = usePutAside((put) => put.constellationId === constellationId);
  const isThere = useConstellationsPhase(({ phase }) => phase === "space");
  const { Onboarding } = constellationSlots;
  const greets = isDue && !isPutAside;
  return (
    <>
      {greets && isThere && (
        <WelcomeDialog onClose={() => usePutAside.setState({ constellationId })} />
      )}
      {Onboarding ? <Onboarding waits={greets}>{children}</Onboarding> : children}
    </>
  );
}
