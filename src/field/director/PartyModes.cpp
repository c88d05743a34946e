/*
 * Opens the screens for inviting to a party, answering an invitation and leaving a PvP field. The
 * last two act on closing: one clears the answered invitation from the shared list, the other may
 * leave the field.
 */
#include "data/text/FieldMessageResource.h"
#include "data/text/TextUtil.h"
#include "field/FieldMain.h"
#include "field/MapManager.h"
#include "field/director/FieldSceneDirector.h"
#include "field/info/OtherPlayers.h"
#include "menus/party/PartyInviteMenuMain.h"
#include "menus/party/PartyJoinMenuMain.h"
#include "menus/party/PvPExitMenuMain.h"

namespace game {

void FieldSceneDirector::TransitionPartyInviteMenuMode(std::int32_t characterId) {
    Open(FieldState::PartyInviteMenuMode, _field->sceneList.partyInviteMenu, {.isSideMenu = false})
        .Start(characterId, _field->fieldContext);
}

void FieldSceneDirector::TransitionPartyJoinMenuMode(const std::string& name, std::int32_t partyId) {
    // The callback holds its own copy of the name, as it runs after this method has returned.
    Open(FieldState::PartyJoinMenuMode, _field->sceneList.partyJoinMenu, {.isSideMenu = false},
         [this, name, partyId](const PartyJoinMenuMain&) { // also removes duplicate invitations
             _field->others->partyInviteList.Forget([&](const PartyInviteInfo& invitation) {
                 // Both must match: after an answer to Ann's invitation to party 7, Ben's
                 // invitation to party 7 stays in the list.
                 return invitation.partyId == partyId && invitation.characterName == name;
             });
         })
        .Start(name, partyId, _field->fieldContext);
}

void FieldSceneDirector::TransitionPvPExitMenuMode() {
    const FieldContext& context = _field->fieldContext;
    const MapData* const map = context.mapManager->mapData;
    Open(FieldState::PvPExitMenu, _field->sceneList.pvpExitMenu, {.isSideMenu = false},
         [this](const PvPExitMenuMain& menu) {
             // Any result other than 1 leaves the player in the PvP field.
             if (menu.GetResult() == 1)
                 _field->ExitPvPField();
         })
        .Start(context, map ? TextUtil::GetPlaceName(*map, context.messageResource->placeNameMessage) : "");
}

} // namespace game
