import { use } from "react";
import { Covered } from "../../foundation/layers/Coverable";
import { useLoaded } from "../../foundation/useLoaded";
import { useSocial } from "../../people/basics/social";
import { useChatState } from "./chat";

const loadConfetti = () => import("../../people/social/BirthdayConfetti");

/** What rains on a direct chat whose partner has a birthday today. */
export function Birthday() {
  const partner = useChatState(({ conversation }) => conversation.partner);
  const isToday = useSocial(({ birthdays }) => birthdays.includes(partner?.id ?? ""));
  const { BirthdayConfetti } = useLoaded(loadConfetti, isToday);
  const covered = use(Covered);
  if (!partner || !isToday || covered || !BirthdayConfetti) return null;
  return <BirthdayConfetti key={partner.id} userId={partner.id} name={partner.displayName} />;
}
