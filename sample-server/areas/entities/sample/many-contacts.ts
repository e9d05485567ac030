import { pick } from "../../../engine/pick";

/** How many companies, and people who work at them, a large business has besides the usual ones. */
const HOW_MANY = 200;

const STREETS = ["Harris", "Botany", "Parramatta", "Norton", "Enmore", "Pittwater", "Crown"];
const SUBURBS = ["Ultimo NSW 2007", "Mascot NSW 2020", "Leichhardt NSW 2040", "Newtown NSW 2042", "Mona Vale NSW 2103"];
const TRADES = ["Bakery", "Plumbing", "Dental", "Brewing", "Real Estate", "Physiotherapy", "Motors", "Childcare"];
const FAMILIES = [
  "Abbott",
  "Baines",
  "Cheng",
  "D'Souza",
  "Eriksen",
  "Fazio",
  "Guo",
  "Hollis",
  "Ismail",
  "Jarrah",
  "Kaur",
];
const FIRST_NAMES = [
  "Alex",
  "Bella",
  "Chidi",
  "Dara",
  "Elif",
  "Farid",
  "Georgie",
  "Hana",
  "Ivo",
  "Jia",
  "Kirra",
  "Luca",
];

/** Every time the same. No two companies are called alike, and some people share a name. */
export const manyContacts = Array.from({ length: HOW_MANY }, (_, n) => {
  const key = `customer-${n + 1}`;
  const family = pick(FAMILIES, n * 3);
  const first = pick(FIRST_NAMES, n * 5);
  return {
    company: {
      _id: `company-${key}`,
      name: `${family} ${pick(TRADES, n)} ${1 + Math.floor(n / TRADES.length)}`,
      tags: [n % 9 ? "customer" : "supplier"],
      phone: `(02) 5550 ${2000 + n}`,
      address: `${1 + n} ${pick(STREETS, n)} Street\n${pick(SUBURBS, n)}`,
    },
    person: { key, name: `${first} ${family}`, at: key, email: `${first.toLowerCase()}@${key}.example` },
  };
});
