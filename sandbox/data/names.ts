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

export const lastNames = (
  'Abernook Ashgrove Bellweather Brackwater Brandvold Calloway-Finch Carrowmore Castellane Crowhurst Dahlgrim ' +
  'Dunmarrow Eastlake Elverson Fairbrook Farrowdale Fennimore-Oak Galbrath Garrowby Glenhaven Greywater Halloran-Voss ' +
  'Harkwell Hartsong Hawkridge Holloway-Stern Ironbrook Jasperson Kestrelby Kilburnie Kingsmarsh Lakemoor Langstrand ' +
  'Larkspurre Lockmere Longfellis Marrowind Merriwood Moorcastle Nightingarth Northgale Oakhollow Okonjari Osterwald ' +
  'Pemberlane Quarrington Ravenscar Redmarsh Rookwood-Hale Saltmarch Silverthorpe Stonebridle Summerisle Tallowmere ' +
  'Thornquist Tidewell Umberland Valderrow Vantongeren Waterlock Westmarch Whitlowe Wildermoor Winterbourne-Ash ' +
  'Wolfsgate Yarrowfield Zellweather'
).split(' ');

export const usernames = (
  'PickledPete SlamDunkSue LuckyLoon GridironGus NetGain HatTrickHal BuzzerBea PuckLuck CurveballKit OverOllie ' +
  'UnderUna ParForMe TripleTess NickelNed WheelieWes SpinDoctor FlexFaye ParlayParker StatStella DartDuke'
).split(' ');
