/*
 * Joins the card operations, the attendance routes and their starting data into one area. The seed
 * creates both lists in the state, so it has to run before an operation or a scan uses them.
 */
import type { Area } from "../core/area";
import { DEMO } from "../members/demoMembers";
import { addAttendanceRoutes } from "./attendance";
import { type Card, cardOperations } from "./cards";

const AMIRAS_CARDS: Card[] = [
  {
    id: 1,
    type: 1,
    templateId: 0,
    name: "Amira Rahman",
    position: "Landscape Architect",
    email: DEMO.amira,
    mobileNo: "+60 12 555 0101",
    companyName: "Tasik Studio",
    companyRegNo: "20417-T",
    phoneNo: "+60 3 5550 1200",
    faxNo1: "+60 3 5550 1201",
    website: "tasik.example.com",
    address1: "12 Jalan Tasik",
    address2: "Lakeside",
    address3: "47100 Puchong",
  },
  {
    id: 2,
    type: 2,
    templateId: 1,
    name: "Ravi Menon",
    position: "Master Baker",
    email: "ravi@example.com",
    mobileNo: "+60 12 555 0177",
    companyName: "Morning Loaf",
    website: "loaf.example.com",
  },
  {
    id: 3,
    type: 2,
    templateId: 2,
    name: "Siti Noor",
    position: "Veterinarian",
    email: "siti@example.com",
    mobileNo: "+60 12 555 0163",
    companyName: "Lakeside Pet Clinic",
  },
];

export const area: Area = {
  seed(state) {
    state.attendance = [];
    // Each seeding makes new entries around the same card objects. That works because
    // editBusinessCard puts a new card into its entry instead of changing the old one, so the
    // constant stays as written.
    state.businessCards = AMIRAS_CARDS.map((card) => ({ owner: DEMO.amira, card }));
  },
  postLogin: cardOperations,
  routes: addAttendanceRoutes,
};
