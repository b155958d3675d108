import { SocialActions } from "../../people/social/SocialActions";
import { SocialStrip } from "../../people/social/SocialStrip";
import { callFriend, openChatWith } from "../state/chats/actions";

/** What I can tell my friends just now. */
export const MyMoment = () => <SocialActions />;

/** What friends are up to just now. */
export const FriendsNow = () => <SocialStrip onMessage={openChatWith} onCall={callFriend} />;
