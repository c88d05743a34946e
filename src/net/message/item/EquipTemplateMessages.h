#pragma once

#include "net/message/StatusMessages.h"
#include "net/message/ValueRecords.h"
#include "net/message/activity/JobMessages.h"
#include "net/message/item/ItemRecords.h"
#include "net/packet/Packet.h"

#include <cstdint>
#include <optional>
#include <string>
#include <vector>

namespace game {

enum class EquipTemplateOperationCode {
    GetTemplateSummaryList = 1,
    ExecuteTemplate = 2,
    SaveTemplate = 3,
    DeleteTemplate = 4,
    UpdatePosition = 5,
    UpdateName = 6,
    ApplyTemplate = 7,
    GetTemplateSummaryListPageNum = 8,
};

enum class EquipTemplateResult {
    Success = 0,
    UnknownError = 254,
};

enum class EquipTemplateSaveSource {
    Player = 1,
    Partner = 2,
};

enum class EquipTemplateType {
    MainSubAvatar = 0,
    MainSub = 1,
    Avatar = 2,
};

// Lists, saves, applies and sorts equipment templates.
struct EquipTemplateReq : RequestPacket<RequestCode::EquipTemplate> {
    PacketMembers GetMembers() const override;

    EquipTemplateOperationCode Operation{};
    std::uint8_t TemplatePosition = 0;         // in the list
    std::uint8_t TemplateNewPosition = 0;      // UpdatePosition
    std::string TemplateName;                  // SaveTemplate, UpdateName
    EquipTemplateSaveSource SaveFrom{};        // ExecuteTemplate, SaveTemplate, ApplyTemplate: whose equipment
    std::optional<ByteParameter> TemplateType; // EquipTemplateType
    std::optional<IntegerParameter> JobId;     // ApplyTemplate: the job whose skill deck comes with it
};

// The content of one slot.
struct EquipTemplate2Parameter : ParameterPacketBase {
    PacketMembers GetMembers() const override;

    std::int64_t itemUniqueId = 0; // 0 for nothing
    InventoryType inventType{};
    ItemDataPacketParameter itemData;
};

// Equipment by EquipsIndex, up to version 44 as unique ids alone.
struct EquipTemplate : ParameterPacketBase {
    PacketMembers GetMembers() const override;

    std::string TemplateName;
    std::vector<std::int64_t> MainEquips;
    std::vector<std::int64_t> SubEquips;
    std::vector<std::int64_t> AvatarEquips;
    std::vector<EquipTemplate2Parameter> MainEquips2;
    std::vector<EquipTemplate2Parameter> SubEquips2;
    std::vector<EquipTemplate2Parameter> AvatarEquips2;
    std::optional<IntegerParameter> JobId;
    std::optional<std::vector<std::int32_t>> SkillDeck;
};

// The list comes in pages: GetTemplateSummaryListPageNum announces them, each is a GetTemplateSummaryList.
struct EquipTemplateEvent : EventPacket<EventCode::EquipTemplate> {
    PacketMembers GetMembers() const override;

    EquipTemplateOperationCode Operation{};
    EquipTemplateResult Result{};
    std::optional<EquipTemplate> Template;
    std::vector<std::string> Summaries;              // names, in the order of the list
    std::uint8_t TemplateCpacity = 0;                // how many can be saved
    std::optional<ByteParameter> TemplateType;       // EquipTemplateType
    std::vector<std::int32_t> jobIds;                // one for each name, or none
    std::vector<SkillDeckPacket> skillDecks;         // one for each name, or none
    std::vector<ItemDataPacketParameter> ChangeItem; // items that applying a set has changed
    std::optional<JobChangeParameter> ChangeJob;     // a job that applying it has changed
    std::optional<ByteParameter> PageNum;            // how many pages follow
};

} // namespace game
