import {StaticNavbar} from '@/Component/bars/StaticNavbar'
import type {StaticNavbarProps} from '@/Component/bars/StaticNavbar'
import {navigationService} from '@/core'

interface TopBarProps extends Pick<StaticNavbarProps, 'leftIconComponent' | 'navTitleStyle' | 'barStyles'> {
  title: StaticNavbarProps['navTitle']
}

/** The bar at the top of most wallet screens, with a back arrow and a title. */
export const TopBar = ({title, ...appearance}: TopBarProps) => (
  <StaticNavbar showLeft leftAction={navigationService.goBack} position="relative" navTitle={title} {...appearance} />
)
