import { type BottomTabBarButtonProps, createBottomTabNavigator } from '@react-navigation/bottom-tabs'
import { type ComponentType, useMemo } from 'react'
import type { ViewStyle } from 'react-native'
import { SafeAreaInsetsContext, useSafeAreaInsets } from 'react-native-safe-area-context'
import type { RouteParams } from '#/app/routeParams'
import { Stack, TableStack } from '#/app/stacks'
import homeOn from '#/assets/images/home_at.png'
import homeOff from '#/assets/images/home_iat.png'
import ordersOn from '#/assets/images/orders_at.png'
import ordersOff from '#/assets/images/orders_iat.png'
import supportOff from '#/assets/images/support_iat.png'
import walletOn from '#/assets/images/wallet_at.png'
import walletOff from '#/assets/images/wallet_iat.png'
import { t } from '#/core/translations'
import { useAccountChanges } from '#/home/homeStart'
import { useSharedOrders } from '#/home/sharedOrders'
import SubImages from '#/home/stories/SubImages'
import { startChatToZOHOSalesSupport } from '#/home/supportChat'
import { phone } from '#/platform/phone'
import { Picture } from '#/ui/Picture'
import { Text } from '#/ui/Text'
import { Touchable } from '#/ui/Touchable'
import { colors } from '#/ui/theme'

/**
 * The two signed-in trees. Each is a stack over a bar of four tabs; the two differ in the first screen of the Home
 * tab: the booking form of individuals and partners, the dashboard of companies and guests.
 */

const Tabs = createBottomTabNavigator<RouteParams>()

const HomeStackNavigator = () => <TableStack first="HomeScreen" />
const MainStackNavigator = () => <TableStack first="MainScreen" />
const MyOrdersNavigator = () => <TableStack first="MyOrderScreen" gestureEnabled={false} />
const WalletNavigator = () => <TableStack first="PaymentScreen" />
const Nothing = () => null

const tab = (label: 'Home' | 'Orders' | 'Support' | 'Wallet', on: number, off: number) => ({
  tabBarIcon: ({ focused }: { focused: boolean }) => <Picture source={focused ? on : off} width={19} height={19} />,
  tabBarLabel: ({ focused }: { focused: boolean }) => (
    <Text
      size={phone.os === 'android' ? 14 : 11}
      rtl={{ size: 16 }}
      numberOfLines={1}
      maxFontSizeMultiplier={1.1}
      color={focused ? colors.PRIMARY_GREEN : '#868686'}
    >
      {t(label)}
    </Text>
  ),
  tabBarAccessibilityLabel: t(label),
})

/** Replaces the library's button, which shows a press only after the tab has opened. */
const TabButton = ({ children, style, onPress, role, ...names }: BottomTabBarButtonProps) => (
  <Touchable
    role={role}
    aria-label={names['aria-label']}
    aria-selected={names['aria-selected']}
    onPress={onPress}
    style={style as ViewStyle}
  >
    {children}
  </Touchable>
)

/** The support button opens no tab, but the chat over the current one. */
const supportTab = {
  ...tab('Support', supportOff, supportOff),
  tabBarButton: (button: BottomTabBarButtonProps) => (
    <TabButton {...button} role="button" aria-selected={undefined} onPress={() => void startChatToZOHOSalesSupport()} />
  ),
}

function TabBar({ home }: { home: ComponentType }) {
  const insets = useSafeAreaInsets()
  // The bar keeps clear of the phone's lower edge, so that its screens need not. A new record would redraw them all.
  const screenInsets = useMemo(() => ({ ...insets, bottom: 0 }), [insets])
  useAccountChanges()
  useSharedOrders()
  return (
    <Tabs.Navigator
      screenOptions={{
        headerShown: false,
        tabBarHideOnKeyboard: true,
        tabBarButton: TabButton,
        tabBarStyle: {
          backgroundColor: colors.WHITE_COLOR,
          borderTopWidth: 0,
          elevation: 0,
          height: 72 + insets.bottom,
          paddingTop: 8,
        },
      }}
      screenLayout={({ children }) => <SafeAreaInsetsContext value={screenInsets}>{children}</SafeAreaInsetsContext>}
    >
      <Tabs.Screen name="Home" component={home} options={tab('Home', homeOn, homeOff)} />
      <Tabs.Screen name="Orders" component={MyOrdersNavigator} options={tab('Orders', ordersOn, ordersOff)} />
      <Tabs.Screen name="Support" component={Nothing} options={supportTab} />
      <Tabs.Screen name="Wallet" component={WalletNavigator} options={tab('Wallet', walletOn, walletOff)} />
    </Tabs.Navigator>
  )
}

const BottomTabHomeScreen = () => <TabBar home={HomeStackNavigator} />
const BottomTabScreen = () => <TabBar home={MainStackNavigator} />

const storyViewer = <Stack.Screen name="SubImages" component={SubImages} options={{ animation: 'fade' }} />

/** The tree of individuals and partners. */
export function AppNavigation() {
  return (
    <TableStack first="BottomTabHomeScreen">
      <Stack.Screen name="BottomTabHomeScreen" component={BottomTabHomeScreen} />
      {storyViewer}
    </TableStack>
  )
}

/** The tree of companies and guests. */
export function AppNavigationCompanyNew() {
  return (
    <TableStack first="BottomTabScreen">
      <Stack.Screen name="BottomTabScreen" component={BottomTabScreen} />
      {storyViewer}
    </TableStack>
  )
}
