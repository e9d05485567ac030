/** A code and a name for each: Australia and its neighbour first, the others by name. */
const CODES_AND_NAMES = [
  "AU:Australia|NZ:New Zealand|AF:Afghanistan|AL:Albania|DZ:Algeria|AD:Andorra|AO:Angola|",
  "AG:Antigua and Barbuda|AR:Argentina|AM:Armenia|AT:Austria|AZ:Azerbaijan|BS:Bahamas|BH:Bahrain|BD:Bangladesh|",
  "BB:Barbados|BY:Belarus|BE:Belgium|BZ:Belize|BJ:Benin|BT:Bhutan|BO:Bolivia|BA:Bosnia and Herzegovina|",
  "BW:Botswana|BR:Brazil|BN:Brunei|BG:Bulgaria|BF:Burkina Faso|BI:Burundi|KH:Cambodia|CM:Cameroon|CA:Canada|",
  "CV:Cape Verde|CF:Central African Republic|TD:Chad|CL:Chile|CN:China|CO:Colombia|KM:Comoros|CG:Congo|",
  "CD:Congo (DRC)|CK:Cook Islands|CR:Costa Rica|CI:Côte d'Ivoire|HR:Croatia|CU:Cuba|CY:Cyprus|CZ:Czechia|",
  "DK:Denmark|DJ:Djibouti|DM:Dominica|DO:Dominican Republic|EC:Ecuador|EG:Egypt|SV:El Salvador|",
  "GQ:Equatorial Guinea|ER:Eritrea|EE:Estonia|SZ:Eswatini|ET:Ethiopia|FJ:Fiji|FI:Finland|FR:France|GA:Gabon|",
  "GM:Gambia|GE:Georgia|DE:Germany|GH:Ghana|GR:Greece|GD:Grenada|GT:Guatemala|GN:Guinea|GW:Guinea-Bissau|",
  "GY:Guyana|HT:Haiti|HN:Honduras|HK:Hong Kong|HU:Hungary|IS:Iceland|IN:India|ID:Indonesia|IR:Iran|IQ:Iraq|",
  "IE:Ireland|IL:Israel|IT:Italy|JM:Jamaica|JP:Japan|JO:Jordan|KZ:Kazakhstan|KE:Kenya|KI:Kiribati|KW:Kuwait|",
  "KG:Kyrgyzstan|LA:Laos|LV:Latvia|LB:Lebanon|LS:Lesotho|LR:Liberia|LY:Libya|LI:Liechtenstein|LT:Lithuania|",
  "LU:Luxembourg|MO:Macao|MG:Madagascar|MW:Malawi|MY:Malaysia|MV:Maldives|ML:Mali|MT:Malta|MH:Marshall Islands|",
  "MR:Mauritania|MU:Mauritius|MX:Mexico|FM:Micronesia|MD:Moldova|MC:Monaco|MN:Mongolia|ME:Montenegro|",
  "MA:Morocco|MZ:Mozambique|MM:Myanmar|NA:Namibia|NR:Nauru|NP:Nepal|NL:Netherlands|NI:Nicaragua|NE:Niger|",
  "NG:Nigeria|KP:North Korea|MK:North Macedonia|NO:Norway|OM:Oman|PK:Pakistan|PW:Palau|PS:Palestine|PA:Panama|",
  "PG:Papua New Guinea|PY:Paraguay|PE:Peru|PH:Philippines|PL:Poland|PT:Portugal|QA:Qatar|RO:Romania|RU:Russia|",
  "RW:Rwanda|KN:Saint Kitts and Nevis|LC:Saint Lucia|VC:Saint Vincent and the Grenadines|WS:Samoa|",
  "SM:San Marino|ST:São Tomé and Príncipe|SA:Saudi Arabia|SN:Senegal|RS:Serbia|SC:Seychelles|SL:Sierra Leone|",
  "SG:Singapore|SK:Slovakia|SI:Slovenia|SB:Solomon Islands|SO:Somalia|ZA:South Africa|KR:South Korea|",
  "SS:South Sudan|ES:Spain|LK:Sri Lanka|SD:Sudan|SR:Suriname|SE:Sweden|CH:Switzerland|SY:Syria|TW:Taiwan|",
  "TJ:Tajikistan|TZ:Tanzania|TH:Thailand|TL:Timor-Leste|TG:Togo|TO:Tonga|TT:Trinidad and Tobago|TN:Tunisia|",
  "TR:Türkiye|TM:Turkmenistan|TV:Tuvalu|UG:Uganda|UA:Ukraine|AE:United Arab Emirates|GB:United Kingdom|",
  "US:United States|UY:Uruguay|UZ:Uzbekistan|VU:Vanuatu|VA:Vatican City|VE:Venezuela|VN:Vietnam|YE:Yemen|",
  "ZM:Zambia|ZW:Zimbabwe",
].join("");

/**
 * One entry of the list, cut from a "code:name" pair; a new country needs only its pair in the
 * text above.
 */
interface Country {
  /** ISO 3166. */
  code: string;
  /**
   * The English name that is shown, and that typed text is compared with as a whole.
   */
  name: string;
}

/** Every country that a business can be registered in. */
export const COUNTRIES: readonly Country[] = CODES_AND_NAMES.split("|").map((pair) => {
  // The first colon parts code from name, so "NZ:New Zealand" gives "NZ" and "New Zealand". A name
  // with a colon of its own would lose what follows it, and a pair without one would get an empty
  // name.
  const [code = "", name = ""] = pair.split(":");
  return { code, name };
});

/**
 * Keys are the codes in capitals and lookups are exact: "NZ" finds its name, while "nz" finds
 * nothing until it is put in capitals.
 */
const NAMES = new Map(COUNTRIES.map(({ code, name }) => [code, name]));

/** A country's name, or the code itself when it isn't known. */
export const countryName = (code: string): string => NAMES.get(code) ?? code;

/** The code that a typed country stands for: "nz", "New Zealand". */
export function cleanCountry(typed: unknown): string | undefined {
  // Takes a value of any type, so that callers needn't check first; what isn't text counts as no
  // country.
  if (typeof typed !== "string") return undefined;
  const words = typed.trim();
  const code = words.toUpperCase();
  // Codes go first: " nz " is trimmed, becomes "NZ" and is returned in capitals, without a search
  // through the names.
  if (NAMES.has(code)) return code;
  // Only a whole name matches, whatever its case: "new zealand" gives "NZ". Part of a name, a
  // missing accent or another short form such as "UK", which is listed as "GB", gives undefined,
  // as blank text does.
  return COUNTRIES.find(({ name }) => name.toLowerCase() === words.toLowerCase())?.code;
}
