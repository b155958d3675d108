// What the view and the dashboard show of the folders that come after them.
import { BanDialog } from "../administration/moderation/bans/BanDialog";
import { YourBans } from "../administration/moderation/bans/YourBans";
import { RaidBanner } from "../administration/moderation/safety/RaidBanner";
import { NotifySettings } from "../administration/notifications/NotifySettings";
import { YourAnswers } from "../administration/onboarding/answers/YourAnswers";
import { Onboarding } from "../administration/onboarding/Onboarding";
import { type ConstellationSlots, constellationSlots } from "../basics/slots";
import { BotButtons } from "../integrations/bots/BotButtons";
import { DiscordVoice } from "../integrations/discord/DiscordVoice";

Object.assign<ConstellationSlots, ConstellationSlots>(constellationSlots, {
  BanDialog,
  BotButtons,
  DiscordVoice,
  NotifySettings,
  Onboarding,
  RaidBanner,
  YourAnswers,
  YourBans,
});
