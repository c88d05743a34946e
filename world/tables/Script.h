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
Condition IsAt(std::int32_t sequence); // how far the script's own quest is
Condition IsWith(std::int32_t actor);  // who was touched
Condition IsAnswer(std::int32_t number);
Condition IsYes();
Condition CanHaveReward(); // what CanGetQuestReward or QuestReward has answered
Condition HasItem(std::int32_t item, std::int32_t count = 1);
Condition HasLessOf(std::int32_t item, std::int32_t count);

enum class ScriptOf { Quest, Map, Actor };

// What somebody, a map or a quest does, as it happens:
//
//     Script script(tables, ScriptOf::Actor, 12101, Text("オルラ", "Orla"));
//     script.On(ScriptEventTiming::ActorActivate)
//         .If(IsComplete(LampOnThePier)).Say(Text("おかげさまで。", "Thanks to you.")).End()
//         .Always().Ask(Text("手伝ってくれるかい？", "Will you help?"), {Text("はい", "Yes"), Text("いいえ", "No")})
//         .If(IsAnswer(1)).Do(ScriptEventExecuteType::QuestSetOffer, LampOnThePier);
//
// An If holds for all that follows, until the next. End ends the script there. The row and the texts go into the tables
// when the script is complete.
class Script {
public:
    Script(Tables& tables, ScriptOf kind, std::int32_t id, std::string speaker = {});
    ~Script();
    Script(const Script&) = delete;

    static std::string GetMessageName(ScriptOf kind, std::int32_t id); // of its texts

    Script& On(game::ScriptEventTiming timing);
    Script& If(const Condition& condition) { return AddCondition(condition, game::ScriptEventLogicalOperator::None); }
    Script& And(const Condition& condition) { return AddCondition(condition, game::ScriptEventLogicalOperator::And); }
    Script& Or(const Condition& condition) { return AddCondition(condition, game::ScriptEventLogicalOperator::Or); }
    Script& Always() { return If({game::ScriptEventConditionType::AlwaysTrue}); }

    Script& Do(game::ScriptEventExecuteType type, std::int32_t value1 = 0, std::int32_t value2 = 0,
               std::int32_t value3 = 0, std::int32_t value4 = 0, std::int32_t value5 = 0);
    Script& End() { return Do(game::ScriptEventExecuteType::ScriptEnd); }

    using Writer = std::source_location;                                     // who is told when a text is too long
    Script& As(const std::string& speaker);                                  // whose name stands over what follows
    Script& Say(const std::string& text, Writer writer = Writer::current()); // in a balloon, while the game goes on
    // In a window, until the player has read it. The camera shows who speaks above it.
    Script& Tell(const std::string& text, Writer writer = Writer::current());
    Script& Ask(const std::string& text, std::initializer_list<std::string> answers, Writer writer = Writer::current());
    // Yes or no, side by side: whoever taps on after an OK meets neither. The back key says no.
    Script& Ask(const std::string& text, Writer writer = Writer::current());
    // Asks whether the player wants what a row of MasterQuestRewardData gives, and names its price, as its own window
    // can't be refused. The answer is `reward` then, and what follows is only for those who agree.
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
    std::int32_t _speaker = 0; // text
    bool _hasSpoken = false;   // since the talk began
    game::ScriptEventData _script;
    std::vector<std::string> _texts;
};

// Whoever is asked for something has to be able to say no, so it takes an Offer.
void ExpectOffers(const Tables& tables);

} // namespace world
