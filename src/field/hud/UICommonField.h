#pragma once

#include "ui/panel/UIBase.h"

#include <array>
#include <cstdint>
#include <memory>

namespace game {

class LegacyUIHardwareInfo;
class LegacyUIIconButton;
class LegacyUIRawImageButton;
class LegacyUITemporaryRewardBoxButton;
class UIGroupBattlePointGauge;
class UIGroupBattleTimer;
class UIInformationMessage;
class UILoadingScreen;
class UIBattleStartEffect;
class UILogWindowController;
class UIPopupMessageManager;
struct FieldContext;

// The permanent part of the field's HUD: chat, speech balloons, ticker, device status, the buttons at the lower right,
// and the loading screen. The field creates it first, and shows and hides the buttons.
class UICommonField final : public UIBase {
public:
    explicit UICommonField(UICanvas& canvas);
    ~UICommonField() override;

    void createLoading(const FieldContext& fieldContext); // creates the loading screen
    void createField(const FieldContext& fieldContext);   // creates all other widgets, once their files are loaded

    // Call once a frame. The loading screen opens when loading takes long, and closes when everything is loaded.
    // `showsAllLoads`: a page or scene is waiting for its files, so all loads count, not only downloads.
    void UpdateLoading(float deltaTime, bool showsAllLoads);

    // Called when a menu takes over the whole screen, and when it releases it.
    void startFullScreen();
    void stopFullScreen();
    void HideButtons();                                     // hides the buttons at the lower right
    void SetRoundTripTime(std::int32_t milliseconds) const; // -1 without a connection

    void CalledChangedScreenSize() override { locateObjects(); }

    std::shared_ptr<UILoadingScreen> uiLoadingScreen;
    // Null until createField has been called.
    std::shared_ptr<UIPopupMessageManager> uiPopupMessageManager;
    std::shared_ptr<UILogWindowController> uiLogWindowController;
    std::shared_ptr<UIBattleStartEffect> uiBattleStartEffect; // hidden until a battle begins
    std::unique_ptr<UIInformationMessage> uiInformationMessage;
    std::unique_ptr<LegacyUIHardwareInfo> uiHardwareInfo;
    std::unique_ptr<LegacyUIRawImageButton> uiVRButton, finishActionButton, uiRideStartButton;
    std::unique_ptr<LegacyUIIconButton> screenShotButton;
    std::unique_ptr<LegacyUITemporaryRewardBoxButton> uiTemporaryRewardBoxButton;
    std::unique_ptr<UIGroupBattlePointGauge> uiGroupBattlePointGauge;
    std::unique_ptr<UIGroupBattleTimer> uiGroupBattleTimer;

protected:
    void destroyObjects() override;
    void updateNormal() override;
    void afterInstantiateOrResume(bool instantiate) override;
    void afterCalledSetSuspendOrSetDestroy(bool suspend) override;

private:
    std::unique_ptr<LegacyUIRawImageButton> CreateButton() const;
    void SetStatusActive(bool active);
    void locateObjects();

    const FieldContext* _fieldContext = nullptr;                     // null until createField has been called
    float _loadingSuspendLoadingTime = 0, _loadingShowDelayTime = 0; // seconds
    std::int32_t _loadingMostRequests = 0; // maximum number of concurrent requests since the loading screen opened
};

} // namespace game
