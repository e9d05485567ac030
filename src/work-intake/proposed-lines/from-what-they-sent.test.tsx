import { render, screen } from "@testing-library/react-native";
import { useState } from "react";
import type { JobProposal } from "@/records/job-proposals";
import { Button } from "@/screen-kit/button";
import { Field } from "@/screen-kit/field";
import { inTheApp } from "@/testing/in-the-app";
import { phoneFiles } from "@/testing/phone/file-system";
import { photoPicker } from "@/testing/phone/image-picker";
import { alertTitles, settle, tap, type } from "@/testing/phone-user";
import { sampleBusiness } from "@/testing/sample-business";
import { FromWhatTheySent } from "./from-what-they-sent";
import { useReading } from "./use-reading";

const business = sampleBusiness();

const door = { name: "Door sign", quantity: 2, width_mm: 1000, height_mm: 1000, material: "3mm white ACM" };
const glass = { name: "Strange window", width_mm: 1000, height_mm: 500, material: "mirror film" };
const readNext: JobProposal = { notes: "Wanted tomorrow", lines: [door] };

/** The part of the new-job screen that keeps what the section works on. */
function NewJob({ read }: { read?: JobProposal }) {
  const [proposal, setProposal] = useState(read);
  const [name, setName] = useState("");
  const [customer, setCustomer] = useState<{ _id: string; name: string }>();
  const photos = useReading({ setProposal, name, setName });
  return (
    <>
      <FromWhatTheySent proposal={proposal} setProposal={setProposal} customer={customer} name={name} photos={photos} />
      <Field label="Job name" value={name} onChangeText={setName} />
      <Button label="Read another one" onPress={() => setProposal(readNext)} />
      <Button
        label="Choose the customer"
        onPress={() => setCustomer({ _id: "company-brightwater", name: "Brightwater" })}
      />
    </>
  );
}

async function openWith(read?: JobProposal, as: "office" | "printer" = "office") {
  await business.signIn(as);
  render(<NewJob read={read} />, inTheApp);
  await settle();
}

const rows = (name: RegExp) =>
  screen.getAllByRole("button", { name }).map(({ props }) => props.accessibilityLabel as string);

test("photos are read into lines, and name the job only while it has no name", async () => {
  const pick = (...fileNames: string[]) => {
    photoPicker.picks = fileNames.map((fileName) => {
      const uri = `file:///cache/${fileName}`;
      phoneFiles.set(uri, "a photo");
      return { uri, fileName, width: 3000, height: 4000 };
    });
  };
  pick("Order.jpg", "Back.jpg");
  await openWith();
  const jobName = () => screen.getByLabelText("Job name").props.value;
  const readPhotos = async (typed: string) => {
    await tap(/^Start from a photo of it/);
    expect(screen.getByLabelText("Reading it…, Sending")).toBeVisible();
    await settle(2000);
    expect(screen.getByLabelText("Reading it…, Reading Back.jpg · 3 found so far")).toBeVisible();
    expect(screen.getByText("12 × Price board")).toBeVisible();
    await type("Job name", typed);
    await settle(2000);
  };
  await readPhotos(" ");
  expect(jobName()).toBe("Price boards for the new shop");
  await tap(/^Read something else/);
  pick("Strange.jpg");
  await tap(/^Start from a photo of it/);
  await settle(4000);
  expect(jobName()).toBe("Price boards for the new shop");
  await tap(/^Read something else/);
  pick("Order.jpg", "Back.jpg");
  await readPhotos("Shop 7");
  expect(jobName()).toBe("Shop 7");
  expect(rows(/Opening hours/)).toEqual([expect.stringMatching(/\$90$/)]);
});

test("photos that couldn't be read stay for another try, and leave the phone once they are read", async () => {
  business.faults.set({ fail: 503, paths: ["/api/jobs/parse"], times: 1 });
  photoPicker.picks = ["Order.jpg", "Back.png"].map((fileName) => {
    const uri = `file:///cache/${fileName}`;
    phoneFiles.set(uri, "a photo");
    return { uri, fileName, mimeType: fileName.replace(/.+\./, "image/"), width: 3000, height: 4000 };
  });
  await openWith();
  await tap(/^Start from a photo of it/);
  expect([...phoneFiles.keys()]).toEqual(["file:///cache/Back.png", expect.stringContaining("/ImageManipulator/")]);
  await tap(/^Try the same photos again/);
  await settle(4000);
  expect(screen.getByText(/Price board/)).toBeVisible();
  expect([...phoneFiles.keys()]).toEqual([]);
});

