#pragma once

#include "core/state/IScene.h"

#include <cstdint>
#include <string>

namespace game {

class NetworkClient;

// Asks the server whether the account has a character, and where it stands.
class CharacterCreateCheckMain : public IScene {
public:
    void Start(NetworkClient& networkClient);
    void Destroy() override {}
    void Update() override {}
    bool IsFinished() override { return true; }

    bool IsError() const { return false; }
    bool IsCreate() const { return _created; }
    std::int32_t GetMapId() const { return _mapId; }
    const std::string& GetOriginalId() const { return _originalId; }

private:
    bool _created = false;
    std::int32_t _mapId = 0;
    std::string _originalId;
};

} // namespace game
