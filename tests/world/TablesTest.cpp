/*
 * Checks rules that the game's tables and resources have to keep. Each test first loads the data
 * for the title and the field and waits until it is ready, as the tables can't be relied on
 * before. The first test also loads the language files one by one in Japanese and English. The
 * others walk through rows, compare them with related rows or tables, and name the row when a
 * check fails.
 */
#include "app/GlobalData.h"
#include "charcreate/CharacterCreateConstant.h"
#include "core/message/Message.h"
#include "core/resource/ResourceManager.h"
#include "core/text/NgWord.h"
#include "data/master/MasterDatas.h"
#include "data/master/MasterTable.h"
#include "data/master/avatar/MasterAvatarArmorData.h"
#include "data/master/avatar/MasterAvatarFaceData.h"
#include "data/master/avatar/MasterCoordinateData.h"
#include "data/master/item/MasterItemData.h"
#include "data/master/job/MasterJobData.h"
#include "data/master/job/MasterJobFamilyRelationData.h"
#include "data/master/job/MasterJobSkillData.h"
#include "data/master/skill/MasterCardData.h"
#include "data/master/skill/MasterSkillLevelUpData.h"
#include "data/player/SaveData.h"
#include "data/player/item/BuildupUtil.h"
#include "data/player/status/CharacterStatusUtil.h"
#include "data/text/FieldMessageResource.h"
#include "field/FieldResource.h"
#include "platform/animation/AnimationGroupList.h"
#include "world/SampleWorld.h"

#include <algorithm>

