// biome-ignore format: a table
const PLACES: [latitude: number, longitude: number, placeName: string, street: string, city: string, country: string][] = [
  [3.1785, 101.7069, "North Jetty", "Lakeside Park", "Kuala Lumpur", "Malaysia"],
  [3.1752, 101.7041, "Lakeside Community Hall", "Jalan Tasik", "Kuala Lumpur", "Malaysia"],
  [3.15778, 101.712161, "City Centre Park", "Jalan Ampang", "Kuala Lumpur", "Malaysia"],
  [-6.1754, 106.8272, "Merdeka Square", "Gambir", "Jakarta", "Indonesia"],
];

const AT_THE_PLACE = 0.002;
const IN_ITS_CITY = 0.3;

/** A small gazetteer. Away from its places an address has no name, and far away it is only degrees. */
export function addressAt(latitude: number, longitude: number) {
  const within = (degrees: number) =>
    PLACES.find((place) => Math.hypot(place[0] - latitude, place[1] - longitude) < degrees);
  const exact = within(AT_THE_PLACE);
  const [, , name, street, city = "", country = ""] = exact ?? within(IN_ITS_CITY) ?? [];
  const lead = exact ? [name, street] : [latitude.toFixed(4), longitude.toFixed(4)];
  return {
    displayName: [...lead, city].filter(Boolean).join(", "),
    placeName: exact ? name : "",
    city,
    country,
  };
}
