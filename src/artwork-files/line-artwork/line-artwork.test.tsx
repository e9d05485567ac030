import { router } from "expo-router";
import { act, screen } from "expo-router/testing-library";
import { phoneFiles } from "@/testing/phone/file-system";
import { photoPicker } from "@/testing/phone/image-picker";
import { alerts, alertTitles, open, settle, tap, type, user } from "@/testing/phone-user";
import { sampleBusiness } from "@/testing/sample-business";
import { storedFiles } from "../../../sample-server/areas/artwork-files/tables";

const business = sampleBusiness();

const file = (id: string) => business.server.store.find(storedFiles, id);
const openArtwork = (lineId: string) => open(`/jobs/line?id=${lineId}&tab=artwork`);

test("a part shows its own artwork, with its page of the line's file", async () => {
  await business.signIn("office");
  await openArtwork("line-1042-2-2");
  expect(screen.getByText(/^Part of Illuminated lightbox/)).toBeVisible();
  expect(screen.getByText("Artwork and proofs (1)")).toBeVisible();
  expect(screen.getByText("Page 1 of the line's print file")).toBeVisible();
});

describe("a proof", () => {
  test("is approved once, and nobody hears of an answer that got lost", async () => {
    await business.signIn("owner");
    await openArtwork("line-1042-1");
    user.answers = ["Yes, the customer approved it"];
    business.faults.set({ fail: "drop after saving", paths: ["artworkFiles:approve"], times: 1 });
    await tap("Customer approved", 2);
    await settle(3_000);
    expect(alertTitles()).toEqual(["Record that the customer approved this?"]);
    expect(business.calls("artworkFiles:approve")).toHaveLength(1);
    expect(screen.getByText("Approved")).toBeVisible();
    expect(screen.queryByLabelText("Customer approved")).toBeNull();
    expect(screen.getByLabelText("Customer wants changes")).toBeVisible();
  });

  test("never shows as approved when that didn't get through", async () => {
    await business.signIn("owner");
    await openArtwork("line-1042-1");
    user.answers = ["Yes, the customer approved it"];
    business.faults.set({ fail: "drop before saving", paths: ["artworkFiles:approve"], times: 1 });
    await tap("Customer approved");
    await settle(3_000);
    expect(alertTitles().at(-1)).toBe("That didn't save");
    expect(screen.queryByText("Approved")).toBeNull();
    await tap("Customer approved");
    expect(screen.getByText("Approved")).toBeVisible();
  });

  test("doesn't lose the customer's approval to a note that was begun before it, unasked", async () => {
    await business.signIn("owner");
    await openArtwork("line-1042-1");
    await tap("Customer wants changes");
    await type(/^What did the customer ask/, "Too dark");
    business.colleague(({ patch }) => patch(storedFiles, "proof-fascia", { approvedAt: Date.now() }));
    await tap("Save");
    expect(alertTitles()).toEqual(["They have approved it since"]);
    expect(file("proof-fascia")?.approvedAt).toBeDefined();
    user.answers = ["Save mine"];
    await tap("Save");
    expect(file("proof-fascia")).toMatchObject({ approvalNote: "Too dark", approvedAt: undefined });
  });

  test("isn't approved over what the customer has asked for meanwhile, unless they say so again", async () => {
    await business.signIn("owner");
    await openArtwork("line-1042-1");
    business.colleague(({ patch }) =>
      patch(storedFiles, "proof-fascia", {
        changesRequestedAt: Date.now(),
        approvalNote: "The number is the old one.",
      }),
    );
    user.answers = ["Yes, the customer approved it"];
    await tap("Customer approved");
    expect(alerts().at(-1)?.[1]).toMatch(/^They have asked for changes since: The number is the old one\./);
    expect(screen.getByText("Changes asked")).toBeVisible();
    await tap("Customer approved");
    expect(screen.getByText("Approved")).toBeVisible();
  });

  test.each([
    ["whole", "line-1042-1", ["Customer wants changes"], /^What did the customer ask/, "They asked: Too dark"],
    [
      "page by page",
      "line-1042-5",
      [/^Page 2 is: /, /^Customer wants changes on this/],
      /page 2 of/,
      "Changes: Too dark",
    ],
  ])("that is sent back %s counts as such when only the answer got lost", async (_, line, taps, field, shown) => {
    await business.signIn("owner");
    await openArtwork(line);
    for (const button of taps) await tap(button);
    await type(field, "Too dark");
    business.faults.set({ fail: "drop after saving", paths: ["artworkFiles:requestChanges"] });
    await tap("Save");
    await settle(3_000);
    expect(alertTitles()).toEqual([]);
    expect(screen.getByText(shown)).toBeVisible();
  });

  test("opens once, however quickly it is tapped", async () => {
    await business.signIn("owner");
    const app = await openArtwork("line-1042-1");
    await tap(/^Fascia sign, print file/, 2);
    expect(app.getPathname()).toBe("/file");
    act(() => router.back());
    await settle();
    expect(app.getPathname()).toBe("/jobs/line");
  });

  test("that Zovri wasn't sure of is looked at before the customer sees it", async () => {
    await business.signIn("owner");
    await openArtwork("line-1042-10");
    user.answers = ["Send to customer"];
    await tap("Send to customer to approve");
    expect(file("proof-neon")?.isUnsure).toBeUndefined();
    expect(screen.getByLabelText("Customer approved")).toBeVisible();
  });

  test.each([
    ["went up", "drop after saving", []],
    ["has come off the line instead", "drop before saving", ["That may not have saved"]],
  ] as const)("that %s while nobody heard is told as it is", async (_what, fail, told) => {
    await business.signIn("owner");
    await openArtwork("line-1042-10");
    business.faults.set({ fail, delay: 1000, paths: ["printJobs:sendToCustomer"] });
    user.answers = ["Send to customer"];
    await tap("Send to customer to approve");
    if (fail === "drop before saving") business.colleague(({ remove }) => remove(storedFiles, "proof-neon"));
    await settle(5_000);
    expect(alertTitles().slice(1)).toEqual(told);
  });

  test("is answered by those alone who may", async () => {
    await business.signIn("office");
    await openArtwork("line-1042-10");
    expect(screen.getByText(/Production, an admin or the owner checks it/)).toBeVisible();
    expect(screen.queryByLabelText("Send to customer to approve")).toBeNull();
    await openArtwork("line-1042-1");
    expect(screen.getByText(/^Only Production, an admin or the owner can approve/)).toBeVisible();
    expect(screen.queryByLabelText("Customer wants changes")).toBeNull();
  });

  test("isn't taken for one that the customer has while nobody knows, and can be looked at meanwhile", async () => {
    await business.signIn("owner");
    business.faults.set({ fail: 503, paths: ["printJobs:toCheck"] });
    await openArtwork("line-1042-10");
    await settle(10_000);
    expect(screen.getByLabelText(/^Coffee first, traced/)).toBeEnabled();
    expect(screen.queryByLabelText("Customer approved")).toBeNull();
    business.faults.set();
    await tap("Try again");
    expect(screen.getByLabelText("Send to customer to approve")).toBeVisible();
  });

  test("can be answered where the server refuses to tell which ones wait for a check", async () => {
    await business.signIn("owner");
    business.faults.set({ fail: 404, paths: ["printJobs:toCheck"] });
    await openArtwork("line-1042-1");
    await settle(10_000);
    expect(screen.getByLabelText("Customer approved")).toBeVisible();
  });
});

