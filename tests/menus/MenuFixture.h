#pragma once

#include "Pictures.h"
#include "character/runtime/Character.h"
#include "character/runtime/CharacterManager.h"
#include "core/const/msgno/CommonMsgNo.h"
#include "core/message/Message.h"
#include "data/master/MasterDatas.h"
#include "data/master/event/MasterScriptEventData.h"
#include "data/player/KeyConfig.h"
#include "data/player/SaveData.h"
#include "data/player/UserData.h"
#include "data/player/status/CharacterStatus.h"
#include "field/FieldFixture.h"
#include "field/net/MenuEventReceiver.h"
#include "server/game/Characters.h"
#include "server/game/Inventory.h"
#include "server/game/Progress.h"

#include <chrono>
#include <memory>
#include <stdexcept>
#include <string>
#include <string_view>
#include <thread>
#include <utility>

namespace game {

// An answer that a person of the sample world offers to the player: its place in their script, starting at 1.
struct Answer {
    std::int32_t person, number;
};
inline std::string GetText(Answer answer) {
    const FieldContext& context = engine::SceneObject::Find("Main")->GetComponent<GameMain>()->field->fieldContext;
    const auto person = context.characterManager->GetActorById(answer.person);
    const ScriptEventData& script = *context.masterDatas->masterActorScriptData->GetById(answer.person);
    for (const auto& command : script.GetByTiming(ScriptEventTiming::ActorActivate)->commands)
        if (command.executeType == ScriptEventExecuteType::AddCharacterMessageChoice && --answer.number == 0)
            return person && person->message ? person->message->GetMessage(command.executeValue2) : "";
    throw std::out_of_range("This person has fewer answers");
}

inline const std::string& GetLastText(std::int32_t person) { // returns the last text in the script of a person
    const FieldContext& context = engine::SceneObject::Find("Main")->GetComponent<GameMain>()->field->fieldContext;
    const Message& texts = *context.characterManager->GetActorById(person)->message;
    return texts.GetMessageByIndex(texts.GetMessageCount() - 1);
}

// Operates a menu in the running client by the text on its buttons.
class MenuFixture : public FieldFixture {
    template <class Menu>
    friend class KeyedMenu;

protected:
    explicit MenuFixture(const std::string& pictures = "", bool hasLoginBonus = false, ChangeTables changeTables = {},
                         std::optional<DateTime> date = {})
        : FieldFixture(hasLoginBonus, std::move(changeTables), date),
          _pictures(pictures.empty() ? "" : pictures + "_") {}

    void Pass(int frames = 60) {
        driver->Skip(frames);
        Settle();
    }
    void Tap(const Label& text) {
        TapText(text);
        Pass(45);
    }
    // Enters a number into the open prompt, and confirms it. Taps by position, as the screen behind can show the same
    // digits and buttons.
    void EnterNumber(std::int32_t number) {
        constexpr float columnWidth = 140, rowHeight = 64;
        TapAt(640, 360); // opens the number pad
        Await(CommonMsgNo::COMMON_MSG_INPUT_NUMBER_DECISION);
        Pass(45);
        const engine::Vector2 last = *FindText(CommonMsgNo::COMMON_MSG_INPUT_NUMBER_DECISION);
        for (const char key : std::to_string(number)) {
            const int digit = key - '0', column = digit == 0 ? 0 : (digit - 1) % 3, row = (digit + 2) / 3;
            driver->Tap(
                {last.x - static_cast<float>(3 - column) * columnWidth, last.y + static_cast<float>(row) * rowHeight});
            Pass(45);
        }
        Tap(CommonMsgNo::COMMON_MSG_INPUT_NUMBER_DECISION);
        TapAt(800, 480);
        Pass(45);
    }
    void Type(std::string_view text) { // types into the open text field, then closes it
        driver->Type(text);
        driver->HoldKey(engine::KeyCode::Return);
        driver->Type("\n");
        driver->ReleaseKey(engine::KeyCode::Return);
        Pass(30);
    }
    // Taps the text, and sends a response before the real server does. Menus ignore responses before they have sent the
    // request.
    void TapAndAnswer(const Label& text, MenuEventReceiver& menu, const EventPacketBase& answer) {
        Await(text);
        Pass(30);
        const engine::Vector2 place = *FindText(text);
        driver->Press(place);
        driver->Release(place);
        for (int frame = 0; frame < 60; ++frame) {
            driver->Skip(1);
            menu.OnRecvEvent(answer);
        }
    }
    // Waits for a character that can be tapped: the client ignores taps before its messages are loaded.
    std::shared_ptr<Character> GetListener(std::int32_t id, Label::Line line = Label::Line::current()) {
        std::shared_ptr<Character> actor;
        const auto isThere = [&] {
            actor = IsWalking() ? main->field->fieldContext.characterManager->GetActorById(id) : nullptr;
            return actor && (!actor->HasMessage() || actor->IsMessageReady());
        };
        Wait(isThere, line);
        return actor;
    }
    void Touch(std::int32_t id, const Label& question) {
        const auto isAsked = [&] {
            if (IsWalking())
                main->field->TransitionActorMode(GetListener(id));
            return IsShown(question);
        };
        Wait(isAsked, question.line);
    }
    void Choose(Answer answer, Label::Line line = Label::Line::current()) { // talks to the person
        const Label text(answer, line);
        Touch(answer.person, text);
        Pass();
        Tap(text);
    }
    // Adds an item to the player's bag, as the server would store it.
    void GiveItem(std::int64_t uniqueId, std::int32_t itemId, std::int32_t stack, std::int32_t buildup = 1) {
        ChangeRecord(server::bagShelf, uniqueId, [&](ItemDataPacketParameter& item) {
            item.itemUniqueId = uniqueId;
            item.itemId = itemId;
            item.itemStack = stack;
            item.buildup = buildup;
        });
    }
    // Scrolls a list to the row with this name, and taps its button at `x`, the given distance below the name.
    void TapRow(const Label& name, float x, float below = 42) {
        for (int i = 0; i < 60; ++i) {
            const auto place = FindText(name);
            if (place && place->y > 110 && place->y < 560) {
                driver->Tap({x, place->y - below});
                return Pass(45);
            }
            driver->Press({400, 150});
            for (float y = 150; y <= 500; y += 35) {
                driver->Move({400, y});
                Pass(1);
            }
            Pass(10); // otherwise the list would keep scrolling
            driver->Release({400, 500});
            Pass(10);
        }
        Fail("No row of the list has " + name.Describe(), name.line);
    }

