/*
 * Keeps the address book as the office does: adding a company and a person in it, putting a new
 * person on a job, marking a supplier and ending somebody's tie to a company. Signs of success are
 * read from the pages themselves, such as a new title or a "Take off" button that is gone.
 */
import { CAFE, opensJob } from "./jobs";
import { journeys } from "./journeys";

journeys("contacts", {
  "the office adds a company and somebody who works there": {
    as: "office",
    async go(person) {
      const { phone, saves, taps, title } = person;
      await phone.goto("/contacts?kind=company");
      await taps("Add");
      const company = { "Company name": "Vale & Sons", Website: "vale.example" };
      await saves(company, title("Vale & Sons"), "Add");
      await taps("New person here");
      await saves({ Name: "Noor Vale", Phone: "0491 570 006" }, title("Noor Vale"), "Add");
      await taps("Vale & Sons");
      await person.sees("Noor Vale, 0491 570 006");
    },
    changes: () => ["Added Noor Vale", "Added Vale & Sons"],
  },

  "the office puts a new person on a job by typing their name and number": {
    as: "office",
    async go(person) {
      const { phone, sees, taps, types, until } = person;
      await opensJob(person, "new shopfront", CAFE);
      await taps("Add someone");
      // Name and number go into one box in one go. The app has to tell them apart, which the label
      // "Noor Vale, 0491 570 006" shows at the end.
      await types(phone.getByRole("textbox"), "Noor Vale 0491 570 006");
      await taps("Add “Noor Vale 0491 570 006” as someone new");
      await until("Take Noor Vale off this job", () => taps("Add to job"));
      await sees("Noor Vale, 0491 570 006");
    },
    changes: () => ["Added Noor Vale", `Linked Noor Vale and ${CAFE}`],
  },

  "the office says that a company is a supplier, and takes somebody off it": {
    as: "office",
    async go(person) {
      const { phone, exactly, sees, taps, until, without } = person;
      const makeSupplier = async () => {
        // One of the two labels has to be there before isVisible is asked, as that doesn't wait.
        // The tap follows on "No" alone, since another one on "Yes" might undo it.
        await sees(exactly("A supplier, No").or(exactly("A supplier, Yes")));
        if (await exactly("A supplier, No").isVisible()) await taps("A supplier, No");
      };
      const takeOff = "Take Jack Sorensen off Brightwater Cafe";
      await phone.goto("/contacts/company-brightwater");
      await until("A supplier, Yes", makeSupplier);
      await sees(takeOff);
      // The same label is tapped first and then has to be gone.
      await until(without(takeOff), () => taps(takeOff, "Take off"));
    },
    changes: () => ["Changed tags", "Took Jack Sorensen off Brightwater Cafe"],
  },
});
