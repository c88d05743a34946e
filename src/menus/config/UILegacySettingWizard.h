#pragma once

#include "data/player/ConfigData.h"
#include "menus/config/UIConfigData.h"
#include "ui/menuwidgets/settings/UIConfigEachSetting.h"
#include "ui/widgets/LegacyUIObjectBase.h"

#include <array>
#include <cstdint>
#include <functional>
#include <memory>
#include <optional>
#include <vector>

namespace game {

class Authenticate;
class CharacterInput;
class CharacterManager;
class FieldMessageResource;
class GameConfigData;
class IResource;
class LegacyUIConfigMessageWindow;
class LegacyUIConfigPopupMenu;
class LegacyUICreator;
class LegacyUIRawImageButton;
class MapManager;
class SaveData;
class SettingWizardHints;
class UICanvas;
class UIPageDot;
class UIPopupWindow;
class UIWebView;
class UIWrapEffect;

struct SettingWizardServices {
    UICanvas& canvas;
    CharacterInput* characterInput; // null in the field, where the wizard skips the control exercises
    CharacterManager& characterManager;
    MapManager& mapManager;
    const FieldMessageResource& message;
    SaveData& saveData;
    const GameConfigData& gameConfigData;
    const Authenticate& authenticate;
    const LegacyUICreator& uiCreator;
    bool farDistance = false; // a longer range for low-quality real-time shadows, as in houses
};

// Guides players through the graphics and camera settings over a live scene, page by page, and applies each choice
// immediately. New players first practise moving and looking around. The owner updates it once per frame until it has
// finished, and then saves the settings.
class UILegacySettingWizard {
public:
    using Tag = UIConfigData::ConfigTag;

    explicit UILegacySettingWizard(const SettingWizardServices& services);
    ~UILegacySettingWizard();
    UILegacySettingWizard(const UILegacySettingWizard&) = delete;

    // Visual effects that guide the player: one points at the next button, the other shows a gesture.
    void SetGuideResource(std::shared_ptr<IResource> resource) { _guideResource = std::move(resource); }
    void SetMoveGuideResource(std::shared_ptr<IResource> resource) { _moveGuideResource = std::move(resource); }
    std::function<void(Tag)> changeConfig; // receives the setting of each opened page

    void Update();
    bool IsFinished() const { return _state == StateId::Closing; }
    void SetCanFinish(bool canFinish); // outside the field, the wizard can't finish before this is set
    void SetEnabled(bool enabled);
    void CalledChangedScreenSize();

    // Returns the pages in order, without those that have no effect with the current settings.
    static std::vector<Tag> GetPages(const ConfigData& config);

private:
    enum class StateId {
        Init = 0,
        Explanation = 1,
        PlayerControl = 2,
        CameraControl = 3,
        GraphicLevel = 4,
        Config = 5,
        Closing = 6,
    };
    enum ButtonId : std::size_t { Reset, Back, Next, End, Manual, ButtonCount };

    bool IsField() const { return !_services.characterInput; }
    bool CanFinish() const { return IsField() || _canFinish; }
    bool IsLastConfig() const;
    ConfigData& GetConfig() const;
    const std::string& GetText(std::int32_t message) const;
    LegacyUIRawImageButton& GetButton(ButtonId id) const { return *_buttons[id]; }

    void SetState(StateId state);
    void Init();
    void CreateButtons();
    void AskLevel();
    std::int32_t GetAnswer(); // returns the popup's result, and then closes the popup
    void UpdateControl();
    void ApplyLevel(std::size_t level);

    // Pages
    void UpdateConfig();
    void UpdateButtons();
    void TurnPage(std::int32_t step);
    void ShowPage(Tag tag);
    void FollowCameras();
    void ResetPage();
    void OnConfigValueChange(std::int32_t value, UIConfigEachSetting& setting);
    void ChangeSetting(Tag tag, std::int32_t value);
    void OpenManual();
    void SetActiveUI(bool active);

    void LocateObjects();
    void LocateGuide() const;
    void ShowControlArea();
    std::string GetHint() const;

    const SettingWizardServices _services;
    const ConfigData _backupConfigData; // the initial settings
    LegacyUIObjectBase _root;
    StateId _state = StateId::Init;
    std::shared_ptr<IResource> _guideResource, _moveGuideResource;
    std::shared_ptr<UIWrapEffect> _guideEffect;
    std::unique_ptr<SettingWizardHints> _hints;
    float _controlInterval = 0; // seconds until the next exercise, once the current one is done
    std::shared_ptr<UIPopupWindow> _uiPopupWindow;
    std::shared_ptr<UIWebView> _uiWebView;

    std::array<std::unique_ptr<LegacyUIRawImageButton>, ButtonCount> _buttons;
    std::unique_ptr<LegacyUIConfigPopupMenu> _uiConfigPopup;
    std::unique_ptr<LegacyUIConfigMessageWindow> _uiMessageWindow;
    std::shared_ptr<UIPageDot> _pageDot;
    Tag _page{};
    std::optional<UIConfigEachSetting> _setting; // setting of the current page
    std::int32_t _currentCameraDistance = 0, _currentCameraType = 0;
    bool _canFinish = false;
};

} // namespace game
