/** Names of fictional athletes. */
export const firstNames = (
  'Aldo Bastian Caspian Dario Emeka Florian Gideon Hollis Ivo Jory Kellan Lucan Marek Nico Osric Perrin Quill ' +
  'Rafe Soren Tobin Ulric Vance Wilder Xander Yorick Zane Anders Bram Corwin Desmond Ellery Fenn Garrick Hadley ' +
  'Idris Jarek Kofi Leif Milo Nerio Orin Pax Remy Silas Thane Umar Viggo Weston Yannis Zeki'
).split(' ');

/**
 * The space at the end of the first part matters: without it, "Sanna" and "Thea" would merge into
 * one name.
 */
export const womensFirstNames = (
  'Adaeze Brielle Calla Delphine Elowen Freya Greta Hana Ines Juno Kaia Liv Maren Nadia Odile Petra Runa Sanna ' +
  'Thea Una Vesna Willa Ysolde Zora'
).split(' ');

const lastNameBeginnings = (
  'Aber Alder Bell Brack Carrow Crow Dun Elver Fenni Garro Hark Iron Kestrel Lang Marrow Moor Night Oster Quarr ' +
  'Raven Salt Thorn Umber Winter Yarrow Zell'
).split(' ');

const lastNameEndings = 'brand dale grim haven hurst lake marsh more stane thorpe water wick'.split(' ');

/**
 * Combines each beginning with each ending, so 26 beginnings and 12 endings give 312 names. Names
 * with the same beginning are neighbors, such as "Aberbrand" and "Aberdale", so consecutive picks
 * look alike.
 */
export const lastNames = lastNameBeginnings.flatMap(beginning =>
  lastNameEndings.map(ending => beginning + ending),
);

/**
 * Must not contain spaces, because `split` would turn one username into two.
 */
export const usernames = (
  'PickledPete SlamDunkSue LuckyLoon GridironGus NetGain HatTrickHal BuzzerBea PuckLuck CurveballKit OverOllie ' +
  'UnderUna ParForMe TripleTess NickelNed WheelieWes SpinDoctor FlexFaye ParlayParker StatStella DartDuke'
).split(' ');
