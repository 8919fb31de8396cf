/** Nobody here exists: names of athletes and user names are put together from these. */
export const firstNames = (
  'Aldo Bastian Caspian Dario Emeka Florian Gideon Hollis Ivo Jory Kellan Lucan Marek Nico Osric Perrin Quill ' +
  'Rafe Soren Tobin Ulric Vance Wilder Xander Yorick Zane Anders Bram Corwin Desmond Ellery Fenn Garrick Hadley ' +
  'Idris Jarek Kofi Leif Milo Nerio Orin Pax Remy Silas Thane Umar Viggo Weston Yannis Zeki'
).split(' ');

export const womensFirstNames = (
  'Adaeze Brielle Calla Delphine Elowen Freya Greta Hana Ines Juno Kaia Liv Maren Nadia Odile Petra Runa Sanna ' +
  'Thea Una Vesna Willa Ysolde Zora'
).split(' ');

const beginnings = (
  'Aber Alder Bell Brack Carrow Crow Dun Elver Fenni Garro Hark Iron Kestrel Lang Marrow Moor Night Oster Quarr ' +
  'Raven Salt Thorn Umber Winter Yarrow Zell'
).split(' ');

const endings = 'brand dale grim haven hurst lake marsh more stane thorpe water wick'.split(' ');

/** Three hundred of them, so that hardly two athletes share one. */
export const lastNames = beginnings.flatMap(beginning => endings.map(ending => beginning + ending));

export const usernames = (
  'PickledPete SlamDunkSue LuckyLoon GridironGus NetGain HatTrickHal BuzzerBea PuckLuck CurveballKit OverOllie ' +
  'UnderUna ParForMe TripleTess NickelNed WheelieWes SpinDoctor FlexFaye ParlayParker StatStella DartDuke'
).split(' ');
