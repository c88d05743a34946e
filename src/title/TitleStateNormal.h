#pragma once

#include "platform/input/PressListener.h"

#include <cstdint>
#include <memory>
#include <string>

namespace game {

class Authenticate;
class GameConfigData;
class Message;
class SaveData;
class TitleAssetDownloadAllFlow;
class TitleContact;
class TitleLogin;
class TitleMigration;
class TitleUI;
class UIPopupWindow;

// Handles the idle title screen: the player can touch it to start, or open its menu. The state finishes when the player
// starts the game, or after `DemoInterval` seconds without input, when the demo starts.
class TitleStateNormal {
public:
    enum class Step : std::int32_t {
        None = 0,
        Information = 1,
        AlertTerm = 2,
        TitleTouch = 3,
        WaitApplicationExit = 4,
        WaitTorvaneAccountForShortcut = 6,
        WaitRecommendGame = 7,
        Menu = 8,
        WaitMenuClose = 9,
        WaitMenuAlertCacheClear = 10,
        WaitMenuLoadResourceGroupForAssetDownloadAll = 12,
        WaitMenuContact = 13,
        WaitMenuMigration = 14,
        WaitMenuAlertAccountDeletionRequest = 15,
    };

    static constexpr float DemoInterval = 60; // seconds without input before the demo starts

    TitleStateNormal(TitleLogin& login, Authenticate& authenticate, const Message& commonMessage,
                     const SaveData& saveData, GameConfigData& gameConfigData, TitleUI& menuUI);
    ~TitleStateNormal();

    void Enter(bool disagreed); // `disagreed`: shows a message that the player has rejected the terms
    void Execute();
    bool IsFinished() const { return _step == Step::None; }
    bool IsTransitionDemo() const { return _transitionDemo; }

private:
    enum class MenuMode : std::int32_t {
        Information = 0,
        CacheClear = 1,
        AssetDownloadAll = 2,
        Contact = 3,
        Migration = 4,
        AccountDeletionRequest = 5,
    };

    void BeginTitleTouch();
    void UpdateTitleTouch();
    void UpdateConfirm();
    void OpenMenu();
    void CreateMenuAlert();
    void UpdateMenu();
    void SetMenuMode(MenuMode mode);
    const std::string& GetText(std::int32_t number) const;

    Step _step = Step::None;
    float _notBeenOperatedTime = 0; // seconds without input
    bool _transitionDemo = false;
    const Message& _commonMessage;
    const SaveData& _saveData;
    GameConfigData& _gameConfigData;
    TitleUI& _menuUI;
    std::unique_ptr<TitleAssetDownloadAllFlow> _assetDownloadAllFlow;
    std::unique_ptr<TitleContact> _contact;
    std::unique_ptr<TitleMigration> _migration;
    std::shared_ptr<UIPopupWindow> _uiMenuAlert;
    PressListener _listener{PressListener::Kind::Back};
};

} // namespace game
