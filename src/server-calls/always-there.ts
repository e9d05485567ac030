/*
 * Keeps a table of the lists, texts and records that screens count on in the server's answers, and
 * has the type check hold it against the declared answers. `WithinOf` walks an answer's type and
 * gives the dotted names that should be in the table, `Words` splits an entry into the names that
 * are, and `Differs` compares the two sets both ways. At run time only the text names, `isText`
 * and the table are left. When a declared answer gains or loses such a name, the table has to
 * change with it or the type check fails.
 */
import type { AnswerOf, CallPath } from "./all-calls";

/** The members that people read, where they are texts. */
const TEXTS = [
  "body",
  "description",
  "label",
  "name",
  "processName",
  "subject",
  "summary",
  "text",
  "title",
  "who",
  "words",
] as const;

/**
 * Compares the whole name, case included: "name" is a text, "names" and "Title" are not. A path
 * from the table has to be cut to its last name first, since "suggestions.rule.name" matches
 * nothing. `At` reads the same list, so a name added to `TEXTS` changes the result here and also
 * makes the type check ask for that name in the table wherever an answer has it as a plain string.
 * The cast is needed because `includes` on the exact list would accept only the list's own
 * literals, not any string.
 */
export const isText = (name: string): boolean => (TEXTS as readonly string[]).includes(name);

/**
 * What screens count on in an answer, by the names that lead to it: its lists and texts and, with a "+", the records that
 * every entry of a list has. It looks four records deep. `Entry` is all that an entry may be.
 */
type WithinOf<Answer, Depth extends unknown[] = [], Entry = unknown> = Depth["length"] extends 4
  ? never
  : Answer extends readonly (infer One)[]
    ? WithinOf<One, Depth, One>
    : Answer extends object
      ? {
          /**
           * Each name becomes the paths that start with it, and the lookup at the end joins them
           * into one union. For entries of a list, `Answer` is split into the members of a union
           * while `Entry` stays whole, and `keyof` of a union has only the names common to all. So
           * a record that just some kinds of entry have gets no "+". Outside a list `Entry` is
           * `unknown`, whose `keyof` is `never`, and the second branch is taken. `-?` keeps the
           * `undefined` of optional names out of the union. An index by any string is written as
           * "*".
           */
          [Name in keyof Answer & string]-?: Name extends keyof Entry
            ? At<Answer[Name], `${PlusFor<Answer[Name]>}${Name}`, Depth>
            : At<Answer[Name], string extends Name ? "*" : Name, Depth>;
        }[keyof Answer & string]
      : never;

/**
 * Gives "+" for a record that each entry is sure to have, and an empty text otherwise. The
 * brackets keep a union in one piece, so a record that may be null or left out fails the first
 * test and goes unmarked. A list goes unmarked because `At` takes lists by their plain names, and
 * a record open to any string key because none of its names is fixed. In "book.rules.+effect",
 * `effect` is marked as a record of the entries of `rules`, while `book` stands in no list and so
 * isn't tested here at all.
 */
type PlusFor<Value> = [Value] extends [object]
  ? [Value] extends [readonly unknown[]]
    ? ""
    : string extends keyof Value
      ? ""
      : "+"
  : "";

/**
 * Joins up to three sorts of names for one member. A list that can't be missing gives its own
 * name, except under "*", and a marked record gives its name with the "+". A text counts only when
 * its type is exactly `string`, which the test in both directions finds out: `"a" | "b"` and
 * `string | null` both fail. Last come the names further in, where `NonNullable` lets the walk
 * pass through what may be missing; with none there, the template around `never` is `never` too.
 * Each name adds one to `Depth` and a list's entries add none, so a path has four names at most.
 */
type At<Value, Name extends string, Depth extends unknown[]> =
  | ([Value] extends [readonly unknown[]] ? Exclude<Name, "*"> : Extract<Name, `+${string}`>)
  | ([Value, string] extends [string, Value] ? Extract<Name, (typeof TEXTS)[number]> : never)
  | `${Name}.${WithinOf<NonNullable<Value>, [...Depth, Name]>}`;

