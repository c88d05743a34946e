#pragma once

#include "engine/math/Vector.h"
#include "net/message/ConnectionMessages.h"

#include <cstdint>
#include <memory>
#include <optional>
#include <string>
#include <vector>

namespace game {

class HumanAvatarData;
struct BattleEntrantEvent;

// Stores the state of a character or object near the player on a map, or in a battle. On maps, NetworkControllerForWalk
// keeps it up to date. The recv… flags mark changes that arrived while other characters were hidden.
// FieldNetworkReceiver::OnRecvFieldEntrantEvent applies these changes and resets the flags.
struct EntrantCharacter {
    void FromPacket(const FieldEntrantEvent& event);
    void FromPacket(const BattleEntrantEvent& event);

    std::int32_t objectId = 0; // only unique together with objectType
    ObjectType objectType{};
    std::string name;
    engine::Vector3 position;
    float rotationY = 0; // in degrees
    std::int32_t hitPoint = 0, maxHitPoint = 0;
    bool isBattle = false;
    bool ableToEnterBattle = false; // whether the player can start a battle with this character
    std::int32_t level = 0;
    std::int32_t eventBattleId = 0;
    std::int32_t parentObjectId = 0; // ID of the character that this one follows, or 0
    std::int32_t partyMemberId = 0;
    std::int32_t trophyId = 0;
    bool gm = false;
    std::int64_t limitedTick = 0; // when the character disappears, in UTC ticks; 0 for no limit
    FieldEntrantMoveMode fieldAIId{};
    RareClass rareRank = RareClass::Normal;
    std::optional<RideCharacterAvatarLookParameter> rideCharacterLook;

    // The type determines which of the following members are used.
    EntrantAvatarType avatarType{};
    std::shared_ptr<HumanAvatarData> avatarHuman;
    std::int32_t presetAvatarId = 0;
    std::int32_t enemyId = 0;
    std::int32_t enemyIndex = -1; // index of the enemy within its party; only set in battles
    std::vector<std::int32_t> enemyIndividuals;

    bool recvMove = false, recvEntrantBattleChanged = false, recvAbleToEnterBattle = false;

private:
    template <class Event>
    void SetCommon(const Event& event);
};

} // namespace game
