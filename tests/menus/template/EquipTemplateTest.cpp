#include "data/master/MasterDatas.h"
#include "data/master/item/MasterItemData.h"
#include "data/player/SaveData.h"
#include "data/player/UserData.h"
#include "data/player/quest/QuestEventManager.h"
#include "data/player/status/CharacterStatus.h"
#include "menus/MenuFixture.h"
#include "net/NetworkCommandBuffer.h"
#include "net/message/item/RuneMessages.h"
#include "world/tables/Ids.h"

#include <string>

namespace game {
namespace {

class EquipTemplates : public MenuFixture {
protected:
    void OpenSets(std::string_view screen, std::string_view sets, bool ofPartner = false) {
        TapAt(44, 312); // opens the main menu
        Tap("キャラクター");
        Tap(screen);
        if (ofPartner) {
            TapAt(303, 100);
            driver->Skip(60);
        }
        Tap(sets);
        WaitFor([&] { return IsShown("登録"); });
    }
    void CloseSets() {
        TapAt(802, 665);
        driver->Skip(45);
    }
    std::string GetWorn(EquipsIndex slot) const {
        const FieldContext& context = main->field->fieldContext;
        const ItemData* const item = context.saveData->GetPlayer().status->equipData.GetItemData(
            slot, context.userData->inventory, *context.masterDatas);
        return item ? item->name : "";
    }
};

TEST_F(EquipTemplates, ASetIsWornAgainAfterARestart) {
    Walk();
    TapAt(44, 312);
    Tap("キャラクター");
    Tap("装備");
    Tap("着ける"); // equips the first weapon of the list
    WaitFor([&] { return !GetWorn(EquipsIndex::MainWeapon).empty() && IsShown("はずす"); });
    const std::string weapon = GetWorn(EquipsIndex::MainWeapon);
    Picture("template_equipment");
    Tap("装備セット");
    Tap("登録");
    Picture("template_save");
    Tap("はい");
    Tap("OK");
    Picture("template_list");
    CloseSets();
    Tap("はずす");
    WaitFor([&] { return IsShown("着ける"); });
    TapAt(64, 43); // closes all menus
    WaitFor([&] { return IsWalking(); });

    main->field->Logout();
    Wait([&] { return main->GetState() == GameMain::StateId::Title; });
    Walk();
    EXPECT_EQ(GetWorn(EquipsIndex::MainWeapon), "");
    const std::int32_t player = main->field->fieldContext.saveData->GetPlayer().id;
    ChangeRecord(server::statusShelf, player, [](PlayerStatusPacket& status) {
        status.jobHistory.emplace_back().JobId = world::Warrior;
        status.jobHistory.back().JobLv = 4;
    });
    main->field->fieldContext.sendBuffer->SendChangeJob(world::Warrior);
    WaitFor([&] { return GetPlayer().growth.jobId == world::Warrior; });
    OpenSets("装備", "装備セット");
    Tap("くわしく"); // selects the set
    Tap("くわしく");
    WaitFor([&] { return IsShown("  " + weapon + " +1\n    スロット1 赤　あき"); });
    Picture("template_detail");
    bool& allowsJobChange = main->field->fieldContext.questEventManager->allowsJobChange;
    allowsJobChange = false; // some maps don't allow a job change
    Tap("装備する");
    Tap("はい");
    WaitFor([&] { return IsShown("ジョブ"); });
    Picture("template_job");
    Tap("いいえ");
    allowsJobChange = true;
    Tap("装備する");
    Tap("はい");
    WaitFor([&] { return GetWorn(EquipsIndex::MainWeapon) == weapon; });
    EXPECT_EQ(GetPlayer().growth.jobId, world::Novice); // the job of the saved set
    EXPECT_EQ(GetPlayer().growth.baseLevel, 1);
    EXPECT_EQ(main->field->leaderCharacter->maxHitPoint, GetPlayer().parameter.equipParam.maxHitPoint);
    EXPECT_EQ(GetStoredStatus(player).jobId, world::Novice);
    Picture("template_worn");

    Tap("くわしく");
    Tap("上書き"); // the set stays selected
    Tap("はい");
    Tap("OK");
    Tap("削除");
    Tap("はい");
    WaitFor([&] { return !IsShown("くわしく"); });

    CloseSets();
    Tap("サブ装備");
    driver->Skip(45);
    Picture("template_sub");
    EXPECT_FALSE(IsShown("サブ装備の枠がありません"));
}

TEST_F(EquipTemplates, ALookIsTriedOnAndWornAgain) {
    Walk();
    const std::int32_t player = main->field->fieldContext.saveData->GetPlayer().id;
    const auto getHat = [&] { return GetPlayer().avatarData.GetItemUniqueId(EquipsIndex::Head); };
    const auto getKeptHat = [&] { return GetStoredStatus(player).avatarEquipItemUniqueIds.at(2); };
    TapAt(44, 312);
    Tap("キャラクター");
    Tap("見た目");
    TapAt(655, 215); // opens the headgear
    driver->Skip(45);
    Tap("着ける");
    WaitFor([&] { return getHat() != 0 && IsShown("はずす"); });
    const std::int64_t hat = getHat();
    Tap("見た目セット");
    Tap("登録");
    Tap("はい");
    Tap("OK");
    Picture("look_list");
    CloseSets();
    TapAt(655, 215);
    driver->Skip(45);
    Tap("はずす");
    WaitFor([&] { return IsShown("着ける"); });
    TapAt(64, 43); // closes all menus
    WaitFor([&] { return IsWalking(); });
    ComeBack();
    EXPECT_EQ(getHat(), 0);

    OpenSets("見た目", "見た目セット");
    Tap("ここをタップで試着"); // selects the set
    Tap("ここをタップで試着");
    WaitFor([&] { return !IsShown("位置の調整"); }); // the preview covers the equipment menu
    Picture("look_tried");
    EXPECT_EQ(getHat(), 0);
    Tap("戻る");
    Tap("装備する");
    Tap("はい");
    WaitFor([&] { return getKeptHat() == hat; });
    Picture("look_worn");
    TapAt(64, 43);
    WaitFor([&] { return IsWalking(); });
    EXPECT_EQ(getHat(), hat);
}

// The partner's job and the ability to wield two swords depend on the partner's rune.
TEST_F(EquipTemplates, ASetBringsTheRuneAndTellsWhatItLacks) {
    Walk();
    const std::int32_t partner = main->field->fieldContext.saveData->GetPartner().id;
    RuneParameter rune;
    rune.RuneId = world::OakRune;
    rune.Level = 1;
    rune.EquippedCharacterId = partner;
    rune.LearnSkillIds = {710, 711};
    const std::int64_t wooden = Find(world::WoodenSword)->uniqueId, iron = Find(world::IronSword)->uniqueId;
    ChangeRecord(server::Shelf<RuneParameter>{"runes"}, rune.RuneId, [&](RuneParameter& kept) { kept = rune; });
    ChangeRecord(server::statusShelf, partner, [&](PlayerStatusPacket& status) {
        status.runeParam = rune;
        status.equipItemUniqueIds[0] = wooden;
        status.equipItemUniqueIds[1] = iron;
    });
    ComeBack();
    OpenSets("装備", "装備セット", true);
    Tap("登録");
    Picture("partner_save");
    Tap("はい");
    Tap("OK");
    Picture("partner_list");
    TapAt(64, 43);
    WaitFor([&] { return IsWalking(); });

    const FieldContext& context = main->field->fieldContext;
    context.sendBuffer->SendRuneRemoveEquipRuneReq(world::OakRune, partner);
    WaitFor([&] { return !context.userData->runeList.IsEquip(partner); });
    EXPECT_EQ(GetStoredStatus(partner).equipItemUniqueIds[1], 0);
    OpenSets("装備", "装備セット", true);
    const auto wear = [&] {
        Tap("くわしく");
        Tap("くわしく");
        Tap("装備する");
        Tap("はい");
    };
    wear();
    WaitFor([&] { return GetPartner().equipData.GetItemUniqueId(EquipsIndex::SubWeapon) == iron; });
    EXPECT_TRUE(context.userData->runeList.IsEquip(partner));
    EXPECT_EQ(GetStoredStatus(partner).equipItemUniqueIds[1], iron);

    // Without the first sword, the second one can't be equipped.
    main->field->fieldContext.userData->inventory.bag.RemoveItem(wooden);
    driver->Skip(30);
    wear();
    WaitFor([&] { return IsShown("ないもの"); });
    Picture("partner_lost");
    Tap("はい");
    WaitFor([&] { return IsShown("ふたつめの武器"); });
    Picture("partner_second");
    Tap("いいえ");
    EXPECT_EQ(GetStoredStatus(partner).equipItemUniqueIds[0], wooden);
}

} // namespace
} // namespace game
