#include "world/tables/Tables.h"

#include "data/master/avatar/MasterAvatarAccessoryData.h"
#include "data/master/avatar/MasterAvatarArmorData.h"
#include "data/master/avatar/MasterAvatarWeaponData.h"
#include "data/master/item/MasterItemData.h"
#include "data/master/map/MasterMapGimmickData.h"
#include "data/master/map/MasterMapNpcData.h"
#include "data/master/quest/MasterQuestData.h"
#include "data/master/quest/MasterQuestProgressData.h"
#include "data/master/quest/MasterQuestRewardData.h"
#include "engine/math/Matrix.h"
#include "engine/text/Utf.h"
#include "world/sound/Voices.h"
#include "world/tables/Prizes.h"
#include "world/tables/Script.h"
#include "world/tables/Songs.h"
#include "world/tables/WebShop.h"
#include "world/tables/ZephCards.h"
#include "world/text/Messages.h"
#include "world/things/Cards.h"
#include "world/things/ImportedModels.h"
#include "world/things/Things.h"
#include "world/tools/Files.h"

#include <optional>
#include <stdexcept>
#include <string>

namespace world {
namespace {

bool isJapanese = true;

// Throws if two rows have the same ID, as references to one of them would find the other.
template <class Row>
void ExpectOwnNumbers(const char* what, const game::MasterTable<Row>& table) {
    const auto shared = std::ranges::adjacent_find(table.records, {}, &Row::id);
    if (shared != table.records.end())
        throw std::runtime_error(std::string(what) + " " + std::to_string(shared->id) + " isn't unique");
}

// Each table is a separate bundle, named after its file. Tables without translations are the same in each language.
void AddTable(Files& files, const std::string& folder, const game::MasterDatas::File& file) {
    const std::string name(file.name), path = (file.folder == game::LoadFolder::None ? "" : folder) + name;
    std::vector<std::uint8_t> bytes = file.table.SaveBinary();
    const auto other = files.GetAll().find(path + "/table.bytes");
    if (other != files.GetAll().end() && other->second != bytes)
        throw std::runtime_error(name + " differs between languages, but the client loads one for all");
    files.Add(path + "/table.bytes", std::move(bytes));
}

// Adds the messages of a cutscene, and its voices, which are the same in all languages. Cutscenes whose names have the
// same prefix (up to the first underscore) share a folder of messages.
void AddLines(Files& files, const std::string& language, const std::string& name,
              const std::vector<CutsceneLine>& lines) {
    std::vector<std::string> texts;
    for (const CutsceneLine& line : lines) {
        texts.push_back(line.text);
        if (isJapanese && line.speaker != 0)
            AddVoice(files, name, name + "_" + std::to_string(texts.size()), line.speaker, line.text);
    }
    files.Add(
        "messages/" + language + "/" + name.substr(0, name.find('_') + 1) + "cutscene_pack/" + name + ".msg.bytes",
        PackMessages(texts));
}

// The client shrinks text that is too long for a line, so put the next sentence on a new line.
void BreakSentences(std::string& text) {
    if (text.find('\n') != std::string::npos || BreakLines(text, listWidth, text.size()) == text)
        return;
    for (const std::string_view end : {"。", ". ", "? ", "! "})
        if (const std::size_t at = text.find(end); at != std::string::npos && at + end.size() < text.size()) {
            text.replace(at, end.size(), std::string(end.substr(0, end == "。" ? end.size() : 1)) + '\n');
            break;
        }
    if (isJapanese)
        return; // Japanese has no spaces to break at
    text = BreakLines(text, listWidth, text.size());
}

// Places the targets of quest steps beside the person or object, towards the centre of the map, so that a player at the
// target doesn't hide the person or object.
void StandBesideGoals(Tables& tables) {
    constexpr float roomForThings = 1.5f;
    for (game::QuestProgressData& step : tables.masterQuestProgressData->records) {
        if (step.goalType != game::QuestProgressGoalType::Npc || step.goalOffset != engine::Vector3{})
            continue;
        for (const game::MapNpcData& npc : tables.masterMapNpcData->records)
            if (step.goalObjectId == npc.npcId) {
                const engine::Quaternion facing = engine::Quaternion::Euler({0, npc.rotationY, 0});
                for (const engine::Vector3 way :
                     {facing * engine::Vector3{0, 0, 0.4f}, facing * engine::Vector3{1.1f, 0, 0}})
                    step.goalOffset += Dot(way, npc.position) > 0 ? -way : way;
            }
        for (const game::MapGimmickData& thing : tables.masterMapGimmickData->records)
            if (step.goalObjectId == thing.gimmickId)
                step.goalOffset = Normalize(engine::Vector3{-thing.position.x, 0, -thing.position.z}) * roomForThings;
    }
}

bool IsOneOf(char32_t letter, std::u32string_view letters) { return letters.find(letter) != letters.npos; }

// Possible line breaks before a character: preferably after punctuation, otherwise between phrases. Japanese has no
// spaces, but phrases mostly end in another script than the next word begins with.
bool IsBehindMark(char32_t before, char32_t after) {
    constexpr std::u32string_view marks = U" 　、。！？…";
    return IsOneOf(before, marks) && !IsOneOf(after, marks) && !IsOneOf(after, U"」』）");
}
bool IsBetweenPhrases(char32_t before, char32_t after) {
    const bool isKana = after >= U'ぁ' && after <= U'ゖ';
    return IsBehindMark(before, after) || (IsOneOf(before, U"はがにのともでへをやかてただるうくすむな") && !isKana &&
                                           !IsOneOf(after, U" 　、。！？…」』）ー"));
}

// Returns nothing if the text doesn't fit.
std::optional<std::u32string> TryBreakLines(const std::u32string& letters, std::size_t width, std::size_t mostLines,
                                            bool (*isGap)(char32_t before, char32_t after)) {
    std::u32string broken;
    std::size_t lines = 1, used = 0;
    for (std::size_t i = 0, end; i < letters.size(); i = end) {
        const bool isBreak = letters[i] == U'\n';
        end = i + 1; // end of the unbreakable part
        while (!isBreak && end < letters.size() && letters[end] != U'\n' && !isGap(letters[end - 1], letters[end]))
            ++end;
        std::size_t size = 0;
        for (const char32_t letter : letters.substr(i, end - i))
            size += letter < 0x100 ? 1 : 2;
        const std::size_t room = width + (letters[end - 1] == U' ');
        if (size > room)
            return std::nullopt;
        const bool isFull = !isBreak && used + size > room;
        if (isFull)
            broken += U'\n';
        lines += isFull || isBreak;
        used = isBreak ? 0 : isFull ? size : used + size;
        broken += letters.substr(i, end - i);
    }
    return lines <= mostLines ? std::optional(broken) : std::nullopt;
}

// Imported models keep their original colours, while all others are dyed.
template <class... Table>
void KeepOwnColors(const ImportedModels& models, Table&... looks) {
    const auto keep = [&](auto& table) {
        for (auto& row : table.records)
            if (models.Has(row.GetFullPath().model)) {
                row.textureName = row.utilityTextureName = "";
                row.colorBit = 0;
            }
    };
    (keep(looks), ...);
}

} // namespace

const char* Text(const char* japanese, const char* english) { return isJapanese ? japanese : english; }

std::string BreakLines(const std::string& text, std::size_t width, std::size_t mostLines, std::source_location writer) {
    const std::u32string letters = engine::ToUtf32(text);
    for (const auto& isGap : {IsBehindMark, IsBetweenPhrases})
        if (const auto broken = TryBreakLines(letters, width, mostLines, isGap))
            return engine::ToUtf8(*broken);
    throw std::runtime_error(std::string(writer.file_name()) + ":" + std::to_string(writer.line()) +
                             ": doesn't fit into " + std::to_string(mostLines) + " lines: " + text);
}

void AddTables(Files& files, const Files& made, const Files& brought) {
    const ImportedModels models(brought);
    for (const std::string language : {"ja", "en"}) {
        isJapanese = language == "ja";
        Tables tables;
        AddLooks(tables);
        AddMaps(tables);
        AddPeople(tables);
        AddItems(tables);
        AddShops(tables);
        AddBattle(tables);
        AddPassives(tables);
        AddJobWeapons(tables);
        AddEquipmentLooks(tables);
        KeepOwnColors(models, *tables.masterAvatarWeaponData, *tables.masterAvatarAccessoryData,
                      *tables.masterAvatarTopData, *tables.masterAvatarBottomData, *tables.masterAvatarHeadData);
        AddHideouts(tables);
        AddGuilds(tables);
        AddQuests(tables);
        AddJobLessons(tables);
        AddLessons(tables);
        AddCutscenes(tables);
        AddRunes(tables);
        AddRides(tables);
        AddHousing(tables);
        AddFishing(tables);
        AddMining(tables);
        AddCasino(tables);
        AddNumbers(tables);
        AddSlotMachines(tables);
        AddSongs(tables);
        AddPartners(tables);
        AddPrizeDraws(tables);
        AddMarket(tables);
        AddMissions(tables);
        AddStorage(tables);
        AddTalk(tables);
        AddWebShop(tables);
        AddZephCards(tables);
        for (game::ItemData& item : tables.masterItemData->records)
            BreakSentences(item.explanation);
        StandBesideGoals(tables);
        ExpectOffers(tables);
        ExpectOwnNumbers("item", *tables.masterItemData);
        ExpectOwnNumbers("quest", *tables.masterQuestData);
        ExpectOwnNumbers("reward", *tables.masterQuestRewardData);
        for (const auto phase : {game::LoadPhase::Title, game::LoadPhase::CharacterCreate, game::LoadPhase::Field})
            for (const game::MasterDatas::File& file : tables.GetFiles(phase))
                AddTable(files, "system/" + language + "/", file);
        for (const auto& [name, texts] : tables.messages)
            files.Add("messages/" + language + "/" + name + ".msg/table.bytes", PackMessages(texts));
        for (const auto& [name, lines] : tables.cutscenes)
            AddLines(files, language, name, lines);
        AddShopComments(files, language);
        if (!isJapanese) { // independent of the language, so add them only once
            ExpectSupply(tables);
            AddItemHelp(files, tables);
            AddItemPictures(files, made, models, tables);
            AddCardPictures(files, made, tables);
        }
    }
    AddFinishedRooms(files);
    AddPresets(files);
    AddRoutes(files);
}

} // namespace world
