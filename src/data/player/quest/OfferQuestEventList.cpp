/*
 * Keeps the list of daily dungeons cleared on one day and serializes it to a versioned byte stream
 * in the save data. Load fills the list, Update empties it when the day changes, and SetComplete
 * adds to it and saves. CheckOffer judges the list as it stands, so Update must have run for the
 * current day first.
 */
#include "data/player/quest/OfferQuestEventList.h"

#include "core/stream/ByteArrayOutputStream.h"
#include "core/stream/ByteBuffer.h"
#include "core/util/TimeUtil.h"
#include "data/master/quest/MasterQuestEventData.h"
#include "data/player/SaveData.h"

namespace game {
namespace {

constexpr std::uint8_t kOfferQuestEventVersion = 1;

} // namespace

void OfferQuestEventList::Load(const SaveData& saveData) {
    _list.clear();
    try {
        ByteArrayInputStream stream = saveData.GetQuestEventDailyFlags();
        if (stream.ReadByte() != kOfferQuestEventVersion)
            return;
        // The declarators are evaluated from left to right, so the reads follow the order in which
        // Save writes.
        const std::int32_t year = stream.ReadShort(), month = stream.ReadSByte(), day = stream.ReadSByte();
        _lastUpdateTime = DateTime::Make(year, month, day).value_or(DateTime());
        for (std::int32_t count = stream.ReadSByte(); count > 0; --count) {
            const std::int32_t id = stream.ReadInt();
            _list.push_back({id, stream.ReadByte()});
        }
    } catch (const OutOfRangeError&) {
        // Drops the entries read before the data ran out, so that no partial list remains.
        _list.clear();
    }
}

void OfferQuestEventList::Save(SaveData& saveData) const {
    ByteBuffer buffer;
    ByteArrayOutputStream stream(buffer);
    stream.WriteByte(kOfferQuestEventVersion);
    stream.WriteShort(static_cast<std::int16_t>(_lastUpdateTime.GetYear()));
    stream.WriteSByte(static_cast<std::int8_t>(_lastUpdateTime.GetMonth()));
    stream.WriteSByte(static_cast<std::int8_t>(_lastUpdateTime.GetDay()));
    // The count fits a signed byte, as CheckOffer stops additions at 50 entries.
    stream.WriteSByte(static_cast<std::int8_t>(_list.size()));
    for (const OfferQuestEvent& questEvent : _list) {
        stream.WriteInt(questEvent.id);
        stream.WriteByte(static_cast<std::uint8_t>(questEvent.clearCount));
    }
    saveData.SetQuestEventDailyFlags(buffer);
}

void OfferQuestEventList::Update(DateTime now) {
    const DateTime today = TimeUtil::GetDaily(now);
    // Tests for a different day, not a later one, so a stored day in the future is also discarded.
    if (_lastUpdateTime.ticks == today.ticks)
        return;
    _lastUpdateTime = today;
    _list.clear();
}

void OfferQuestEventList::SetComplete(const QuestEventData& questEvent, DateTime now, SaveData& saveData) {
    // Must come first: an entry from an earlier day would make CheckOffer treat the dungeon as
    // already cleared.
    Update(now);
    // A repeated clear on the same day adds nothing, and clearCount stays 1.
    if (CheckOffer(questEvent))
        _list.push_back({questEvent.id, 1});
    Save(saveData);
}

const OfferQuestEvent* OfferQuestEventList::GetOfferQuestEvent(std::int32_t id) const {
    return FindRow(_list, &OfferQuestEvent::id, id);
}

bool OfferQuestEventList::CheckOffer(const QuestEventData& questEvent) const {
    return !GetOfferQuestEvent(questEvent.id) && _list.size() < OfferQuestMax;
}

} // namespace game
