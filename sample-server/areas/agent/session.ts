/*
 * Serves a person's own conversation with the assistant. Reading works the events out afresh from
 * the stored messages and the visit's time; writing works out the whole answer at once and stores
 * it with the message, so the reply itself is seen by reading again.
 */
import type { Addresses } from "../../engine/addresses";
import { Refusal } from "../../engine/refusal";
import type { Visit } from "../../engine/store";
import { answerTo } from "./answer";
import { eventsOf } from "./session-events";
import { sessionMessages } from "./tables";

/** So many events come with one page. */
const PAGE = 60;

const mySession = ({ staff, list, now }: Visit) => eventsOf(list(sessionMessages, { staffId: staff._id }), now);

/** Everybody's own conversation with the assistant. */
export const sessionAddresses = {
  "GET /api/assistant/session": (visit, request) => {
    const query = new URL(request.url).searchParams;
    const events = mySession(visit);
    const after = query.get("after");
    // Comparing ids as text works because their numbers are padded to one width.
    if (after !== null) return Response.json({ events: events.filter(({ id }) => id > after) });
    const before = query.get("before");
    const earlier = before === null ? events : events.filter(({ seq }) => Number(seq) < Number(before));
    // With 116 events the first page holds 57 to 116 and says there are more; asking before 57
    // brings the other 56 and says there are none.
    const page = { [before === null ? "history" : "events"]: earlier.slice(-PAGE), more: earlier.length > PAGE };
    // Taken from all events, not from the page, so that someone leafing back can still ask for
    // what comes after the newest.
    return Response.json({ ...page, latest: events.at(-1)?.id });
  },

  "POST /api/assistant/session": async (visit, request) => {
    const { message } = (await request.json()) as { message?: unknown };
    const text = typeof message === "string" ? message.trim() : "";
    if (!text) throw new Refusal(400, "Write something first.");
    // A reminder that is still to come holds up nothing.
    const last = visit.list(sessionMessages, { staffId: visit.staff._id }).findLast(({ at }) => at <= visit.now)?.turn;
    const turn = answerTo(text, visit, { last });
    visit.quietly(({ add }) => add(sessionMessages, { staffId: visit.staff._id, text, at: visit.now, turn }));
    return Response.json({ ok: true });
  },
} satisfies Addresses;
