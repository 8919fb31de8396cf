import {toFormDataPart} from '.';

type PhoneForm = {append(name: string, value: unknown): void; getParts(): unknown[]};
const {default: PhoneForm} = jest.requireActual<{default: new () => PhoneForm}>(
  'react-native/Libraries/Network/FormData',
);

test('a form on a phone recognises the part as a file', async () => {
  const form = new PhoneForm();
  form.append('photo', await toFormDataPart({path: 'file:///me.jpg', name: 'me.jpg', type: 'image/jpeg'}));

  expect(form.getParts()).toMatchObject([
    {
      uri: 'file:///me.jpg',
      headers: {
        'content-disposition': 'form-data; name="photo"; filename="me.jpg"',
        'content-type': 'image/jpeg',
      },
    },
  ]);
});
