#pragma once

#include "core/const/SoundConstant.h"
#include "core/sound/SoundManager.h"
#include "field/housing/edit/HousingGeneralParameter.h"
#include "field/hud/housing/LegacyUIHousingRoomName.h"
#include "menus/housing/edit/LegacyUIHousingMenu.h"

namespace game {

// Hides the other widgets over the room while the window with the choices is minimised.
struct HousingEditPreview {
    template <class Window>
    static void Update(Window& window, HousingGeneralParameter& room) { // once a frame
        if (!window.GetPushedPreview())
            return;
        SoundManager::PlaySE(SoundConstant::SE_UI_SCREEN_OK);
        const bool isBack = !window.IsShown();
        // Change the menu before the window, since the window receives keyboard input once it is restored.
        room.housingMenu->SetMenuType(isBack ? HousingEditMenuMode::Edit : HousingEditMenuMode::PreviewEdit);
        window.ChangePreview();
        room.uiRoomName->SetActive(isBack);
    }
};

} // namespace game
