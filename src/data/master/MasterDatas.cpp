/*
 * Creates the master tables and tells which files fill them in each phase of loading. Both jobs
 * are generated from the TABLE rows in MasterTables.inc: the constructor expands them into
 * allocations, and GetFiles expands them into a filtered list of files. A table added there also
 * needs its header included here, since the allocation requires the complete class. GetFiles
 * relies on the constructor, because it dereferences the pointers that are set there.
 */
#include "data/master/MasterDatas.h"

#include "data/master/MasterAbilityEffect.h"
#include "data/master/MasterConsecutiveBattleData.h"
#include "data/master/MasterContentCatalogData.h"
#include "data/master/MasterEnemyData.h"
#include "data/master/activity/MasterFishData.h"
#include "data/master/activity/MasterFishingData.h"
#include "data/master/activity/MasterGroupBattleIntervalData.h"
#include "data/master/activity/MasterGroupFinderConditionData.h"
#include "data/master/activity/MasterGroupFinderData.h"
#include "data/master/activity/MasterGroupFinderIntervalData.h"
#include "data/master/activity/MasterGroupFinderRewardData.h"
#include "data/master/avatar/MasterAvatarAccessoryData.h"
#include "data/master/avatar/MasterAvatarArmorData.h"
#include "data/master/avatar/MasterAvatarEffectData.h"
#include "data/master/avatar/MasterAvatarEquipData.h"
#include "data/master/avatar/MasterAvatarFaceData.h"
#include "data/master/avatar/MasterAvatarHairData.h"
#include "data/master/avatar/MasterAvatarRideData.h"
#include "data/master/avatar/MasterAvatarWeaponData.h"
#include "data/master/avatar/MasterColorPaletteData.h"
#include "data/master/avatar/MasterCoordinateData.h"
#include "data/master/avatar/MasterFaceData.h"
#include "data/master/avatar/MasterHairData.h"
#include "data/master/card/MasterZephCardData.h"
#include "data/master/casino/MasterCasinoNumbersShopData.h"
#include "data/master/casino/MasterCasinoSlotData.h"
#include "data/master/equip/MasterComplexWeaponFamilyData.h"
#include "data/master/equip/MasterEquipAwakenData.h"
#include "data/master/equip/MasterEquipCoreData.h"
#include "data/master/equip/MasterEquipCoreSlotData.h"
#include "data/master/equip/MasterEquipLevelupData.h"
#include "data/master/equip/MasterEquipLimitBreakData.h"
#include "data/master/equip/MasterEquipLimitBreakToolData.h"
#include "data/master/equip/MasterEquipMaxStateData.h"
#include "data/master/equip/MasterEquipPassiveData.h"
#include "data/master/equip/MasterEquipRecycleData.h"
#include "data/master/event/MasterCampaignData.h"
#include "data/master/event/MasterChoiceData.h"
#include "data/master/event/MasterCutsceneData.h"
#include "data/master/guild/MasterBondHideoutData.h"
#include "data/master/guild/MasterBondLevelupData.h"
#include "data/master/item/MasterItemBoxData.h"
#include "data/master/item/MasterItemData.h"
#include "data/master/item/MasterItemEffectData.h"
#include "data/master/item/MasterItemInformationInLoadingData.h"
#include "data/master/item/MasterRarityBaseData.h"
#include "data/master/item/MasterRecipeData.h"
#include "data/master/job/MasterJobData.h"
#include "data/master/job/MasterJobFamilyRelationData.h"
#include "data/master/job/MasterJobSkillData.h"
#include "data/master/job/MasterJobStatusData.h"
#include "data/master/job/MasterJobWeaponItemData.h"
#include "data/master/job/MasterJobWeaponPassiveData.h"
#include "data/master/job/MasterJobWeaponQuestData.h"
#include "data/master/partner/MasterAnswerData.h"
#include "data/master/quest/MasterAchieveData.h"
#include "data/master/quest/MasterQuestData.h"
#include "data/master/quest/MasterQuestProgressData.h"
#include "data/master/rune/MasterRuneData.h"
#include "data/master/rune/MasterRuneLevelUpData.h"
#include "data/master/rune/MasterRuneLimitBreakData.h"
#include "data/master/rune/MasterRuneLimitBreakMaterialData.h"
#include "data/master/rune/MasterRuneOpenMaterialData.h"
#include "data/master/rune/MasterRunePassiveBuffData.h"
#include "data/master/shop/MasterBoxGachaData.h"
#include "data/master/shop/MasterEtherStoneShopData.h"
#include "data/master/shop/MasterGachaAvatarData.h"
#include "data/master/shop/MasterGachaRewardIconData.h"
#include "data/master/shop/MasterGoodsShopData.h"
#include "data/master/skill/MasterCardData.h"
#include "data/master/skill/MasterChainData.h"
#include "data/master/skill/MasterSkillActionData.h"
#include "data/master/skill/MasterSkillData.h"
#include "data/master/skill/MasterSkillLevelUpData.h"
#include "data/master/skill/MasterSkillPassiveData.h"
#include "data/master/skill/MasterTargetTypeGroupData.h"
#include "data/master/skill/MasterWeaponFamilyRelationData.h"
#include "data/master/social/MasterEmotionData.h"
#include "data/master/social/MasterEmotionScriptData.h"
#include "data/master/social/MasterTipsData.h"

namespace game {

MasterDatas::MasterDatas() {
// Each row becomes an assignment to the member `field`. The variadic part takes in the name,
// folder and phase, which are not needed here. The list is included twice in this source with
// different meanings of TABLE, so it must not have an include guard.
#define TABLE(Class, field, ...) field = std::make_unique<Class>();
#include "data/master/MasterTables.inc"
#undef TABLE
    // The constructor of this table takes two others, which the generic assignment cannot pass.
    // The line has to follow the list, because the pointers dereferenced here must have been set
    // by then.
    masterSkillData = std::make_unique<MasterSkillData>(*masterCardData, *masterJobSkillPassiveData);
}
// Destroying a std::unique_ptr needs the complete type of its table, which the includes above
// provide.
MasterDatas::~MasterDatas() = default;

// The files come in the order of the rows in MasterTables.inc, and the list is empty if no row has
// the phase. The method can be const and still hand out modifiable tables, because a const
// std::unique_ptr does not make the object it owns const.
std::vector<MasterDatas::File> MasterDatas::GetFiles(LoadPhase phase) const {
    std::vector<File> files;
// The last two arguments are bare enumerator names that the macro qualifies. TABLE(A, b, c, D, E)
// becomes: if `phase` equals LoadPhase::E, add {c, LoadFolder::D, *b}. A row with a different
// phase is passed over, so loading everything takes one call per phase.
#define TABLE(Class, field, name, folder, loadPhase) \
    if (phase == LoadPhase::loadPhase)               \
        files.push_back({name, LoadFolder::folder, *field});
#include "data/master/MasterTables.inc"
#undef TABLE
    return files;
}

} // namespace game
