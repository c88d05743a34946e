#include "field/info/TreasureHuntInfo.h"

#include "data/master/MasterDatas.h"
#include "data/master/map/MasterTreasureHuntMapData.h"
#include "data/player/UserData.h"

namespace game {

const TreasureHuntMapData* TreasureHuntInfo::FindTreasureHuntMapData(const MasterDatas& masterDatas) const {
    return masterDatas.masterTreasureHuntMapData->GetById(currentTreasureMapId);
}

std::shared_ptr<UniqueItemData> TreasureHuntInfo::FindTreasureHuntMapItem(const UserData& userData) const {
    return userData.inventory.bag.GetItemDataByMstId(currentTreasureMapItemId);
}

const TreasureHuntMapData* TreasureHuntInfo::PopOtherTreasureMapData(const MasterDatas& masterDatas) {
    const std::int32_t mapId = otherTreasureMapIds.front();
    otherTreasureMapIds.erase(otherTreasureMapIds.begin());
    return masterDatas.masterTreasureHuntMapData->GetById(mapId);
}

} // namespace game
