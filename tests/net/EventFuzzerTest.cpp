#include "battle/BattleMain.h"
#include "core/const/msgno/CommonMsgNo.h"
#include "engine/app/Time.h"
#include "engine/graphics/Graphics.h"
#include "engine/net/ServiceAddress.h"
#include "field/FieldFixture.h"
#include "field/FieldMenus.h"
#include "field/Guest.h"
#include "field/IdlePlayer.h"
#include "net/DelayedEvents.h"
#include "net/EventFuzzer.h"
#include "net/NetworkCommandBuffer.h"
#include "net/field/NetworkControllerForField.h"
#include "net/message/ConnectionMessages.h"
#include "net/message/activity/ZephMessages.h"
#include "net/message/battle/BattleHelpMessages.h"
#include "net/message/item/TradeMessages.h"
#include "server/game/Store.h"
#include "ui/widgets/image/LegacyUIConnectingIcon.h"
#include "world/tables/Ids.h"

#include <mutex>
#include <optional>
#include <random>

namespace game {
namespace {

class FuzzedEvents : public FieldFixture {
protected:
    FuzzedEvents() : FieldFixture({}, false) {         // starts without an account, which `_server` creates
        engine::ServiceAddress::Set(_server.GetUrl()); // replaces the normal services
    }
    ~FuzzedEvents() override { Quit(); }

    void SetFuzzing(std::optional<std::uint32_t> seed) {
        const std::lock_guard lock(_mutex);
        seed ? (void)_liar.emplace(*seed) : _liar.reset();
    }
    void SetHangs(bool hangs) {
        const std::lock_guard lock(_mutex);
        _hangs = hangs;
    }
    void SetDelay(double seconds) {
        const std::lock_guard lock(_mutex);
        _delay = seconds;
    }
    void SetAnswersOnlyPings(bool isSilent) {
        const std::lock_guard lock(_mutex);
        _answersOnlyPings = isSilent;
    }
    void LeaveOut(std::optional<EventCode> event) { // drops all events of this kind, but sends everything else
        const std::lock_guard lock(_mutex);
        _leftOut = event;
    }
    // Sends these events before each of the next `times` events, or only before those of one kind.
    void Say(std::vector<EventFuzzer::Bytes> events, int times, std::optional<EventCode> before = {}) {
        const std::lock_guard lock(_mutex);
        _before = before;
        _unasked = std::move(events);
        _times = times;
    }
    void StartAgain() {
        Quit();
        Start();
        Walk();
    }
    void Pass(int frames) {
        driver->Skip(frames);
        _server.CatchUp();
    }

    IdlePlayer MakeIdlePlayer() {
        return {*driver, main, [this](int seconds) { PassSeconds(seconds); }, [this] { StartAgain(); }};
    }

    // Advances the client by long frames, without waiting for missing responses. The server runs after every fourth
    // frame.
    void PassSeconds(int seconds) {
        const int framesPerSecond = seconds > 10 ? 1 : 4;
        const float step = 1.f / static_cast<float>(framesPerSecond);
        engine::Time::SetMaximumStep(step);
        engine::Graphics::SetScreenSeen(false);
        for (int frame = 0; frame < seconds * framesPerSecond; ++frame) {
            engine->Advance(step);
            if (frame % 4 == 0)
                _server.CatchUp();
        }
        engine::Graphics::SetScreenSeen(true);
    }

    void StoreItems(int count) { // adds items to the player's item storage
        const std::int32_t playerId = main->field->fieldContext.saveData->GetPlayer().id;
        server::Store store(_files / "characters.db");
        store.Begin();
        for (int i = 0; i < count; ++i) {
            ItemDataPacketParameter item;
            item.itemUniqueId = 500'000'000 + i;
            item.itemId = world::IronSword;
            item.buildup = item.itemStack = 1;
            store.Put(server::storageShelf, playerId, item.itemUniqueId, item);
        }
        store.End(true);
    }

