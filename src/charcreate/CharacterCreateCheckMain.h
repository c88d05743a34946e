/*
 * Declares a scene that works from Start until its state is Null again, and then offers the
 * results of the query through its getters. IsFinished is also true before Start, so it means
 * "idle" and not "succeeded"; IsError tells the two outcomes apart.
 */
#pragma once

#include "core/state/IScene.h"
#include "net/NetworkControllers.h"

#include <cstdint>
#include <memory>
#include <string>
#include <string_view>

namespace game {

class Authenticate;
class DownloadAllAssetList;
class FieldMessageResource;
class GameConfigData;
class LegacyUIConnectingIcon;
class LegacyUICreator;
class MasterDatas;
class NetworkClient;
class SaveData;
class UIPopupWindow;

// Made of references, so no member can be null and the struct can't be default-constructed or
// reassigned. The scene therefore holds its copy through a pointer that Start fills.
struct CharacterCreateCheckServices {
    NetworkClient& networkClient;
    const Authenticate& authenticate;
    const FieldMessageResource& messageResource;
    const MasterDatas& masterDatas;
    const SaveData& saveData;
    const GameConfigData& gameConfigData;
    const LegacyUICreator& uiCreator;
};

// Queries the server for the account's character and its map, and then shows the player the size of the downloads for
// the next scenes.
class CharacterCreateCheckMain : public IScene {
public:
    CharacterCreateCheckMain();
    ~CharacterCreateCheckMain() override;

    void Start(const CharacterCreateCheckServices& services);
    void Destroy() override {}
    void Update() override;
    bool IsFinished() override { return _state == StateId::Null; }

    // Stays false when the alert was only the download notice, even though both alerts share one
    // state.
    bool IsError() const { return _error; }
    bool IsCreate() const { return _characterList.characterCreated; }
    std::int32_t GetMapId() const { return _characterList.hintMapId; }
    const std::string& GetOriginalId() const { return _characterList.originalId; }

private:
    enum class StateId { Null = 0, Update = 1, CheckDownloadAssetList = 2, NetworkAlert = 3, Release = 4 };

    void UpdateList();
    void CheckDownload();
    void ShowAlert(std::string_view title, std::string_view text);
    void Release();

    StateId _state = StateId::Null;
    std::unique_ptr<CharacterCreateCheckServices> _services;
    NetworkControllerCharacterList _characterList;
    bool _error = false;
    // Null if the scene had nothing to tell the player.
    std::shared_ptr<UIPopupWindow> _alert;
    std::unique_ptr<LegacyUIConnectingIcon> _connectingIcon; // null until its images are loaded
    std::unique_ptr<DownloadAllAssetList> _downloadAllAssetList;
};

} // namespace game
