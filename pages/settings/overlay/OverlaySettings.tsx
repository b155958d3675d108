import { Sections } from "../rows/Section";

export const OverlaySettings = () => <Sections>{null}</Sections>;
