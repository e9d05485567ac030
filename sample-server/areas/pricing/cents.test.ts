/*
 * Tests the reckoning in cents: how dollars and shares round, that cents survive the way to
 * dollars and back, and what beyond leaves to bill after earlier papers.
 */
import { type Amounts, share, taxed, toCents, toDollars, totalOf } from "./cents";
import { beyond } from "./papers";

// toBe tells -0 from 0, so the last row also holds wholeCents to giving no minus to a size of 0.
test.each([
  [0.1 + 0.2, 30],
  [1.005, 101],
  [8.165, 817],
  [1.15, 115],
  [4.35, 435],
  [1234567.89, 123456789],
  [-1.005, -101],
  [-0.001, 0],
])("%d dollars are %d cents", (dollars, cents) => {
  expect(toCents(dollars)).toBe(cents);
});

test("every amount of cents comes back from dollars as it was", () => {
  for (let cents = -500; cents <= 200_000; cents += 7) expect(toCents(toDollars(cents))).toBe(cents);
});

test.each([
  [105, 0.1, 11],
  [104, 0.1, 10],
  [-105, 0.1, -11],
  [335, 0.3, 101],
  [10_005, 0.5, 5003],
  [99_999, 0, 0],
])("of %d cents, %d is %d", (amount, part, cents) => {
  expect(share(amount, part)).toBe(cents);
});

const paper = ({ subtotal, gst }: Amounts) => ({ lines: [{ description: "Signs", total: subtotal }], gst });

// A deposit of 30 %, a part payment of a third, and the rest: rounded one by one, such parts lose or gain a cent.
test.each([10_005, 33_333, 99_999, 148_015, 1])("the parts of %d cents add up to the whole", (subtotal) => {
  const whole = taxed(subtotal, 0.1);
  const [deposit, third] = [taxed(share(subtotal, 0.3), 0.1), taxed(share(subtotal, 1 / 3), 0.1)];
  // For 10,005 the whole has 1,001 of GST, the deposit 300 on 3,002 and the third 334 on 3,335.
  // The rest gets what is left: 367 on 3,668.
  const rest = beyond([deposit, third].map(paper), paper(whole).lines, 0.1);
  expect(totalOf(deposit) + totalOf(third) + totalOf(rest)).toBe(totalOf(whole));
  expect(rest.subtotal + deposit.subtotal + third.subtotal).toBe(subtotal);
});

// When GST begins, the untaxed 40,000 stays out of the taxed amount, so 10 % of 60,000 is due.
test.each([
  ["ends", 0.1, 0, 0],
  ["begins", 0, 0.1, 6000],
])("when GST %s, what is billed keeps its tax and the rest has today's", (_how, then, now, gst) => {
  const deposit = paper(taxed(40_000, then));
  expect(beyond([deposit], paper(taxed(100_000, now)).lines, now)).toEqual({ subtotal: 60_000, gst });
});
