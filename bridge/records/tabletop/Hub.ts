import { count, evenEmpty, number, or, shape } from "../../shape";

/** What a campaign keeps between its evenings. */
export interface CampaignHub {
  progress: {
    /** Of the party. */
    level: number;
    /** Played before the campaign came to the table. */
    sessionsBefore: number;
  };
}

export const hub = shape<CampaignHub>({
  progress: evenEmpty(shape({ level: or(number, 1), sessionsBefore: count })),
});
