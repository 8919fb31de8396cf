import axios from 'axios';

// Don't send cookies, which could belong to the previous player. Requests use access tokens instead. On Android,
// reading cookies would also load the web view engine.
axios.defaults.withCredentials = false;

export {axios};
