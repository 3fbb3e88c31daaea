import {Button} from '@/Component/buttons/Button'
import {useSpoken} from '@/Component/displayable'
import {navigationService} from './service'

const openRequests = () => navigationService.navigate({routeName: 'Invitation', rootRouteName: 'Supplier'})

/** Below an empty list: jobs, messages and news all begin with a customer's request. */
export function ToRequests() {
  const spoken = useSpoken()
  return <Button color="appColor" size="small" label={spoken('seeRequests')} onPress={openRequests} />
}
