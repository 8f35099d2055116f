import { CommonActions, createNavigationContainerRef, StackActions } from '@react-navigation/native';
import { createAtom } from 'mobx';
import { shieldLastTap } from 'orvik-app-basic-module';
import type { SceneArguments, SceneKey, SceneProps } from './scenes';

/** Handed to the navigation container by the router. */
export const navigation = createNavigationContainerRef<Record<string, object | undefined>>();

const stack = createAtom('stack');
navigation.addListener('state', () => stack.reportChanged());

const dispatch = (action: Parameters<typeof navigation.dispatch>[0]) => {
  if (!navigation.isReady()) return;
  shieldLastTap();
  navigation.dispatch(action);
};

const openScenes = () => (navigation.isReady() ? (navigation.getRootState()?.routes ?? []) : []);

/** Moves between scenes by their keys. Before the router stands they do nothing. */
export const Actions = {
  /** Key of the scene on top; undefined before the router stands. Whoever observes it hears of a change. */
  get currentScene() {
    stack.reportObserved();
    return navigation.isReady() ? (navigation.getCurrentRoute()?.name as SceneKey | undefined) : undefined;
  },

  /** Like `currentScene`, but no two scenes have the same one. */
  get currentId() {
    stack.reportObserved();
    return navigation.isReady() ? navigation.getCurrentRoute()?.key : undefined;
  },

  get currentParams(): Readonly<Record<string, unknown>> {
    return { ...(navigation.isReady() && navigation.getCurrentRoute()?.params) };
  },

  /** How many scenes lie below the one on top. */
  get depth() {
    return navigation.isReady() ? (navigation.getRootState()?.index ?? 0) : 0;
  },

  push<Key extends SceneKey>(key: Key, ...[params]: SceneArguments<Key>) {
    dispatch(StackActions.push(key, params));
  },

  /** Opens a form, or goes back to it if it is open: an empty one must not cover what the driver has begun there. */
  goTo<Key extends SceneKey>(key: Key, ...[params]: SceneArguments<Key>) {
    if (Actions.isOpen(key)) Actions.popTo(key);
    else dispatch(StackActions.push(key, params));
  },

  replace<Key extends SceneKey>(key: Key, ...[params]: SceneArguments<Key>) {
    dispatch(StackActions.replace(key, params));
  },

  /** The stack then holds this one scene. */
  reset<Key extends SceneKey>(key: Key, ...[params]: SceneArguments<Key>) {
    dispatch(CommonActions.reset({ index: 0, routes: [{ name: key, params }] }));
  },

  /** Closes whichever scene is on top. A page that is done calls its own `close`: another one may be on top by then. */
  pop() {
    if (Actions.depth > 0) dispatch(StackActions.pop());
  },

  /**
   * Closes this one scene, unless it is the only one. With `downTo`, the scenes between that lower scene and this one
   * close, too. If `downTo` is not open, `MainScreen` takes its place.
   */
  close(id: string, downTo?: SceneKey) {
    const state = navigation.isReady() ? navigation.getRootState() : undefined;
    const scenes = state?.routes ?? [];
    const last = scenes.findIndex(({ key }) => key === id);
    const below = scenes.slice(0, last).map(({ name }) => name);
    const goal = downTo ? Math.max(below.lastIndexOf(downTo), below.lastIndexOf('MainScreen')) : -1;
    const first = goal < 0 ? last : goal + 1;
    const routes = scenes.filter((_, position) => position < first || position > last);
    if (!state || routes.length === 0 || routes.length === scenes.length) return;
    dispatch(CommonActions.reset({ ...state, routes, index: routes.length - 1 }));
  },

  /** Closes all scenes with this key whose parameters `isMeant` accepts, also below the top one. */
  closeAll(key: SceneKey, isMeant: (params: object) => boolean) {
    for (const scene of openScenes()) if (scene.name === key && isMeant(scene.params ?? {})) Actions.close(scene.key);
  },

  /** Whether the scene is open, on top or below. With `params`, only a scene that has these values counts. */
  isOpen<Key extends SceneKey>(key: Key, params: Partial<SceneProps<Key>> = {}) {
    const wanted = Object.entries(params);
    return openScenes().some(
      (scene) => scene.name === key && wanted.every(([name, value]) => Reflect.get(scene.params ?? {}, name) === value),
    );
  },

  /** Runs the step, and says whether it has left a new scene on top. */
  opensScene(step: () => void) {
    const before = openScenes().map(({ key }) => key);
    step();
    return !before.includes(Actions.currentId ?? '');
  },

  /** Goes back to what lies below this scene, whatever has been opened on top of it since. */
  leave(key: SceneKey) {
    const keys = openScenes().map(({ name }) => name);
    const position = keys.lastIndexOf(key);
    if (position > 0) dispatch(StackActions.pop(keys.length - position));
  },

  /**
   * For a page that cannot be drawn. Goes back to the open home screen if there is one: a new one would open the
   * running waybill again, which may be the page that has failed.
   */
  goHome() {
    if (Actions.currentScene !== 'MainScreen' && Actions.isOpen('MainScreen')) Actions.popTo('MainScreen');
    else Actions.replace('MainScreen');
  },

  /**
   * Goes back to this scene and adds these parameters to its own. Does nothing when it is not open. Without a
   * `MainScreen` the lowest scene takes its place, such as a demanded change of the password.
   */
  popTo<Key extends SceneKey>(key: Key, params?: Partial<SceneProps<Key>>) {
    if (Actions.isOpen(key)) dispatch(StackActions.popTo(key, params, { merge: true }));
    else if (key === 'MainScreen' && Actions.depth > 0) dispatch(StackActions.popToTop());
  },
};

/** Opens a page for developers by the address below `/dev/`; a release has none. */
export const openDevPage = (path: string) => dispatch(StackActions.push('DevPage', { path }));
