#include "field/housing/edit/HousingEditDraft.h"

#include "app/GlobalData.h"
#include "core/file/LocalFile.h"
#include "core/stream/ByteBuffer.h"
#include "data/master/housing/MasterHousingObjectData.h"
#include "field/housing/HousingUtility.h"
#include "field/housing/edit/HousingEditPackets.h"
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

    HousingEditRoomParameter room;
    std::vector<HousingEditObjectParameter> objects;
};

std::string GetDraftPath() { return GlobalData::GetLocalSavePath() + "housing_draft.dat"; }

DraftPacket LoadDraft() { // of no room where there is none
    std::vector<std::uint8_t> bytes;
    if (!(LocalFile::Load(GetDraftPath(), bytes) == ResultCode::Success) || bytes.empty())
        return {};
    try {
        NetworkReader reader(bytes);
        DraftPacket draft;
        draft.Read(reader);
        return draft;
    } catch (const std::exception&) { // a damaged file
        return {};
    }
}

// Makes what stands in the room into `objects`, as far as the player still has them all.
void ReplaceObjects(HousingGeneralParameter& room, std::vector<HousingEditObjectData> objects,
                    HousingEditCommand& command) {
    std::map<std::int32_t, std::int32_t> usable; // how many of each, with those that go out of the room
    for (const HousingBlockItemData& stock : room.aHousingInventoryItem)
        usable[stock.objData->id] = MathHelper::SafeAdd(usable[stock.objData->id], stock.stack);
    for (const auto& [number, block] : room.dicBlockInstance) {
        const HousingEditObjectData before = room.Export(number);
        const bool isPortal = Housing::IsWarpPointObject(before.objId);
        const auto after = std::ranges::find_if(objects, [&](const HousingEditObjectData& object) {
            return isPortal ? object.objId == before.objId : object == before;
        });
        if (after != objects.end()) {
            command.Change(number, before, *after);
            objects.erase(after);
        } else if (!isPortal) {
            command.Remove(number, before);
            ++usable[before.objId];
        }
    }
    for (const HousingEditObjectData& object : objects)
        if (usable[object.objId]-- > 0)
            command.Add(room.blockCounter++, object);
}

} // namespace

PACKET_MEMBERS(DraftPacket, {0, &Self::room}, {1, &Self::objects})

void HousingEditDraft::Keep(const HousingGeneralParameter& room) {
    DraftPacket draft;
    draft.room = room.MakeRoomPacket(room.GetRoomSettings());
    for (const auto& [number, block] : room.dicBlockInstance)
        draft.objects.push_back(HousingEditPackets::Make(
            Housing::GridPositionToObjPosNumber(block->GetGridPos(), room.editChecker.GetGridLength()),
            room.Export(number)));
    ByteBuffer buffer;
    NetworkWriter writer(buffer);
    draft.Write(writer);
    std::ignore = LocalFile::Save(GetDraftPath(), buffer.AsArraySegment()); // without it, the last save remains
}

void HousingEditDraft::Restore(HousingGeneralParameter& room) {
    const DraftPacket draft = LoadDraft();
    if (draft.room.RoomId == 0 || draft.room.RoomId != room.housingData.currentRoomId)
        return;
    std::ignore = LocalFile::Save(GetDraftPath(), {});
    const HousingEditRoomSettings settings{
        draft.room.RoomName,
        Housing::HousingRoomGradeToSizeFlag(draft.room.RoomGrade),
        {draft.room.LandscapeTypeId, draft.room.CeilingTypeId, draft.room.FloorTypeId, draft.room.WallTypeId}};
    // Things come before the room's size changes, around its middle.
    const HousingGridPosition length(settings.roomSize), now = room.editChecker.GetGridLength(),
                                                         shift((length.X - now.X) / 2, 0, (length.Z - now.Z) / 2);
    std::vector<HousingEditObjectData> objects;
    for (const HousingEditObjectParameter& packet : draft.objects) {
        objects.push_back(HousingEditPackets::Read(packet, length));
        objects.back().gridPos = objects.back().gridPos - shift;
    }
    HousingEditCommand command;
    ReplaceObjects(room, std::move(objects), command);
    command.ChangeRoom(room.GetRoomSettings(), settings);
    room.InvokeCommand(std::move(command));
}

} // namespace game
