import axios from 'axios';

// Requests use tokens instead of cookies. Cookies could belong to the previous player, and reading them loads the web
// view engine on Android.
axios.defaults.withCredentials = false;

export {axios};