test("why photos couldn't be read is said to whoever is still there", async () => {
  business.faults.set({ fail: 503, paths: ["/api/jobs/parse"], delay: 2000 });
  photoPicker.picks = [{ uri: "file:///cache/Order.jpg", width: 3000, height: 4000 }];
  const takePhoto = () => {
    phoneFiles.set("file:///cache/Order.jpg", "a photo");
    return tap(/^Take a photo of it/);
  };
  await openWith();
  await takePhoto();
  await settle(2000);
  expect(alertTitles()).toEqual(["That didn't save"]);
  await takePhoto();
  screen.unmount();
  await settle(2000);
  expect(alertTitles()).toHaveLength(1);
});

test("lines get their materials and then their prices; another material gets another price", async () => {
  await openWith({ lines: [door, glass] });
  expect(rows(/ × /)).toEqual([
    "2 × Door sign, 1000 × 1000mm · ACM 3mm White · $150/m² · $180 each, $360 · AI",
    "1 × Strange window, 1000 × 500mm · mirror film, $90 · AI",
  ]);
  expect(business.calls("aiPrices:estimate")).toHaveLength(1);

  await tap(/^Zovri's own price: \$300/);
  expect(rows(/Door sign/)).toEqual([expect.stringContaining("$150 each, $300")]);
  await tap(/^AI prices says \$360/);

  await tap(/^Which acm/);
  await tap("Black");
  expect(rows(/Door sign/)).toEqual([expect.stringMatching(/ACM Black.* · AI$/)]);
  expect(business.calls("aiPrices:estimate").map(({ indexes }) => indexes)).toEqual([[0, 1], [0]]);
});

test("a line that the AI has passed over goes on as it was read, and isn't asked about again", async () => {
  await openWith({ lines: [door, { name: "Talk it over" }] });
  expect(rows(/ × /)).toEqual([expect.stringMatching(/\$360 · AI$/), "1 × Talk it over, Tap to pick the material"]);
  expect(business.calls("aiPrices:estimate")).toHaveLength(1);
  expect(business.calls("lines:estimate").at(-1)?.lines[1]).not.toHaveProperty("aiPrice");
});

test("lines whose prices couldn't be worked out say so, and a new set-up tries again", async () => {
  business.faults.set({ fail: 503, paths: ["aiPrices:estimate"], times: 1 });
  await openWith({ lines: [door, glass] });
  expect(alertTitles()).toEqual(["That didn't save"]);
  expect(rows(/ × /)).toEqual([expect.stringMatching(/\$300$/), expect.stringMatching(/Needs a price$/)]);
  await tap(/^Set up the materials again/);
  expect(rows(/ × /)).toEqual([expect.stringMatching(/\$360 · AI$/), expect.stringMatching(/\$90 · AI$/)]);
});

test.each<"jobs:setupLines" | "aiPrices:estimate">(["jobs:setupLines", "aiPrices:estimate"])(
  "what %s answers late is for the job that it was asked about, and the next one is asked about anew",
  async (path) => {
    business.faults.set({ delay: 2000 });
    await openWith({ lines: [door, glass] });
    while (!business.calls(path).length) await settle(50);
    await tap(/^Read something else/);
    await tap("Read another one");
    for (let looks = 0; looks < 20; looks += 1) {
      expect(rows(/ × /)).toHaveLength(1);
      await settle(100);
    }
    expect(rows(/ × /)).toEqual([expect.stringMatching(/ACM 3mm White.*\$360 · AI$/)]);
    expect(business.calls("aiPrices:estimate").at(-1)).toMatchObject({ notes: "Wanted tomorrow", indexes: [0] });
  },
);

test("the materials follow the customer, also one who is chosen during a set-up", async () => {
  business.faults.set({ delay: 2000 });
  await openWith({ lines: [door] });
  await tap("Choose the customer");
  expect(business.calls("jobs:setupLines")).toHaveLength(1);
  await settle(5000);
  expect(business.calls("jobs:setupLines").map(({ customerId }) => customerId)).toEqual([
    undefined,
    "company-brightwater",
  ]);
});

test("who may not see prices sees none, and none are asked for", async () => {
  await openWith({ lines: [{ ...door, total: 90 }, glass] }, "printer");
  expect(rows(/ × /)).toEqual([
    "2 × Door sign, 1000 × 1000mm · ACM 3mm White",
    "1 × Strange window, 1000 × 500mm · mirror film",
  ]);
  expect(business.calls("aiPrices:get")).toEqual([]);
  expect(business.calls("lines:estimate")).toEqual([]);
});
