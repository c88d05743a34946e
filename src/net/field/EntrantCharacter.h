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

// A character or object that has entered the player's part of the field, or a battle. For the field,
// NetworkControllerForWalk keeps this record up to date, and sets flags for what has changed since it was returned.
struct EntrantCharacter {
    void FromPacket(const FieldEntrantEvent& event);
    void FromPacket(const BattleEntrantEvent& event);

    std::int32_t objectId = 0; // unique together with the type
    ObjectType objectType{};
    std::string name;
    engine::Vector3 position;
    float rotationY = 0; // in degrees
    std::int32_t hitPoint = 0, maxHitPoint = 0;
    bool isBattle = false;
    bool ableToEnterBattle = false; // the player can fight it
    std::int32_t level = 0;
    std::int32_t eventBattleId = 0;
    std::int32_t parentObjectId = 0; // ID of the character that it follows, or 0
    std::int32_t partyMemberId = 0;
    std::int32_t trophyId = 0;
    bool gm = false;
    std::int64_t limitedTick = 0; // when it disappears, in UTC ticks; 0 for no limit
    FieldEntrantMoveMode fieldAIId{};
    RareClass rareRank = RareClass::Normal;
    std::optional<RideCharacterAvatarLookParameter> rideCharacterLook;

    // Determines which of the following members are used.
    EntrantAvatarType avatarType{};
    std::shared_ptr<HumanAvatarData> avatarHuman;
    std::int32_t presetAvatarId = 0;
    std::int32_t enemyId = 0;
    std::int32_t enemyIndex = -1; // index within its party; only in a battle
    std::vector<std::int32_t> enemyIndividuals;

    bool recvMove = false, recvEntrantBattleChanged = false, recvAbleToEnterBattle = false;

private:
    template <class Event>
    void SetCommon(const Event& event);
};

} // namespace game
