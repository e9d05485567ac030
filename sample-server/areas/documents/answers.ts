import type { documentsCalls } from "../../../src/server-calls/documents";
import type { Addresses } from "../../engine/addresses";
import type { Answers } from "../../engine/answers";
import { jobPapers } from "./job-papers";

export const documentsAnswers: Answers<typeof documentsCalls> & Addresses = {
  ...jobPapers,

  "documents:tax": () => ({
    country: "AU",
    countryName: "Australia",
    gstRegistered: true,
    chargesGst: true,
    says: "You're registered for GST in Australia, so 10% GST is added to quotes and invoices.",
  }),
};
