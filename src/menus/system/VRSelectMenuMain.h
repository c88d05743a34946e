#pragma once

#include "core/state/IScene.h"
#include "field/hud/SidePanelData.h"
#include "menus/config/UIConfigData.h"
#include "ui/panel/UIControllableObserver.h"

#include <cstdint>
#include <memory>

namespace game {

class FieldMessageResource;
class ImproveUISidePanelController;
class LegacyUIConfigExplanation;
class LegacyUIConfigWindow;
class LegacyUICreator;
class SaveData;
enum class VRType;

// Lets the player choose the mode that the field's VR button switches to. The menu opens a level of the side panel, and
// finishes when the player closes that level. The owner then reads the result.
class VRSelectMenuMain final : public IScene, public ISidePanelMenu, public UIControllableObserverListner {
public:
    VRSelectMenuMain();
    ~VRSelectMenuMain() override;

    void Start(ImproveUISidePanelController& sidePanel, const FieldMessageResource& message, const SaveData& saveData,
               const LegacyUICreator& uiCreator);
    VRType GetResult() const { return static_cast<VRType>(_config.currentValue); }
    bool IsClose() const { return _isClose; } // whether the player has closed the whole side panel

    void Destroy() override;
    void Update() override;
    bool IsFinished() override { return _state == StateId::Null; }

private:
    enum class StateId : std::int32_t { Null = 0, Init = 2, Select = 3, Release = 4 };

    void OnPointerUpMenuButton(ImproveUISidePanel& /*panel*/, std::int32_t /*tag*/) override {}
    void OnPointerUpMenuBackButton(bool close) override;
    void CalledChangedScreenSize() override;
    void TotalizedEnableStatedChanged(bool enable) override;
    void Init();
    void LocateObjects();
    void OnChangeConfig(const UIConfigData& data);

    StateId _state = StateId::Null;
    bool _isClose = false;
    ImproveUISidePanelController* _sidePanel = nullptr;
    const FieldMessageResource* _message = nullptr;
    const LegacyUICreator* _uiCreator = nullptr;
    SidePanelData _panelData{*this};
    UIConfigData _config;
    std::shared_ptr<UIControllableObserver> _uiObserver;
    std::unique_ptr<LegacyUIConfigWindow> _uiConfigWindow;
    std::unique_ptr<LegacyUIConfigExplanation> _uiConfigExplanation;
};

} // namespace game
