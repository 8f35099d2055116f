/** The least that can be built on the client's libraries: a stack of scenes, a store, two tabs and an input. */
import { NavigationContainer } from '@react-navigation/native';
import { createNativeStackNavigator } from '@react-navigation/native-stack';
import { registerRootComponent } from 'expo';
import { observable, runInAction } from 'mobx';
import { observer } from 'mobx-react-lite';
import { Pressable, Text, TextInput, View } from 'react-native';
import { hideSplash } from '@/platform/splash';

const Stack = createNativeStackNavigator();
const selected = observable({ tab: '' });

const Page = observer(() => (
  <View>
    <TextInput aria-label="请输入密码" />
    <Text>{selected.tab}</Text>
    {['接单', '我的'].map((tab) => (
      <Pressable key={tab} role="tab" onPress={() => runInAction(() => Object.assign(selected, { tab }))}>
        <Text>{tab}</Text>
      </Pressable>
    ))}
  </View>
));

registerRootComponent(() => (
  <NavigationContainer onReady={hideSplash}>
    <Stack.Navigator screenOptions={{ headerShown: false }}>
      <Stack.Screen name="page" component={Page} />
    </Stack.Navigator>
  </NavigationContainer>
));
