import axios from 'axios';

/**
 * A token names the player. Phones would also send cookies, the last player's among them, and Android starts a whole
 * browser to look for any.
 */
axios.defaults.withCredentials = false;

export {axios};
