/*
 * Opens the menu for a targeted player and the trade screen. The target menu only returns a
 * choice; its closing callback then starts the matching transition for the same player, so the
 * chosen screen opens after the target menu is done. Trading can also be started directly, with
 * the claimant flag telling which side asked.
 */
#include "field/FieldMain.h"
#include "field/director/FieldSceneDirector.h"
#include "menus/target/TargetOPCMenuMain.h"
#include "menus/trade/TradeOPCMenuMain.h"

namespace game {

void FieldSceneDirector::TransitionTargetOPCMenuMode(std::int32_t characterId, const std::string& name,
                                                     std::int32_t level) {
    using MenuId = TargetOPCMenuMain::MenuId;
    // The ID and name are copied into the callback, because the caller's string may be gone when
    // the menu closes.
    Open(FieldState::TargetOPCMenuMode, _field->sceneList.targetOPCMenu, {},
         [this, characterId, name](const TargetOPCMenuMain& menu) {
             switch (menu.GetResult()) {
                 case MenuId::Trade:
                     // True makes the local player the one who asks for the trade.
                     return TransitionTradeOPCMenuMode(true, characterId, name);
                 case MenuId::AddFriendList:
                     return TransitionFriendRegistMode(characterId);
                 case MenuId::InviteGuild:
                     return TransitionInviteBondWithOPC(characterId, name);
                 case MenuId::Duel:
                     return TransitionDuelMenuMode(true, characterId, name);
                 case MenuId::PartyInvite:
                     return TransitionPartyInviteMenuMode(characterId);
                 case MenuId::InviteZephCardBattle:
                     return TransitionZephCardBattleInviteMode(characterId, name);
                 default: // already handled by the menu
                     return;
             }
         })
        .Start(_field->fieldContext, characterId, name, level);
}

// The traded items may advance quests, which are checked when walking starts.
void FieldSceneDirector::TransitionTradeOPCMenuMode(bool claimant, std::int32_t characterId, const std::string& name) {
    Open(FieldState::TradeWithOtherPlayer, _field->sceneList.tradeOPCMenuMain, {.isSideMenu = false},
         [this](const TradeOPCMenuMain&) {
             // Restarts walking only from the normal walking state; if the field is in any other
             // state by then, that state is left undisturbed.
             if (_field->GetState() == FieldState::WalkNormal)
                 _field->TransitionWalkStart();
         })
        .Start(_field->fieldContext, claimant, characterId, name);
}

} // namespace game
