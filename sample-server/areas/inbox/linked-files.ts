import type { ShareService } from "../../../src/records/incoming-artwork";
import { type Row, table } from "../../engine/table";

/** What an e-mail doesn't attach but links to. */
export interface LinkedFile extends Row {
  threadId: string;
  name: string;
  url: string;
  /** Nothing for a page that no files are shared by. */
  service?: ShareService;
  /** Files in the folder behind it. */
  holds?: string[];
  /** It asks for a password, so the server can't fetch it. */
  isLocked?: boolean;
  /** The server has tried to fetch what is behind it. */
  isFetched?: boolean;
}

const shared = (service: ShareService) => `https://${service}.example/share/terrace`;

/** One of each service with the terrace's menus. */
const LINKS: Omit<LinkedFile, "_id">[] = [
  {
    threadId: "thread-shared-7",
    name: "Terrace artwork",
    url: shared("dropbox"),
    service: "dropbox",
    holds: ["Menu board, spritzes and small plates, second version with the new prices.pdf", "Ellery logo.ai"],
  },
  { threadId: "thread-shared-7", name: "Table talker.pdf", url: shared("google"), service: "google" },
  { threadId: "thread-shared-7", name: "Rooftop menus.zip", url: shared("onedrive"), service: "onedrive" },
  { threadId: "thread-shared-7", name: "Brand fonts", url: shared("box"), service: "box", isLocked: true },
  { threadId: "thread-shared-7", name: "A-frame, both sides.tif", url: shared("wetransfer"), service: "wetransfer" },
  { threadId: "thread-shared-7", name: "Menu on our website", url: "https://elleryhotel.example/terrace" },
];

export const linkedFiles = table<LinkedFile>("linked file", () =>
  LINKS.map((link, index) => ({ ...link, _id: `linked-${index + 1}` })),
);
