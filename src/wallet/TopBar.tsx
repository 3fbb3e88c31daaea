import {StaticNavbar} from '@/Component/bars/StaticNavbar'
import type {StaticNavbarProps} from '@/Component/bars/StaticNavbar'
import {navigationService} from '@/core'

interface TopBarProps extends Pick<StaticNavbarProps, 'leftIconComponent' | 'navTitleStyle' | 'barStyles'> {
  title: StaticNavbarProps['navTitle']
}

/** The way back and the name of the screen, the same over all that is about money. */
export const TopBar = ({title, ...look}: TopBarProps) => (
  <StaticNavbar showLeft leftAction={navigationService.goBack} position="relative" navTitle={title} {...look} />
)
