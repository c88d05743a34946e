#include "core/const/ConfigTypes.h"
#include "core/const/EquipmentTypes.h"
#include "data/master/item/MasterItemData.h"
#include "data/player/SaveData.h"
#include "data/player/UserData.h"
#include "data/player/status/CharacterStatus.h"
#include "data/player/status/CharacterStatusUtil.h"
#include "menus/MenuFixture.h"
#include "menus/dresser/DresserMenuMain.h"
#include "net/NetworkCommandBuffer.h"
#include "net/auth/Authenticate.h"
#include "net/message/item/EquipTemplateMessages.h"
#include "world/tables/Ids.h"

#include <string>

namespace game {
namespace {

class DresserMenu : public MenuFixture {
protected:
    DresserMenu() : MenuFixture("dresser") {}

    void TapRow(std::string_view name) { // taps the button of this row
        WaitFor([&] { return IsShown(name); });
        driver->Tap({600, driver->FindText(name)->y - 42});
        Pass(45);
    }
};

TEST_F(DresserMenu, KeepsLooksThatAreWornFromTheWardrobe) {
    Walk();
    main->field->sceneDirector.TransitionDresserMenu();
    WaitFor([&] { return IsShown("衣装だんすに入れる"); });
    Pass();
    Picture("list");
    TapText("鉄の剣"); // previews the sword
    Pass(200);
    Picture("preview");
    TapRow("鉄の剣");
    Pass();
    TapRow("木の剣");
    Picture("chosen");
    const std::int32_t woodenSwords = Count(world::WoodenSword);
    Tap("入れる");
    Picture("confirm");
    Tap("はい");
    Picture("trade");
    Tap("決定");
    WaitFor([&] { return IsShown("しまいました"); });
    EXPECT_EQ(Count(world::IronSword), 0);
    EXPECT_EQ(Count(world::WoodenSword), woodenSwords - 1);
    Tap("OK");
    if (woodenSwords > 1) { // each appearance can be stored only once
        TapRow("木の剣");
        Tap("入れる");
        Tap("はい");
        Tap("決定");
        WaitFor([&] { return IsShown("もう、あります"); });
        Picture("registered");
        Tap("OK");
        EXPECT_EQ(Count(world::WoodenSword), woodenSwords - 1);
    }
    TapText("閉じる");
    Wait([&] { return IsWalking(); });
}

// While the menu for sorting and filtering is open, only its list accepts input.
TEST_F(DresserMenu, LetsTheMouseChooseBetweenSortAndFilter) {
    Walk();
    KeyedMenu<DresserMenuMain> menu(main->field->sceneList.dresserMenu, *this);
    menu->Start(main->field->fieldContext, InputControlType::Keyboard);
    menu.Await("衣装だんすに入れる");
    menu.Press(engine::KeyCode::X);
    Picture("keys_sort_or_filter");
    driver->Tap({420, 572}); // the first item; a button below the list has the same text
    menu.Update(60);
    Picture("keys_sort");
    EXPECT_TRUE(IsShown("キャンセル"));
}

// Appearances from the wardrobe and from saved sets persist across logins, although the client only downloads the
// wardrobe's contents when a menu needs them.
TEST_F(DresserMenu, LooksLast) {
    Walk();
    const auto getHat = [&] {
        const FieldContext& context = main->field->fieldContext;
        const CharacterData& player = context.saveData->GetPlayer();
        const ItemData* const item = CharacterStatusUtil::GetEquipItemData(
            player.status->avatarData.GetItemUniqueId(EquipsIndex::Head), EquipsIndex::Head,
            context.userData->inventory, player.inventory, *context.masterDatas);
        return item ? item->id : 0;
    };
    const auto openLooks = [&] {
        TapAt(44, 312); // opens the main menu
        Tap("キャラクター");
        Tap("見た目");
        Pass();
    };
    const auto openHats = [&] {
        Tap("衣装だんす");
        TapAt(655, 215);
        Pass();
    };
    const auto loginAnew = [&] {
        TapAt(64, 43); // closes all menus
        Wait([&] { return IsWalking(); });
        main->field->Logout();
        Wait([&] { return main->GetState() == GameMain::StateId::Title; });
        Walk();
    };
    const auto hat = main->field->fieldContext.userData->inventory.bag.GetItemDataByMstId(world::StrawHat);
    main->field->fieldContext.sendBuffer->SendItemDresserMoveReq({hat->uniqueId, hat->uniqueId, 1});
    WaitFor([&] { return Count(world::StrawHat) == 0; });
    openLooks();
    openHats();
    Tap("着ける");
    WaitFor([&] { return getHat() == world::StrawHat && IsShown("はずす"); });
    Picture("worn");
    Tap("見た目セット");
    Tap("登録");
    Tap("はい");
    Tap("OK");
    loginAnew();
    EXPECT_EQ(getHat(), world::StrawHat);

    openLooks();
    openHats();
    Tap("はずす");
    WaitFor([&] { return IsShown("着ける"); }); // the hat can be put on again
    loginAnew();
    EXPECT_EQ(getHat(), 0);
    openLooks();
    Tap("見た目セット");
    Tap("装備する"); // selects the set
    Picture("looks");
    Tap("装備する");
    Tap("はい");
    WaitFor([&] { return getHat() == world::StrawHat; });
    Pass();
    Picture("look_worn");
    loginAnew();
    EXPECT_EQ(getHat(), world::StrawHat);
}

// The set was saved before its item went into the wardrobe, from which both characters can wear it.
TEST_F(DresserMenu, ASavedLookDressesBothCharacters) {
    Walk();
    const FieldContext& context = main->field->fieldContext;
    const std::int32_t player = context.saveData->GetPlayer().id, partner = context.saveData->GetPartner().id;
    const std::int64_t hat = context.userData->inventory.bag.GetItemDataByMstId(world::StrawHat)->uniqueId;
    const auto getHat = [&](std::int32_t id) { return GetStoredStatus(id).avatarEquipItemUniqueIds.at(2); };
    const auto wear = [&](std::int64_t id) {
        EquipData looks = GetPlayer().avatarData;
        looks.ChangeEquip(EquipsIndex::Head, id);
        context.sendBuffer->SendChangeAvatarEquip(player, looks, context.authenticate->GetAuthToken(),
                                                  *context.gameConfigData);
    };
    wear(hat);
    context.sendBuffer->SendSaveEquipTemplate(0, "hat", EquipTemplateSaveSource::Player, EquipTemplateType::Avatar);
    wear(0);
    context.sendBuffer->SendItemDresserMoveReq({hat, hat, 1});
    WaitFor([&] { return Count(world::StrawHat) == 0; });

    TapAt(44, 312); // opens the main menu
    Tap("キャラクター");
    Tap("見た目");
    for (const std::int32_t id : {player, partner}) {
        if (id == partner)
            TapAt(303, 100);
        Pass(60);
        Tap("見た目セット");
        Tap("装備する"); // selects the set
        Tap("装備する");
        Tap("はい");
        WaitFor([&] { return getHat(id) == hat; });
        Pass(60);
    }
    Picture("both");
    EXPECT_EQ(getHat(player), hat);

    TapAt(802, 665); // back to the current equipment
    Pass(45);
    Tap("衣装だんす");
    TapAt(655, 215);
    Pass(45);
    Picture("both_hats");
    Tap("はずす");
    WaitFor([&] { return getHat(partner) == 0; });
    EXPECT_EQ(getHat(player), hat);
}

} // namespace
} // namespace game
