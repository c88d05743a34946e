#pragma once

#include "core/state/IScene.h"

#include <cstdint>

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
    std::int64_t GetOriginalId() const { return _originalId; }

private:
    bool _created = false;
    std::int32_t _mapId = 0;
    std::int64_t _originalId = 0;
};

} // namespace game
