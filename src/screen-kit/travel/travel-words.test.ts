import { driveLabel, driveSaying, kmLabel, placeLine, trafficIsSlow } from "./travel-words";

const drive = (minutes: number, usualMinutes: number, km = 18) => ({ minutes, usualMinutes, km, checkedAt: 0 });

it.each([
  [0.2, "1 min"],
  [59.4, "59 min"],
  [59.5, "1 hr"],
  [61, "1 hr 1 min"],
  [120, "2 hr"],
])("%p minutes read %p", (minutes, words) => expect(driveLabel(minutes)).toBe(words));

it.each([
  [7, "7 km"],
  [9.94, "9.9 km"],
  [9.96, "10 km"],
  [12.5, "13 km"],
])("%p kilometres read %p", (km, words) => expect(kmLabel(km)).toBe(words));

it.each([
  [30, 26, false],
  [31, 26, false],
  [32, 26, true],
  [42, 35, true],
])("%p minutes instead of %p: slow is %p", (now, usual, slow) => expect(trafficIsSlow(drive(now, usual))).toBe(slow));

it("says a drive in one sentence", () => {
  expect(driveSaying(drive(40, 25))).toBe("About 40 min by car with the traffic now (usually 25 min), 18 km");
  expect(driveSaying(drive(25, 25, 4.5), "the workshop")).toBe(
    "About 25 min by car with the traffic now, 4.5 km from the workshop",
  );
});

it("makes one line of an address", () => {
  expect(placeLine(" Unit 4 \r\n 12  Smith\tSt\n\nNewtown ")).toBe("Unit 4, 12 Smith St, Newtown");
  expect(placeLine("Unit 4,\n12 Smith St ,\r\n, Newtown")).toBe("Unit 4, 12 Smith St, Newtown");
  expect(placeLine("x".repeat(400))).toHaveLength(300);
});
