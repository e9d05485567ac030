import type { JobAttributes } from "@/records/jobs";
import { fileChoices, isPicture, photoCaption } from "./install-files";
import { installNotes } from "./install-notes";
import { whereFacts } from "./where-facts";

test.each<[string, JobAttributes, string | undefined]>([
  ["neither", { install_notes: "  ", access_notes: "" }, undefined],
  ["one alone", { access_notes: " Gate 4 \n" }, "Gate 4"],
  ["one inside the other", { install_notes: "Gate 4, ring first", access_notes: "Gate 4" }, "Gate 4, ring first"],
  ["the other way round", { install_notes: "Gate 4", access_notes: "Gate 4, ring first" }, "Gate 4, ring first"],
  ["two that differ in case alone", { install_notes: "GATE 4", access_notes: "Gate 4" }, "GATE 4\nGate 4"],
])("notes for the crew: %s", (_what, attributes, shown) => {
  expect(installNotes(attributes)).toBe(shown);
});

describe("where", () => {
  const venue = { name: "Wharfside", address: "2 Wharf Road" };
  const facts = (attributes: JobAttributes, at?: typeof venue, editJobs = true) =>
    whereFacts({ attributes }, at, editJobs);

  test.each<[string, JobAttributes, typeof venue | undefined, unknown[][]]>([
    ["nothing is known", {}, undefined, [[], [], []]],
    ["the venue alone", {}, venue, [["2 Wharf Road", "2 Wharf Road"], ["Same as job site", "2 Wharf Road"], []]],
    [
      "the job has places of its own",
      { site: "1 Site St", install_address: " 3 Install St ", loading_dock: "Back lane" },
      venue,
      [
        ["1 Site St", "1 Site St"],
        ["3 Install St", "3 Install St"],
        ["Back lane", "Back lane"],
      ],
    ],
  ])("what shows and where directions lead when %s", (_what, attributes, at, expected) => {
    const shown = facts(attributes, at).slice(0, 3);
    expect(shown.map(({ value, to }) => [value, to].filter(Boolean))).toEqual(expected);
  });

  test("an edit starts from what stands on the job itself, so that saving pins no stand-in", () => {
    const edits = facts({ access_notes: "Gate 4" }, venue).map(({ edit }) => edit);
    expect(edits.map((edit) => [edit?.key, edit?.value])).toEqual([
      ["attributes.site_address", undefined],
      ["attributes.install_address", undefined],
      ["attributes.loading_dock", undefined],
      ["attributes.install_notes", "Gate 4"],
    ]);
    expect(edits[0]?.hint).toBe("Leave empty to use Wharfside's address.");
    expect(edits[3]?.along).toEqual({ access_notes: null });
  });

  test("those who may not edit jobs still write the notes", () => {
    const editable = facts({}, venue, false).filter(({ edit }) => edit);
    expect(editable.map(({ label }) => label)).toEqual(["Install notes"]);
  });
});

test.each([
  [true, true, ["Site photo", "Finished install", "Loading dock / access", "Install document"]],
  [true, false, ["Site photo", "Finished install"]],
  [false, true, ["Site photo", "Finished install"]],
])("adds files: %s, edits jobs: %s, may add %j", (addFiles, editJobs, offered) => {
  expect(fileChoices({ addFiles, editJobs }).map(({ label }) => label)).toEqual(offered);
});

test.each([
  ["dock.HEIC", undefined, true],
  ["dock", "image/tiff", true],
  ["dock.pdf", "application/pdf", false],
  ["png", undefined, false],
])("%s of type %s is a picture: %s", (name, mimeType, expected) => {
  expect(isPicture({ name, mimeType })).toBe(expected);
});

test("a photo is named by the line it shows, else by what it is", () => {
  const lineItem = { _id: "l", name: "Fascia" };
  expect([
    photoCaption({ role: "site_photo", lineItem }),
    photoCaption({ role: "site_photo" }),
    photoCaption({}),
  ]).toEqual(["Fascia", "Site photo", undefined]);
});
