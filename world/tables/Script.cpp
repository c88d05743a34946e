/*
 * Builds the event scripts of quests, maps and actors as flat lists of commands, and checks that
 * no map or actor script takes a price without naming it. On opens a timing, and conditions and
 * actions are then appended to the latest one, so it has to come first. Talk and windows are put
 * together from several such commands, which refer to their texts by number. The finished script
 * and its texts reach the tables only when the Script is destroyed, so ExpectOffers can see a
 * script only after that.
 */
#include "world/tables/Script.h"

#include "camera/CameraTalkType.h"
#include "core/const/AnimationGroupConstant.h"
#include "data/master/item/MasterItemData.h"
#include "data/master/quest/MasterQuestData.h"
#include "data/master/quest/MasterQuestRewardData.h"

#include <stdexcept>

namespace world {

using game::ScriptEventComparisonOperator;
using game::ScriptEventLogicalOperator;
using Type = game::ScriptEventConditionType;
using Execute = game::ScriptEventExecuteType;

Condition IsOffered(std::int32_t quest) { return {Type::QuestIsOffer, quest}; }
Condition IsComplete(std::int32_t quest) { return {Type::QuestIsComplete, quest}; }
Condition IsNotComplete(std::int32_t quest) { return {Type::QuestIsNotComplete, quest}; }
Condition IsAt(std::int32_t sequence) { return {.type = Type::QuestMainSequence, .value = sequence}; }
Condition IsWith(std::int32_t actor) { return {.type = Type::CharacterId, .value = actor}; }
// The number is the one given to AddAnswer: the position in Ask, counted from 1, or the reward's
// ID in Offer.
Condition IsAnswer(std::int32_t number) { return {.type = Type::ChoiceTag, .value = number}; }
// Belongs to the Ask without a list of answers, where No comes before Yes. After an Ask with a
// list, it would match the second answer.
Condition IsYes() { return IsAnswer(2); }
Condition CanHaveReward() { return {.type = Type::QuestRewardResult, .value = 1}; }
Condition HasItem(std::int32_t item, std::int32_t count) {
    return {Type::ItemBagCount, item, 0, ScriptEventComparisonOperator::GEqual, count};
}
// The exact opposite of HasItem with the same count, so the two can split a script into branches
// without a gap or an overlap.
Condition HasLessOf(std::int32_t item, std::int32_t count) {
    return {Type::ItemBagCount, item, 0, ScriptEventComparisonOperator::Less, count};
}

namespace {

// Describes the price of a reward. Empty if it is free.
std::string GetPrice(const Tables& tables, std::int32_t reward) {
    // Rewards have to be added before the scripts that offer them. A missing one stops the build
    // of the tables here, as an empty price would pass for a free reward.
    const game::QuestRewardData* const row = tables.masterQuestRewardData->GetById(reward);
    if (!row)
        throw std::runtime_error("reward " + std::to_string(reward) + " is offered before it is defined");
    std::string price;
    const auto add = [&](const std::string& part) { price += (price.empty() ? "" : Text("、", ", ")) + part; };
    // Paid and free points are added up, so the price shows them as one sum.
    for (const auto& [amount, unit] :
         {std::pair{row->costGold, Text("ゴールド", " gold")},
          {row->costCasinoMedal, Text("メダル", " medals")},
          {row->costPaidPlatformPoint + row->costFreePlatformPoint, Text("ポイント", " points")}})
        if (amount > 0)
            add(std::to_string(amount) + unit);
    // IDs and amounts are parallel lists. The finds of the lake goose, with one scone as their
    // cost, give "Warm scone ×1".
    for (std::size_t i = 0; i < row->costItemIds.size(); ++i)
        if (const game::ItemData* const item = tables.masterItemData->GetById(row->costItemIds[i]))
            add(item->name + " ×" + std::to_string(row->costItemNums[i]));
    return price;
}

} // namespace

void ExpectOffers(const Tables& tables) {
    for (const game::MasterScriptEventData* const scripts :
         {tables.masterMapScriptData, tables.masterActorScriptData}) // not quests: their journal states the price
        for (const game::ScriptEventData& script : scripts->records)
            for (const game::ScriptEventTimingData& timing : script.timings)
                for (const game::ScriptEventTimingCommandData* before = nullptr;
                     const auto& command : timing.commands) {
                    const std::int32_t reward = command.executeValue1;
                    // Accepts only the pair that Offer writes: the condition on the answer whose
                    // number is the reward's ID, with QuestReward as the very next command. A
                    // command between them would be reported as a missing Offer. The previous
                    // command is forgotten with each new timing, so the pair can't span two.
                    if (command.executeType == Execute::QuestReward && !GetPrice(tables, reward).empty() &&
                        (!before || before->conditionType != Type::ChoiceTag || before->compValue != reward))
                        throw std::runtime_error("script " + std::to_string(script.id) + " takes the price of reward " +
                                                 std::to_string(reward) + " without an Offer");
                    before = &command;
                }
}

// Keeps a reference to the tables, which must outlive the script. A speaker given here becomes
// text 1.
Script::Script(Tables& tables, ScriptOf kind, std::int32_t id, std::string speaker)
    : _tables(tables), _kind(kind), _id(id) {
    As(std::move(speaker));
}

Script::~Script() {
    game::MasterScriptEventData& table = _kind == ScriptOf::Quest ? *_tables.masterQuestScriptData
                                         : _kind == ScriptOf::Map ? *_tables.masterMapScriptData
                                                                  : *_tables.masterActorScriptData;
    Add(table, _id, std::move(_script));
    if (_kind != ScriptOf::Map) // map scripts have no messages
        _tables.messages.emplace_back(GetMessageName(_kind, _id), std::move(_texts));
}

// Quest 12 has its texts under "quest_12". The kind is part of the name because quests and actors
// may have the same ID.
std::string Script::GetMessageName(ScriptOf kind, std::int32_t id) {
    return (kind == ScriptOf::Quest ? "quest_" : kind == ScriptOf::Map ? "map_" : "actor_") + std::to_string(id);
}

// Also forgets that the speaker has greeted, so the first window of each timing has the gesture
// again.
Script& Script::On(game::ScriptEventTiming timing) {
    _script.timings.push_back({timing, {}});
    _hasSpoken = false;
    return Always();
}

// A condition is a command of its own that executes nothing, and Do adds commands without a
// condition. Their order in the list is what connects them.
Script& Script::AddCondition(const Condition& condition, ScriptEventLogicalOperator join) {
    _script.timings.back().commands.push_back({.logicalOperator = join,
                                               .conditionType = condition.type,
                                               .conditionArg1 = condition.arg1,
                                               .conditionArg2 = condition.arg2,
                                               .compOperator = condition.comparison,
                                               .compValue = condition.value});
    return *this;
}

Script& Script::Do(Execute type, std::int32_t value1, std::int32_t value2, std::int32_t value3, std::int32_t value4,
                   std::int32_t value5) {
    _script.timings.back().commands.push_back({.executeType = type,
                                               .executeValue1 = value1,
                                               .executeValue2 = value2,
                                               .executeValue3 = value3,
                                               .executeValue4 = value4,
                                               .executeValue5 = value5});
    return *this;
}

// Returns the text's number, counted from 1, because 0 stands for no speaker or title. A text used
// twice is stored once: after "Tobin" and "Hello", adding "Tobin" again returns 1.
std::int32_t Script::AddText(const std::string& text) {
    const auto found = std::ranges::find(_texts, text);
    if (found != _texts.end())
        return static_cast<std::int32_t>(found - _texts.begin()) + 1;
    _texts.push_back(text);
    return static_cast<std::int32_t>(_texts.size());
}

Script& Script::As(const std::string& speaker) {
    _speaker = speaker.empty() ? 0 : AddText(speaker);
    return *this;
}

// Of use only for quests and actors, since the destructor drops the texts of map scripts.
Script& Script::Say(const std::string& text, Writer writer) {
    return Do(_kind == ScriptOf::Quest ? Execute::QuestBalloonTalk : Execute::ActorBalloonTalk,
              AddText(BreakLines(text, balloonWidth, 2, writer))); // two lines fit below the name
}

void Script::FillWindow(const std::string& text, std::size_t mostLines, Writer writer) {
    const bool isQuest = _kind == ScriptOf::Quest;
    // A quest script without a speaker has the quest's name as its title. If the quest isn't in
    // its table yet, the window gets no title.
    const game::QuestData* const quest =
        isQuest && _speaker == 0 ? game::FindRow(_tables.masterQuestData->records, &game::QuestData::id, _id) : nullptr;
    if (const std::int32_t title = quest ? AddText(quest->questTitleName) : _speaker; title != 0)
        Do(isQuest ? Execute::SetChoicesTitleByQuestMessageId : Execute::SetChoicesTitleByCharacterMessageId, 0, title);
    std::string lines = BreakLines(text, 57, mostLines, writer);
    // Three lines in a window for five become four, with an empty one on top. A text that fills
    // the window stays as it is, or its last line would have no room.
    if (std::ranges::count(lines, '\n') + 1 < static_cast<std::ptrdiff_t>(mostLines))
        lines.insert(0, 1, '\n'); // the window's first line is close below its title
    Do(isQuest ? Execute::SetChoicesMessageByQuestMessageId : Execute::SetChoicesMessageByCharacterMessageId, 0,
       AddText(lines));
}

Script& Script::Tell(const std::string& text, Writer writer) {
    Do(Execute::CreateAlertWithOK);
    FillWindow(text, 8, writer);
    return ShowWindow(Execute::ShowChoices);
}

Script& Script::Notify(const std::string& text, Writer writer) {
    // Without a speaker, Tell neither shows a name nor moves the camera. The speaker is put back
    // afterwards for the following lines.
    const std::int32_t speaker = std::exchange(_speaker, 0);
    Tell(text, writer);
    _speaker = speaker;
    return *this;
}

Script& Script::Ask(const std::string& text, std::initializer_list<std::string> answers, Writer writer) {
    const bool hasColumns = answers.size() > 3; // the last answer is below both columns
    // The more answers, the less room for the text: five lines with up to two answers, two lines
    // with three, and one line above two columns.
    FillWindow(text, hasColumns ? 1 : answers.size() > 2 ? 2 : 5, writer);
    std::int32_t number = 0;
    for (const std::string& answer : answers)
        AddAnswer(answer, ++number);
    return ShowWindow(hasColumns ? Execute::ShowChoicesColumn2 : Execute::ShowChoices);
}

Script& Script::Ask(const std::string& text, Writer writer) {
    Do(Execute::CreateAlertWithNoYes);
    FillWindow(text, 8, writer);
    return ShowWindow(Execute::ShowChoices);
}

void Script::AddAnswer(const std::string& answer, std::int32_t number) {
    Do(_kind == ScriptOf::Quest ? Execute::AddQuestMessageChoice : Execute::AddCharacterMessageChoice, 0,
       AddText(answer), number);
}

// Shows a reward with its price and gives it if the answer is Yes. The price is written into the
// text at once, so the reward's costs must be final by now.
Script& Script::Offer(std::int32_t reward, const std::string& text, Writer writer) {
    FillWindow(text + Text("\nお代：", "\nPrice: ") + GetPrice(_tables, reward), 5, writer);
    // The reward's ID serves as the number of this answer, which lets ExpectOffers tell which
    // reward was agreed to. It can't be 0, as that is No.
    AddAnswer(Text("はい", "Yes"), reward);
    AddAnswer(Text("いいえ", "No"), 0); // the last answer, chosen by the back key
    return ShowWindow(Execute::ShowChoices).If(IsAnswer(reward)).Do(Execute::QuestReward, reward);
}

// Adds a command that shows a window. If there is a speaker, the camera turns to them first, and is released
// afterwards. Between two windows, it is released and set again within a frame, which isn't visible.
Script& Script::ShowWindow(Execute type) {
    if (_speaker == 0)
        return Do(type);
    // A greater distance keeps the face visible above the window on wide screens, too.
    Do(Execute::CameraToTalk, 0, static_cast<std::int32_t>(game::CameraTalkType::FishingExtraLarge));
    if (!std::exchange(_hasSpoken, true))
        Do(Execute::ActorPlayMotion, 0, game::AnimationGroupConstant::ANIM_EMOTION_BYEBYE);
    // The camera is released before any condition that the caller adds, so this happens whatever
    // the answer is.
    return Do(type).Do(Execute::CameraToNormal);
}

} // namespace world
