#include "data/master/avatar/MasterAvatarArmorData.h"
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
Row& AddPart(MasterTable<Row>& table, std::int32_t id, const char* model) {
    Row& row = Add(table, id);
    row.modelName = model;
    row.textureName = "human_c";
    row.utilityTextureName = "human_u";
    return row;
}

} // namespace

void AddLooks(MasterDatas& tables) {
    AddPart(*tables.masterAvatarFaceData, 1, "face_1");
    AddPart(*tables.masterAvatarHairData, 1, "hair_1");
    AddPart(*tables.masterAvatarBackHairData, 1, "backhair_1");
    AddPart(*tables.masterAvatarTopData, 1, "top_1").colorBit = 2;
    AddPart(*tables.masterAvatarBottomData, 1, "bottom_1").armorType = ArmorType::Bottom;
    AddPart(*tables.masterAvatarHeadData, 1, "hat_1").armorType = ArmorType::Helm;
    AddPart(*tables.masterAvatarWeaponData, 1, "sword_1");
    for (const GenderType gender : {GenderType::Male, GenderType::Female}) {
        Add(*tables.masterFaceData, 1, {.gender = gender, .faceId = 1});
        Add(*tables.masterHairData, 1, {.gender = gender, .hairId = 1});
        Add(*tables.masterBackHairData, 1, {.gender = gender, .hairId = 1});
    }
}

} // namespace world
