/*
 * Answers the web requests of phones and of the page that tries them out. Whatever is sent is
 * added to `messages`, and each preview reads on from the position it had reached. A ring that is
 * put off waits in `ringsPutOff` until its hour is over. No timer moves it back: ringAgain does so
 * when a preview next asks for its messages.
 */
import type { RingCard } from "../../../src/records/ring";
import { jobScanPath } from "../../../src/records/scan-paths";
import { type Addresses, anyone } from "../../engine/addresses";
import { page } from "../../engine/page";
import { Refusal } from "../../engine/refusal";
import type { SampleServer } from "../../engine/sample-server";
import { type Message, messages, type Phone, phones, ringsPutOff } from "./tables";

/**
 * A body of null becomes an empty object, so textOf can refuse it with a 400 rather than fail on
 * it.
 */
const readJson = async (request: Request): Promise<Record<string, unknown>> => (await request.json()) ?? {};

/**
 * An empty text counts as missing.
 */
function textOf(body: Record<string, unknown>, name: string): string {
  const value = body[name];
  if (typeof value !== "string" || !value) throw new Refusal(400, `The text "${name}" is missing.`);
  return value;
}

/** Phones that take notifications, and what is sent to them. */
export const phoneAddresses: Addresses = {
  "POST /api/push": async (visit, request) => {
    const body = await readJson(request);
    const _id = textOf(body, "token");
    // Has to be sent, but isn't kept.
    textOf(body, "platform");
    // The name may be left out. If it is sent, it has to be a text that isn't empty.
    const name = body.deviceName === undefined ? undefined : textOf(body, "deviceName");
    // A phone that changes hands is rung only once its new owner turns that on.
    const rings = visit.list(phones, { _id, staffId: visit.staff._id }).some((known) => known.rings);
    visit.quietly(({ add }) => add<Phone>(phones, { _id, staffId: visit.staff._id, name, rings }));
    return Response.json({});
  },

  "DELETE /api/push": async (visit, request) => {
    const token = textOf(await readJson(request), "token");
    // A token that is unknown or somebody else's changes nothing and gets the same answer, so a
    // phone can ask twice.
    if (visit.list(phones, { _id: token, staffId: visit.staff._id }).length > 0)
      visit.quietly(({ remove }) => remove(phones, token));
    return Response.json({});
  },

  "POST /api/calls/ring": anyone(async ({ store }, request) => {
    const body = await readJson(request);
    const [ringId, secret, answer] = ["ringId", "secret", "action"].map((name) => textOf(body, name));
    if (body.event !== "action") throw new Refusal(400, "Only an answer can be reported.");
    // The id and the secret have to belong to the same ring. Either one wrong gives the same 403.
    const rung = store.list(messages).find(({ ring }) => ring?.id === ringId && ring?.secret === secret);
    if (!rung) throw new Refusal(403, "There was no such ring.");
    // Compared with the answer stored so far. A phone that repeats "remind" adds nothing, while
    // "remind" after "got_it" still puts the ring off.
    const isPutOff = answer === "remind" && rung.answer !== answer;
    store.quietly(({ patch, add, newId }) => {
      patch(messages, rung._id, { answer });
      // The new id tells the second ring from the first, so its answer is matched to it alone.
      // Here `rangAt` lies ahead: it is when the ring is due.
      if (isPutOff && rung.ring)
        add(ringsPutOff, { to: rung.to, ring: { ...rung.ring, id: newId("ring") }, rangAt: Date.now() + AN_HOUR });
    });
    return Response.json({});
  }),

  /** The sample business has no newer package than the one it is tried with. */
  "GET /mobile/latest.json": anyone((_server, request) =>
    Response.json({ android: { build: 1, url: new URL("/mobile/zovri.apk", request.url).href } }),
  ),

  /** A preview asks for what was sent to it since the last time; the first time only for where it stands. */
  "GET /sample/phones/:phone/messages": anyone(({ store }, request, phone) => {
    // Before the messages are listed, so that a ring that is due now is already in this answer.
    ringAgain(store);
    const all = store.list(messages);
    // With five messages and no `after` this is 5, so nothing is sent and the preview learns where
    // to start. `after=3` gives the fourth and fifth. `after=0` gives all, since the text "0"
    // isn't empty.
    const after = new URL(request.url).searchParams.get("after") || all.length;
    // A message without `to` is for everybody. One with an empty list is for nobody.
    const isForThem = ({ to }: Message) => !to || (phone !== undefined && to.includes(phone));
    const sent = all.slice(Number(after)).filter(isForThem);
    // `last` counts all messages, also those for other phones, because `after` is a position in
    // the whole list.
    return Response.json({
      last: all.length,
      messages: sent.map(({ _id, notification, ring, code }) => ({ id: _id, notification, ring, code })),
    });
  }),

  "GET /sample": anyone((_server, request) => samplePage(new URL(request.url).searchParams.get("sent"))),

  "POST /sample/notification": anyone(({ store }) => {
    const to = store.list(phones).map((phone) => phone._id);
    const notification = {
      title: "New request from the website",
      body: "Seaside Surf & Coffee would like a price for a new shopfront sign.",
      data: { href: "/app/queue", kind: "request", urgent: false },
    };
    store.quietly(({ add }) => add(messages, { to, notification }));
    // With no phone signed up the message is still added, and the page says that nobody got it.
    return backToPage(to.length ? "notification" : "nobody");
  }),

  "POST /sample/ring": anyone(({ store }) => {
    // It names no phones, so every preview that asks gets it.
    store.quietly(({ add, newId }) => add<Message>(messages, { ring: exampleRing(newId), rangAt: Date.now() }));
    return backToPage("ring");
  }),

  "POST /sample/sheet": anyone(({ store }, request) => {
    // Built on the address of this request, so the code leads back to the server that the preview
    // is using.
    const code = new URL(jobScanPath("job-1042"), request.url).href;
    store.quietly(({ add }) => add<Message>(messages, { code }));
    return backToPage("sheet");
  }),
};

