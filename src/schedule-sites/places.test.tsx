import { screen } from "expo-router/testing-library";
import { alertTitles, open, tap, type } from "@/testing/phone-user";
import { sampleBusiness } from "@/testing/sample-business";
import { entities } from "../../sample-server/areas/entities/tables";

const business = sampleBusiness();

beforeEach(() => business.signIn("office"));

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
    expect(alertTitles()).toEqual(["That didn't save"]);
    await tap(/^Loft at Carriage, 245/, 2);

    const [venue, ...twins] = named("Carriage");
    expect(twins).toEqual([]);
    expect(venue?.attributes?.address).toBe("245 Wilson Street, Eveleigh NSW 2015");
    expect(named("Loft").map(({ parentId }) => parentId)).toEqual([venue?._id]);
    expect(app.getPathname()).toBe(`/venues/${venue?._id}`);
  });
});
