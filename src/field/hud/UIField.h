#pragma once

#include "ui/panel/UIControllable.h"

#include <array>
#include <cstdint>
#include <memory>
#include <optional>

namespace game {

class CameraSnapControl;
class FieldMain;
class FieldSideMenus;
class ImproveUISidePanelController;
class LegacyUICampaignMenuIcon;
class LegacyUIFieldIconMenu;
class LegacyUIHousingRoomMenuButtons;
class LegacyUINoticeIconWindow;
class LegacyUIPanelMissionIcon;
class LegacyUIRawImageButton;
class LegacyUIShopBanner;
class LegacyUIShopIcon;
class UIFieldAssistant;
class UIFieldBossMatchingMessage;
class UIFieldBuffList;
class UIFieldCharacterManager;
class UIFieldControlStick;
class UIFieldMiniMap;
class UIFieldTargetMenu;
class UIGroupFinderJoinStopButton;
class UIGroupFinderStateInfo;
class UIMenuButton;
class UIReceiveAssistantInfoMessage;
class UIRideHarvestIcon;
class UIWrapEffect;
class UIWrapText;
enum class NoticeIconType;
enum class SoloMode;

// The field's HUD while the player walks: names, mini map, buttons, notices and the side panel. The field controls its
// visibility, polls its buttons once a frame, and handles them.
class UIField final : public UIControllable {
public:
    explicit UIField(FieldMain& field);
    ~UIField() override;

    void show(bool isSideMenu); // call this when the player can walk again; `isSideMenu`: the side panel is open
    void hide();                // hides the mini map, map names, map and channel buttons, banner and notices
    // Called when a menu takes over the whole screen, and when it releases it. `isSideMenu`: the side panel stays
    // visible.
    void startFullScreen(bool isSideMenu = false);
    void stopFullScreen();
    bool IsFullScreen() const { return _isFullScreen; }
    bool IsOpenSideMenu() const;

    // HUD elements that depend on the current map and channel.
    void SetQuestEventFlag(bool flag) { _isQuestEvent = flag; }
    bool IsQuestEvent() const { return _isQuestEvent; }
    void SetPvPExitButtonEnable(bool enable) { _isPvPExitButtonEnable = enable; }
    void SetHousingActive(bool active) { _isHousingActive = active; }
    void SetShowDungeonExitButton(bool show);
    bool IsShowDungeonExitButton() const { return !_hideExitFlag; }
    void setChannelMode(std::int32_t id, SoloMode type);

    void HideAutoRunButton();
    void ViewAutoRunButton(); // unless the side panel is open
    void HideAutoBattleButton();
    void ShowAutoBattleButton();

    void UpdateHousingRoomOwner(); // call after the room has changed, or has become a favourite

    void UpdateNoticeIcon(NoticeIconType type, std::int32_t unReadNum) const;
    void NeedToShowNoticeButton(); // call after all UpdateNoticeIcon calls: shows the button if there are notices
    bool GetNoticeIconPushedFlag(NoticeIconType type) const;
    void PushNoticeIcon();   // opens or closes the notices if their button was pressed
    void PlayNoticeEffect(); // animates a new notice

    void UpdateFieldBuffList(); // switches between the list's two views if its button was pressed
    void RefreshBuffs();        // call when the player's buffs have changed
    void SetGemCount(std::int32_t count);
    void SetFreeGachaCount(std::int32_t count);
    void SetPresentBoxCount(std::int32_t count);

    bool ShowCameraSnapMenu();
    void CloseCameraSnapMenu();
    UIFieldTargetMenu* GetTargetMenu() const;

    void CalledChangedScreenSize() override;