describe("a file that may belong elsewhere", () => {
  test("comes off where its line has it already, or moves to the line that is picked", async () => {
    await business.signIn("office");
    await openArtwork("line-1042-8");
    user.answers = ["Take it off", "Move it"];
    await tap("Take it off here");
    expect(file("artwork-menu")).toBeUndefined();

    await tap("Another line");
    await tap("01 · Fascia sign");
    expect(alerts().at(-1)).toEqual([
      "Move it to 01 · Fascia sign?",
      '"Letters, brushed brass.pdf" comes off 08 · Wall graphic and goes on 01 · Fascia sign, with any print file Zovri made from it that nobody approved.',
    ]);
    expect(file("artwork-letters")).toMatchObject({ itemId: "line-1042-1" });
    expect(screen.getByText("Artwork and proofs (1)")).toBeVisible();
  });
});

describe("adding files", () => {
  const pick = (...names: string[]) => {
    photoPicker.picks = names.map((fileName) => {
      const uri = `file:///cache/${fileName}`;
      phoneFiles.set(uri, "photo");
      return { uri, fileName, fileSize: 5, width: 4, height: 3 };
    });
  };

  test("leaves out one that the server won't have, and not those behind it", async () => {
    pick("wall.jpg", "door.jpg");
    await business.signIn("owner");
    await openArtwork("line-1042-1");
    business.faults.set({ fail: 413, paths: ["artworkFiles:uploadIntent"], times: 1 });
    user.answers = ["Leave it out"];
    await tap("Add artwork");
    await tap(/^Print file, /);
    await tap(/^Choose photos/);
    await settle();
    expect(alerts().at(-1)?.[1]).toMatch(/^2 files haven't gone up to Fascia sign yet/);
    expect(screen.getByLabelText(/^door.jpg/)).toBeVisible();
    expect(screen.queryByLabelText(/^wall.jpg/)).toBeNull();
    expect(screen.queryByText(/gone up yet/)).toBeNull();
  });

  test("asks which part they are for, and goes on where it stopped", async () => {
    pick("a.jpg", "b.jpg", "c.jpg");
    await business.signIn("office");
    await openArtwork("line-1042-2");
    business.faults.set({ fail: 503, paths: ["artworkFiles:uploadIntent"], every: 2, times: 1 });
    await tap("Add artwork");
    await tap(/^Acrylic face, Already has page 1 of the line's print file/);
    await tap(/^Artwork, What the customer sent/);
    await tap(/^Choose photos/);
    await settle();
    expect(screen.getByText("2 haven't gone up yet")).toBeVisible();
    await tap("Go on", 2);
    await settle();
    const added = business.server.store.list(storedFiles, { itemId: "line-1042-2-2", role: "source_artwork" });
    expect(added.map(({ name }) => name)).toEqual(["a.jpg", "b.jpg", "c.jpg"]);
    expect(screen.getByText("Artwork and proofs (5)")).toBeVisible();
  });
});

describe("the pages of a file", () => {
  const slots = () => file("artwork-banners")?.slots;

  test("keep what a colleague has said of other pages meanwhile, and wait for a slow answer", async () => {
    await business.signIn("office");
    await openArtwork("line-1049-1");
    business.colleague(({ patch }) =>
      patch(storedFiles, "artwork-banners", { slots: [{ page: 1 }, { page: 2, copy: 1 }] }),
    );
    await tap(/^Page 1 is: /);
    await tap("Copy 2");
    expect(slots()).toEqual([
      { page: 1, copy: 2 },
      { page: 2, copy: 1 },
    ]);

    business.faults.set({ delay: 2_000 });
    await tap(/^Page 2 is: /);
    await tap("Not used");
    await settle(1_200);
    expect(slots()).toEqual([{ page: 1, copy: 2 }]);
    // The rows still say what was.
    await tap(/^Page 1 is: /);
    expect(screen.queryByText("What is page 1?")).toBeNull();
    await settle(1_000);
    await tap(/^Page 1 is: Copy 2/);
    expect(screen.getByText("What is page 1?")).toBeVisible();
  });

  test("aren't approved over what the customer has asked for meanwhile", async () => {
    await business.signIn("owner");
    await openArtwork("line-1042-5");
    business.colleague(({ patch }) =>
      patch(storedFiles, "proof-aframe", { answers: { 2: { changes: true, note: "Make it red.", at: 1 } } }),
    );
    user.answers = ["Yes, they approved it"];
    await tap(/^Page 2 is: /);
    await tap("Customer approved this page");
    expect(alerts().at(-1)?.[1]).toMatch(/^They have asked for changes since: Make it red\./);
    expect(business.calls("artworkFiles:approve")).toEqual([]);
  });

  test("become parts once, also when the answer gets lost", async () => {
    await business.signIn("office");
    await openArtwork("line-1049-1");
    user.answers = ["Make 12 parts"];
    business.faults.set({ fail: "drop after saving", paths: ["artworkFiles:makePartsFromPages"], times: 1 });
    await tap(/^Make 12 parts\./, 2);
    await settle(3_000);
    expect(alertTitles()).toEqual(["Make 12 parts?", "That may not have saved"]);
    expect(business.calls("artworkFiles:makePartsFromPages")).toHaveLength(1);
    expect(screen.queryByText(/^This file has 12 pages/)).toBeNull();
    expect(screen.getByLabelText("Page 12 is: Banner 12")).toBeVisible();
  });
});
