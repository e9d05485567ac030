/*
 * Supplies the sample business with channels, the talk in its rooms and a read mark for each
 * member of staff in each room. The talk is written as short tuples, and sampleTeamMessages makes
 * rows of them, numbering the messages within each room. Messages and marks both go through ROOMS,
 * so a room added there gets both.
 */
import type { MoneyToken, TeamRecordLink } from "../../../../src/records/team-chat";
import type { ClockTime } from "../../../../src/records/time";
import type { Business } from "../../../engine/business";
import { STAFF_KEYS } from "../../orgs/staff";
import type { ReadMark, RoomId, StoredChannel, StoredTeamMessage } from "./rows";

export const CHANNELS: StoredChannel[] = [
  {
    _id: "channel-general",
    slug: "general",
    kind: "general",
    name: "General",
    description: "Everybody, about anything",
  },
  {
    _id: "channel-workshop",
    slug: "workshop",
    kind: "topic",
    name: "Workshop and print room",
    description: "Machines, material that runs low, and who has the good squeegee this time",
  },
  { _id: "channel-utes", slug: "utes", kind: "topic", name: "Utes" },
];

/**
 * What stands in the last place is spread over the finished row, so it can replace the empty
 * reactions or add a field such as "deleted".
 */
type Said = [by: string, day: number, time: ClockTime, body: string, more?: Partial<StoredTeamMessage>];

const FLAGS: TeamRecordLink = "<@e:job-1044>";
const MONEY_OF_SHOPFRONT: MoneyToken = "<@money:job-1042>";

/**
 * Keep each room oldest first, since its last message is taken for its latest. The place in the
 * list also makes the id: the answer in job-1045 points to "team-message-job-1045-1", so a line
 * put in before that one would move the number. Marks stand at 09:30 yesterday, so the last three
 * messages in the general channel are new to whoever wrote none of them.
 */
const TALKS: Record<RoomId, Said[]> = {
  "channel:general": [
    ["owner", -3, "08:02", "Morning all. The landlord is testing the fire alarm at ten, so don't run."],
    [
      "ali",
      -3,
      "10:04",
      "I ran",
      { reactions: ["printer", "office", "tevita"].map((userId) => ({ emoji: "😂", userId })) },
    ],
    ["sofia", -2, "16:40", "Receipts for the month to me by Friday, please. <@installer>, that means the parking too."],
    ["installer", -2, "17:15", "Wrong room, sorry", { deleted: true }],
    ["office", -1, "09:12", `${FLAGS} is approved. <@printer> can start on the flags.`],
    [
      "lachlan",
      -1,
      "15:20",
      "The compressor is back from its service.",
      { reactions: [{ emoji: "🎉", userId: "owner" }] },
    ],
    ["thuha", -1, "15:31", "<@somebody-gone> had ordered the spare hose, it's under my desk."],
    ["printer", -1, "16:50", "<@owner>, <@office>, <@installer>: who has the long ladder?"],
  ],
  "channel:workshop": [
    ["printer", -4, "11:30", "Two rolls of the matt white left."],
    ["lachlan-davies", -4, "11:52", "Ordered, here on Thursday."],
  ],
  "job:job-1042": [
    ["office", -2, "13:05", "Amira asks whether the lightbox can be up before the weekend."],
    ["installer", -2, "13:20", "If the brackets are here by Thursday."],
    ["owner", -1, "10:00", MONEY_OF_SHOPFRONT],
    ["owner", -1, "10:01", "Deposit first, then the brackets."],
  ],
  "job:job-1044": [["printer", -3, "14:10", "The sleeves go on the left, seen from the beach."]],
  "job:job-1045": [
    ["tevita", -5, "07:40", "The footpath side is fenced off until noon."],
    ["hamish", -5, "07:44", "Then we start at the back.", { parentId: "team-message-job-1045-1" }],
  ],
  "job:job-1046": [["priyanka", -6, "12:00", "New menu boards are in the job's files."]],
  "job:job-1047": [["office", -7, "09:00", "The surgery closes at five, and the glass has to be dry by then."]],
};

const WORDS = [
  "Hall B has moved its registration desk to the other side of the doors.",
  "Again?",
  "Yes. The arrows on the wayfinding have to turn around with it.",
  "On it.",
  "Who has the key to the loading dock?",
  "It's with security, ask for the one with the yellow tag. They want to see the induction card first.",
];

/**
 * Ten messages a day, at five past each hour from 07:05 to 16:05. Index 0 falls on day -31 and
 * index 299 on day -2, so all of it lies before the read marks. Five people and six lines take
 * turns, which repeats only after 30 messages.
 */
const LONG_TALK: Said[] = Array.from({ length: 300 }, (_, index) => [
  ["office", "installer", "thuha", "printer", "owner"][index % 5] ?? "office",
  Math.floor(index / 10) - 31,
  `${String(7 + (index % 10)).padStart(2, "0")}:05` as ClockTime,
  WORDS[index % WORDS.length] ?? "",
]);

/**
 * The cast is needed because Object.entries gives plain strings as keys, which would lose the
 * RoomId type.
 */
const ROOMS = Object.entries({ ...TALKS, "job:job-1043": LONG_TALK }) as [RoomId, Said[]][];

export const sampleTeamMessages = ({ past }: Business): StoredTeamMessage[] =>
  ROOMS.flatMap(([room, talk]) =>
    talk.map(([userId, day, time, body, more], index) => ({
      _id: `team-message-${room.split(":")[1]}-${index + 1}`,
      room,
      userId,
      body,
      at: past(day, time),
      reactions: [],
      ...more,
    })),
  );

/** All have read what was said until yesterday morning. */
export const sampleMarks = ({ past }: Business): ReadMark[] =>
  STAFF_KEYS.flatMap((userId) => ROOMS.map(([room]) => ({ _id: `${userId} in ${room}`, at: past(-1, "09:30") })));
