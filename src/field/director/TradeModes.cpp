#include "field/FieldMain.h"
#include "field/director/FieldSceneDirector.h"
#include "menus/target/TargetOPCMenuMain.h"
#include "menus/trade/TradeOPCMenuMain.h"

namespace game {

void FieldSceneDirector::TransitionTargetOPCMenuMode(std::int32_t characterId, const std::string& name,
                                                     std::int32_t level) {
    using MenuId = TargetOPCMenuMain::MenuId;
    Open(FieldState::TargetOPCMenuMode, _field->sceneList.targetOPCMenu, {},
         [this, characterId, name](const TargetOPCMenuMain& menu) {
             switch (menu.GetResult()) {
                 case MenuId::Trade:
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
                 default: // the menu has done it
                     return;
             }
         })
        .Start(_field->fieldContext, characterId, name, level);
}

// What the player has now may lead quests on, which look at it when walking begins.
void FieldSceneDirector::TransitionTradeOPCMenuMode(bool claimant, std::int32_t characterId, const std::string& name) {
    Open(FieldState::TradeWithOtherPlayer, _field->sceneList.tradeOPCMenuMain, {.isSideMenu = false},
         [this](const TradeOPCMenuMain&) {
             if (_field->GetState() == FieldState::WalkNormal)
                 _field->TransitionWalkStart();
         })
        .Start(_field->fieldContext, claimant, characterId, name);
}

} // namespace game
