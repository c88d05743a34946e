/*
 * Remembers a duel and the place to return to afterwards, and celebrates a victory. The return
 * position and the duel's flags form one record, which is stored as a fixed block of bytes and
 * read back only in the arena. The victory is separate, unsaved state: its message and its
 * animation are scheduled together, but each is consumed by its own method.
 */
#include "field/quest/PvPManager.h"

#include "character/runtime/Character.h"
#include "character/runtime/CharacterManager.h"
#include "core/const/AnimationGroupConstant.h"
#include "core/const/GameConstant.h"
#include "core/const/SoundConstant.h"
#include "core/const/msgno/FieldMsgNo.h"
#include "core/sound/SoundManager.h"
#include "core/stream/ByteArrayInputStream.h"
#include "core/stream/ByteArrayOutputStream.h"
#include "core/stream/ByteBuffer.h"
#include "data/player/SaveData.h"
#include "data/text/FieldMessageResource.h"
#include "data/text/TextUtil.h"
#include "field/FieldContext.h"
#include "net/NetworkCommandBuffer.h"

#include <array>
#include <utility>

namespace game {
namespace {

constexpr std::int32_t kPvPMapId = 63;
// One byte of flags, four for the map, twelve for the position and four for the rotation.
constexpr std::size_t kPvPWarpInfoSize = 21;

} // namespace

bool PvPManager::IsPvPMap(std::int32_t mapId) { return mapId == kPvPMapId; }

// This replaces the whole record, so the Battle flag of an earlier duel is cleared as well.
void PvPManager::SetWarpInfoForDuel(std::int32_t mapId, engine::Vector3 position, float rotationY) {
    _warp = {static_cast<std::uint8_t>(PvPFlag::Active), mapId, position, rotationY};
}

void PvPManager::GetWarpInfo(std::int32_t& mapId, engine::Vector3& position, float& rotationY) const {
    mapId = _warp.mapId;
    position = _warp.position;
    rotationY = _warp.rotationY;
}

bool PvPManager::SetPvPBattleStart() {
    if (HasFlag(PvPFlag::Battle))
        return false;
    // Active is kept, so the flags of an accepted duel go from 1 to 3, and IsPvPValid becomes
    // false.
    _warp.flags |= static_cast<std::uint8_t>(PvPFlag::Battle);
    return true;
}

// The order and the types must match those in Load, since the bytes carry no description of their
// fields.
void PvPManager::Save() {
    ByteBuffer buffer;
    ByteArrayOutputStream stream(buffer);
    stream.WriteByte(_warp.flags);
    stream.WriteInt(_warp.mapId);
    stream.WriteVector3(_warp.position);
    stream.WriteFloat(_warp.rotationY);
    _saveData.SetPvPFlags(buffer.AsArraySegment().first<kPvPWarpInfoSize>());
}

void PvPManager::Load(std::int32_t mapId) {
    InitWarpInfo();
    if (!IsPvPMap(mapId))
        return;
    std::array<std::uint8_t, kPvPWarpInfoSize> bytes;
    _saveData.GetPvPFlags(bytes);
    ByteArrayInputStream stream(bytes);
    _warp.flags = stream.ReadByte();
    _warp.mapId = stream.ReadInt();
    stream.ReadVector3(_warp.position);
    _warp.rotationY = stream.ReadFloat();
}

std::string PvPManager::SendMessageAfterPvPBattle(std::string_view leaderName) {
    // Clearing the flag here makes sure that a victory is announced only once.
    if (!std::exchange(hasWinMessage, false))
        return {};
    const std::string& text =
        fieldContext.messageResource->fieldMessage.GetMessage(FieldMsgNo::FIELD_MSG_DUEL_WINNER_LOG);
    std::string message = std::string(GameConstant::PvPWinCommand).append(TextUtil::Replace(text, leaderName));
    fieldContext.sendBuffer->SendChat(ChatType::Say, message, 0);
    return message;
}

void PvPManager::Update() {
    const auto leader = fieldContext.characterManager->GetLeaderCharacter();
    const auto partner = fieldContext.characterManager->GetFollowingCharacter();
    if (!hasWinMotion || !leader)
        return;
    // This is checked before the models, so that walking away while they load cancels the
    // animation, too.
    if (!leader->IsMotionState(CharacterMotionStateType::Idle)) {
        hasWinMotion = false;
        return;
    }
    // The animation stays scheduled, and the next Update tries again. A missing partner doesn't
    // delay it.
    if (!leader->IsModelAndMotionReady() || (partner && !partner->IsModelAndMotionReady()))
        return;
    for (const auto& winner : {leader, partner})
        if (winner)
            winner->PlayEmotion(AnimationGroupConstant::ANIM_EMOTION_PVP_WIN);
    SoundManager::PlaySE(SoundConstant::SE_BTL_PvP_WIN);
    hasWinMotion = false;
}

} // namespace game
