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

// Who or what has joined the player's part of the field, or a battle. The walk controller goes on to keep those of the
// field up to date, and marks what has changed since they were handed out.
struct EntrantCharacter {
    void FromPacket(const FieldEntrantEvent& event);
    void FromPacket(const BattleEntrantEvent& event);

    std::int32_t objectId = 0; // together with the type it says who it is
    ObjectType objectType{};
    std::string name;
    engine::Vector3 position;
    float rotationY = 0; // degrees
    std::int32_t hitPoint = 0, maxHitPoint = 0;
    bool isBattle = false;
    bool ableToEnterBattle = false; // the player may fight it
    std::int32_t level = 0;
    std::int32_t eventBattleId = 0;
    std::int32_t parentObjectId = 0; // whom it follows, or 0
    std::int32_t partyMemberId = 0;
    std::int32_t trophyId = 0;
    bool gm = false;
    std::int64_t limitedTick = 0; // until when it stays, in ticks of universal time; 0 for no limit
    FieldEntrantMoveMode fieldAIId{};
    RareClass rareRank = RareClass::Normal;
    std::optional<RideCharacterAvatarLookParameter> rideCharacterLook;

    // The type says which of the others count.
    EntrantAvatarType avatarType{};
    std::shared_ptr<HumanAvatarData> avatarHuman;
    std::int32_t presetAvatarId = 0;
    std::int32_t enemyId = 0;
    std::int32_t enemyIndex = -1; // within its party; only in a battle
    std::vector<std::int32_t> enemyIndividuals;

    bool recvMove = false, recvEntrantBattleChanged = false, recvAbleToEnterBattle = false;

private:
    template <class Event>
    void SetCommon(const Event& event);
};

} // namespace game
