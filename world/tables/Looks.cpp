#include "data/master/avatar/MasterAvatarArmorData.h"
#include "data/master/avatar/MasterAvatarEquipData.h"
#include "data/master/avatar/MasterAvatarFaceData.h"
#include "data/master/avatar/MasterAvatarHairData.h"
#include "data/master/avatar/MasterAvatarWeaponData.h"
#include "data/master/avatar/MasterFaceData.h"
#include "data/master/avatar/MasterHairData.h"
#include "world/tables/Tables.h"

namespace world {
namespace {

using namespace game;

template <class Row>
Row& AddPart(MasterTable<Row>& table, std::int32_t id, std::string model) {
    Row& row = Add(table, id);
    row.modelName = std::move(model);
    row.textureName = "human_c";
    row.utilityTextureName = "human_u";
    return row;
}

} // namespace

void AddLooks(Tables& tables) {
    const auto getName = [](const char* part, std::int32_t id) { return part + std::to_string(id); };
    AddPart(*tables.masterAvatarFaceData, 1, "face_1");
    for (std::int32_t id = 1; id <= 6; ++id)
        AddPart(*tables.masterAvatarHairData, id, getName("hair_", id));
    AddPart(*tables.masterAvatarBackHairData, 1, "backhair_1");
    for (std::int32_t id = 1; id <= 5; ++id)
        AddPart(*tables.masterAvatarTopData, id, getName("top_", id)).colorBit = 6;
    for (std::int32_t id = 1; id <= 3; ++id) {
        AvatarArmorData& bottom = AddPart(*tables.masterAvatarBottomData, id, getName("bottom_", id));
        bottom.armorType = ArmorType::Bottom;
        bottom.colorBit = 2;
    }
    for (std::int32_t id = 1; id <= 3; ++id) {
        AvatarArmorData& hat = AddPart(*tables.masterAvatarHeadData, id, getName("hat_", id));
        hat.armorType = ArmorType::Helm;
        hat.colorBit = 2;
    }
    enum Place { AtTheHip = 1, InTheHand = 2 };
    const engine::Vector3 hip{-0.16f, 0.06f, 0.06f}, backwards{145, 0, 0};
    AvatarEquipData& sheath = Add(*tables.masterAvatarEquipData, AtTheHip);
    sheath.equipmentBoneType = EquipmentBoneType::Hips;
    sheath.offsets = {hip, hip};
    sheath.rotations = {backwards, backwards};
    Add(*tables.masterAvatarEquipData, InTheHand).equipmentBoneType = EquipmentBoneType::Weapon;
    // All are held alike. The last two are for bare hands, and for a weapon in each.
    for (const auto& [id, model] : {std::pair{1, "sword_1"}, {2, "rod_1"}, {3, "bow_1"}, {35, ""}, {597, ""}}) {
        AvatarWeaponData& weapon = AddPart(*tables.masterAvatarWeaponData, id, model);
        weapon.sheatheId = AtTheHip;
        weapon.drawId = InTheHand;
        weapon.motionType = 1;
        weapon.motionName = "fight";
    }
    for (const GenderType gender : {GenderType::Male, GenderType::Female}) {
        Add(*tables.masterFaceData, 1, {.gender = gender, .faceId = 1});
        for (std::int32_t id = 1; id <= 6; ++id)
            Add(*tables.masterHairData, id, {.gender = gender, .hairId = id, .hairSortId = id});
        Add(*tables.masterBackHairData, 1, {.gender = gender, .hairId = 1});
    }
}

} // namespace world
