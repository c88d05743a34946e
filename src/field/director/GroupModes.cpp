/*
 * Opens the scenes for duels, the group finder popup and the group battle ranking. The popup
 * methods share OpenGroupFinderPopup, which fills the slot and attaches one finish callback, and
 * then start the returned scene with their own menu type. What follows depends on the result of
 * the popup: a map change, or a start or stop of matching. The ranking leads to the content exit
 * whenever it finishes.
 */
#include "character/runtime/Character.h"
#include "character/runtime/CharacterManager.h"
#include "field/FieldMain.h"
#include "field/FieldWorld.h"
#include "field/director/FieldSceneDirector.h"
#include "field/hud/ImproveUISidePanelController.h"
#include "field/hud/UIField.h"
#include "field/info/OtherPlayers.h"
#include "menus/duel/DuelMenuMain.h"
#include "menus/groupfinder/GroupBattleRankingMain.h"
#include "menus/groupfinder/GroupFinderPopupMain.h"

// Activities with other players: duels, and the group finder.

namespace game {
namespace {

using GroupPopup = GroupFinderPopupMain::MenuType;

// Leaves the side panel alone if it has no panels. Called before the popup for fixed members and
// before the ranking, neither of which opens as a side menu.
void CloseSideMenus(const FieldMain& field) {
    ImproveUISidePanelController& sidePanel = *field.uiField->uiImproveSidePanel;
    if (sidePanel.GetPanelCount() > 0)
        sidePanel.PopAll();
}

} // namespace

void FieldSceneDirector::TransitionDuelMenuMode(bool isClaimant, std::int32_t characterId, const std::string& name) {
    // Has to come before Open: a request that arrives while a duel menu is in the slot is dropped,
    // and the first menu keeps its opponent.
    if (_field->sceneList.duelMenu)
        return;
    const auto other = _field->fieldContext.characterManager->GetUserById(characterId);
    DuelMenuMain& menu = Open(FieldState::DuelMenuMode, _field->sceneList.duelMenu, {});
    menu.Start(_field->fieldContext, _field->netField->netPvPDuel, isClaimant);
    // The opponent may have no character here, in which case GetUserById gives null and the level
    // is passed as 0. The name comes from the caller, so it is known either way.
    menu.SetOtherPC(characterId, name, other ? other->level : 0);
}

// Returns the scene before it is started, so the caller has to call Start on it.
GroupFinderPopupMain& FieldSceneDirector::OpenGroupFinderPopup() {
    return Open(FieldState::GroupAttendConfirmMode, _field->sceneList.groupFinderPopupMenu, {.isSideMenu = false},
                [this](const GroupFinderPopupMain& menu) {
                    const std::int32_t change = menu.GetMatchingInfoChangeValue();
                    // A content result wins over the matching change: with ContentEnter and a
                    // change of 1, just the map changes. Without a content result, 1 starts
                    // matching, -1 aborts it, and 0 does nothing.
                    if (menu.GetResult() == GroupFinderPopupResult::ContentExit)
                        _field->MapChangeForGroupFinderContentExit();
                    else if (menu.GetResult() == GroupFinderPopupResult::ContentEnter)
                        _field->MapChangeForGroupFinderContentEnter();
                    else if (change > 0)
                        _field->others->matchingInfo.MatchingStart(MatchingType::BossMatching);
                    else if (change < 0)
                        _field->others->matchingInfo.MatchingAbort();
                });
}

void FieldSceneDirector::TransitionGroupFinderPopupForEntryCancel(GroupFinderInfoList& list) {
    OpenGroupFinderPopup().Start(GroupPopup::EntryCancel, list, _field->fieldContext);
}
void FieldSceneDirector::TransitionGroupFinderPopupForPartyEntry(GroupFinderInfoList& list) {
    OpenGroupFinderPopup().Start(GroupPopup::PartyEntry, list, _field->fieldContext);
}
void FieldSceneDirector::TransitionGroupFinderPopupForCancelParty(GroupFinderInfoList& list) {
    OpenGroupFinderPopup().Start(GroupPopup::CancelParty, list, _field->fieldContext);
}
void FieldSceneDirector::TransitionGroupFinderPopupForFixMember(GroupFinderInfoList& list) {
    CloseSideMenus(*_field);
    OpenGroupFinderPopup().Start(GroupPopup::SelectionFixMember, list, _field->fieldContext);
}
void FieldSceneDirector::TransitionGroupFinderPopupForContentReward(GroupFinderInfoList& list) {
    OpenGroupFinderPopup().Start(GroupPopup::ContentReward, list, _field->fieldContext);
}
void FieldSceneDirector::TransitionGroupFinderPopupForContentExit(GroupFinderInfoList& list) {
    OpenGroupFinderPopup().Start(GroupPopup::ContentExit, list, _field->fieldContext);
}

void FieldSceneDirector::TransitionGroupBattleRankingMode() {
    CloseSideMenus(*_field);
    Open(FieldState::GroupBattleRankingMode, _field->sceneList.groupBattleRankingMenu, {.isSideMenu = false},
         [this](const GroupBattleRankingMain&) { _field->MapChangeForGroupFinderContentExit(); })
        .Start(_field->fieldContext);
}

} // namespace game
