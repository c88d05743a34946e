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
    std::uint8_t TemplatePosition = 0;    // index in the list of templates
    std::uint8_t TemplateNewPosition = 0; // new index, for UpdatePosition
    std::string TemplateName;             // for SaveTemplate and UpdateName
    EquipTemplateSaveSource SaveFrom{};   // owner of the equipment, for ExecuteTemplate, SaveTemplate and ApplyTemplate
    std::optional<ByteParameter> TemplateType; // an EquipTemplateType
    std::optional<IntegerParameter> JobId;     // for ApplyTemplate, the job whose skill deck is also applied
};

// The item in one equipment slot of a template.
struct EquipTemplate2Parameter : ParameterPacketBase {
    PacketMembers GetMembers() const override;

    std::int64_t itemUniqueId = 0; // 0 if the slot is empty
    InventoryType inventType{};
    ItemDataPacketParameter itemData;
};

// A template for equipment. The lists are indexed by EquipsIndex. Up to protocol version 44, the lists of unique IDs
// are used.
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

// Response to EquipTemplateReq. The list of templates is sent in pages: GetTemplateSummaryListPageNum announces their
// number, and each page is a GetTemplateSummaryList.
struct EquipTemplateEvent : EventPacket<EventCode::EquipTemplate> {
    PacketMembers GetMembers() const override;

    EquipTemplateOperationCode Operation{};
    EquipTemplateResult Result{};
    std::optional<EquipTemplate> Template;
    std::vector<std::string> Summaries;              // names of the templates, in order
    std::uint8_t TemplateCpacity = 0;                // maximum number of templates
    std::optional<ByteParameter> TemplateType;       // an EquipTemplateType
    std::vector<std::int32_t> jobIds;                // one job ID for each name in Summaries, or empty
    std::vector<SkillDeckPacket> skillDecks;         // one deck for each name in Summaries, or empty
    std::vector<ItemDataPacketParameter> ChangeItem; // items changed by applying the template
    std::optional<JobChangeParameter> ChangeJob;     // job changed by applying the template
    std::optional<ByteParameter> PageNum;            // number of pages, for GetTemplateSummaryListPageNum
};

} // namespace game
