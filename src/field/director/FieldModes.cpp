#include "field/FieldMain.h"
#include "field/director/FieldSceneDirector.h"
#include "menus/system/LogoutMenuMain.h"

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

} // namespace game
