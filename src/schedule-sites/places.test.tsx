/*
 * Drives the venue, zone and install screens by typing and tapping against a sample server, signed
 * in as the office. The server can be told to refuse a call or to save it and lose the answer,
 * which is how repeats and false failure messages are provoked. A test then compares the screen,
 * the alerts and the path with what is expected, and where a second try could make a twin it
 * counts the records on the server itself. Setting faults replaces the earlier ones, and setting
 * none lets calls through again.
 */
import { screen } from "expo-router/testing-library";
import { pickNext } from "@/testing/phone/date-dialog";
import { alerts, alertTitles, open, settle, tap, type, user } from "@/testing/phone-user";
import { sampleBusiness } from "@/testing/sample-business";
import { entities } from "../../sample-server/areas/entities/tables";

const business = sampleBusiness();

beforeEach(() => business.signIn("office"));

/** Saves it, but nobody hears of it. */
const lost = (...paths: string[]) => business.faults.set({ fail: "drop after saving", paths, times: 1 });
/**
 * Reads the server's table instead of the screen, so a record made twice shows up as a second
 * entry in the list.
 */
const named = (name: string) => business.server.store.list(entities, { name });

describe("the venues", () => {
  test("are found by their address, and one from the map is added once with its first room", async () => {
    const app = await open("/venues");
    await type("Search venues by name or address", "pyrmont");
    expect(
      screen.getByLabelText(/^Wharfside Convention Centre, 2 Wharf Road, Pyrmont NSW 2009 · 3 jobs/),
    ).toBeVisible();
    await type("Search venues by name or address", "x");
    expect(screen.getByText("No venue matches that")).toBeVisible();

    await tap("New venue");
    await type("Find a venue, or a room at one", "Loft, Carriage");
    await tap("Add “Loft, Carriage” as a new venue");
    // The venue is there, though nobody hears of it, and its room isn't.
    business.faults.set({
      fail: ["drop after saving", 503],
      paths: ["entities:createVenue", "entities:createZone"],
      times: 2,
    });
    await tap(/^Carriage Hall, 245/, 2);
    // One alert for two faults: the lost answer to the venue raises none, because the venue did
    // get saved, while the 503 for the room does.
    expect(alertTitles()).toEqual(["That didn't save"]);
    await tap(/^Loft at Carriage Hall, 245/, 2);

    // Anything left in twins would be a second venue made by the repeated tries.
    const [venue, ...twins] = named("Carriage Hall");
    expect(twins).toEqual([]);
    // The typed text held no address, so this one can only have come with the place picked from
    // the map.
    expect(venue?.attributes?.address).toBe("245 Wilson Street, Eveleigh NSW 2015");
    // The room hangs on its venue through parentId. Comparing the whole list also proves that
    // there is a single Loft.
    expect(named("Loft").map(({ parentId }) => parentId)).toEqual([venue?._id]);
    expect(app.getPathname()).toBe(`/venues/${venue?._id}`);
  });
});

test("a new venue whose room couldn't be added isn't made again by the next try, also where it can't be found yet", async () => {
  await open("/venues/pick");
  await type("Find a venue, or a room at one", "Loft, Carriage");
  await tap("Add “Loft, Carriage” as a new venue");
  // With findVenues failing too, the next try can't learn from a search that the venue is already
  // there.
  business.faults.set({ fail: 503, paths: ["entities:createZone", "entities:findVenues"] });
  await tap(/^Carriage Hall, 245/);
  await settle(10_000);
  expect(alertTitles()).toEqual(["That didn't save"]);
  // The room may be saved now but the search still fails, so the same map entry is tapped again
  // and must lead to the venue of the first try.
  business.faults.set({ fail: 503, paths: ["entities:findVenues"] });
  await tap(/^Carriage Hall, 245/);
  await settle(10_000);
  expect([named("Carriage Hall"), named("Loft")].map(({ length }) => length)).toEqual([1, 1]);
});

