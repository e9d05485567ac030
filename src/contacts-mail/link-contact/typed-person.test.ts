import { parseTypedPerson } from "./typed-person";

it.each([
  ["Noor Vale <Noor@Vale.example>", "Noor Vale", "noor@vale.example", ""],
  ["noor.vale@sign.example", "Noor Vale", "noor.vale@sign.example", ""],
  ["noor@sign.example", "", "noor@sign.example", ""],
  ["noor.22@sign.example", "", "noor.22@sign.example", ""],
  ["Noor Vale 0491 570 006", "Noor Vale", "", "0491 570 006"],
  ["Noor Vale (02) 5550 1201", "Noor Vale", "", "(02) 5550 1201"],
  ["Noor Vale (0491 570 006)", "Noor Vale", "", "0491 570 006"],
  ["(Noor), +61 491 570 006; noor@sign.example", "Noor", "noor@sign.example", "+61 491 570 006"],
  ["123456", "123456", "", ""],
  ["  ", "", "", ""],
])("“%s” is read as a name, an e-mail address and a phone number", (text, name, email, phone) => {
  expect(parseTypedPerson(text)).toEqual({ name, email, phone });
});
