/*
 * Checks the requests that `userService` sends, mostly through a table of calls with the expected
 * verb, path, body, query or location header. The photo upload has its own test, because its
 * multipart body must be serialized as a browser would do it and then taken apart again. That test
 * signs the user in through the store, where the service looks up the ID.
 */
import {store} from '@/store';
import {setUserId} from '@/store/authentication';
import {prepareBackend} from '@/testing/backend';
import {testRequests} from '@/testing/requests';

import {userService} from './UserService';

// Selects the web variant of the uploads module, which reads the photo through `fetch`, so the
// upload test can stub the file's content. Jest hoists this call above the imports, so the service
// already gets the variant.
jest.mock('@/platform/uploads', () => jest.requireActual('@/platform/uploads/index.web'));

/**
 * The signed-in user's ID is `me/1`. Its slash proves that IDs are escaped in paths.
 */
const me = '/api/v1/users/me%2F1';
const identity = {
  firstName: 'Ann',
  lastName: 'Ames',
  address: '1 Main St',
  city: 'Hoboken',
  state: 'NJ',
  dobDay: '01',
  dobMonth: '02',
  dobYear: '1990',
  zip: '07030',
};

// Pins how missing values are treated: a consent of false is sent but null is dropped, a blank
// `ssnLast4` disappears from the body, and a blank username makes the admin search fall back to
// the email address.
testRequests({
  getUser: [() => userService.getUser(), `GET ${me}`],
  updateUsername: [
    () => userService.updateUsername({username: 'ann'}),
    `PATCH ${me}`,
    {body: {username: 'ann'}},
  ],
  updateEmail: [() => userService.updateEmail({email: 'a@b.c'}), `PATCH ${me}`, {body: {email: 'a@b.c'}}],
  'updateConsent with a denied and an undecided consent': [
    () => userService.updateConsent({marketingPush: false, marketingEmail: null}),
    `PATCH ${me}`,
    {body: {consent: {marketingPush: false}}},
  ],
  'updateConsent without consents': [
    () => userService.updateConsent({}),
    `PATCH ${me}`,
    {body: {consent: {}}},
  ],
  updateFCMToken: [() => userService.updateFCMToken({token: 't'}), `PATCH ${me}`, {body: {fcmToken: 't'}}],
  verifyUser: [
    () => userService.verifyUser({...identity, ssnLast4: '1234'}),
    `POST ${me}/verification`,
    {body: {...identity, ssnLast4: '1234'}},
  ],
  'verifyUser without a social security number': [
    () => userService.verifyUser({...identity, ssnLast4: ''}),
    `POST ${me}/verification`,
    {body: identity},
  ],
  deleteUser: [() => userService.deleteUser(), `PATCH ${me}/status`, {body: {newStatus: 'deleted'}}],
  selfExcludeUser: [
    () => userService.selfExcludeUser({limit: 2}),
    'POST /api/v1/users/self-exclude',
    {body: {limit: 2}},
  ],
  saveLocation: [
    () => userService.saveLocation({xpointToken: 'here'}),
    'POST /api/v1/users/initial-location',
    {xpoint: 'here'},
  ],
  'getAdminUser with a username': [
    () => userService.getAdminUser({username: 'ann', emailAddress: 'a@b.c', userId: 'u1'}),
    'GET /api/v2/users',
    {query: {username: 'ann'}},
  ],
  'getAdminUser with an email address': [
    () => userService.getAdminUser({username: '', emailAddress: 'a@b.c', userId: 'u1'}),
    'GET /api/v2/users',
    {query: {emailAddress: 'a@b.c'}},
  ],
  'getAdminUser with a user ID': [
    () => userService.getAdminUser({userId: 'u1'}),
    'GET /api/v2/users',
    {query: {userIds: 'u1'}},
  ],
  'getAdminUser without criteria': [() => userService.getAdminUser({}), 'GET /api/v2/users'],
  getReferralLink: [() => userService.getReferralLink(), `GET ${me}/referral`],
});

describe('uploadProfilePicture', () => {
  /** Serializes forms like a browser, which also adds the boundary to the content type header. */
  class BrowserRequest extends XMLHttpRequest {
    /**
     * `Response` encodes the form and picks the boundary. The header has to be set before
     * `super.send`, since a request that was already sent rejects new headers, and it must come
     * from the same `Response` as the text so that the boundaries match.
     */
    override async send(body: FormData) {
      const serializedForm = new Response(body);
      this.setRequestHeader('content-type', serializedForm.headers.get('content-type') ?? '');
      super.send(await serializedForm.text());
    }
  }

  const backend = prepareBackend();
  // The `fetch` stub answers with the path it was given, so the uploaded content reveals which
  // file was read.
  beforeAll(() => {
    globalThis.XMLHttpRequest = BrowserRequest;
    globalThis.fetch = async path => new Response(`content of ${path}`);
  });
  // `void` discards the result of the dispatch, because a Jest hook should return nothing or a
  // promise.
  beforeEach(() => void store.dispatch(setUserId({userId: 'me/1'})));

  test.each([
    ['me.jpg', 'me.jpg'],
    [null, 'tmpFile'],
  ])('uploads a photo with the file name %s as %s, together with the user ID', async (filename, name) => {
    const path = `${me}/images/profile`;
    // The reply has to be queued before the upload starts.
    backend.control.mockNextResponse('POST', path, {status: 200, body: {publicUrl: 'p.jpg'}});

    const photo = {path: 'blob:1', mime: 'image/jpeg', filename};
    await expect(userService.uploadProfilePicture({photo})).resolves.toMatchObject({publicUrl: 'p.jpg'});

    const [request] = backend.control.getRequests('POST', path);
    expect(request?.headers['content-type']).toContain('multipart/form-data');
    // Multipart lines end in CRLF. Dropping blank lines and those starting with `--` removes the
    // boundaries, which vary, and leaves the headers and contents in the order in which the parts
    // were appended.
    const lines = String(request?.body).split('\r\n');
    expect(lines.filter(line => line && !line.startsWith('--'))).toEqual([
      `Content-Disposition: form-data; name="photo"; filename="${name}"`,
      'Content-Type: image/jpeg',
      'content of blob:1',
      'Content-Disposition: form-data; name="userId"',
      'me/1',
    ]);
  });
});
