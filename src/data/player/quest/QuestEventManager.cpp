/*
 * Tracks the player's current quest event: where and when the player departed, and the progress
 * inside. The state is written to the save data before departure and restored by Load, which needs
 * the current map to decide whether the event still applies. The master data row is not saved but
 * looked up again by questEventId. Remaining time is calculated from the departure time on
 * request. Permissions for the field come separately from the server's enter event.
 */
#include "data/player/quest/QuestEventManager.h"

#include "core/stream/ByteArrayOutputStream.h"
#include "core/stream/ByteBuffer.h"
#include "data/master/MasterDatas.h"
#include "data/master/event/MasterIntervalQuestEventData.h"
#include "data/master/quest/MasterQuestEventData.h"
#include "data/player/SaveData.h"
#include "net/message/ConnectionMessages.h"

#include <algorithm>

namespace game {
namespace {

constexpr std::uint8_t kQuestEventVersion = 1;

// Reads the fields in exactly the order in which Save writes them; a change to one needs the same
// change in the other and a new version number. Data of another version yields the default state.
QuestEventManagerData ReadQuestEvent(ByteArrayInputStream stream) {
    QuestEventManagerData data;
    if (stream.ReadByte() != kQuestEventVersion)
        return data;
    data.isQuestEvent = stream.ReadBool();
    data.questEventId = stream.ReadInt();
    data.previousMapId = stream.ReadInt();
    stream.ReadVector3(data.previousPosition);
    data.previousRotationY = stream.ReadFloat();
    const std::int32_t year = stream.ReadShort();
    std::int8_t fields[5]; // month, day, hour, minute, second
    // Read in a loop and not in the call to Make, since C++ does not fix the order in which
    // function arguments are evaluated.
    for (std::int8_t& field : fields)
        field = stream.ReadSByte();
    data.previousDepertureTimeDate =
        DateTime::Make(year, fields[0], fields[1], fields[2], fields[3], fields[4]).value_or(DateTime());
    data.questEventRemainOfTime = stream.ReadInt();
    data.subduedEnemyCount = stream.ReadInt();
    data.hasReceivedReward = stream.ReadBool();
    return data;
}

} // namespace

void QuestEventManager::Load(std::int32_t mapId, const MasterDatas& masterDatas, const SaveData& saveData) {
    try {
        EventData = ReadQuestEvent(saveData.GetQuestEventFlags());
    } catch (const OutOfRangeError&) {
        // Replaces the state of an earlier Load, which would otherwise remain because the
        // assignment above did not happen.
        EventData = {};
    }
    // The event stays active only if the map belongs to a quest event. The other fields are kept
    // even when it does not.
    EventData.isQuestEvent = EventData.isQuestEvent && masterDatas.masterQuestEventData->ExistQuestEventId(mapId);
    // Null if the ID is unknown; GetQuestEventRemainOfTime checks for this.
    EventData.masterData = masterDatas.masterQuestEventData->GetById(EventData.questEventId);
}

void QuestEventManager::Save(SaveData& saveData) const {
    ByteBuffer buffer;
    ByteArrayOutputStream stream(buffer);
    const DateTime& departure = EventData.previousDepertureTimeDate;
    stream.WriteByte(kQuestEventVersion);
    stream.WriteBool(EventData.isQuestEvent);
    stream.WriteInt(EventData.questEventId);
    stream.WriteInt(EventData.previousMapId);
    stream.WriteVector3(EventData.previousPosition);
    stream.WriteFloat(EventData.previousRotationY);
    // The time is stored to the second, so fractions are lost after saving and loading.
    stream.WriteShort(static_cast<std::int16_t>(departure.GetYear()));
    for (const std::int32_t field :
         {departure.GetMonth(), departure.GetDay(), departure.GetHour(), departure.GetMinute(), departure.GetSecond()})
        stream.WriteSByte(static_cast<std::int8_t>(field));
    stream.WriteInt(EventData.questEventRemainOfTime);
    stream.WriteInt(EventData.subduedEnemyCount);
    stream.WriteBool(EventData.hasReceivedReward);
    saveData.SetQuestEventFlags(buffer);
}

void QuestEventManager::SetQuestEventDatasBeforeDeperture(std::int32_t mapId, engine::Vector3 position, float rotationY,
                                                          DateTime now, const MasterDatas& masterDatas,
                                                          SaveData& saveData) {
    // The event's ID is the only value carried over, so it must be set before this call. Members
    // not named below, such as subduedEnemyCount, return to their defaults.
    const std::int32_t questEventId = EventData.questEventId;
    EventData = {
        .isQuestEvent = true,
        .questEventId = questEventId,
        .previousMapId = mapId,
        .previousPosition = position,
        .previousRotationY = rotationY,
        .previousDepertureTimeDate = now,
        .questEventRemainOfTime = -1,
        .masterData = masterDatas.masterQuestEventData->GetById(questEventId),
    };
    Save(saveData);
}

std::int32_t QuestEventManager::GetQuestEventRemainOfTime(DateTime now) const {
    if (!EventData.masterData)
        return 0;
    // A negative limit becomes 0, because std::clamp requires that its lower bound does not exceed
    // the upper.
    const std::int64_t limit = std::max(EventData.masterData->limitTime, 0);
    const std::int64_t elapsed = (now.ticks - EventData.previousDepertureTimeDate.ticks) / DateTime::TicksPerSecond;
    // With a limit of 600 seconds, 45 elapsed give 555 and 700 give 0. If `now` is before the
    // departure, the result stays at 600. Clamping in 64 bits keeps a very long time from
    // overflowing the cast.
    return static_cast<std::int32_t>(std::clamp<std::int64_t>(limit - elapsed, 0, limit));
}

std::string QuestEventManager::GetDungeonNameByQuestEventId(const MasterDatas& masterDatas) const {
    const QuestEventData* questEvent = masterDatas.masterQuestEventData->GetById(EventData.questEventId);
    return questEvent ? questEvent->name : std::string();
}

void QuestEventManager::OnRecvEnterFieldEvent(const EnterFieldEvent& event) {
    // Tests a single bit of Flags.
    forbiddenReplaceDungeon = event.Flags & static_cast<std::int32_t>(EnterFieldFlag::ForbiddenReplaceDungeon);
    allowsJobChange = event.allowJobChangeAnywhere;
}

std::int32_t QuestEventManager::GetRewardId(const QuestEventData& questEvent, DateTime now,
                                            const MasterDatas& masterDatas) {
    // The member pointer selects the field to read from the interval rows; the event's own
    // hollinRewardId is passed along with it.
    return masterDatas.masterIntervalQuestEventData->GetIntervalReward(
        questEvent.intervalRewards, &QuestEventIntervalRewardData::hollinRewardId, now, questEvent.hollinRewardId);
}

} // namespace game
