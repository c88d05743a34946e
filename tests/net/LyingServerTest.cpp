#include "engine/net/ServiceAddress.h"
#include "field/FieldMenus.h"
#include "field/PlayedField.h"
#include "net/EventLiar.h"
#include "net/NetworkCommandBuffer.h"
#include "net/message/ConnectionMessages.h"
#include "net/message/battle/BattleHelpMessages.h"
#include "server/game/Store.h"

#include <mutex>
#include <optional>
#include <random>

namespace game {
namespace {

class LyingServer : public PlayedField {
protected:
    LyingServer() : PlayedField({}, false) {           // the phone's account is one of this server's
        engine::ServiceAddress::Set(_server.GetUrl()); // instead of the honest one
    }
    ~LyingServer() override { Quit(); }

    void SetLies(std::optional<std::uint32_t> seed) {
        const std::lock_guard lock(_mutex);
        seed ? (void)_liar.emplace(*seed) : _liar.reset();
    }
    void SetHangs(bool hangs) {
        const std::lock_guard lock(_mutex);
        _hangs = hangs;
    }
    // Before each of the next ones, or of those of one kind.
    void Say(std::vector<EventLiar::Bytes> events, int times, std::optional<EventCode> before = {}) {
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

    std::string GetHost() const { return _server.GetGameHost(); }

private:
    std::mutex _mutex; // the server has a thread of its own
    std::optional<EventLiar> _liar;
    std::vector<EventLiar::Bytes> _unasked;
    int _times = 0;
    bool _hangs = false;
    std::optional<EventCode> _before;
    TempFolder _files;
    server::LocalWorld _server{{.assets = engine::Paths::GetData() + "/../world/assets",
                                .data = _files.Path(),
                                .hasLoginBonus = false,
                                .clock = GameClock::Get,
                                .findGuest = FindGuestAccount,
                                .distort = [this](const EventLiar::Bytes& event) {
                                    const std::lock_guard lock(_mutex);
                                    if (_hangs)
                                        return std::vector<EventLiar::Bytes>();
                                    if (_times > 0 && (!_before || static_cast<EventCode>(event.at(0)) == *_before)) {
                                        --_times;
                                        auto all = _unasked;
                                        all.push_back(event);
                                        return all;
                                    }
                                    return _liar ? _liar->Distort(event) : std::vector<EventLiar::Bytes>{event};
                                }}};
};

// A short run, the same each time. `drive` plays others for hours.
TEST_F(LyingServer, NeitherEndsNorHoldsUpTheGame) {
#ifdef BRIGHTMERE_SANITIZE
    GTEST_SKIP() << "they end it at each number that runs over; `drive` looks for those";
#endif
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
        SetLies(++seed);
        fieldMenus.at(menu)(main->field->sceneDirector);
        for (int i = 0; i < 10; ++i) {
            Pass(20);
            driver->Tap({draw(1280), draw(720)});
        }
        SetLies({});
    }
    StartAgain();
}

// The answers to all questions, before the one to the menu's own.
TEST_F(LyingServer, CantAnswerWhatNobodyHasAsked) {
    Walk();
    for (const char* const menu : {"HousingMenuMode", "NumbersShopMenuModeInBuyMode", "NpcShopMode",
                                   "PartnerBuildUpMode", "MarketMode", "WarehouseMode", "QuestMenuMode"}) {
        SCOPED_TRACE(menu);
        if (!IsWalking())
            StartAgain();
        ASSERT_TRUE(IsWalking());
        fieldMenus.at(menu)(main->field->sceneDirector);
        Say(EventLiar(0).TellAll(), 5);
        Pass(60);
        driver->Tap({400, 300});
        Pass(60);
        Say({}, 0);
    }
    StartAgain();
}

// On the way into a map, the player logs in to another server, which knows nothing of what the first one has promised.
TEST_F(LyingServer, LeavesNoPromisesToTheNextServer) {
    Walk();
    LocationEvent next;
    next.host = GetHost();
    Say({server::ToBytes(AssistantMatchingEvent()), server::ToBytes(next)}, 1, EventCode::EnterField);
    main->field->MapChangeInPlace();
    Wait([&] { return main->field->GetState() == FieldState::MapChange; });
    Wait([&] { return IsWalking(); });
    Pass(60 * 10); // a helper leaves for the battle before
    EXPECT_TRUE(IsWalking());
}

TEST_F(LyingServer, OpensOneWindowHoweverOftenItCallsForHelp) {
    Walk();
    AssistantMatchingEvent call;
    call.RecruiterName = "Tom";
    Say(std::vector(1000, server::ToBytes(call)), 1);
    main->field->fieldContext.sendBuffer->SendPing();
    Wait([&] { return driver->FindText("応援のお願い").has_value(); });
    TapText("OK");
    Pass(60);
    EXPECT_FALSE(driver->FindText("応援のお願い"));
    EXPECT_TRUE(IsWalking());
}

// Its network still says that all is well.
TEST_F(LyingServer, CountsAsLostWhenItHangs) {
    Walk();
    SetHangs(true);
    fieldMenus.at("SlotMode")(main->field->sceneDirector); // waits for an answer, without a word
    Pass(60 * 50);
    EXPECT_FALSE(driver->FindText("OK"));
    Pass(60 * 20);
    EXPECT_TRUE(driver->FindText("OK"));
    SetHangs(false);
    TapText("OK");
    Wait([&] { return IsWalking(); });
}

} // namespace
} // namespace game