/**
 * Splits at the first space and goes on with the rest, so `"failed.name used.name"` becomes
 * `"failed.name" | "used.name"`. A text without a space is the last word and comes back as it is.
 * The result is a union, so neither the order of names within an entry nor a name given twice
 * makes a difference to the check. Exactly one space must stand between names: two in a row, or
 * one at the end, leave an empty word, which `Differs` then reports as a name that the answer
 * doesn't have.
 */
type Words<Text> = Text extends `${infer First} ${infer Rest}` ? First | Words<Rest> : Text;

/**
 * What the records of an answer always have, by where it stands; `*` is any name. A server with nothing to put there may
 * leave it out all the same, and then it arrives as an empty list, text or record.
 */
export const ALWAYS_THERE = {
  "agent:listApprovals": "summary",
  "aiPrices:estimate": "prices",
  "aiPrices:get":
    "book.rules book.rules.+effect book.rules.name models models.label modes modes.label suggestions suggestions.rule.name",
  "artwork:downloadLink": "name",
  "artwork:suggestions": "suggestions.name",
  "artwork:useMatching": "placed.name",
  "artwork:useSuggestions": "failed.name used.name",
  "artworkFiles:emailPhotos": "photos.job.name photos.lineItem.name photos.name photos.product.name",
  "artworkFiles:forEntity": "files files.job.name files.lineItem.name files.name files.product.name",
  "artworkFiles:forItem":
    "printFiles.check.words printFiles.job.name printFiles.lineItem.name printFiles.name printFiles.product.name sourceArtwork.check.words sourceArtwork.job.name sourceArtwork.lineItem.name sourceArtwork.name sourceArtwork.product.name",
  "artworkFiles:forProject":
    "items items.parts.linePages.name items.parts.printFiles.name items.parts.sourceArtwork.name items.printFiles.check.words items.printFiles.job.name items.printFiles.lineItem.name items.printFiles.name items.printFiles.product.name items.sourceArtwork.check.words items.sourceArtwork.job.name items.sourceArtwork.lineItem.name items.sourceArtwork.name items.sourceArtwork.product.name",
  "artworkFiles:linePages": "files files.name files.presets files.presets.label files.slots parts parts.name",
  "artworkFiles:pagesPlan": "parts parts.name",
  "artworkFiles:photoLineChoices": "name",
  "artworkFiles:searchImages": "photos photos.job.name photos.lineItem.name photos.name photos.product.name",
  "assistantFiles:commit": "name",
  "billing:usage": "byConversation byConversation.label byJob byJob.label byPerson byPerson.label byWork byWork.label",
  "calendar:people": "name",
  "calls:mine": "kindsList.label",
  "chats:get":
    "items items.body items.files items.files.name items.parts items.parts.text modelChoices.label people people.name pinnedTo.name title",
  "chats:list": "people people.name pinnedTo.name title",
  "chats:people": "name",
  "checks:listAlerts": "groupSeeAll.label title",
  "comments:forProject": "comments comments.body comments.reactions.names",
  "comments:mentionSearch": "results results.label suggested suggested.label",
  "companion:recent": "asks.done.summary jobs.label",
  "companion:settings": "levels levels.label",
  "connections:list": "capabilities",
  "documents:cards": "brands",
  "documents:layouts": "saved saved.name",
  "documents:replyTo": "people.cc people.to theirs.addresses theirs.domains theirs.name",
  "drive:get": "name",
  "entities:find": "name",
  "entities:findExisting": "name",
  "entities:findVenues": "exact.name rooms.at similar.name venues.name zones.name",
  "entities:get": "name",
  "entities:getDetail":
    "attributeDefs.label entity.name files files.name items items.name parent.name partOf.name parts.*.name related related.+edge related.+entity related.+entity.name threads threads.subject timeline timeline.+actorRef timeline.summary",
  "entities:group": "members members.name name",
  "entities:groups": "name",
  "entities:installContacts": "name",
  "entities:jobCards": "customer.name name",
  "entities:jobVenue": "name zone.name",
  "entities:jobsAtVenue": "name",
  "entities:jobsAtZone": "name",
  "entities:listWithParents": "name parent.name",
  "entities:peopleAt": "name",
  "entities:recentCompanies": "name",
  "entities:search": "name",
  "entities:table": "rows rows.+attributes rows.company.name rows.name rows.tags",
  "entities:venue": "addresses.label name zones.name",
  "entities:venues": "name",
  "entities:zone": "addresses.label name venue.name",
  "equipment:get": "jobs.line.name jobs.name jobs.project.name name processes processes.name status.supplies.name",
  "equipment:list":
    "equipment equipment.jobs.line.name equipment.jobs.name equipment.jobs.project.name equipment.name equipment.processes equipment.processes.name equipment.status.supplies.name",
  "equipment:pendingUsage": "rows rows.equipment.name rows.name rows.project.name",
  "feed:news":
    "cards cards.alert.title cards.alerts.title cards.approval.summary cards.job.name cards.request.title cards.whole.actions.label cards.whole.lines.name cards.whole.title",
  "files:get": "file.name",
  "floorPlans:get": "jobs.name placements.label plan.outline",
  "floorPlans:layout": "room.counts.kinds",
  "folders:keep": "name",
  "folders:list": "folders.name",
  "gettingStarted:mine": "tasks tasks.body tasks.title",
  "guides:get": "steps steps.body steps.title title walk.beats walk.beats.words",
  "guides:list": "areas areas.guides areas.guides.title startHere.title",
  "inbox:emailForNewJob": "files.line.label files.name",
  "inbox:getThread": "entity.name messages messages.+from people.name thread.participantEmails",
  "inbox:getThreadMeta": "subject",
  "inbox:listThreads": "entity.name fromEmails participantEmails",
  "inbox:mailToReadForJob": "threadIds",
  "inbox:readMailForJob": "readings readings.subject",
  "inboxViews:list": "label",
  "invoices:billing":
    "customer.name plan.label progress.steps progress.steps.label sinceQuote.added sinceQuote.added.name sinceQuote.changed sinceQuote.changed.name sinceQuote.removed sinceQuote.removed.name",
  "invoices:emailPreview": "body people.cc people.to subject theirs.addresses theirs.domains theirs.name",
  "invoices:forProject": "lines lines.description payments",
  "invoices:sendEmail": "to",
  "itemGroups:list": "groups groups.name",
  "jobCandidates:get": "draft.facts.label draft.items.name title",
  "jobCandidates:list": "draft.facts.label draft.items.name title",
  "jobCandidates:takeThreadOffJob": "label",
  "jobDates:list": "dates dates.name types.label",
  "jobDates:people": "everyone suggested",
  "jobDates:range": "name people",
  "jobDates:types": "types types.label",
  "jobPeople:get": "people people.name seen.name seen.why",
  "jobPeople:pickList": "groups groups.name people people.name",
  "jobSuggestions:job": "actions.label lines.name title",
  "jobs:datesPlan": "check moved.label",
  "jobs:deletedInfo": "name",
  "jobs:setupLines":
    "lines lines.name lines.pastSteps.past.name lines.pastSteps.steps lines.pastSteps.steps.name materials",
  "jobs:templateProposal":
    "blankFields.label blankFields.name cited.name lines lines.name lines.pastSteps.past.name lines.pastSteps.steps lines.pastSteps.steps.name",
  "jobs:templates": "name",
  "lineInstalls:forJob": "lines lines.name",
  "lineInstalls:range": "lines lines.name",
  "lines:applyChanges": "failed failed.words",
  "lines:copySources": "name",
  "lines:duplicate": "lineIds",
  "lines:estimate":
    "working.facts working.label working.pastLines working.pastLines.description working.steps working.steps.name",
  "lines:made": "pieces pieces.name price.ai.words price.eachRows.label price.rows price.rows.label steps",
  "lines:planChanges": "changes changes.words summary",
  "lines:priceWorking":
    "working.facts working.label working.pastLines working.pastLines.description working.steps working.steps.name",
  "lines:toCopy": "lines lines.name lines.steps name",
  "location:crew": "people people.last.near.name people.name",
  "location:trail": "stops stops.venue.name",
  "materialTypes:get": "axes axes.label axes.values items items.description name names.name",
  "materialTypes:list": "axes axes.label axes.values items items.description name names.name",
  "materials:options": "name",
  "notifications:feed": "items items.summary items.who",
  "notifications:mine": "emailChoices.label levels levels.label",
  "notifications:rules": "kinds kinds.label",
  "orderPages:list": "title",
  "orgs:members": "+user",
  "orgs:menuPages": "groups groups.label pages pages.label pages.roles roles roles.name",
  "orgs:roles": "name",
  "paper:own": "name",
  "paper:suggest": "summary",
  "paper:template": "name versions",
  "paper:templates":
    "jobs own own.name papers.job_sheet.name papers.job_sheet.templates papers.job_sheet.templates.name papers.packing_list.name papers.packing_list.templates papers.packing_list.templates.name starters starters.name views views.name",
  "portal:readiness": "summary",
  "priceVariants:forJob": "parties parties.name",
  "processes:forItems": "*.column.label *.materials *.name",
  "processes:get": "process.name used used.item.name used.job.name",
  "processes:list": "name",
  "products:applyPreview": "lost parts.coming parts.going steps.now steps.then",
  "products:applyToLines": "done failed failed.name resized",
  "products:fromLinePreview": "current.name name others others.name parts parts.name parts.steps steps",
  "products:get":
    "items.name items.parts.name like.name name options.name options.values.label parts.name priceVariants.name priceVariants.parties.name",
  "products:guessChoices": "lines",
  "products:lineChanges": "changes kept",
  "products:linePriceSave": "others others.name",
  "products:linesBehind": "lines",
  "products:linesDiffering": "lines",
  "products:list":
    "rows rows.items.name rows.items.parts.name rows.like.name rows.name rows.options.name rows.options.values.label rows.parts.name rows.priceVariants.name rows.priceVariants.parties.name",
  "products:makeFromLine": "failed failed.name linkedIds",
  "products:questions": "madeAs questions questions.choices questions.choices.label questions.label",
  "products:saveLineToProduct": "failed failed.name saved",
  "products:saveToProductPreview": "differences differences.summary open open.name",
  "products:suggestForLines": "lines",
  "progress:view": "name",
  "progress:views": "name",
  "purchases:emailPreview": "body people.cc people.to subject theirs.addresses theirs.domains theirs.name",
  "purchases:forJob": "lines lines.description",
  "purchases:get": "lines lines.description",
  "purchases:list": "lines lines.description",
  "purchases:sendEmail": "cc to",
  "purchases:suppliers": "name",
  "quotes:checks": "checks",
  "quotes:emailPreview": "body people.cc people.to subject theirs.addresses theirs.domains theirs.name",
  "quotes:forProject": "changes.text quotes",
  "quotes:owed": "name",
  "quotes:sendEmail": "to",
  "quotes:sendFrom": "senders",
  "reports:analytics":
    "customer.name customers.rows customers.rows.name inHand.ahead.months jobs.rows jobs.rows.name months owed.rows series series.label series.title work.rows work.rows.name",
  "reports:homeInstall": "jobs jobs.name",
  "reports:homeManagement": "days days.jobs days.jobs.name",
  "reports:homePrinter":
    "printing printing.+job printing.+job.name printing.name ready ready.+job ready.+job.name ready.name",
  "reports:homeProduction":
    "awaitingSignOff awaitingSignOff.+job awaitingSignOff.+job.name awaitingSignOff.name needArtwork needArtwork.+job needArtwork.+job.name needArtwork.name",
  "reports:jobProgress": "jobs stations stations.label",
  "routes:finishSteps": "ask before used",
  "routes:fromPast": "*.past.name *.steps *.steps.materials *.steps.name *.why",
  "routes:onLinesPlan": "changes changes.after changes.before changes.name skipped skipped.name steps",
  "routes:progress": "usage.used",
  "routes:queue":
    "entries entries.allowed.machines entries.allowed.types entries.+item entries.+item.name entries.+item.partOf.name entries.+job entries.machine.name entries.machines.name entries.materials entries.notes entries.parts.name entries.pile.name entries.printFiles entries.printFiles.name entries.processName entries.worksOn runs",
  "routes:recent": "+item +item.name +item.partOf.name +job machine.name materials notes pile.name processName used",
  "routes:suggest": "past.name steps steps.materials steps.name why",
  "routes:swap": "dropped",
  "routes:wordsCheck":
    "*.suggestion.past.name *.suggestion.steps *.suggestion.steps.materials *.suggestion.steps.name *.suggestion.why",
  "sameNames:change": "name",
  "sameNames:find": "examples examples.name",
  "scripts:buttons": "name summary",
  "scripts:chat": "proposal.does words",
  "scripts:get":
    "flow.entry.nodes flow.entry.nodes.label flow.fits.label flow.fits.nodes flow.fits.nodes.label flow.helpers.name flow.helpers.nodes flow.helpers.nodes.label flow.problems.words name runs runs.saved.name summary",
  "scripts:list": "name summary",
  "scripts:places": "name",
  "scripts:progress": "saved.name",
  "scripts:runInfo":
    "flow.entry.nodes flow.entry.nodes.label flow.fits.label flow.fits.nodes flow.fits.nodes.label flow.helpers.name flow.helpers.nodes flow.helpers.nodes.label flow.problems.words run.saved.name script.name",
  "search:palette": "entities entities.name events materials materials.name threads",
  "signSpots:forJob": "lines",
  "timeline:team": "entries entries.summary",
  "todos:list": "text",
  "todos:names": "contacts contacts.name jobs jobs.name staff staff.name",
  "todos:range": "text",
  "usage:suggest": "options options.items options.items.description planned",
  "venueSite:get": "venue.name",
  "venueSite:inductions": "files.name name venue.name",
  "venueSite:jobCheck": "checks inducted inducted.name vehicles vehicles.name vehicles.why venue.name zone.name",
  "venueSite:vehicles": "name",
  "whatsNew:list":
    "areas areas.name choices choices.label kinds kinds.label weeks weeks.big weeks.big.body weeks.big.title weeks.fixed weeks.fixed.body weeks.fixed.title weeks.label weeks.small weeks.small.body weeks.small.title",
  "xero:choices":
    "bank bank.name purchaseTax purchaseTax.name purchases purchases.name sales sales.name salesTax salesTax.name",
  "xero:chooseOrganisation": "name",
  "xero:status": "organisations.name",
} as const;

