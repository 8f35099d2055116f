import { Actions } from './Actions';

// Never called: the type check is the test.
void (() => {
  // @ts-expect-error: it needs its waybill
  Actions.push('TaskDetailsPage');
  // @ts-expect-error: an id is a text
  Actions.replace('TaskDetailsPage', { id: 1 });
  // @ts-expect-error: it takes no parameters
  Actions.reset('ModifyPwd', { phone: '' });
  // @ts-expect-error: it has no such parameter
  Actions.popTo('LoginScreen', { showback: true });
});

test('before the router stands there is no scene, and moves do nothing', () => {
  Actions.push('MainScreen');
  expect(Actions.currentScene).toBeUndefined();
});
