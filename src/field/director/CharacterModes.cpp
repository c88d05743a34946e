/*
 * Opens the menus for items, equipment, jobs, skills and status. The methods pass Open() a field
 * state, a scene slot and options, then call Start() on the scene it returns. Where a menu's
 * result matters, a callback reads it on closing and may move on to another scene: the item menu
 * can lead to a warp, the shop or a change of appearance, the status menu to the shop or an
 * achievement.
 */
#include "charcreate/CharacterCreateType.h"
#include "data/master/quest/MasterAchieveData.h"
#include "field/FieldMain.h"
#include "field/director/FieldSceneDirector.h"
#include "field/hud/LegacyUIHardwareInfo.h"
#include "field/hud/UICommonField.h"
#include "field/quest/QuestManager.h"
#include "menus/MenuTypes.h"
#include "menus/dresser/DresserMenuMain.h"
#include "menus/item/ItemMenuMain.h"
#include "menus/job/JobChangeMenuMain.h"
#include "menus/jobweapon/JobWeaponMenuMain.h"
#include "menus/quest/QuestMenuMain.h"
#include "menus/recycle/EquipRecycleMenuMain.h"
#include "menus/skill/SkillMenuMain.h"
#include "menus/smithing/BlackSmithMenuMain.h"
#include "menus/status/StatusMenuMain.h"
#include "menus/synthesis/ItemSynthesisMenuMain.h"

namespace game {

void FieldSceneDirector::TransitionItemMenuMode() {
    using Result = ItemMenuMain::MenuResult;
    _field->inventoryRequests.clear(); // discard requests that never got a response
    Open(FieldState::ItemMenuMode, _field->sceneList.itemMenu, {}, [this](const ItemMenuMain& menu) {
        // Stored before the switch, because TransitionCharacterCreateMode() reads it for the items
        // that change the appearance. It is overwritten at each closing, so no item from an
        // earlier visit remains.
        _noUseItem = menu.GetResult().noUseItem;
        switch (const Result result = menu.GetResult().menuResult) {
            case Result::Default:
                return;
            case Result::Teleport:
                return _field->MapChangeToWarpPoint();
            case Result::WebShop:
                return TransitionWebShopMode(false, WebShopBootType::Shop, 0);
            // The two beauty salon results pass true for oddEyeMode and hairSplitMode, the default
            // branch passes false for both.
            case Result::OddEyeBeautySalonForPlayer:
                return TransitionCharacterCreateMode(CharacterCreateType::BeautySalonForPlayer, true, true);
            case Result::OddEyeBeautySalonForPartner:
                return TransitionCharacterCreateMode(CharacterCreateType::BeautySalonForPartner, true, true);
            default:
                // Works only while every remaining MenuResult has the same number as its
                // CharacterCreateType. A new result that means something else needs its own case
                // above.
                return TransitionCharacterCreateMode(static_cast<CharacterCreateType>(result), false, false);
        }
    }).Start(_field->fieldContext);
}

void FieldSceneDirector::TransitionItemSynthesisMenuMode() {
    Open(FieldState::ItemSynthesisMenuMode, _field->sceneList.itemSynthesisMenu, {.isFullScreen = true})
        .Start(_field->fieldContext);
}

void FieldSceneDirector::TransitionJobWeaponMenuMode() { OpenJobWeaponMenu(JobWeaponMenuMode::Build); }
void FieldSceneDirector::TransitionJobWeaponMenuModeInQuestMenu() { OpenJobWeaponMenu(JobWeaponMenuMode::Quest); }
void FieldSceneDirector::TransitionJobWeaponMenuModeInAbilitySelectionMenu() {
    OpenJobWeaponMenu(JobWeaponMenuMode::AbilitySelection);
}
// Clearing the flags first limits ShowQuestChanges() to what changed while the menu was open. The
// three methods above differ only in the mode passed to Start().
void FieldSceneDirector::OpenJobWeaponMenu(JobWeaponMenuMode mode) {
    _field->fieldContext.questManager->ClearFlagChanged();
    Open(FieldState::JobWeaponMenuMode, _field->sceneList.jobWeaponMenu, {}, [this](const JobWeaponMenuMain&) {
        ShowQuestChanges();
    }).Start(_field->fieldContext, mode);
}

void FieldSceneDirector::TransitionSkillMenuMode() {
    Open(FieldState::SkillMenuMode, _field->sceneList.skillMenu, {}).Start(_field->fieldContext);
}

// Shares state and scene slot with the method below; only the last argument of Start() tells the
// two apart.
void FieldSceneDirector::TransitionJobChangeMenuMode() {
    Open(FieldState::JobChangeMenuMode, _field->sceneList.jobChangeMenu, {}).Start(_field->fieldContext, false);
}
void FieldSceneDirector::TransitionJobChangeAnywhereMenuMode() {
    Open(FieldState::JobChangeMenuMode, _field->sceneList.jobChangeMenu, {}).Start(_field->fieldContext, true);
}

void FieldSceneDirector::TransitionEquipRecycleMenuMode() {
    Open(FieldState::EquipRecycleMenuMode, _field->sceneList.equipRecycleMenu, {}).Start(_field->fieldContext);
}

void FieldSceneDirector::TransitionDresserMenu() {
    Open(FieldState::DresserMenuMode, _field->sceneList.dresserMenu, {}).Start(_field->fieldContext);
}

void FieldSceneDirector::TransitionBlacksmithMode(bool /*bootSystemMenu*/, BlackSmithBootType firstPage) {
    Open(FieldState::BlacksmithMode, _field->sceneList.blackSmith, {}).Start(_field->fieldContext, firstPage);
}

void FieldSceneDirector::TransitionStatusMenuMode(bool /*bootSystemMenu*/) {
    // An open quest menu handles the request itself, so no second scene is opened on top of it
    // here.
    if (_field->sceneList.questMenu) // the quest menu is open, and the partner suggested the status menu there
        return _field->sceneList.questMenu->LeaveForStatusMenu();
    _field->uiCommon->uiHardwareInfo->SetActive(false); // the status menu shows the player's money in this area
    Open(FieldState::StatusMenuMode, _field->sceneList.statusMenu, {.isFullScreen = true},
         [this](const StatusMenuMain& menu) {
             // The shop takes precedence: an achievement chosen as well would be ignored.
             if (menu.IsTransitionWebShop())
                 return TransitionWebShopMode(false, WebShopBootType::GemShop, 0);
             if (const AchieveData* const achieve = menu.GetTransitionAchieveResult()) {
                 // Opens the quest menu on achievements with this one selected first. Without a
                 // chosen achievement the pointer is null and nothing follows.
                 auto start = QuestMenuStartInfo::InitByStartType(QuestMenuStartType::Achievement, false);
                 start.firstSelectItemId = achieve->id;
                 TransitionQuestMenuModeWithParam(start);
             }
         })
        .Start(_field->fieldContext);
}

} // namespace game
