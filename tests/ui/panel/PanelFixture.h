#pragma once

#include "app/GlobalData.h"
#include "app/RunningGame.h"
#include "data/text/FieldMessageResource.h"
#include "engine/app/Screen.h"
#include "engine/graphics/Graphics.h"
#include "engine/graphics/Texture.h"
#include "ui/panel/UIBase.h"
#include "ui/panel/UICanvasManager.h"
#include "ui/panel/UIGlobal.h"
#include "ui/panel/UIResource.h"

#include <memory>
#include <utility>
#include <vector>

namespace game {

// Runs the client with all resources that panels need.
class PanelFixture : public RunningGame {
protected:
    PanelFixture() {
        EnterField();
        GlobalData::LoadLocalForTitle();
        while (!GlobalData::IsReadyLocalData())
            driver->Skip(1);
    }
    // Loads the textures, strings and templates of the field.
    void LoadForField() {
        GlobalData::messageResource->Load(*GlobalData::saveData);
        UIResource::commonInit(*GlobalData::saveData);
        UIResource::fieldInit(*GlobalData::saveData);
        while (!UIResource::fieldCheckLoadingFinished() || !GlobalData::messageResource->IsReady())
            driver->Skip(1);
        GlobalData::messageResource->Apply();
    }

    template <class T, class... Arguments>
    static std::shared_ptr<T> Open(Arguments&&... arguments) {
        return UIGlobal::uiManager->instantiateAndAdd(
            std::make_shared<T>(GetLayer(), std::forward<Arguments>(arguments)...));
    }
    static UICanvas& GetLayer() { return UICanvasManager::getCanvas(UICanvasList::UICANVAS_SIDE_MENU); }

    void Resize(int width, int height) {
        driver->ResizeScreen(width, height);
        driver->Frames(3);
    }
    // Converts a virtual point to pixels of the screenshot.
    static engine::Vector2 ToScreen(std::int32_t x, std::int32_t y) {
        const UICoordinateSystem& coords = UIGlobal::uiScreen->getCoords();
        return {static_cast<float>(coords.convertToActualScreenX(x)),
                static_cast<float>(coords.convertToActualScreenY(y))};
    }
    // Returns the colour of this point in the last frame.
    static engine::Color32 GetColor(std::int32_t x, std::int32_t y) {
        const engine::Vector2 point = ToScreen(x, y);
        const std::vector<std::uint8_t> pixel = engine::Graphics::GetScreen()->Read(
            static_cast<std::int32_t>(point.x), static_cast<std::int32_t>(point.y), 1, 1);
        return {pixel[0], pixel[1], pixel[2], pixel[3]};
    }
};

// Loads the field's resources before the members of the derived class are constructed.
class LoadedPanelFixture : public PanelFixture {
protected:
    LoadedPanelFixture() { LoadForField(); }
};

} // namespace game