    Inventory& GetInventory() const { return main->field->fieldContext.userData->inventory; }
    std::shared_ptr<UniqueItemData> Find(std::int32_t item) const {
        return GetInventory().bag.GetItemDataByMstId(item);
    }
    std::int32_t Count(std::int32_t item) const { return GetInventory().bag.CheckExistCountByMstId(item); }

    // Changes the server's stored data without notifying the client.
    template <class Record, class Change>
    void ChangeRecord(server::Shelf<Record> shelf, std::int64_t number, Change change) {
        const std::int32_t playerId = main->field->fieldContext.saveData->GetPlayer().id;
        server::Store store(services / "characters.db");
        Record record = store.Get(shelf, playerId, number);
        change(record);
        store.Put(shelf, playerId, number, record);
    }
    // Skips the quest's steps before this one on the server, which otherwise refuses the reward.
    void PassQuestSteps(std::int32_t questId, std::int32_t step) {
        const std::int32_t playerId = main->field->fieldContext.saveData->GetPlayer().id;
        const server::Store store(services / "characters.db");
        Wait([&] { return store.Find(server::questRunShelf, playerId, questId).has_value(); });
        ChangeRecord(server::questRunShelf, questId, [=](server::QuestRun& run) { run.step = step; });
    }
    // Waits until the server has handled the last request. The client is paused, so it doesn't receive the result yet.
    template <class Record, class Condition>
    void WaitForRecord(server::Shelf<Record> shelf, std::int64_t number, Condition condition,
                       Label::Line line = Label::Line::current()) {
        const std::int32_t playerId = main->field->fieldContext.saveData->GetPlayer().id;
        server::Store store(services / "characters.db");
        const auto holds = [&] { return condition(store.Get(shelf, playerId, number)); };
        for (int i = 0; i < 60'000 && !holds(); ++i)
            std::this_thread::sleep_for(std::chrono::milliseconds(1));
        if (!holds())
            Fail("Timed out waiting for a stored record", line);
    }
    PlayerStatusPacket GetStoredStatus(std::int32_t characterId) {
        const std::int32_t playerId = main->field->fieldContext.saveData->GetPlayer().id;
        return server::Store(services / "characters.db").Get(server::statusShelf, playerId, characterId);
    }
    CharacterStatus& GetPlayer() const { return *main->field->fieldContext.saveData->GetPlayer().status; }
    CharacterStatus& GetPartner() const { return *main->field->fieldContext.saveData->GetPartner().status; }

    // Logs in again, to load the server's data.
    void ComeBack(FieldState state = FieldState::WalkNormal, Label::Line line = Label::Line::current()) {
        main->field->Logout();
        Wait([&] { return main->GetState() == GameMain::StateId::Title; }, line);
        Enter(state, line);
    }

    // Enters the highest number that the open prompt allows, and confirms it. Taps by position, like EnterNumber.
    void EnterHighestNumber() {
        TapAt(640, 360);
        Tap(CommonMsgNo::COMMON_MSG_INPUT_NUMBER_MAX);
        Tap(CommonMsgNo::COMMON_MSG_INPUT_NUMBER_DECISION);
        TapAt(800, 480);
        Pass(45);
    }

    void Picture(const std::string& name) { TakePictures(*driver, _pictures + name); }

private:
    const std::string _pictures; // prefix of the screenshots' file names
};

// Operates a menu by keyboard. The client itself always opens menus for touch input, so the test starts and updates the
// menu.
template <class Menu>
class KeyedMenu {
public:
    KeyedMenu(SceneSlotBase& slot, MenuFixture& played) // `slot` receives the server's responses
        : _played(played), _driver(*played.driver) {
        auto menu = std::make_unique<Menu>();
        _menu = menu.get();
        slot.Set(std::move(menu));
        // The field is still active, and would open the chat on this key.
        KeyConfig::SetMappingForKeyboard(KeyActionType::CommonStartChatInput, engine::KeyCode::None);
    }
    Menu* operator->() const { return _menu; }

    void Update(int frames) {
        for (int i = 0; i < frames && !_menu->IsFinished(); ++i) {
            _driver.Skip(1);
            _menu->Update();
        }
    }
    template <class... Key>
    void Press(Key... keys) { // presses these keys in sequence
        for (const engine::KeyCode key : {keys...}) {
            _driver.HoldKey(key);
            Update(2);
            _driver.ReleaseKey(key);
            Update(30);
            _played.Settle([this] { Update(5); });
        }
    }
    void Await(const Label& text) {
        for (int i = 0; i < 2000 && !_played.IsShown(text); ++i) {
            _played.world.CatchUp();
            Update(5);
        }
        Update(30);
        if (!_played.IsShown(text))
            _played.Fail("Timed out waiting for " + text.Describe(), text.line);
    }

private:
    MenuFixture& _played;
    engine::Driver& _driver;
    Menu* _menu = nullptr; // owned by the slot
};

} // namespace game
