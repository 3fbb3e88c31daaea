import {StaticNavbar} from '@/Component/bars/StaticNavbar'
import type {StaticNavbarProps} from '@/Component/bars/StaticNavbar'
import {navigationService} from '@/core'

interface TopBarProps extends Pick<StaticNavbarProps, 'leftIconComponent' | 'navTitleStyle' | 'barStyles'> {
  title: StaticNavbarProps['navTitle']
}

/** The back arrow and the title, the same on all screens of the wallet. */
export const TopBar = ({title, ...look}: TopBarProps) => (
  <StaticNavbar showLeft leftAction={navigationService.goBack} position="relative" navTitle={title} {...look} />
)
