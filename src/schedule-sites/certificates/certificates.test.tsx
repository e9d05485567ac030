import { act, screen } from "expo-router/testing-library";
import { refreshReads } from "@/app-frame/reading/query-cache";
import { phoneFiles } from "@/testing/phone/file-system";
import { photoPicker } from "@/testing/phone/image-picker";
import { alerts, alertTitles, open, settle, tap, type, user } from "@/testing/phone-user";
import { sampleBusiness } from "@/testing/sample-business";
import { certificateFiles, certificates } from "../../../sample-server/areas/venue-site/certificates";
import { certificateLine } from "./certificate-words";

const business = sampleBusiness();

const ofTom = () => business.server.store.list(certificates, { userId: "office" });
const photos = (certificateId = ofTom()[0]?._id) =>
  business.server.store.list(certificateFiles, { certificateId }).map(({ name }) => name);

/** The front, the back and a copy of a card wait in the phone's library. */
beforeEach(() => {
  photoPicker.picks = ["front", "back", "copy"].map((fileName) => {
    const uri = `file:///cache/${fileName}`;
    phoneFiles.set(uri, "photo");
    return { uri, fileName, fileSize: 5, width: 4, height: 3 };
  });
});

async function addPhotos() {
  await tap("Add a photo or file", 2);
  await tap(/^Choose photos/);
  await settle();
}

test("photos of a certificate that can't be saved yet wait for it, and go up once", async () => {
  await business.signIn("office");
  await open("/inductions");
  expect(screen.getByText("No certificates yet")).toBeVisible();
  await tap("Add a certificate");
  await addPhotos();
  expect(alerts()).toEqual([["That didn't save", "Pick the venue, or say what the induction is."]]);
  expect(screen.getByLabelText("Open back")).toBeVisible();

  await tap("What it is: Site induction");
  await tap("White card");
  business.faults.set({
    fail: "drop after saving",
    paths: ["venueSite:saveInduction", "artworkFiles:commit"],
    every: 2,
  });
  await tap("Save", 2);
  await settle(10_000);
  expect(ofTom()).toEqual([expect.objectContaining({ kind: "white_card", doneOn: expect.any(String) })]);
  expect(photos()).toEqual(["front", "back", "copy"]);
  expect(screen.getByLabelText(/^White card, Done .* · 3 photos$/)).toBeVisible();
  expect(alerts()).toHaveLength(1);
});

test("a new induction gets its end from the venue, and what went up shows although a later one failed", async () => {
  await business.signIn("office");
  await open("/inductions/edit");
  await tap("Venue: Pick the venue");
  await tap("Wharfside Convention Centre");
  business.faults.set({ fail: 503, paths: ["venueSite:certificateUploadIntent"], every: 2, times: 1 });
  await addPhotos();
  expect(alerts()).toEqual([
    ["That didn't save", expect.stringMatching(/^2 files haven't gone up to Wharfside Convention Centre yet\. /)],
  ]);
  expect(screen.getByLabelText("Open front")).toBeVisible();
  expect(screen.getByText("2 haven't gone up yet")).toBeVisible();
  expect(screen.queryByText("Pick a day")).toBeNull();

  await tap("Go on");
  await settle();
  expect(photos()).toEqual(["front", "back", "copy"]);
  const ends = ofTom()[0]?.expiresOn;
  await tap("Save");
  expect(ofTom()).toEqual([expect.objectContaining({ venueId: "venue-wharfside", expiresOn: ends })]);
});

test("a change keeps what was changed elsewhere meanwhile; a photo and the certificate come off", async () => {
  await business.signIn("installer");
  await open("/inductions/edit?id=card-dan");
  business.colleague(({ patch }) => patch(certificates, "card-dan", { note: "In the van" }));
  await act(refreshReads);
  await type("Card or licence number", " 4711 ");
  await tap("Clear done on");
  await tap("Save");
  expect(business.calls("venueSite:saveInduction")).toEqual([
    {
      inductionId: "card-dan",
      kind: "white_card",
      venueId: null,
      number: "4711",
      note: "In the van",
      doneOn: null,
      expiresOn: null,
    },
  ]);

  await open("/inductions/edit?id=card-dan");
  user.answers = ["Take off", "Remove"];
  await tap("Take off Card, back.jpg");
  expect(photos("card-dan")).toEqual(["Card, front.jpg"]);
  await tap("Remove this certificate");
  expect(alertTitles()).toEqual(["Take this photo off?", "Remove this certificate?"]);
  await open("/inductions/edit?id=card-dan");
  expect(screen.getByText("This certificate isn't here any more")).toBeVisible();
  expect(screen.queryByLabelText("Save")).toBeNull();
});

test("a certificate that couldn't be read shows no empty form", async () => {
  await business.signIn("installer");
  business.faults.set({ fail: 503, paths: ["me:get"] });
  await open("/inductions/edit?id=card-dan");
  await settle(5_000);
  expect(screen.getByText("Couldn't load this")).toBeVisible();
  business.faults.set();
  await tap("Try again");
  expect(screen.getByLabelText("Card or licence number").props.value).toMatch(/^CGI/);
});

test.each([
  [{ venue: { _id: "v", name: "Wharfside" }, name: "Wharfside", number: "7" }, "Site induction · 7"],
  [
    { venue: { _id: "v", name: "Wharfside" }, name: "Dock pass", files: [{ _id: "f", name: "a" }] },
    "Dock pass · 1 photo",
  ],
  [{ kind: "other", kindLabel: "Other", name: "Confined spaces", doneOn: "2026-03-04" }, "Done 4 Mar 2026"],
  [{ name: "Online induction", expiresOn: "2026-03-04", current: false }, "Site induction · Ran out 4 Mar 2026"],
] as const)("the line of %j is %s", (members, line) => {
  const certificate = { _id: "c", kind: "induction", kindLabel: "Site induction", current: true };
  expect(certificateLine({ ...certificate, ...members, files: "files" in members ? [...members.files] : [] })).toBe(
    line,
  );
});
