#include "data/player/SaveData.h"
#include "field/FieldMain.h"
#include "field/director/FieldSceneDirector.h"
#include "menus/field/ChangePlayModeMenuMain.h"
#include "menus/field/SetHomePointMenu.h"
#include "menus/system/LogoutMenuMain.h"
#include "net/message/battle/BattleStartMessages.h"

namespace game {

void FieldSceneDirector::TransitionLogoutMenuMode(bool bootSystemMenu) {
    _field->PauseAutoBattle();
    Open(FieldState::LogoutMenuMode, _field->sceneList.logoutMenu,
         {.isSideMenu = false, .staysSideMenu = bootSystemMenu},
         [this](const LogoutMenuMain& menu) {
             if (menu.GetResult())
                 _field->SetUIFieldControlEnabled(false);
             _field->ResumeAutoBattle();
             _field->CheckAutoBattleButtonView();
         })
        .Start(*_field);
}

void FieldSceneDirector::TransitionChangePlayModeMenuMode(bool bootSystemMenu) {
    using Result = ChangePlayModeMenuMain::MenuResult;
    Open(FieldState::ChangePlayModeMenuMode, _field->sceneList.changePlayModeMenu,
         {.isSideMenu = false, .staysSideMenu = bootSystemMenu},
         [this](const ChangePlayModeMenuMain& menu) {
             switch (menu.GetResult()) {
                 case Result::Multi:
                     return _field->SendSoloMode(SoloMode::Multi);
                 case Result::Solo:
                     return _field->SendSoloMode(SoloMode::Solo);
                 case Result::Bond:
                     return _field->SendSoloMode(SoloMode::Bond);
                 default:
                     return;
             }
         })
        .Start(_field->fieldContext);
}

void FieldSceneDirector::TransitionHomePointMode(std::int32_t homePointId) {
    Open(FieldState::SetHomePoint, _field->sceneList.homePointMenu, {.isSideMenu = false, .staysSideMenu = false})
        .Start(_field->fieldContext, _field->fieldContext.saveData->fieldData.mapId, homePointId);
}

} // namespace game
