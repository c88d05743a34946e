/*
 * Opens the bond menus and the notice board. The create and hideout menus change the map in place
 * when they report a change, and the notice board can lead on to the web shop. The recruitment and
 * invitation scenes have no finish callback, so nothing follows from them here.
 */
#include "field/FieldMain.h"
#include "field/director/FieldSceneDirector.h"
#include "menus/MenuTypes.h"
#include "menus/guildlife/BondAcceptInviteMenuMain.h"
#include "menus/guildlife/BondAutoRecruitmentMenuMain.h"
#include "menus/guildlife/BondCreateMenu.h"
#include "menus/guildlife/BondInviteMenuMain.h"
#include "menus/hideout/BondHideoutMenuMain.h"
#include "menus/noticeboard/NoticeBoardMain.h"

namespace game {

void FieldSceneDirector::TransitionBondCreateMenuMode(bool) {
    Open(FieldState::BondCreateMenuMode, _field->sceneList.bondCreateMenu, {}, [this](const BondCreateMenu& menu) {
        // Closing the menu without a change leaves the player on the map as it is.
        if (menu.IsBondChanged())
            _field->MapChangeInPlace();
    }).Start(_field->fieldContext);
}

void FieldSceneDirector::TransitionBondAutoRecruitmentMenuMode() {
    Open(FieldState::BondAutoRecruitmentMenuMode, _field->sceneList.bondAutoRecruitmentMenu, {.isSideMenu = false})
        .Start(_field->fieldContext);
}

void FieldSceneDirector::TransitionInviteBondWithOPC(std::int32_t characterId, const std::string& name) {
    Open(FieldState::BondInviteMode, _field->sceneList.bondInviteMenu, {.isSideMenu = false})
        .Start(_field->fieldContext, characterId, name);
}

// Takes the id of the bond, where TransitionInviteBondWithOPC takes that of a character. Both are
// std::int32_t, so the compiler won't notice a mix-up.
void FieldSceneDirector::AcceptInviteBondFromOPC(std::int32_t bondId, const std::string& name) {
    Open(FieldState::BondAcceptInviteMode, _field->sceneList.bondAcceptInviteMenu, {.isSideMenu = false})
        .Start(_field->fieldContext, bondId, name);
}

void FieldSceneDirector::TransitionBondHideoutMenuMode(bool) {
    Open(FieldState::BondHideoutMenuMode, _field->sceneList.bondHideoutMenu, {},
         [this](const BondHideoutMenuMain& menu) {
             if (menu.GetResult())
                 _field->MapChangeInPlace();
         })
        .Start(_field->fieldContext);
}

void FieldSceneDirector::TransitionNoticeBoardMode(std::int32_t noticeBoardId) {
    Open(FieldState::NoticeBoard, _field->sceneList.noticeBoard, {}, [this](const NoticeBoardMain& menu) {
        // Runs when the board finishes, so the shop follows the board and isn't opened from within
        // it.
        if (menu.IsNextWebShop())
            TransitionWebShopMode(false, WebShopBootType::Shop, 0);
    }).Start(_field->fieldContext, noticeBoardId);
}

} // namespace game
