/*
 * Compares the current map with the one in the content's master data to tell whether the player is
 * in a group battle's waiting map; an unknown content gives false.
 */
#include "field/info/GroupBattleInfo.h"

#include "data/master/MasterDatas.h"
#include "data/master/activity/MasterGroupFinderData.h"

namespace game {

void GroupBattleInfo::SetInLobbyMap(std::int32_t mapId, std::int32_t contentId, const MasterDatas& masterDatas) {
    const GroupFinderData* content = masterDatas.masterGroupFinderData->GetById(contentId);
    _isInLobbyMap =
        content && content->contentCategory == GroupFinderContentCategory::GroupBattle && content->mapId == mapId;
}

} // namespace game
