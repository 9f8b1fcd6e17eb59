// An app that does nothing with the libraries of the real one: what no work on the real one can make lighter.
import '@react-native-async-storage/async-storage'
import '@react-native-community/netinfo'
import { NavigationContainer } from '@react-navigation/native'
import { createStackNavigator } from '@react-navigation/stack'
import { configureStore } from '@reduxjs/toolkit'
import { QueryClient, QueryClientProvider } from '@tanstack/react-query'
import 'dayjs'
import { registerRootComponent } from 'expo'
import 'jotai'
import { Text } from 'react-native'
import { GestureHandlerRootView } from 'react-native-gesture-handler'
import 'react-native-reanimated'
import { SafeAreaProvider } from 'react-native-safe-area-context'
import 'react-native-svg'
import { Provider } from 'react-redux'
import 'redux-persist'
import 'redux-saga'
import 'typed-redux-saga'

const Stack = createStackNavigator()
const store = configureStore({ reducer: () => null })
const queryClient = new QueryClient()

const Screen = () => <Text role="heading">Nothing</Text>

registerRootComponent(() => (
  <SafeAreaProvider>
    <GestureHandlerRootView>
      <Provider store={store}>
        <QueryClientProvider client={queryClient}>
          <NavigationContainer>
            <Stack.Navigator screenOptions={{ headerShown: false }}>
              <Stack.Screen name="Home" component={Screen} />
            </Stack.Navigator>
          </NavigationContainer>
        </QueryClientProvider>
      </Provider>
    </GestureHandlerRootView>
  </SafeAreaProvider>
))
