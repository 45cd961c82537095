import { View } from 'react-native'
import type { ApiReply } from '#/core/client'
import { useParams } from '#/core/navigation'
import { useLoad } from '#/core/screen'
import { t } from '#/core/translations'
import { pointOf } from '#/places/geocoder'
import { positionOf, regionAt } from '#/places/points'
import { Marker } from '#/platform/MapView'
import type { Position } from '#/platform/types'
import { Loader } from '#/ui/Loader'
import { AppMap } from '#/ui/map/AppMap'
import { MapPage } from '#/ui/map/MapPage'
import { PageState } from '#/ui/PageState'
import { Text } from '#/ui/Text'
import { colors } from '#/ui/theme'

/** Shows a support centre on the map, with its phone number and e-mail address. */
export default function SupportCenterMap() {
  const { contactNumber, contactMail, contactAddress } = useParams('SupportCenterMap').address

  const centerLoaction = async (): Promise<ApiReply<Position>> => {
    const centre = await pointOf(contactAddress ?? '')
    return centre ? { success: positionOf(centre) } : { error: '' }
  }
  const { data: position, isLoading } = useLoad(centerLoaction, { of: contactAddress, onError: () => {} })

  return (
    <MapPage>
      {position ? (
        <AppMap region={regionAt(position)} zoomButtons>
          <Marker
            coordinate={position}
            label={contactAddress}
            callout={
              <View style={{ gap: 4 }}>
                <Text font="medium" color={colors.PRIMARY_GREEN}>
                  {`${t('Contact_us')}: `}
                  <Text ltr font="medium" color={colors.PRIMARY_GREEN}>
                    {contactNumber}
                  </Text>
                </Text>
                <Text color={colors.PRIMARY_GREEN}>{`${t('Email')} : ${contactMail}`}</Text>
              </View>
            }
          />
        </AppMap>
      ) : isLoading ? (
        <Loader />
      ) : (
        <PageState heading={t('We_Couldnt_find_the_location')} text={t('Please_raise_a_ticket')} />
      )}
    </MapPage>
  )
}
