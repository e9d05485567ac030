import type { AnswerOf, CallPath } from "./all-calls";

const PRODUCT = [
  "description",
  "flow",
  "folder",
  "items",
  "options",
  "parts",
  "price",
  "priceFrom",
  "volumeDiscounts",
] as const;

/**
 * Members whose null says something, or that go back to the server as they came: they keep every null in them. "value" is
 * the answer as a whole, and "value[]" a list in which the places count. Everywhere else a null says no more than a member
 * that is left out, and arrives as one.
 */
const WITH_NULLS = {
  "aiPrices:estimate": ["prices"],
  "aiPrices:get": ["rules", "rule"],
  // Any number of jobs.
  "billing:status": ["included"],
  "feed:news": ["ask"],
  "geo:travelTimes": ["times"],
  "jobs:setupLines": ["lines"],
  "jobs:templateProposal": ["value"],
  "jobs:templates": ["folder", "suggested"],
  "lines:estimate": ["value[]"],
  "lines:planChanges": ["changes"],
  // No price yet, where a missing one isn't for this user.
  "lines:toCopy": ["total"],
  "materialTypes:get": ["stockNumber", "stockOnHand"],
  "materialTypes:list": ["stockNumber", "stockOnHand"],
  // A briefing that was never chosen, where a missing one means that there are no such e-mails.
  "notifications:mine": ["briefing", "emailsStopped", "news", "quiet"],
  "orgs:myRole": ["addPrintFiles", "approveProofs", "gallery"],
  "portal:password": ["password"],
  "processes:get": ["price"],
  "processes:list": ["price"],
  "products:get": PRODUCT,
  "products:list": PRODUCT,
  "products:priceToAdd": ["total"],
} as const satisfies { readonly [Path in CallPath]?: readonly string[] };

export const withNulls = (path: string): readonly string[] | undefined =>
  path in WITH_NULLS ? WITH_NULLS[path as keyof typeof WITH_NULLS] : undefined;

type NamesFor<Path> = Path extends keyof typeof WITH_NULLS ? (typeof WITH_NULLS)[Path][number] : never;

/** Where an answer may hold a null that none of the names lets through. It looks six records deep. */
type LostIn<Value, Names, In extends string = "value", Depth extends unknown[] = []> = In extends Names
  ? never
  : Depth["length"] extends 6
    ? never
    : Value extends readonly (infer Entry)[]
      ? IfNull<Entry, Exclude<`${In}[]`, Names>> | LostIn<NonNullable<Entry>, Names, In, Depth>
      : Value extends object
        ? {
            [Name in keyof Value & string]-?:
              | IfNull<Value[Name], Exclude<Name, Names>>
              | LostIn<NonNullable<Value[Name]>, Names, Name, [...Depth, Name]>;
          }[keyof Value & string]
        : never;

type IfNull<Value, Name> = unknown extends Value ? never : null extends Value ? Name : never;

type Lost = { [Path in CallPath]: LostIn<NonNullable<AnswerOf<Path>>, NamesFor<Path>> };

/** The type check tells here of an answer that may hold a null, by its declaration, and would lose it on the way. */
WITH_NULLS satisfies {
  readonly [Path in CallPath as [Lost[Path]] extends [never] ? never : Path]: `It lacks "${Lost[Path]}"`;
};
