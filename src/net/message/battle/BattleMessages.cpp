/*
 * Describes to the packet code how the messages of a running battle are laid out, from choosing an
 * action to the final rewards. An action's outcome is nested: ActionEvent holds one
 * ActionResultPacket per affected character, and each of these holds its own list of effects.
 * Fields are matched by key, so a key has to stay the same even if its member is renamed.
 */
#include "net/message/battle/BattleMessages.h"

namespace game {

// The same name doesn't imply the same key. The target is 32 in BattleSelectReq, 85 in
// BattleSelectEvent and ActionEvent, and 1 in ActionResultPacket, so an entry can't be copied
// between tables unchecked. ByteInt isn't limited to enums either: chainCount is a std::int32_t
// that uses it, while attackCount has no such mark.
PACKET_MEMBERS(BattleSelectReq, {30, &Self::characterId}, {84, &Self::actionId}, {89, &Self::comboId},
               {82, &Self::critical}, {32, &Self::targetId}, {44, &Self::itemUniqueId}, {0, &Self::comboSkip})
PACKET_MEMBERS(BattleSelectEvent, {1, &Self::success}, {30, &Self::characterId}, {84, &Self::actionId},
               {85, &Self::targetId})
PACKET_MEMBERS(ActionResultPacket, {1, &Self::targetId}, {4, &Self::effectInfos},
               {9, &Self::chainCount, PacketType::ByteInt})
PACKET_MEMBERS(ActionReplaceSkillPacket, {1, &Self::usedSkillId}, {2, &Self::addSkillId},
               {3, &Self::UsedSkillCoolDownTimeMs})
PACKET_MEMBERS(ActionEvent, {30, &Self::attackerId}, {38, &Self::subAttackerId}, {44, &Self::itemUniqueId},
               {81, &Self::actionResults}, {83, &Self::actionResponse, PacketType::ByteInt}, {84, &Self::actionId},
               {85, &Self::targetId}, {86, &Self::replaceSkills}, {89, &Self::comboType, PacketType::ByteInt},
               {90, &Self::attackCount})
PACKET_MEMBERS(ActionFinishedRewardParameter, {0, &Self::QuestRewardIds}, {1, &Self::BagDiff})
PACKET_MEMBERS(ActionFinishedEvent, {0, &Self::Message}, {1, &Self::GoldBonus}, {2, &Self::ExpBonus},
               {3, &Self::BattleElapsedTime}, {4, &Self::PlatformPoints}, {5, &Self::RewardParam},
               {24, &Self::EnemyPartyId}, {39, &Self::enemyIds}, {40, &Self::baseExp}, {41, &Self::gold},
               {42, &Self::dropChestId}, {54, &Self::jobExp}, {120, &Self::NextBattle}, {229, &Self::ShowResult},
               {247, &Self::CutSceneId}, {248, &Self::AfterBattleDamage})
PACKET_MEMBERS(BattleEntrantEvent, {0, &Self::GmFlg}, {1, &Self::ParentObjectId}, {30, &Self::objectId},
               {31, &Self::objectType, PacketType::ByteInt}, {34, &Self::enemyIndex}, {91, &Self::name},
               {118, &Self::hitPoint}, {119, &Self::maxHitPoint}, {212, &Self::avatarLook})
PACKET_MEMBERS(BattleLeavingEvent, {30, &Self::objectId}, {31, &Self::objectType, PacketType::ByteInt})
PACKET_MEMBERS(AbleToEnterBattleEvent, {30, &Self::objectId}, {31, &Self::objectType, PacketType::ByteInt},
               {165, &Self::ableToEnterBattle})

} // namespace game