/**
 * The names that the table gives for one call, as a union. They can be split only because `as
 * const` keeps each entry as a literal; from a plain `string` no single names could be read. A
 * path without an entry gives `never`, which is the same as naming nothing, so a call may be left
 * out when its answer has nothing to count on. "aiPrices:chat" is one: it answers `{
 * conversationId: string }`, and `conversationId` isn't among `TEXTS`, so `WithinOf` gives `never`
 * as well and nothing differs.
 */
type Named<Path> = Path extends keyof typeof ALWAYS_THERE ? Words<(typeof ALWAYS_THERE)[Path]> : never;

/** What differs between the table and the declared answers. */
type Differs = {
  /**
   * `Exclude` runs both ways: first the names in the answer's type that the table lacks, then
   * those in the table that the type doesn't have. Each differing name gets a sentence of its own.
   * With none left, the template around `never` is `never`, and the check below drops that path
   * from what it demands. For a path that stays it demands the sentence as the value, which the
   * entry isn't, so the error shows it. Were "summary" misspelt as "sumary" under
   * "agent:listApprovals", both would come up: `It lacks "summary"` and `There is no "sumary"`.
   */
  [Path in CallPath]:
    | `It lacks "${Exclude<WithinOf<AnswerOf<Path>>, Named<Path>>}"`
    | `There is no "${Exclude<Named<Path>, WithinOf<AnswerOf<Path>>>}"`;
};

/** The type check tells here what is to be mended above. */
ALWAYS_THERE satisfies { readonly [Path in CallPath as [Differs[Path]] extends [never] ? never : Path]: Differs[Path] };
