import { Sections } from "../rows/Section";

export const VoiceVideoSettings = () => <Sections>{null}</Sections>;
