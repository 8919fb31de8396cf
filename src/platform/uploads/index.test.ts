/*
 * Passes a converted photo to React Native's own `FormData`, since types can't show how it treats
 * a plain object.
 */
import {toFormDataPart} from '.';

type NativeFormData = {append(name: string, value: unknown): void; getParts(): unknown[]};
const {default: NativeFormData} = jest.requireActual<{default: new () => NativeFormData}>(
  'react-native/Libraries/Network/FormData',
);

test("React Native's FormData treats the result of toFormDataPart as a file", async () => {
  const form = new NativeFormData();
  form.append('photo', await toFormDataPart({path: 'file:///me.jpg', name: 'me.jpg', type: 'image/jpeg'}));

  // The name and type must end up in the headers. `toMatchObject` tolerates further fields in the
  // part.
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
