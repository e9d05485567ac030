import { jobCode } from "../../../src/records/status-words";
import type { numbersCalls } from "../../../src/server-calls/numbers";
import type { Answers } from "../../engine/answers";
import { codeParts } from "../entities/jobs";
import { entities } from "../entities/tables";

const plain = (text: string) => text.replace(/[\s#-]/g, "").toUpperCase();

export const numbersAnswers: Answers<typeof numbersCalls> = {
  "numbers:find": ({ text }, { list }) => {
    const [, linked] = /\/app\/scan\/job\/([^/?#]+)/.exec(text) ?? [];
    const wanted = plain(text);
    const job = list(entities, { kind: "project" }).find((one) =>
      linked
        ? one._id === decodeURIComponent(linked)
        : one.number !== undefined && [String(one.number), plain(jobCode(codeParts(one)))].includes(wanted),
    );
    return job ? { entityId: job._id } : null;
  },
};
