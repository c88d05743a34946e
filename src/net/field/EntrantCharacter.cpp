/*
 * Fills an EntrantCharacter from a server event, with one overload for maps and one for battles.
 * Both start with SetCommon, which copies the shared fields and the part of the look that fits the
 * avatar type, and then add what their own event carries. Fields that an event doesn't set keep
 * their earlier values.
 */
#include "net/field/EntrantCharacter.h"

#include "data/player/HumanAvatarData.h"
#include "net/message/battle/BattleMessages.h"

namespace game {

template <class Event>
void EntrantCharacter::SetCommon(const Event& event) {
    objectId = event.objectId;
    objectType = event.objectType;
    name = event.name;
    hitPoint = event.hitPoint;
    maxHitPoint = event.maxHitPoint;
    gm = event.GmFlg;

    const AvatarLookPacket& look = event.avatarLook;
    partyMemberId = look.partyMemberId;
    avatarType = look.avatarType;
    // Members that belong to another avatar type aren't reset, so they can still hold data from an
    // earlier event. Check avatarType before reading them.
    if (avatarType == EntrantAvatarType::Human) {
        avatarHuman = std::make_shared<HumanAvatarData>();
        avatarHuman->FromPacket(look.humanAvatar);
    } else if (avatarType == EntrantAvatarType::Preset) {
        presetAvatarId = look.presetAvatarId;
    } else if (avatarType == EntrantAvatarType::Enemy) {
        enemyId = look.monster.monsterId;
        enemyIndividuals = look.monster.monsterIndividuals;
    }
}

void EntrantCharacter::FromPacket(const FieldEntrantEvent& event) {
    SetCommon(event);
    position = event.position;
    rotationY = event.rotationY;
    isBattle = event.isBattle;
    ableToEnterBattle = event.ableToEnterBattle;
    level = event.Level;
    eventBattleId = event.eventBattleId;
    parentObjectId = event.parentObjectId;
    trophyId = event.TrophyId;
    limitedTick = event.limitedAt ? event.limitedAt->ticksOfUniversalTime : 0;
    fieldAIId = event.fieldAIId;
    rareRank = event.rareRank;
    rideCharacterLook = event.RideCharacterLook;
}

void EntrantCharacter::FromPacket(const BattleEntrantEvent& event) {
    // This has to come first, because the check for an enemy below reads the avatarType that it
    // sets.
    SetCommon(event);
    parentObjectId = event.ParentObjectId;
    isBattle = ableToEnterBattle = true;
    if (avatarType == EntrantAvatarType::Enemy)
        enemyIndex = event.enemyIndex;
}

} // namespace game