    std::shared_ptr<UIFieldCharacterManager> uiFieldCharacterManager;
    std::shared_ptr<UIFieldMiniMap> uiMiniMap;
    std::shared_ptr<UIFieldControlStick> uiControlStick;
    std::shared_ptr<UIFieldBossMatchingMessage> uiFieldSystemMessage;
    std::shared_ptr<UIReceiveAssistantInfoMessage> uiFieldAssistantMessage;
    std::unique_ptr<UIFieldAssistant> uiAssistantPopWindow;
    std::shared_ptr<UIMenuButton> uiDungeonExitButton, uiAutoRunButton, uiCancelAssistantButton;
    std::unique_ptr<LegacyUIRawImageButton> uiAutoBattleButton, uiChannelButton, uiPvPExitButton;
    std::unique_ptr<LegacyUIShopBanner> uiShopBanner;
    std::unique_ptr<LegacyUIShopIcon> uiShopIcon;
    std::unique_ptr<LegacyUIPanelMissionIcon> uiPanelMissionIcon;
    std::unique_ptr<LegacyUICampaignMenuIcon> uiCampaignMenuIcon;
    std::unique_ptr<LegacyUIFieldIconMenu> uiIconMenu;
    std::unique_ptr<LegacyUIHousingRoomMenuButtons> uiHousingRoomMenuButtons;
    std::unique_ptr<UIGroupFinderStateInfo> uiGroupFinderStateInfo;
    std::unique_ptr<UIGroupFinderJoinStopButton> uiGroupFinderJoinStopButton;
    std::unique_ptr<UIRideHarvestIcon> uiRideHarvestIcon;
    std::unique_ptr<UIFieldBuffList> uiFieldBuffList;
    std::unique_ptr<ImproveUISidePanelController> uiImproveSidePanel;
    std::unique_ptr<FieldSideMenus> uiSideMenus;

protected:
    void createObjects() override;
    void destroyObjects() override;
    void updateNormal() override;
    void afterCalledSetSuspendOrSetDestroy(bool suspend) override;
    void totalizedEnableStatedChanged(bool enable) override;

private:
    // The badge for pending notices, and the animation of a new notice that moves there.
    struct NoticeEffect {
        std::shared_ptr<UIWrapEffect> mark, flight;
        std::optional<float> time; // seconds since the animation began
        float seed = 0;
    };

    void CreateNames();
    void CreateButtons();
    void CreateWidgets();
    void CreateSidePanel();
    void locateObjects();
    std::shared_ptr<UIMenuButton> CreateMenuButton(std::int32_t layer, std::int32_t width, std::int32_t height,
                                                   std::int32_t message);
    std::unique_ptr<LegacyUIRawImageButton> CreateExitButton();

    bool IsGroupBattle() const;
    bool HasSideMenu() const; // a level of the side panel is open
    void OpenIcons();         // shows the icons at the left that have any content
    void CloseIcons();
    void ShowLeftEdge();     // shows the widgets again that were hidden for the side panel
    void UpdateVisibility(); // updates the widgets whose visibility depends on the map or the settings
    void ShowBuffList();
    void ResumeQuestMenuIcon();
    void OnPushSidePanel();
    void OnPopSidePanel();
    bool IsShowingDungeonExitButton() const;
    void OnMiniMapSizeChangeButtonPushed(bool isBigMap);
    void UpdateMapNames();
    void PlayNoticeEffectInternal(bool flies);
    void UpdateNoticeEffect();
    void HideNotices();

    FieldMain& _field;
    std::array<std::shared_ptr<UIWrapText>, 5> _uiMapNames; // over the exits near the player
    std::unique_ptr<LegacyUINoticeIconWindow> _uiNoticeIconWindow;
    NoticeEffect _noticeEffect;
    std::unique_ptr<CameraSnapControl> _cameraSnap;

    bool _isQuestEvent = false, _isPvPExitButtonEnable = false, _isHousingActive = false, _hideExitFlag = false;
    bool _mapNameVisible = false;
    bool _noticeIconActiveFlag = false; // whether there are unread notices
    bool _hasNoticeIcon = false;        // false while the badge for notices is hidden
    bool _isFullScreen = false;
    bool _wereNamesSuspended = false; // whether the names were hidden before a menu took over the screen
};

} // namespace game
