/*
 * Drives the status menu in a running client connected to a server, by tapping screen positions or
 * visible texts and checking which texts appear. Some changes are made in the server's records and
 * reach the client with its next response, others directly in the client's save data. Both
 * responses and page changes take time, so the tests wait for a text or a state before they rely
 * on it. The last test leaves the menu out and works on a separate status window.
 */
#include "core/const/msgno/CommonMsgNo.h"
#include "core/const/msgno/FieldMsgNo.h"
#include "core/const/msgno/FishingDictionaryMsgNo.h"
#include "core/const/msgno/JobChangeMsgNo.h"
#include "core/const/msgno/StatusMenuMsgNo.h"
#include "data/master/MasterDatas.h"
#include "data/master/equip/MasterEquipPassiveData.h"
#include "data/master/item/MasterItemData.h"
#include "data/player/SaveData.h"
#include "data/player/UserData.h"
#include "data/player/status/CharacterStatus.h"
#include "data/text/FieldMessageResource.h"
#include "engine/net/RealtimePeer.h"
#include "menus/MenuFixture.h"
#include "menus/status/profile/LegacyUIStatusWindow.h"
#include "net/NetworkCommandBuffer.h"
#include "net/auth/Authenticate.h"
#include "ui/panel/UICanvasManager.h"
#include "world/tables/Ids.h"

#include <limits>
#include <string>

namespace game {
namespace {

class StatusMenu : public MenuFixture {
protected:
    StatusMenu() : MenuFixture("status") {}

    // Places to tap while the menu is open. The tests tap the comment only after ScrollDown has
    // moved the page.
    static constexpr engine::Vector2 player{217, 100}, partner{303, 100}, profile{840, 104}, numbers{1006, 104},
        passives{1176, 104}, comment{1221, 475};

    void TapOn(engine::Vector2 place) {
        TapAt(place.x, place.y);
        Pass(30);
    }
    // Expects the player to be walking. Waiting for the total power makes sure that the profile
    // page is there before a test taps a fixed place on it.
    void OpenMenu() {
        TapAt(44, 312);
        TapText(FieldMsgNo::SIDE_MENU_MAIN_CHARACTER);
        Await(StatusMenuMsgNo::PROFILE_MENU_TOTAL_POWER);
        Pass();
    }
    // Drags in steps of 20 from y = 120 to 480, holds still for a while, and releases at 500.
    void ScrollDown() {
        driver->Press({1000, 120});
        for (float y = 120; y < 500; y += 20, driver->Skip(1))
            driver->Move({1000, y});
        driver->Skip(10);
        driver->Release({1000, 500});
        Pass();
    }
    // Looks up the context on each call, so that tests don't hold on to a reference while they
    // reconnect.
    const FieldContext& GetContext() const { return main->field->fieldContext; }
    std::int32_t GetPlayerId() const { return GetContext().saveData->GetPlayer().id; }

