/*
 * Builds the rows of the party's member list by joining each member's data with the job and map
 * names from the master data. Both list builders keep the order of the party's own list and send
 * each chosen member through CreatePartyRow. They differ in which members they take and which
 * button a row gets.
 */
#include "menus/party/UIPartyMemberItemData.h"

#include "data/master/MasterDatas.h"
#include "data/master/job/MasterJobData.h"
#include "data/master/map/MasterMapData.h"
#include "data/player/SaveData.h"
#include "data/player/UserData.h"
#include "data/player/social/PartyMemberList.h"
#include "data/text/FieldMessageResource.h"
#include "data/text/TextUtil.h"
#include "field/FieldContext.h"
#include "net/message/social/PartyMessages.h"

namespace game {
namespace {

using PartyButton = UIPartyMemberItemData::ButtonType;

// A job or map that the master data doesn't know gives a null pointer and an empty name; the row
// is still created.
UIPartyMemberItemData CreatePartyRow(const PartyMemberInfo& member, PartyButton button, const FieldContext& context) {
    const JobData* const job = context.masterDatas->masterJobData->GetById(member.jobId);
    // The map is looked up by its display ID, not by the member's raw map ID, so the name belongs
    // to the map that the display ID stands for.
    const MapData* const map = context.masterDatas->masterMapData->GetById(FieldData::GetDisplayId(member.mapId));
    return {.characterId = member.characterId,
            .characterName = member.characterName,
            .jobId = member.jobId,
            .jobName = job ? job->jobName : "",
            .jobLevel = member.jobLevel,
            .mapName = map ? TextUtil::GetPlaceName(*map, context.messageResource->placeNameMessage) : "",
            .logOutMinute = member.logOutMinute,
            .roleType = member.roleType,
            .buttonType = button};
}

} // namespace

UIPartyMemberItemDataList::Rows UIPartyMemberItemDataList::CreateForLeaveOrRemove(const PartyMemberList& party,
                                                                                  const FieldContext& context) {
    Rows rows;
    for (const PartyMemberInfo& member : party.partyMembers) {
        // The player's own row offers Leave, and the others offer Remove. Leadership isn't
        // examined here.
        const bool isOwn = member.characterId == context.saveData->GetPlayer().id;
        rows.push_back(CreatePartyRow(member, isOwn ? PartyButton::Leave : PartyButton::Remove, context));
    }
    return rows;
}

UIPartyMemberItemDataList::Rows UIPartyMemberItemDataList::CreateForChangeLeader(const PartyMemberList& party,
                                                                                 const FieldContext& context) {
    // Depends on the player, not on the row, so it is chosen once. In a party of four, the leader
    // gets three rows with Change, and another member gets the same three rows with the button
    // hidden.
    const PartyButton button = context.userData->partyInfo.IsLeader() ? PartyButton::Change : PartyButton::Invisible;
    Rows rows;
    for (const PartyMemberInfo& member : party.partyMembers)
        if (member.roleType != PartyRoleType::Leader)
            rows.push_back(CreatePartyRow(member, button, context));
    return rows;
}

} // namespace game