namespace game {
namespace {

TEST_F(SampleWorld, HasAllThatTheFieldLoads) {
    GlobalData::LoadForTitle(true);
    GlobalData::LoadForField();
    Wait([] { return GlobalData::IsReady() && GlobalData::messageResource->IsReady(); });
    Wait([] { return GlobalData::fieldResource->IsReady(); });

    EXPECT_TRUE(GlobalData::partnerAIData);
    // CheckNgWord returns true for text that may be used. Capitals must not hide a bad word, and
    // the harmless ばかり has to pass although it begins with ばか, a fool.
    EXPECT_FALSE(NgWord::CheckNgWord("You IDIOT"));
    EXPECT_TRUE(NgWord::CheckNgWord("魚ばかり食べる"));
    EXPECT_TRUE(GlobalData::animGroupList->GetGroup(10101));

    // Each file must be complete in both languages.
    struct File {
        std::string path;
        std::function<bool(const engine::Asset*)> load;
        // Loading starts as soon as a File is made, because the lists below leave this member to
        // its initializer. That uses `path`, which therefore has to be declared first.
        std::shared_ptr<IResource> resource = ResourceManager::Load(path);
    };
    std::vector<File> files;
    Message messages;
    for (const Language language : {Language::Japanese, Language::English}) {
        const auto getPath = [&](std::string_view folder, std::string_view name) {
            return SaveData::GetLanguagePath(folder, name, language);
        };
        // Tables outside the language folders have one file for both languages and so are listed
        // twice. The lambdas run after these loops, so the tables that they refer to must outlive
        // the list from GetFiles.
        for (const LoadPhase phase : {LoadPhase::Title, LoadPhase::CharacterCreate, LoadPhase::Field})
            for (const auto& [name, folder, table] : GlobalData::masterDatas->GetFiles(phase))
                files.push_back({folder == LoadFolder::None ? std::string(name) : getPath("system/", name),
                                 [&table = table](const engine::Asset* asset) { return table.Load(asset); }});
        for (const std::string& name : FieldMessageResource::GetFileNames())
            files.push_back(
                {getPath("messages/", name), [&](const engine::Asset* asset) { return messages.Load(asset); }});
    }
    // Loading was requested for the whole list above, so later files can go on loading while this
    // waits for an earlier one.
    for (const File& file : files) {
        Wait([&] { return file.resource->IsReady(); });
        EXPECT_TRUE(file.load(file.resource->GetResource().get())) << file.path;
    }
}

TEST_F(SampleWorld, TeachesJobsOnlySkillsThatTheyCanUse) {
    GlobalData::LoadForTitle(true);
    GlobalData::LoadForField();
    Wait([] { return GlobalData::IsReady(); });
    const MasterDatas& tables = *GlobalData::masterDatas;
    for (const JobData& job : tables.masterJobData->records)
        for (const JobSkillLevelData& level : tables.masterJobSkillData->GetById(job.id)->levels)
            for (const std::int32_t id : level.skillIds) {
                const SkillData* const skill = tables.masterCardData->GetById(id); // null for passive skills
                // The message is put together only if the check fails, and then `skill` isn't
                // null.
                EXPECT_TRUE(!skill || tables.masterJobFamilyRelationData->CheckUsableJob(skill->jobLimit, job.id))
                    << job.jobName << ", " << skill->name;
            }
}

// Everything that makes a player stronger must have a noticeable effect in the next battle.
TEST_F(SampleWorld, EquipmentAndSkillsHaveNoticeableEffects) {
    GlobalData::LoadForTitle(true);
    GlobalData::LoadForField();
    Wait([] { return GlobalData::IsReady(); });
    const MasterDatas& tables = *GlobalData::masterDatas;
    for (const ItemData& weapon : tables.masterItemData->records) {
        // Takes the higher of both attacks, so that a weapon for magic isn't judged by its weak
        // physical attack.
        const auto getAttack = [&](std::int32_t level) {
            const CharacterStatusEquipParameter status =
                CharacterStatusUtil::GetEquipLevelupState(weapon, level, 0, tables);
            return std::max(status.attack, status.magicAttack);
        };
        if (weapon.IsWeapon() && weapon.equipMaxstateId != 0) {
            // Level 3 must be more than a tenth stronger than level 1, without fractions: from
            // 100, 110 fails (1100 > 1100) and 111 passes. A weapon without attack fails too, as 0
            // isn't greater than 0.
            EXPECT_GT(getAttack(3) * 10, getAttack(1) * 11) << weapon.name;
        }
    }
    for (const SkillData& skill : tables.masterCardData->records)
        if (skill.levelupId != 0) {
            // The highest level must have more than 1.2 times the rate of level 1: from 100, 120
            // fails and 121 passes.
            EXPECT_GT(skill.GetDamageRate(skill.GetLevelMax(*tables.masterSkillLevelUpData)) * 10,
                      skill.GetDamageRate(1) * 12)
                << skill.name;
        }
}

// Smiths sell tools for the limit break of all equipment up to this rarity.
TEST_F(SampleWorld, HasToolsForTheLimitBreakOfCommonEquipment) {
    constexpr std::int32_t rarity = 3;
    GlobalData::LoadForTitle(true);
    GlobalData::LoadForField();
    Wait([] { return GlobalData::IsReady(); });
    const MasterDatas& tables = *GlobalData::masterDatas;
    const std::vector<ItemData>& items = tables.masterItemData->records;
    // Tools are items as well, so the same list is searched for them. One matching tool is enough,
    // and pieces with an equipLevelupId of 0 need none.
    for (const ItemData& piece : items)
        if (piece.equipLevelupId != 0 && piece.rareRank <= rarity) {
            EXPECT_TRUE(std::ranges::any_of(items, [&](const ItemData& tool) {
                return BuildupUtil::IsEquipLimitBreakToolEnabled(tool, piece, tables);
            })) << piece.name;
        }
}

// A dye is multiplied with the texture. So only clothes that are never dyed can have colours of their own: those of new
// players.
TEST_F(SampleWorld, DyeableClothesHaveNoColoursOfTheirOwn) {
    GlobalData::LoadForTitle(true);
    GlobalData::LoadForField();
    Wait([] { return GlobalData::IsReady(); });
    const MasterDatas& tables = *GlobalData::masterDatas;
    // The texture of the first face stands for the plain one; clothes count as plain if they use
    // the same.
    const std::string plain = tables.masterAvatarFaceData->records.front().textureName;
    for (const std::size_t gender : {0, 1}) {
        // The starting clothes must differ from it, which also shows that comparing the names can
        // tell coloured clothes from plain ones.
        EXPECT_NE(tables.masterAvatarTopData->GetById(CharacterCreateConstant::Tops[gender])->textureName, plain);
        EXPECT_NE(tables.masterAvatarBottomData->GetById(CharacterCreateConstant::Bottoms[gender])->textureName, plain);
    }
    // Generic, as it takes both tables, and a number or a name as the wearer. With an id of 0, or
    // one without a row, there is nothing to check.
    const auto expectPlain = [&](const auto& table, std::int32_t id, const auto& wearer) {
        if (const auto* const row = id != 0 ? table.GetById(id) : nullptr) {
            EXPECT_EQ(row->textureName, plain) << wearer;
        }
    };
    for (const CoordinateData& person : tables.masterCoordinateData->records)
        if (person.modelPath.empty()) {
            expectPlain(*tables.masterAvatarTopData, person.humanAvatar.topId, person.id);
            expectPlain(*tables.masterAvatarBottomData, person.humanAvatar.bottomId, person.id);
        }
    // An item can look different on men and women, so both looks are checked, in the table that
    // fits its category.
    for (const ItemData& item : tables.masterItemData->records)
        for (const std::int32_t look : {item.maleEquipDisplayId, item.femaleEquipDisplayId}) {
            if (item.itemCategory == ItemCategory::Top)
                expectPlain(*tables.masterAvatarTopData, look, item.name);
            else if (item.itemCategory == ItemCategory::Bottom)
                expectPlain(*tables.masterAvatarBottomData, look, item.name);
        }
}

} // namespace
} // namespace game