    std::string GetHost() const { return _server.GetGameHost(); }
    const server::LocalWorld& GetWorld() const { return _server; }

private:
    std::mutex _mutex; // the server runs on its own thread
    std::optional<EventFuzzer> _liar;
    std::vector<EventFuzzer::Bytes> _unasked;
    int _times = 0;
    bool _hangs = false;
    std::optional<EventCode> _before, _leftOut;
    bool _answersOnlyPings = false;
    double _delay = 0;
    DelayedEvents _delayed;
    TempFolder _files;
    server::LocalWorld _server{{.assets = engine::Paths::GetData() + "/../world/assets",
                                .data = _files.Path(),
                                .hasLoginBonus = false,
                                .clock = GameClock::Get,
                                .findGuest = FindGuestAccount,
                                .distort = [this](const EventFuzzer::Bytes& event) {
                                    const std::lock_guard lock(_mutex);
                                    const auto code = static_cast<EventCode>(event.at(0));
                                    if (_hangs || code == _leftOut || (_answersOnlyPings && code != EventCode::Ping))
                                        return std::vector<EventFuzzer::Bytes>();
                                    if (_times > 0 && (!_before || static_cast<EventCode>(event.at(0)) == *_before)) {
                                        --_times;
                                        auto all = _unasked;
                                        all.push_back(event);
                                        return all;
                                    }
                                    return _liar ? _liar->Distort(event) : _delayed.Pass(event, _delay);
                                }}};
};

// A short, deterministic run. For longer ones, see `wander` in docs/testing.md.
TEST_F(FuzzedEvents, CauseNoCrashOrHang) {
    std::minstd_rand random(33);
    const auto draw = [&](unsigned count) { return static_cast<float>((random() >> 8) % count); };
    std::uint32_t seed = 0;
    Walk();
    for (const char* const menu : {"ZephCardMenuMode", "BlacksmithMode", "HousingMenuMode", "RouletteMode",
                                   "WarehouseMode", "CommunityMenuMode"}) {
        SCOPED_TRACE(menu);
        if (!IsWalking())
            StartAgain();
        ASSERT_TRUE(IsWalking());
        SetFuzzing(++seed);
        fieldMenus.at(menu)(main->field->sceneDirector);
        for (int i = 0; i < 10; ++i) {
            Pass(20);
            driver->Tap({draw(1280), draw(720)});
        }
        SetFuzzing({});
    }
    StartAgain();
}

// Menus must not crash when they receive responses of all types before the one that they have requested.
TEST_F(FuzzedEvents, UnrequestedResponsesCrashNoMenu) {
    Walk();
    for (const char* const menu : {"HousingMenuMode", "NumbersShopMenuModeInBuyMode", "NpcShopMode",
                                   "PartnerBuildUpMode", "MarketMode", "WarehouseMode", "QuestMenuMode"}) {
        SCOPED_TRACE(menu);
        if (!IsWalking())
            StartAgain();
        ASSERT_TRUE(IsWalking());
        fieldMenus.at(menu)(main->field->sceneDirector);
        Say(EventFuzzer(0).MakeAllEvents(), 5);
        Pass(60);
        driver->Tap({400, 300});
        Pass(60);
        Say({}, 0);
    }
    StartAgain();
}

// While changing maps, the player logs in to another server, which doesn't know what the first one has announced.
TEST_F(FuzzedEvents, AnnouncementsAreForgottenOnTheNextServer) {
    Walk();
    LocationEvent next;
    next.host = GetHost();
    Say({server::ToBytes(AssistantMatchingEvent()), server::ToBytes(next)}, 1, EventCode::EnterField);
    main->field->MapChangeInPlace();
    Wait([&] { return main->field->GetState() == FieldState::MapChange; });
    Wait([&] { return IsWalking(); });
    Pass(60 * 10); // the client would leave by now if it still remembered the first server's call for help
    EXPECT_TRUE(IsWalking());
}

TEST_F(FuzzedEvents, RepeatedCallsForHelpOpenOneWindow) {
    Walk();
    AssistantMatchingEvent call;
    call.RecruiterName = "Tom";
    Say(std::vector(1000, server::ToBytes(call)), 1);
    main->field->fieldContext.sendBuffer->SendPing();
    Wait([&] { return driver->FindText("応援のお願い").has_value(); });
    TapText(CommonMsgNo::COMMON_MSG_ALERT_OK);
    Pass(60);
    EXPECT_FALSE(driver->FindText("応援のお願い"));
    EXPECT_TRUE(IsWalking());
}

// An idle player stays connected, also with empty lists and a slow network.
TEST_F(FuzzedEvents, IdlePlayersStayConnectedInEveryMenu) {
    Walk();
    IdlePlayer player = MakeIdlePlayer();
    bool isSlow = false;
    for (const auto& [menu, open] : fieldMenus) {
        SetDelay((isSlow = !isSlow) ? 4 : 0);
        for (const std::string& fault : player.Stay(menu, 65, false))
            ADD_FAILURE() << fault;
    }
}

// If the server only responds to pings, the connection isn't lost: the menu closes, or can be left.
TEST_F(FuzzedEvents, EveryMenuCanBeLeftWithoutResponses) {
    Walk();
    IdlePlayer player = MakeIdlePlayer();
    for (const auto& [menu, open] : fieldMenus) {
        if (menu == "CharacterCreateMode") // the first page of this menu can't be left
            continue;
        SCOPED_TRACE(menu);
        if (!player.IsWalking())
            StartAgain();
        SetAnswersOnlyPings(true);
        open(main->field->sceneDirector);
        for (int i = 0; i < 2 && !player.IsWalking(); ++i) { // some menus need a response to close, too
            PassSeconds(65);
            if (const auto ok = FindText(CommonMsgNo::COMMON_MSG_ALERT_OK))
                driver->Tap(*ok);
            player.Leave();
        }
        EXPECT_TRUE(player.IsWalking()) << "state " << (main->field ? static_cast<int>(main->field->GetState()) : -1);
        SetAnswersOnlyPings(false);
    }
}

// The client must be able to load a large warehouse from a slow server, although it requests the contents in many
// parts.
TEST_F(FuzzedEvents, LargeWarehouseLoadsFromASlowServer) {
    Walk();
    StoreItems(1000);
    Quit();
    Start();
    GoOnUntil([this] { return main->field && main->field->netField; });
    ASSERT_FALSE(main->field->recvInventoryStorage);
    SetDelay(4);
    for (int i = 0; i < 300 && !IsWalking(); ++i)
        PassSeconds(1);
    EXPECT_TRUE(IsWalking());
}

TEST_F(FuzzedEvents, MissingResponseClosesTheMenu) {
    constexpr std::int32_t nobody = 1;
    static constexpr struct {
        const char* name;
        EventCode answer;
        void (*open)(FieldSceneDirector& director);
        const char* button; // the button that sends the request
    } cases[] = {{"slot machine", EventCode::CasinoSlot,
                  [](FieldSceneDirector& director) { director.TransitionSlotMode(0); }, ""},
                 {"home", EventCode::SetHomePoint,
                  [](FieldSceneDirector& director) { director.TransitionHomePointMode(world::HomeStone); }, "はい"},
                 {"chest", EventCode::InventoryUpdate,
                  [](FieldSceneDirector& director) {
                      TradeEvent find;
                      find.tradeType = TradeType::Harvest;
                      director.TransitionTradeMenuMode(find);
                  },
                  "決定"},
                 {"follow", EventCode::FriendRefusal,
                  [](FieldSceneDirector& director) { director.TransitionFriendRegistMode(nobody); }, ""}};
    Walk();
    for (const auto& each : cases) {
        SCOPED_TRACE(each.name);
        LeaveOut(each.answer);
        each.open(main->field->sceneDirector);
        if (*each.button)
            TapText(each.button);
        PassSeconds(55);
        EXPECT_FALSE(IsWalking());
        PassSeconds(10);
        EXPECT_TRUE(IsWalking());
        LeaveOut({});
        TapText(CommonMsgNo::COMMON_MSG_ALERT_OK);
    }
}

// The client waits for the decisions of the other player, but not indefinitely if the server stops responding.
TEST_F(FuzzedEvents, MissingResponseEndsADuel) {
    Walk();
    Guest tom(GetWorld(), "tom");
    main->field->fieldContext.saveData->configData.SetDuelEnable(true);
    const std::int32_t playerId = main->field->fieldContext.saveData->GetPlayer().id;
    const auto stop = [&](EventCode event, std::string_view button, int patience) {
        Wait([&] { return driver->FindText(button).has_value(); });
        LeaveOut(event);
        TapText(button);
        PassSeconds(patience);
        EXPECT_FALSE(IsWalking());
        PassSeconds(25);
        EXPECT_TRUE(IsWalking());
        LeaveOut({});
    };
    const auto invite = [&] {
        tom->requests.SendZephCardBattleInviteReq(playerId, ZephCardBattleRule::Open, false);
        tom->Finish();
    };
    invite();
    stop(EventCode::ZephCardBattle, "OK", 50);
    StartAgain();
    invite();
    TapText(CommonMsgNo::COMMON_MSG_ALERT_OK);
    stop(EventCode::ZephCardBattle, "決定", 100);
    StartAgain();
    tom->requests.SendTryPvPBattle(playerId);
    tom->Finish();
    stop(EventCode::ExitField, "はい", 50);
}

TEST_F(FuzzedEvents, BattleThatNeverStartsOrEndsLeadsToReconnection) {
    Walk();
    for (const EventCode missing : {EventCode::BattleEntrant, EventCode::ExitBattle}) {
        LeaveOut(missing);
        main->field->fieldContext.encountInfo.eventBattleId = world::Pufflings;
        main->field->TransitionWalkStart();
        Wait([&] { return main->field->GetState() == FieldState::Battle; });
        if (missing == EventCode::ExitBattle) {
            Wait([&] { return main->field->sceneList.battle->GetState() == BattleState::Normal; });
            TapAt(450, 655); // the player runs away
            Wait([&] { return main->field->sceneList.battle->GetState() == BattleState::Escape; });
        }
        PassSeconds(50);
        EXPECT_EQ(main->field->GetState(), FieldState::Battle);
        PassSeconds(25);
        ASSERT_EQ(main->field->GetState(), FieldState::ReconnectAlertMode);
        LeaveOut({});
        TapText(CommonMsgNo::COMMON_MSG_ALERT_OK);
        Wait([&] { return IsWalking(); });
    }
}

// If a menu is closed before its response arrives, the player stays connected, and the menu can be opened again.
TEST_F(FuzzedEvents, ClosingALoadingMenuKeepsTheConnection) {
    Walk();
    LeaveOut(EventCode::BoxGachaItemList);
    fieldMenus.at("BoxGachaMenuMode")(main->field->sceneDirector);
    Pass(60 * 10);
    driver->PressKey(engine::KeyCode::Escape); // closes the menu while it is loading
    Wait([&] { return IsWalking(); });
    LeaveOut({});
    PassSeconds(70);
    ASSERT_TRUE(IsWalking());
    fieldMenus.at("BoxGachaMenuMode")(main->field->sceneDirector);
    Wait([&] { return !main->field->fieldContext.connectingIcon->IsActive(); });
    EXPECT_EQ(main->field->GetState(), FieldState::BoxGachaMenuMode);
}

// The client detects a hanging server, though the network layer still reports a working connection.
TEST_F(FuzzedEvents, HangingServerLeadsToReconnection) {
    Walk();
    SetHangs(true);
    fieldMenus.at("SlotMode")(main->field->sceneDirector); // this menu waits for a response without showing a message
    Pass(60 * 50);
    EXPECT_FALSE(FindText(CommonMsgNo::COMMON_MSG_ALERT_OK));
    Pass(60 * 20);
    EXPECT_TRUE(FindText(CommonMsgNo::COMMON_MSG_ALERT_OK));
    SetHangs(false);
    TapText(CommonMsgNo::COMMON_MSG_ALERT_OK);
    Wait([&] { return IsWalking(); });
}

} // namespace
} // namespace game
