/*
 * Places the treasure of the current treasure map in the field and removes it again.
 * FindTreasureOnMap guards these steps by returning the treasure only if it lies on the current
 * map. CreateTreasureHuntTriggers sets up the trigger, TreasureHuntRefresh adds a missing action
 * point, and RemoveTreasureHunt takes both away by the treasure's ID.
 */
#include "field/info/TreasureHuntInfo.h"

#include "core/const/NetworkVersionConstant.h"
#include "core/const/msgno/FieldMsgNo.h"
#include "data/master/MasterDatas.h"
#include "data/master/item/MasterItemData.h"
#include "data/master/map/MasterMapTriggerData.h"
#include "data/master/map/MasterTreasureHuntMapData.h"
#include "data/player/GameConfigData.h"
#include "data/player/UserData.h"
#include "data/player/item/UniqueItemData.h"
#include "data/text/FieldMessageResource.h"
#include "field/FieldMain.h"
#include "field/MapManager.h"
#include "field/map/MapActionPoint.h"
#include "field/map/MapActionPointManager.h"
#include "field/map/MapTriggerCreator.h"
#include "field/map/TriggerManager.h"
#include "net/message/ConnectionMessages.h"

namespace game {

const TreasureHuntMapData* TreasureHuntInfo::FindTreasureHuntMapData(const MasterDatas& masterDatas) const {
    return masterDatas.masterTreasureHuntMapData->GetById(currentTreasureMapId);
}

std::shared_ptr<UniqueItemData> TreasureHuntInfo::FindTreasureHuntMapItem(const UserData& userData) const {
    return userData.inventory.bag.GetItemDataByMstId(currentTreasureMapItemId);
}

const TreasureHuntMapData* TreasureHuntInfo::PopOtherTreasureMapData(const MasterDatas& masterDatas) {
    // The list mustn't be empty. The ID is used up even if it has no master data.
    const std::int32_t mapId = otherTreasureMapIds.front();
    otherTreasureMapIds.erase(otherTreasureMapIds.begin());
    return masterDatas.masterTreasureHuntMapData->GetById(mapId);
}

const TreasureHuntMapData* TreasureHuntInfo::FindTreasureOnMap(const FieldContext& context) const {
    // This check also covers creation, refresh and removal, which do nothing if it fails.
    if (!context.gameConfigData->IsNetworkVersionLater(NetworkVersionConstant::TreasureHuntVer))
        return nullptr;
    const TreasureHuntMapData* treasure = FindTreasureHuntMapData(*context.masterDatas);
    return treasure && treasure->mapId == context.mapManager->mapId ? treasure : nullptr;
}

void TreasureHuntInfo::CreateTreasureHuntTriggers(const FieldContext& context) const {
    if (const TreasureHuntMapData* treasure = FindTreasureOnMap(context))
        MapTriggerCreator::CreateTreasureHuntTrigger(*treasure, context.actionPointManager->treasureHunts,
                                                     *context.triggerManager);
}

void TreasureHuntInfo::RemoveTreasureHunt(const FieldContext& context) const {
    // The current map ID must still be that of the treasure to remove. If it is changed first, the
    // lookup misses the old treasure, whose trigger and point then stay.
    const TreasureHuntMapData* treasure = FindTreasureOnMap(context);
    if (!treasure)
        return;
    context.triggerManager->RemoveByIdWithType(treasure->id, MapTriggerType::Activation);
    context.actionPointManager->treasureHunts.RemoveById(treasure->id);
}

void TreasureHuntInfo::TreasureHuntRefresh(const FieldContext& context) const {
    const TreasureHuntMapData* treasure = FindTreasureOnMap(context);
    MapActionPointManager& points = *context.actionPointManager;
    // An existing point with this ID is kept, so repeated calls don't add a second one.
    if (!treasure || points.treasureHunts.GetById(treasure->id))
        return;
    const auto map = FindTreasureHuntMapItem(*context.userData);
    // The point takes its rarity from the map item in the bag, and falls back to Normal if the
    // item or its master data is missing.
    const ItemData* item = map ? context.masterDatas->masterItemData->GetById(map->itemId) : nullptr;
    const auto point = points.CreateTreasureHunt(
        {treasure->id, treasure->position, treasure->rotationY,
         context.messageResource->fieldMessage.GetMessage(FieldMsgNo::FIELD_MSG_TREASURE_POINT_NAME)},
        item ? RareClass{item->rareRank} : RareClass::Normal);
    point->SetField(*context.field);
    point->SetActive(false);
}

} // namespace game
