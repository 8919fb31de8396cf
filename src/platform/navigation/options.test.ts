import {combineOptions} from './options';

const title = (text: string, id?: string) => ({component: {name: 'title' as const, id, inputs: {text}}});

test.each([
  {
    about: 'members lie over each other one by one',
    lower: {topBar: {title: title('logo'), backButton: {color: 'white', visible: false}}, dismissible: false},
    upper: {topBar: {visible: true, backButton: {visible: true}}, bottomTab: {badge: '2'}},
    result: {
      topBar: {title: title('logo'), visible: true, backButton: {color: 'white', visible: true}},
      bottomTab: {badge: '2'},
      dismissible: false,
    },
  },
  {
    about: 'a title is replaced whole',
    lower: {topBar: {title: title('logo', 'logo id')}},
    upper: {topBar: {title: title('text')}},
    result: {topBar: {title: title('text')}},
  },
  {
    about: 'an undefined member leaves what lies below',
    lower: {topBar: {title: title('logo')}, layout: {backgroundColor: 'black'}},
    upper: {topBar: {title: undefined}, layout: undefined},
    result: {topBar: {title: title('logo')}, layout: {backgroundColor: 'black'}},
  },
])('$about', ({lower, upper, result}) => {
  expect(combineOptions(lower, upper)).toMatchObject(result);
});
