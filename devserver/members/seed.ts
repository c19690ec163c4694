/*
 * Creates the demo members and resets the sessions, number proofs, themes and upgrade verdict. The
 * cast comes first, then the neighbours, and a member's place in that joined list decides id,
 * picture, number and last login.
 */
import { hashPassword, type Member } from "../core/members";
import type { State } from "../core/state";
import { ago, DAY } from "../core/time";
import { avatarPicture } from "../pictures/names";
import { DEMO, DEMO_PASSWORD } from "./demoMembers";
import { DEMO_THEMES, THEME } from "./themes";

/**
 * The order matters: Amira is member 1, and a row inserted above others changes their ids and all
 * that is derived from them.
 */
const CAST: [email: string, name: string, traits?: Partial<Member>][] = [
  [
    DEMO.amira,
    "Amira Rahman",
    { genderId: 2, personalisedMsg: "Grows chillies, runs slowly.", usesGoogle: true, referralPoints: 7 },
  ],
  [DEMO.ben, "Ben Tan", { genderId: 1, personalisedMsg: "Will cycle anywhere for good kopi." }],
  [DEMO.chloe, "Chloe Lim", { genderId: 2, personalisedMsg: "One more chapter." }],
  [DEMO.dewi, "Dewi Lestari", { genderId: 2, themeId: THEME.lakeside }],
  [DEMO.farid, "Farid Ismail", { genderId: 1, personalisedMsg: "Always carrying a camera." }],
  [DEMO.superUser, "Grace Wong", { genderId: 2, isSuperUser: true, referralPoints: 64 }],
  [DEMO.noah, "Noah Pereira", { avatar: "", isCommunityInterestConfigured: false }],
  [DEMO.awaitingSms, "Sam Yusof", { avatar: "", awaiting: "SMS", isCommunityInterestConfigured: false }],
  [DEMO.awaitingEmail, "Elena Cruz", { avatar: "", awaiting: "EMAIL", isCommunityInterestConfigured: false }],
];

const NEIGHBOUR_NAMES =
  `Priya Nair, Hafiz Omar, Mei Ling Ho, Arjun Menon, Siti Aminah, Kenji Mori, Laila Karim,
  Daniel Ong, Nurul Huda, Ravi Kumar, Yasmin Ali, Wei Jie Koh, Intan Sari, Marcus Lee, Tara Singh, Joko Santoso,
  Olivia Chan, Imran Shah, Kavita Rao, Lucas Teo, Putri Ayu, Victor Goh, Zara Malik, Umar Aziz`.split(/,\s+/);

const emailFor = (name: string) => `${name.split(" ")[0]?.toLowerCase()}@example.com`;

/** Further members, who fill member lists, likes and comments. */
export const NEIGHBOURS = NEIGHBOUR_NAMES.map(emailFor);

/** The first two neighbours share this number, so a sign-up with it must prove that it is theirs. */
export const SHARED_NUMBER = "129990000";

export function seedMembers(state: State) {
  const neighbours = NEIGHBOUR_NAMES.map((name, index): (typeof CAST)[number] => [
    emailFor(name),
    name,
    index < 2 ? { mobileNumber: SHARED_NUMBER } : {},
  ]);
  // With nine in the cast, the first neighbour has id 10 and would get the number 123450010. The
  // traits are spread last, so the shared number replaces it. The id is needed early because the
  // password hash depends on it.
  state.members = [...CAST, ...neighbours].map(([email, name, traits], index) => {
    const id = index + 1;
    return {
      id,
      email,
      name,
      passwordHash: hashPassword(id, DEMO_PASSWORD),
      avatar: avatarPicture(index),
      region: "+60",
      mobileNumber: String(123_450_000 + id),
      isCommunityInterestConfigured: true,
      lastLoginDate: traits?.awaiting ? undefined : ago(id * DAY),
      ...traits,
    };
  });
  state.sessions = [];
  state.numberProofs = [];
  state.themes = DEMO_THEMES;
  state.upgradeOption = "N";
}
