/*
 * Writes the edited room to a local file and later turns that file back into a single editor
 * command. Each draft holds two snapshots: the room as edited, and the room as last saved on the
 * server. Restore compares the second with the present room and gives up if they differ; otherwise
 * it builds the changes that lead from the present objects to the edited ones. A RoomId of 0
 * stands for "no draft" throughout, whether the file is absent, emptied or unreadable.
 */
#include "field/housing/edit/HousingEditDraft.h"

#include "app/GlobalData.h"
#include "core/file/LocalFile.h"
#include "core/stream/ByteBuffer.h"
#include "data/master/housing/MasterHousingObjectData.h"
#include "data/rules/housing/HousingEditPackets.h"
#include "data/rules/housing/HousingUtility.h"
#include "field/housing/edit/HousingGeneralParameter.h"
#include "net/packet/NetworkReader.h"
#include "net/packet/NetworkWriter.h"
#include "platform/math/MathHelper.h"

#include <algorithm>
#include <exception>
#include <map>
#include <utility>

namespace game {
namespace {

using Housing = HousingUtility;

struct DraftPacket : ParameterPacketBase {
    PacketMembers GetMembers() const override;

    HousingEditRoomParameter room, savedRoom; // the edited room, and the room as last saved on the server
    std::vector<HousingEditObjectParameter> objects, savedObjects;
};

std::string GetDraftPath(const HousingGeneralParameter& room) {
    return GlobalData::GetLocalSavePath() + "housing_draft_" + std::to_string(room.housingData.currentRoomId) + ".dat";
}

DraftPacket LoadDraft(const HousingGeneralParameter& room) { // RoomId is 0 if there is no draft
    std::vector<std::uint8_t> bytes;
    // Forget leaves an empty file behind, so empty counts as no draft.
    if (!(LocalFile::Load(GetDraftPath(room), bytes) == ResultCode::Success) || bytes.empty())
        return {};
    try {
        NetworkReader reader(bytes);
        DraftPacket draft;
        draft.Read(reader);
        return draft;
    } catch (const std::exception&) { // corrupted file
        return {};
    }
}

HousingEditRoomSettings ReadSettings(const HousingEditRoomParameter& room) {
    return {room.RoomName,
            Housing::HousingRoomGradeToSizeFlag(room.RoomGrade),
            {room.LandscapeTypeId, room.CeilingTypeId, room.FloorTypeId, room.WallTypeId}};
}

// Keyed by cell number like exEditObjects, so that Restore can compare the two maps directly.
std::map<std::int32_t, HousingEditObjectData> ReadSavedObjects(const DraftPacket& draft,
                                                               const HousingGridPosition& length) {
    std::map<std::int32_t, HousingEditObjectData> objects;
    for (const HousingEditObjectParameter& packet : draft.savedObjects)
        objects.emplace(packet.ObjPosNumber, HousingEditPackets::Read(packet, length));
    return objects;
}

// Replaces the room's objects by `objects`. Objects that the player no longer owns are omitted.
void ReplaceObjects(HousingGeneralParameter& room, std::vector<HousingEditObjectData> objects,
                    HousingEditCommand& command) {
    // Only fills the command; the objects in the room stay as they are until it is invoked.
    // Example: with 1 chair in stock and 1 removed from the room, 2 are usable, so of 3 chairs
    // left in the draft the third is omitted.
    std::map<std::int32_t, std::int32_t> usable; // count of each type, in the room and in the stock
    for (const HousingBlockItemData& stock : room.aHousingInventoryItem)
        usable[stock.objData->id] = MathHelper::SafeAdd(usable[stock.objData->id], stock.stack);
    for (const auto& [number, block] : room.dicBlockInstance) {
        const HousingEditObjectData before = room.Export(number);
        // A portal is matched by its type alone, so it is moved and never removed. Other objects
        // must match exactly, and then Change records nothing for them.
        const bool isPortal = Housing::IsWarpPointObject(before.objId);
        const auto after = std::ranges::find_if(objects, [&](const HousingEditObjectData& object) {
            return isPortal ? object.objId == before.objId : object == before;
        });
        if (after != objects.end()) {
            command.Change(number, before, *after);
            // Each draft object may match only one block; otherwise two equal blocks would both
            // claim it. What remains after the loop has to be added.
            objects.erase(after);
        } else if (!isPortal) {
            command.Remove(number, before);
            // A removed object becomes available again for the additions below.
            ++usable[before.objId];
        }
    }
    for (const HousingEditObjectData& object : objects)
        if (usable[object.objId]-- > 0)
            command.Add(room.blockCounter++, object);
}

} // namespace

PACKET_MEMBERS(DraftPacket, {0, &Self::room}, {1, &Self::objects}, {2, &Self::savedRoom}, {3, &Self::savedObjects})

void HousingEditDraft::Keep(const HousingGeneralParameter& room) {
    DraftPacket draft;
    draft.room = room.MakeRoomPacket(room.GetRoomSettings());
    for (const auto& [number, block] : room.dicBlockInstance) {
        // An object that is being moved is stored at the place it was taken from, not at its
        // present one.
        const HousingEditObjectData object = number == room.movedBlock ? room.movedFrom : room.Export(number);
        draft.objects.push_back(HousingEditPackets::Make(
            Housing::GridPositionToObjPosNumber(object.gridPos, room.editChecker.GetGridLength()), object));
    }
    draft.savedRoom = room.MakeRoomPacket(room.roomBeforeSave);
    for (const auto& [number, object] : room.exEditObjects)
        draft.savedObjects.push_back(HousingEditPackets::Make(number, object));
    ByteBuffer buffer;
    NetworkWriter writer(buffer);
    draft.Write(writer);
    std::ignore = LocalFile::Save(GetDraftPath(room), buffer.AsArraySegment()); // on failure, the last draft remains
}

void HousingEditDraft::Forget(const HousingGeneralParameter& room) {
    // Avoids creating a file for a room that has no draft.
    if (LoadDraft(room).room.RoomId != 0)
        std::ignore = LocalFile::Save(GetDraftPath(room), {});
}

void HousingEditDraft::Restore(HousingGeneralParameter& room) {
    const DraftPacket draft = LoadDraft(room);
    if (draft.room.RoomId == 0 || draft.room.RoomId != room.housingData.currentRoomId)
        return;
    HousingEditRoomSettings settings = ReadSettings(draft.room), saved = ReadSettings(draft.savedRoom);
    const std::string& name = room.roomBeforeSave.roomName; // the housing menu may have changed the name
    // Puts the present name into the saved settings, so that a rename alone does not invalidate
    // the draft. If the player had not changed the name in the draft, the present one wins: saved
    // "A", draft "A", now "B" gives "B", while a draft name "C" is kept.
    if (settings.roomName == std::exchange(saved.roomName, name))
        settings.roomName = name;
    const HousingGridPosition now = room.editChecker.GetGridLength();
    // The draft is only meaningful on top of the state it was made from.
    if (saved != room.roomBeforeSave || ReadSavedObjects(draft, now) != room.exEditObjects)
        return;
    // The command places the objects before it resizes the room, which shifts them by half of the size difference.
    // Subtract this shift in advance.
    const HousingGridPosition length(settings.roomSize), shift((length.X - now.X) / 2, 0, (length.Z - now.Z) / 2);
    std::vector<HousingEditObjectData> objects;
    for (const HousingEditObjectParameter& packet : draft.objects) {
        objects.push_back(HousingEditPackets::Read(packet, length));
        // Example: the room is 10 wide and the draft 14, so the shift is 2. An object at X = 5 is
        // placed at 3, and the resize moves it to 5. For a smaller draft the shift is negative.
        objects.back().gridPos = objects.back().gridPos - shift;
    }
    HousingEditCommand command;
    ReplaceObjects(room, std::move(objects), command);
    command.ChangeRoom(room.GetRoomSettings(), settings);
    room.InvokeCommand(std::move(command));
}

} // namespace game
