import { useWho } from "./useWho";

interface Props {
  characterId: string;
  /** What the link says. */
  text: string;
}

/** Leads to the sheet on an outside service. Whoever wrote its address, others press it: no other kind is a link. */
export function OutsideSheet({ characterId, text }: Props) {
  const { ddbUrl } = useWho(characterId);
  if (!ddbUrl || URL.parse(ddbUrl)?.protocol !== "https:") return null;
  return (
    <a href={ddbUrl} target="_blank" rel="noreferrer">
      {text}
    </a>
  );
}
