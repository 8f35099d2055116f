import { observer } from 'mobx-react-lite';
import { useRef, useState } from 'react';
import { type StyleProp, StyleSheet, Text, TextInput, View, type ViewStyle } from 'react-native';
import { basicColors } from '../colors';
import { BasicModuleImages } from '../images';
import { OnceTouch } from '../OnceTouch';
import { Picture } from '../Picture';
import { px2dp, px2sp, space } from '../scale';
import { AppBasicModule } from '../texts';
import { PILL_HEIGHT } from './ListTimePicker';

export interface SearchInputProps {
  /** Gets the keyword on the keyboard's search key, and the empty text when the box is cleared. */
  search?: (text: string) => void;
  changeText?: (text: string) => void;
  placeholder?: string;
  maxLength?: number;
  containerStyle?: StyleProp<ViewStyle>;
  /** Style of what is seen of the box. */
  groundStyle?: StyleProp<ViewStyle>;
}

/** The keyword box above a list. */
export const SearchInput = observer((props: SearchInputProps) => {
  const { search, placeholder = AppBasicModule.appData.keywordSearch, maxLength = 20, containerStyle } = props;
  const [searchText, setSearchText] = useState('');
  const isSearched = useRef(false);
  const searchFor = (text: string) => {
    isSearched.current = text !== '';
    search?.(text);
  };
  const changeText = (text: string) => {
    setSearchText(text);
    props.changeText?.(keywordIn(text, maxLength));
  };
  const clear = () => {
    // The search first: a caller that listens to both then knows already that the search has ended.
    searchFor('');
    changeText('');
  };
  return (
    <View style={[styles.box, containerStyle]}>
      <View style={[styles.ground, props.groundStyle]} />
      <View style={styles.area}>
        {/* Under the input, which takes a tap on it, too. */}
        <Picture style={styles.icon} source={BasicModuleImages.icon_search_new} />
        {/* Android would cut off a hint that is longer than its line in the middle of a character. */}
        {searchText === '' && (
          <Text style={styles.hint} numberOfLines={1} aria-hidden>
            {placeholder}
          </Text>
        )}
        <TextInput
          style={styles.input}
          role="searchbox"
          aria-label={placeholder}
          value={searchText}
          placeholder={placeholder}
          placeholderTextColor="transparent"
          enterKeyHint={search ? 'search' : 'done'}
          underlineColorAndroid="transparent"
          // An empty box above the hits of an earlier word would say that there is nothing else.
          onChangeText={(text) => (text === '' && isSearched.current ? clear() : changeText(text))}
          // The key also ends a word, which on a phone is not drawn yet.
          onSubmitEditing={({ nativeEvent }) => searchFor(keywordIn(nativeEvent.text, maxLength))}
          onBlur={() => setSearchText((text) => keywordIn(text, maxLength))}
        />
      </View>
      {searchText !== '' && (
        <OnceTouch style={styles.clear} aria-label={AppBasicModule.appData.clear} activeOpacity={0.7} onPress={clear}>
          <Picture style={styles.icon} source={BasicModuleImages.icon_clear} />
        </OnceTouch>
      )}
    </View>
  );
});

/**
 * What is searched for. Dictation ends the words with a full stop, and a keyboard that composes them may leave its thin
 * blanks. The box shows the text as it is typed: changed or cut before, a word would be written twice, or never.
 */
const keywordIn = (text: string, maxLength: number) =>
  text
    .replaceAll('\u2006', '')
    .trim()
    .slice(0, maxLength)
    .replace(/[\s。，！？；、.,!?;]+$/, '');

const ICON = px2dp(15);

const styles = StyleSheet.create({
  box: { height: 44, flexDirection: 'row', alignItems: 'center' },
  // Lower than the box, so that the box is easier to hit than it looks.
  ground: {
    position: 'absolute',
    left: 0,
    right: 0,
    height: PILL_HEIGHT,
    borderRadius: PILL_HEIGHT / 2,
    backgroundColor: basicColors.pill,
  },
  icon: { width: ICON, height: ICON, marginHorizontal: space.m },
  // The room at its end keeps a long text out of the round end.
  area: { flex: 1, minWidth: 0, height: '100%', flexDirection: 'row', alignItems: 'center', marginRight: space.s },
  hint: { flex: 1, fontSize: px2sp(14), color: basicColors.placeholder },
  input: {
    ...StyleSheet.absoluteFill,
    padding: 0,
    paddingLeft: ICON + 2 * space.m,
    borderWidth: 0,
    outlineWidth: 0,
    fontSize: px2sp(14),
    color: basicColors.text,
  },
  clear: { height: '100%', justifyContent: 'center' },
});
