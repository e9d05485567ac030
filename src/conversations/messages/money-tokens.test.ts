import { splitMoney } from "./money-tokens";

test.each([
  ["Look at this: <@money:job-1> ", "Look at this:", ["job-1"]],
  ["One <@money:a>\nTwo <@money:b><@money:a>", "One\nTwo", ["a", "b", "a"]],
  ["<@money:job 1> stays", "<@money:job 1> stays", []],
])("the money cards of %j", (body, text, jobIds) => {
  expect(splitMoney(body)).toEqual({ text, jobIds });
});
