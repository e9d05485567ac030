const listed = (words: string): string[] => words.trim().split(/\s+/);

/** Completed while they are typed. */
export const TRADE_WORDS = listed(`
  install installer installation uninstall deinstall corflute Kapa Kapaline ACM Dibond Foamex aluminium acrylic perspex
  polycarbonate vinyl laminate laminated banner pull-up pullup A-frame teardrop flag flags fabric tension lightbox decal
  decals signage wayfinding lettering cut-out contour routed router flatbed proof proofs artwork quote quoted invoice
  invoiced supplier deposit measure measurements dimensions bracket brackets standoffs fixings freight courier delivery
  pickup collect dispatch approval approved brief mockup render storyboard tomorrow Monday Tuesday Wednesday Thursday
  Friday Saturday Sunday morning afternoon schedule reschedule confirm confirmed follow access induction permit council
  venue marquee scaffold scissor forklift ladder trailer removal bump-in bump-out festival exhibition
`);

const SLIPS_OF = {
  install: "instal instll intsall isntall",
  installation: "installtion",
  corflute: "corflut coreflute coreflut corflue",
  Kapa: "kappa capa",
  aluminium: "alumium aluminum aluminiun",
  acrylic: "acryllic acrilic",
  perspex: "perpex",
  vinyl: "vynil vinly vinal",
  laminate: "lamiante",
  banner: "baner bannor",
  signage: "signge siganage",
  artwork: "artwrok artowrk",
  quote: "qoute quoet",
  invoice: "invocie invoive",
  supplier: "suplier supllier",
  delivery: "delivary deliverey",
  approval: "approvel aproval",
  measurements: "measurments",
  fixings: "fixngs",
  freight: "frieght",
  schedule: "shedule schedual",
  tomorrow: "tommorow tomorow tommorrow tmrw tmr tmw",
  Wednesday: "wednsday wensday",
  Thursday: "thrusday thursay",
  Friday: "firday",
  festival: "fesitval festval",
  marquee: "marqee",
};

/** What is meant by each known misspelling. */
export const SLIPS: ReadonlyMap<string, string> = new Map(
  Object.entries(SLIPS_OF).flatMap(([fix, slips]) => listed(slips).map((slip) => [slip, fix] as const)),
);

/** Words that no name is looked for by. */
export const STOP_WORDS: ReadonlySet<string> = new Set(
  listed(`
    a an and the to of for on in at by with from about re ring call phone email send chase check get give make order book
    pick drop take bring ask tell let see meet print cut fit put fix do go set up out off it its is be are was this that
    these those them they we our us my me you your he she his her new old all any some more next last first today tonight
    week day days am pm before after when then than not no yes job jobs site sign signs work back over into onto via per
    each
  `),
);
