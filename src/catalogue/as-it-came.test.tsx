/*
 * Checks that records which the app reads and later sends back keep the fields it knows nothing
 * about. Answers are changed on their way in, so that their records carry extra fields and nulls,
 * and the calls that go out are compared with them. `answersOf` has to run before the screen
 * opens, or the first read would slip past it.
 */
import type { CallPath } from "@/server-calls/all-calls";
import { open, settle, tap, type } from "@/testing/phone-user";
import { sampleBusiness } from "@/testing/sample-business";

const business = sampleBusiness();

/** What only the server knows, on every record of its answers. */
const ITS_OWN = { until: null, known: [null, 1] };

/**
 * Null and arrays are objects to `typeof` as well; spreading an array into an object would spoil
 * the lists in an answer.
 */
const isRecord = (value: unknown) => typeof value === "object" && value !== null && !Array.isArray(value);

/** Gives the answers of a read as the server has sent them. */
function answersOf(path: CallPath): unknown[] {
  const server = globalThis.fetch;
  const answers: unknown[] = [];
  globalThis.fetch = async (url, request) => {
    const reply = await server(url, request);
    // The path is looked for with its quotes, so a longer path that merely contains it doesn't
    // match. Other replies pass with their body unread.
    if (!String(request?.body).includes(`"${path}"`)) return reply;
    // The outermost value has an empty name and stays as it is; items of a list are named "0", "1"
    // and so on, and do get the extra fields.
    const body = JSON.parse(await reply.text(), (name, value) =>
      name && isRecord(value) ? { ...value, ...ITS_OWN } : value,
    );
    // Kept exactly as the app gets it. The text of the reply has been used up by now, so a new
    // response is made from the same body.
    answers.push(body.value);
    return Response.json(body);
  };
  return answers;
}

test("the job that a template makes goes back as it came", async () => {
  await business.signIn("office");
  const answers = answersOf("jobs:templateProposal");
  await open("/template-start?id=template-entry-banner&name=Banner");
  await type("Venue name", "Pier 4");
  await type("How many [Venue name] banner", "3");
  await tap("Start job");
  await settle(2000);
  expect(answers).toContainEqual(business.calls("jobs:startFromProposal")[0]?.proposal);
});

test("the parts of a product go back as they came when something else is changed", async () => {
  await business.signIn("owner");
  const answers = answersOf("products:get");
  await open("/products/product-lightbox");
  await tap(/^Description/);
  await type("What it is, for the quote", "Lit from inside");
  await tap("Save");
  await settle();
  const [saved] = business.calls("products:save");
  // Makes sure that the extra fields really got there; without it, two lists that both lack them
  // would pass below.
  expect(saved?.parts?.[0]).toMatchObject(ITS_OWN);
  expect(answers).toContainEqual(expect.objectContaining({ parts: saved?.parts }));
});

test("a price rule keeps its nulls when its number is changed", async () => {
  await business.signIn("owner");
  // The answers themselves aren't needed here, just the extra fields in them.
  answersOf("aiPrices:get");
  await open("/ai-prices");
  await tap(/^Rush jobs · \+25%/);
  await type("By (%)", "27.5");
  await tap("Save");
  await settle();
  const [saved] = business.calls("aiPrices:saveRule");
  expect(saved?.rule).toMatchObject({ until: null, effect: { ...ITS_OWN, kind: "percent", value: 27.5 } });
});
