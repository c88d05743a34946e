#include "data/master/MasterDatas.h"

#include "data/master/MasterAbilityEffect.h"
#include "data/master/avatar/MasterAvatarAccessoryData.h"
#include "data/master/avatar/MasterAvatarArmorData.h"
#include "data/master/avatar/MasterAvatarEffectData.h"
#include "data/master/avatar/MasterAvatarEquipData.h"
#include "data/master/avatar/MasterAvatarFaceData.h"
#include "data/master/avatar/MasterAvatarHairData.h"
#include "data/master/avatar/MasterAvatarRideData.h"
#include "data/master/avatar/MasterAvatarWeaponData.h"
#include "data/master/quest/MasterQuestData.h"
#include "data/master/quest/MasterQuestProgressData.h"
#include "data/master/social/MasterTipsData.h"

namespace game {

MasterDatas::MasterDatas() {
#define TABLE(Class, field, ...) field = std::make_unique<Class>();
#include "data/master/MasterTables.inc"
#undef TABLE
}
MasterDatas::~MasterDatas() = default;

std::vector<MasterDatas::File> MasterDatas::GetFiles(LoadPhase phase) const {
    std::vector<File> files;
#define TABLE(Class, field, name, folder, loadPhase) \
    if (phase == LoadPhase::loadPhase)               \
        files.push_back({name, LoadFolder::folder, *field});
#include "data/master/MasterTables.inc"
#undef TABLE
    return files;
}

} // namespace game