describe("a venue's page", () => {
  test("who is asked there comes off, and a zone comes on once, though the answers get lost", async () => {
    const app = await open("/venues/venue-wharfside");
    user.answers = ["Take off"];
    lost("entities:setVenueContact");
    await tap(/^Oliver Pratt, Rigging/);
    await tap("Take off this venue", 2);
    // The list holds the question and nothing else, so the lost answer wasn't reported as a
    // failure.
    expect(alerts()).toEqual([
      [
        "Take Oliver Pratt off this venue?",
        "Oliver Pratt stays in your contacts and on their jobs. They just won't be listed for Wharfside Convention Centre.",
      ],
    ]);
    expect(screen.queryByLabelText(/^Oliver Pratt/)).toBeNull();

    await tap(/^Add a zone/);
    await type("A part of Wharfside Convention Centre", "Hall C");
    lost("entities:createZone");
    await tap("Save", 2);
    // The zone was saved although its answer was lost, and saving again must not add a second Hall
    // C.
    expect(named("Hall C")).toHaveLength(1);
    await tap("Hall C, 0 jobs");
    expect(app.getPathname()).toBe("/venues/zone");
  });

  test("one with years of jobs shows the first of them, and says when they couldn't be read", async () => {
    business.faults.set({ fail: 503, paths: ["entities:jobsAtVenue"] });
    await open("/venues/venue-marketplace");
    await settle(10_000);
    business.faults.set();
    // This is the title and subtitle of the row that JobRows draws when it has no data and isn't
    // fetching. Tapping it runs the refetch, which works since the fault was lifted just before.
    await tap("Couldn't load the jobs, Tap to try again.");
    expect(screen.getByLabelText(/^JA932/)).toBeVisible();
    // AllJobs caps its list at 30 until this row is tapped. With nothing left over, the row itself
    // goes away.
    await tap("And 4 more jobs");
    expect(screen.queryByLabelText("And 4 more jobs")).toBeNull();
  });
});

test("a zone is removed once its jobs have moved, though the answer gets lost", async () => {
  const app = await open("/venues/venue-wharfside");
  await tap("Hall B, 1 job");
  user.answers = ["Remove"];
  await tap("Remove zone");
  expect(alerts().at(-1)).toEqual(["That didn't save", "Move its jobs to another zone first."]);
  // Clears the job's zone on the server as if somebody else had done it, so the refusal above no
  // longer applies to the next try.
  business.colleague(({ patch }) => patch(entities, "job-1031", { zoneId: undefined }));
  lost("entities:removeZone");
  await tap("Remove zone", 2);
  expect(app.getPathname()).toBe("/venues/venue-wharfside");
  expect(screen.getByText("Zones (2)")).toBeVisible();
  // The three are the question and the refusal of the first try, then the question of the second.
  // A fourth would mean that the lost answer was shown as a failure.
  expect(alertTitles()).toHaveLength(3);
});

describe("installs", () => {
  test("a link that asks for the nearest install asks once", async () => {
    const app = await open("/installs?nearest=1");
    // The parameter is gone from the address once it has been acted on, so drawing the screen
    // again finds nothing to ask for.
    expect(app.getSearchParams()).toEqual({});
    expect(screen.getByLabelText("Call Goran Petrović")).toBeVisible();
  });

  test("taking a day off says where its lines go, also from the calendar and before the job's days are read", async () => {
    // While this read fails, the page has just the link to go by. Its title and its count of 4 are
    // what the question below has to repeat.
    business.faults.set({ fail: 503, paths: ["lineInstalls:forJob"] });
    await open("/install-day?jobId=job-1043&id=date-install-1043&title=Install+day+1&count=4");
    await settle(10_000);
    business.faults.set();
    await tap("Take this day off", 2);
    expect(alerts()).toEqual([
      [
        "Take install day 1 off the job?",
        expect.stringMatching(/^The 4 lines on it go back to the install date \(.+\)\.$/),
      ],
    ]);
  });

  test("a day moves without a question while the job's other days can't be read", async () => {
    business.faults.set({ fail: 503, paths: ["lineInstalls:forJob"] });
    await open("/install-day?jobId=job-1043&id=date-install-1043&day=2025-03-10");
    // Months count from 0 in a Date, so this is 12 March. The pick is set before the tap that
    // opens the date dialog.
    pickNext(new Date(2025, 2, 12));
    await tap("Monday 10 March 2025");
    await tap("Save");
    await settle(10_000);
    expect(alerts()).toEqual([]);
    // Matching a list of one also proves that the change was sent a single time.
    expect(business.calls("lineInstalls:changeDay")).toMatchObject([{ day: "2025-03-12" }]);
  });
});
