import { useRoute } from '@react-navigation/native';
import { NotBuilt } from '../components/NotBuilt';
import { TitleBar } from '../components/TitleBar';
import { Actions } from '../shell/base/Actions';

const leave = () => (Actions.depth > 0 ? Actions.pop() : Actions.replace('MainScreen'));

/** A page that is still to come, with a way back. */
export default function PlainScene(params: object) {
  const { name } = useRoute();
  const title = 'title' in params && params.title;
  return (
    <>
      <TitleBar title={String(title || name)} onBack={leave} />
      <NotBuilt />
    </>
  );
}
