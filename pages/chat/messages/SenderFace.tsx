import { Avatar, type AvatarLook } from "../../foundation/avatars/Avatar";
import { useChat, useRowState } from "../conversation/chat";
import { useFace } from "./picks";

interface Props extends AvatarLook {
  userId: string;
}

/** Opens the profile of somebody else, where the chat's screen shows profiles. */
export function SenderFace({ userId, className, ...look }: Props) {
  const { store, personOf } = useChat();
  const face = useFace(userId);
  const opens = useRowState(
    ({ opensProfiles }) => !look.mine && opensProfiles && !!personOf(userId),
  );
  if (!opens) return <Avatar {...face} {...look} className={className} />;

  function open(): void {
    const person = personOf(userId);
    if (person) store.getState().onViewProfile?.(person);
  }

  return (
    <button
      type="button"
      className={className}
      title={`View ${face.name}'s profile`}
      onClick={open}
    >
      <Avatar {...face} {...look} />
    </button>
  );
}
