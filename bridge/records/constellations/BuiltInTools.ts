// What a constellation does by itself once somebody has switched it on.
import { isRecord } from "../../checks";
import {
  flag,
  id,
  listOf,
  optional,
  or,
  orNull,
  type Reader,
  shape,
  text,
  time,
  UNFIT,
} from "../../shape";

/** What has been set about each. A giveaway has its own each time. */
export interface ToolSettings {
  tickets: {
    /** Where the button is that opens one. */
    nebulaId: string;
    /** Those who see every ticket; null for the owner and who manages nebulas. */
    staffRoleId: string | null;
    categoryId: string | null;
    /** On the button, and over it. */
    label: string;
    text: string;
  };
  /** "{name}" stands for whoever has come. */
  welcome: { nebulaId: string; message: string };
  buttonRoles: { nebulaId: string; text: string; roleIds: string[] };
  logging: {
    nebulaId: string;
    joins: boolean;
    messages: boolean;
    roles: boolean;
    moderation: boolean;
  };
}

export type SetTool = keyof ToolSettings;
export type ToolId = SetTool | "giveaways";

interface BuiltInTool<Settings> {
  enabled: boolean;
  /** Null until it has been set up. */
  settings: Partial<Settings> | null;
}

export interface Giveaway {
  prize: string;
  endsAt: string;
  /** Null while it runs. */
  endedAt: string | null;
}

export interface ToolsView {
  tools: { [Id in SetTool]: BuiltInTool<ToolSettings[Id]> } & { giveaways: BuiltInTool<object> };
  giveaways: Giveaway[];
}

function tool<Settings>(read: Reader<Partial<Settings>>): Reader<BuiltInTool<Settings>> {
  const readTool = shape<BuiltInTool<Settings>>({
    enabled: or(flag, false),
    settings: orNull((value) =>
      isRecord(value) && Object.keys(value).length > 0 ? read(value) : UNFIT,
    ),
  });
  return (value) => readTool(Object(value));
}

export const toolsView = shape<ToolsView>({
  tools: shape<ToolsView["tools"]>({
    tickets: tool(
      shape<Partial<ToolSettings["tickets"]>>({
        nebulaId: optional(id),
        staffRoleId: orNull(id),
        categoryId: orNull(id),
        label: optional(text),
        text: optional(text),
      }),
    ),
    welcome: tool(
      shape<Partial<ToolSettings["welcome"]>>({ nebulaId: optional(id), message: optional(text) }),
    ),
    buttonRoles: tool(
      shape<Partial<ToolSettings["buttonRoles"]>>({
        nebulaId: optional(id),
        text: optional(text),
        roleIds: listOf(id),
      }),
    ),
    logging: tool(
      shape<Partial<ToolSettings["logging"]>>({
        nebulaId: optional(id),
        joins: optional(flag),
        messages: optional(flag),
        roles: optional(flag),
        moderation: optional(flag),
      }),
    ),
    giveaways: tool<object>(shape({})),
  }),
  giveaways: listOf(shape<Giveaway>({ prize: text, endsAt: time, endedAt: orNull(time) })),
});
