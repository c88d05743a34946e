#pragma once

#include "data/master/event/MasterScriptEventData.h"
#include "world/tables/Tables.h"

#include <initializer_list>

namespace world {

struct Condition {
    game::ScriptEventConditionType type{};
    std::int32_t arg1 = 0, arg2 = 0;
    game::ScriptEventComparisonOperator comparison = game::ScriptEventComparisonOperator::Equal;
    std::int32_t value = 0;
};
Condition IsOffered(std::int32_t quest);
Condition IsComplete(std::int32_t quest);
Condition IsNotComplete(std::int32_t quest);
Condition IsAt(std::int32_t sequence); // tests the progress of the script's own quest
Condition IsWith(std::int32_t actor);  // tests which actor the player has touched
Condition IsAnswer(std::int32_t number);
Condition IsYes();
Condition CanHaveReward(); // tests the result of CanGetQuestReward or QuestReward
Condition HasItem(std::int32_t item, std::int32_t count = 1);
Condition HasLessOf(std::int32_t item, std::int32_t count);

enum class ScriptOf { Quest, Map, Actor };

// Builds the script of a person, a map or a quest, in the order in which it runs:
//
//     Script script(tables, ScriptOf::Actor, 12101, Text("オルラ", "Orla"));
//     script.On(ScriptEventTiming::ActorActivate)
//         .If(IsComplete(LampOnThePier)).Say(Text("おかげさまで。", "Thanks to you.")).End()
//         .Always().Ask(Text("手伝ってくれるかい？", "Will you help?"), {Text("はい", "Yes"), Text("いいえ", "No")})
//         .If(IsAnswer(1)).Do(ScriptEventExecuteType::QuestSetOffer, LampOnThePier);
//
// An If applies to all following commands, up to the next If. End ends the script at that point. The destructor adds
// the row and the texts to the tables.
class Script {
public:
    Script(Tables& tables, ScriptOf kind, std::int32_t id, std::string speaker = {});
    ~Script();
    Script(const Script&) = delete;

    static std::string GetMessageName(ScriptOf kind, std::int32_t id); // returns the name of the script's message table

    Script& On(game::ScriptEventTiming timing);
    Script& If(const Condition& condition) { return AddCondition(condition, game::ScriptEventLogicalOperator::None); }
    Script& And(const Condition& condition) { return AddCondition(condition, game::ScriptEventLogicalOperator::And); }
    Script& Or(const Condition& condition) { return AddCondition(condition, game::ScriptEventLogicalOperator::Or); }
    Script& Always() { return If({game::ScriptEventConditionType::AlwaysTrue}); }

    Script& Do(game::ScriptEventExecuteType type, std::int32_t value1 = 0, std::int32_t value2 = 0,
               std::int32_t value3 = 0, std::int32_t value4 = 0, std::int32_t value5 = 0);
    Script& End() { return Do(game::ScriptEventExecuteType::ScriptEnd); }

    using Writer = std::source_location;    // the source line to report when a text is too long
    Script& As(const std::string& speaker); // the name shown above the following texts
    Script& Say(const std::string& text, Writer writer = Writer::current()); // in a balloon, without pausing
    // Shows the text in a window until the player has read it. The camera shows the speaker named above it.
    Script& Tell(const std::string& text, Writer writer = Writer::current());
    Script& Notify(const std::string& text, Writer writer = Writer::current()); // the same, without the speaker
    Script& Ask(const std::string& text, std::initializer_list<std::string> answers, Writer writer = Writer::current());
    // Shows a prompt with Yes and No side by side, so that a player who keeps tapping OK hits neither. The back key
    // means No.
    Script& Ask(const std::string& text, Writer writer = Writer::current());
    // Asks whether the player accepts an exchange, and states its price, because the client's own window for exchanges
    // can't be cancelled. `reward` is the ID of the exchange in MasterQuestRewardData. If the player accepts, the
    // answer is `reward`, and the exchange takes place. The following commands only run in this case.
    Script& Offer(std::int32_t reward, const std::string& text, Writer writer = Writer::current());

private:
    Script& AddCondition(const Condition& condition, game::ScriptEventLogicalOperator join);
    std::int32_t AddText(const std::string& text);
    void FillWindow(const std::string& text, std::size_t mostLines, Writer writer);
    void AddAnswer(const std::string& answer, std::int32_t number);
    Script& ShowWindow(game::ScriptEventExecuteType type);

    Tables& _tables;
    ScriptOf _kind;
    std::int32_t _id;
    std::int32_t _speaker = 0; // index of the text with the speaker's name
    bool _hasSpoken = false;   // since the conversation began
    game::ScriptEventData _script;
    std::vector<std::string> _texts;
};

// Checks that each reward with a price is preceded by an Offer, so that players can refuse.
void ExpectOffers(const Tables& tables);

} // namespace world