    // Equips an item. The server responds with the complete status of the player's characters.
    void Wear(std::int32_t itemId, EquipsIndex slot) {
        // Changes and sends a copy, so this method leaves the client's own equipment alone.
        EquipData equipment = GetPlayer().equipData;
        equipment.ChangeEquip(slot, Find(itemId)->uniqueId);
        GetContext().sendBuffer->SendChangeEquip(GetPlayerId(), equipment, GetContext().authenticate->GetAuthToken(),
                                                 *GetContext().gameConfigData);
    }
};

TEST_F(StatusMenu, FollowsServerChangesWhileOpen) {
    Walk();
    const engine::Vector3 place = GetPlace();
    OpenMenu();
    Picture("profile");
    EXPECT_TRUE(IsShown(world::Novice) && !IsShown("ノア"));

    // This edits only the record on the server. The open menu learns of it from the response to
    // the request that Wear sends, so Wear has to come second.
    ChangeRecord(server::statusShelf, GetPlayerId(), [](PlayerStatusPacket& status) {
        status.jobLevel = 17;
        status.baseStatus.power = 4321;
    });
    Wear(world::StrawHat, EquipsIndex::Head);
    // The new level also signals that the response has arrived. Without this wait, the numbers
    // could be checked too early.
    Await("17");
    TapOn(numbers);
    EXPECT_TRUE(IsShown("4,321"));
    Picture("numbers");
    Tap(StatusMenuMsgNo::STATUS_MENU_DETAIL_BUTTON);
    EXPECT_TRUE(IsShown("4,321") && IsShown(StatusMenuMsgNo::STATUS_MENU_DETAIL_FIRE_ATTACK));
    Picture("details");

    TapOn(passives);
    EXPECT_TRUE(IsPartShown("+10") &&
                IsShown(GlobalData::masterDatas->masterEquipPassiveData->GetById(world::StrawHat)->names[0]));
    Picture("passives");
    Tap(FieldMsgNo::FIELD_MSG_FILTER_BUTTON);
    Picture("filter");
    TapAt(448, 432); // hides the effects of equipment
    Tap(CommonMsgNo::COMMON_MSG_ALERT_ENTER);
    // The filter removes the effect of +10, but the name of the hat's passive is still listed.
    EXPECT_TRUE(!IsPartShown("+10") &&
                IsShown(GlobalData::masterDatas->masterEquipPassiveData->GetById(world::StrawHat)->names[0]));
    // The totals ignore the filter, so +10 is shown again.
    Tap(StatusMenuMsgNo::PASSIVE_MENU_TOTAL_BUTTON);
    EXPECT_TRUE(IsPartShown("+10"));
    EXPECT_TRUE(IsPartShown("+5%"));
    Picture("total");

    TapOn(partner);
    TapOn(profile);
    EXPECT_TRUE(IsShown("ノア") && IsShown(FieldMsgNo::SIDE_MENU_CREATE_YOME));
    // Changes the value only in the client, without any response from the server. The open page
    // has to notice this by itself.
    GetContext().saveData->GetPartner().SetFavorability(1234);
    Pass(2);
    EXPECT_TRUE(IsShown("1,234"));
    Picture("partner");
    TapText(backText);
    Wait([&] { return IsWalking(); });
    // Closing the menu must leave the character where it stood before, at its normal height.
    EXPECT_LT(engine::Length(GetPlace() - place), 0.01f);
    EXPECT_EQ(main->field->leaderCharacter->GetTransform().GetLocalScale().y, 1);
}

TEST_F(StatusMenu, ListsJobsAndTitles) {
    Walk();
    OpenMenu();
    TapOn({936, 395});
    Pass();
    Picture("jobs");
    TapText(FieldMsgNo::FIELD_MSG_FILTER_BUTTON);
    TapText(FieldMsgNo{6202});
    Tap(CommonMsgNo::COMMON_MSG_ALERT_ENTER);
    // No job passes the filter, so the text for an empty list takes the place of the rows.
    EXPECT_TRUE(IsShown(JobChangeMsgNo::JOBCHANGE_MENU_MSG_JOB_SKILL_LIST_EMPTY));
    TapOn({828, 670});
    Pass();

    TapText(StatusMenuMsgNo::PROFILE_MENU_CHANGE);
    TapText(StatusMenuMsgNo::TROPHY_LIST_BUTTON_SELECT);
    Picture("titles");
    TapText(backText);
    Await(StatusMenuMsgNo::PROFILE_MENU_TOTAL_POWER);
    EXPECT_TRUE(IsShown(world::Newcomer));
    // The list now offers to deselect, which shows that the chosen title is kept as the current
    // one.
    TapText(StatusMenuMsgNo::PROFILE_MENU_CHANGE);
    Await(StatusMenuMsgNo::TROPHY_LIST_BUTTON_DESELECT);
    TapText(closeText); // closes all menus
    Wait([&] { return IsWalking(); });
}

TEST_F(StatusMenu, SavesTheProfile) {
    const std::string words = "Off to the lake";
    // Opens the comment, taps the text field, types and confirms. The field starts with the saved
    // text, so a second call adds to it.
    const auto write = [&](std::string_view text) {
        TapOn(comment);
        Picture("comment");
        TapAt(640, 356);
        Pass(30);
        Type(text);
        Tap(CommonMsgNo::COMMON_MSG_ALERT_ENTER);
    };
    Walk();
    OpenMenu();
    ScrollDown();
    // The two spaces at the end must not be saved, as the wait below compares with the words
    // alone. The last check relies on this too: it expects "Off to the lake!" with no gap before
    // the mark.
    write(words + "  ");
    Wait([&] { return GetContext().userData->profile == words; });
    EXPECT_TRUE(IsShown(words));
    GetContext().saveData->configData.SetHeadAvatarVisibleType(VisibleHeadAccessoryType::VisiblePlayer);
    TapText(backText);
    Wait([&] { return IsWalking(); });

    ComeBack();
    OpenMenu();
    ScrollDown();
    Await(words);

    // The client keeps a changed setting if the connection is lost before the menu has sent it to the server.
    GetContext().saveData->configData.SetHeadAvatarVisibleType(VisibleHeadAccessoryType::Invisible);
    TapOn(comment);
    world.Disconnect(static_cast<std::int32_t>(engine::PeerStatus::DisconnectByServerLogic));
    Wait([&] { return main->field->GetState() == FieldState::ReconnectAlertMode; });
    TapText(CommonMsgNo::COMMON_MSG_ALERT_OK);
    // The first wait sees the player leave the walking state. Without it, the second one could end
    // at once, before the client has reconnected.
    Wait([&] { return !IsWalking(); });
    Wait([&] { return IsWalking(); });
    OpenMenu();
    ScrollDown();
    EXPECT_TRUE(IsShown(words));
    EXPECT_EQ(GetContext().saveData->configData.GetHeadAvatarVisibleType(), VisibleHeadAccessoryType::Invisible);
    write("!"); // appends to the existing text
    Wait([&] { return GetContext().userData->profile == words + "!"; });
}

TEST_F(StatusMenu, ComparesEquipment) {
    Walk();
    LegacyUIStatusWindow window(UICanvasManager::getCanvas(UICanvasList::UICANVAS_POPUPWINDOW),
                                *GetContext().messageResource, *GetContext().uiCreator);
    CharacterStatus status;
    // With 50 of 40 points the rest would be -10, but the value stops at 0.
    status.growth.baseExp = 50;
    status.growth.baseNextExp = 40;
    // This refers to a part of the status, so later changes to it reach the window when the status
    // is passed to UpdateStatus.
    CharacterStatusEquipParameter& worn = status.parameter.equipParam;
    worn.attack = 100;
    // Negative values are raised to the minimum of each type: defense to 0, and the attack count
    // limit below to 1.
    worn.defense = -5;
    status.parameter.attackCountLimit = -10;
    // The largest value of the type has to come through unchanged, without overflowing on the way.
    status.parameter.damageLimit = std::numeric_limits<std::int32_t>::max();
    window.SetPosition(-300, -250);
    using Type = LegacyUIStatusWindow::StatusType;
    const auto get = [&](Type type) {
        return LegacyUIStatusWindow::GetStatusValue(status, type, *GetContext().gameConfigData);
    };
    EXPECT_EQ(get(Type::NextExp), 0);
    EXPECT_EQ(get(Type::HitPoint), 1);
    EXPECT_EQ(get(Type::Defense), 0);
    EXPECT_EQ(get(Type::AttackCountLimit), 1);
    EXPECT_EQ(get(Type::DamageLimit), std::numeric_limits<std::int32_t>::max());

    // Sets the values to compare with. After the update the window still shows the old attack of
    // 100, next to the difference of 123 - 100 = 23.
    window.CreateStatus(status, *GetContext().gameConfigData);
    worn.attack = 123;
    // Hit points have a minimum of 1, which the window already used while they were unset.
    worn.maxHitPoint = 1; // unchanged, so the window shows no difference
    window.UpdateStatus(status, *GetContext().gameConfigData);
    Pass(2);
    EXPECT_TRUE(IsShown("100") && IsShown("+23") && !IsShown("+1"));
    Picture("window");
    // Replaces the comparison with the values of a single item, so the earlier difference has to
    // disappear.
    window.CreateItemStatus(*GetContext().masterDatas->masterItemData->GetById(world::StrawHat));
    Pass(2);
    EXPECT_TRUE(IsShown("15") && !IsShown("+23"));
    // The test created this window itself, outside of any menu, so it also has to remove it.
    window.Destroy();
}

} // namespace
} // namespace game