const AN_HOUR = 3_600_000;

/**
 * Moves the rings that are due into `messages`. Both steps are in one write, and the waiting ring
 * is removed, so it goes off once.
 */
function ringAgain(store: SampleServer["store"]): void {
  const due = store.list(ringsPutOff).filter(({ rangAt = 0 }) => rangAt <= Date.now());
  if (!due.length) return;
  store.quietly(({ add, remove }) => {
    // The id belongs to the waiting row and is left behind. The message gets the rest.
    for (const { _id, ...ring } of due) {
      remove(ringsPutOff, _id);
      add(messages, ring);
    }
  });
}

/**
 * A fresh id and secret for each ring, so an answer fits just one. The action "remind" is the word
 * that the answer's address looks for. Under another name the button would put nothing off.
 */
export const exampleRing = (newId: (kind: string) => string): RingCard => ({
  id: newId("ring"),
  secret: crypto.randomUUID(),
  title: "Tomorrow's install at the Ellery Hotel has nobody on it",
  said: "Zovri here. Tomorrow's install at the Ellery Hotel starts at nine, and nobody is on it yet.",
  href: "/app/calendar",
  script: {
    v: 1,
    caption: "It starts at 9:00 am and needs two people.",
    buttons: [
      { action: "got_it", label: "Got it", reply: { text: "Thanks. It's with you." } },
      { action: "remind", label: "Remind me in an hour", style: "secondary", reply: { text: "I'll ring again." } },
    ],
  },
});

/**
 * After a 303 the browser gets the page with a plain GET, so reloading it doesn't send the form
 * again.
 */
const backToPage = (sent: string) => new Response(null, { status: 303, headers: { location: `/sample?sent=${sent}` } });

/**
 * The keys are the words that backToPage puts in the address.
 */
const SENT: Record<string, string> = {
  notification: "Sent. It shows within two seconds.",
  nobody: "Nobody takes notifications yet: sign in to a preview and let the browser show them.",
  ring: "Ringing every preview that is signed in.",
  sheet: "Held for a moment. A preview that is scanning has read it.",
};

/**
 * A word without a text of its own, or none, gives the general line. The buttons are plain forms,
 * so the page needs no script.
 */
const samplePage = (sent: string | null) =>
  page(
    "The sample business",
    `<h1>Harbour Lane Signs</h1><p>${SENT[sent ?? ""] ?? "Reach the phones of the sample business's staff."}</p>
    <nav><form method="post" action="/sample/notification"><button>Send a notification</button></form>
    <form method="post" action="/sample/ring"><button>Ring</button></form>
    <form method="post" action="/sample/sheet"><button>Hold a job sheet before the camera</button></form></nav>`,
  );
