/*
 * Keeps numbered lists of saved sets for each player, one list for each template type, and answers
 * the client's requests to list, show, change and apply them. Requests address a set by its
 * position in the list. Handlers read a copy of the list; changes reach the store only through
 * ChangeTemplates, or through RenewTemplates when items get new unique IDs. Saving turns a
 * character's status into a set with Describe, and applying goes the other way: ChooseWearable
 * filters the set against what exists and what is worn elsewhere, then the new status is stored
 * and described again for the answer.
 */
#include "core/const/EquipmentTypes.h"
#include "core/const/GameConstant.h"
#include "data/master/item/MasterItemData.h"
#include "data/master/rune/MasterRuneData.h"
#include "net/message/item/EquipTemplateMessages.h"
#include "server/game/Characters.h"
#include "server/game/Inventory.h"
#include "server/game/WebShop.h"

#include <algorithm>
#include <cstddef>
#include <utility>

// Saved sets of equipment and appearances, which can be equipped in one step.

namespace server {
namespace {

using game::EquipTemplate, game::EquipTemplateEvent, game::EquipTemplateReq, game::EquipTemplateType;
using game::PlayerStatusPacket;
using TemplateItems = std::vector<game::EquipTemplate2Parameter>;

constexpr std::size_t namesOfAPage = 5, templateNameMax = 100; // templateNameMax is in bytes

// One stored record holds the whole list of a type. The index in `list` is the template position
// that requests use, so the order is part of the data.
struct Templates : game::ParameterPacketBase {
    game::PacketMembers GetMembers() const override;

    std::vector<EquipTemplate> list;
};
PACKET_MEMBERS(Templates, {0, &Self::list})

constexpr Shelf<Templates> templateShelf{"equipTemplates"}; // by EquipTemplateType

// The result is also the key in templateShelf, so a request without a type works on list 0.
std::int32_t GetType(const EquipTemplateReq& request) { return request.TemplateType ? request.TemplateType->value : 0; }
bool IsLook(const EquipTemplateReq& request) {
    return GetType(request) == static_cast<std::int32_t>(EquipTemplateType::Avatar);
}

// Starts as a failure, so that a handler which gives up early can send the answer as it is.
// Handlers set Success once their work is done.
EquipTemplateEvent MakeAnswer(const EquipTemplateReq& request) {
    EquipTemplateEvent answer;
    answer.Operation = request.Operation;
    answer.Result = game::EquipTemplateResult::UnknownError;
    answer.TemplateType = request.TemplateType;
    return answer;
}

// The partner's status is stored under the player's own ID plus one: for player 1000, the partner
// is 1001.
std::int32_t GetWearer(const Player& player, const EquipTemplateReq& request) {
    return player.id + (request.SaveFrom == game::EquipTemplateSaveSource::Partner ? 1 : 0);
}

// Returns the current state of the item, wherever it is stored, or an empty one if it doesn't exist any more.
game::EquipTemplate2Parameter Describe(const Player& player, std::int64_t uniqueId, bool isLook) {
    game::EquipTemplate2Parameter item;
    if (const auto found = FindWearable(player, uniqueId, isLook)) {
        item.itemUniqueId = uniqueId;
        // ChooseWearable depends on this mark to let both characters wear the same appearance.
        // Equipment never gets it, as the dresser is searched for appearances only.
        if (isLook && player.world.store.Find(dresserShelf, player.id, uniqueId))
            item.inventType = game::InventoryType::Dresser;
        item.itemData = *found;
    }
    return item;
}

// Gives one entry for each ID in the same order, with an empty entry for an item that isn't found.
// The index therefore still tells the slot when ChooseWearable reads the set.
TemplateItems Describe(const Player& player, const std::vector<std::int64_t>& worn, bool isLook = false) {
    TemplateItems items;
    for (const std::int64_t uniqueId : worn)
        items.push_back(Describe(player, uniqueId, isLook));
    return items;
}

// Used both to save a set and to report what a character wears after applying one. The name isn't
// part of the status, so callers have to fill it in.
EquipTemplate Describe(const Player& player, const PlayerStatusPacket& status) {
    EquipTemplate set;
    set.MainEquips2 = Describe(player, status.equipItemUniqueIds);
    set.SubEquips2 = Describe(player, status.subEquipItemUniqueIds);
    set.AvatarEquips2 = Describe(player, status.avatarEquipItemUniqueIds, true);
    set.JobId = status.jobId;
    if (status.characterId != player.id) { // the partner has runes instead of jobs
        // Without a rune, or with one that isn't in the table, the job ID becomes 0.
        const std::int32_t runeId = status.runeParam ? status.runeParam->RuneId : 0;
        const game::RuneData* const rune = player.world.tables.masterRuneData->GetById(runeId);
        set.JobId = rune ? rune->displayJobId : 0;
    }
    // A negative index counts as 0. The cast has to come after std::max, as a negative number
    // would become a huge unsigned one.
    const auto deck = static_cast<std::size_t>(std::max(status.currentSkillDeckIndex, 0));
    // Creates an empty deck first, so that an index past the last deck saves a set with no skills
    // instead of reading outside the vector.
    set.SkillDeck.emplace();
    if (deck < status.skillDecks.size())
        set.SkillDeck = status.skillDecks[deck].skillIds;
    return set;
}

// Free and paid places count alike: 10 free and 5 paid ones allow positions 0 to 14. Appearances
// have a quota of their own.
std::size_t CountPlaces(const Player& player, const EquipTemplateReq& request) {
    const game::FreeAndPaidQuotaParameter places = GetPlaces(player);
    const auto& quota = IsLook(request) ? places.templateAvatarSetAffiliation : places.templateEquipSetAffiliation;
    return static_cast<std::size_t>(quota->freeNum + quota->paidNum);
}

void ListTemplates(Player& player, const EquipTemplateReq& request) {
    const std::vector<EquipTemplate> list = player.Get(templateShelf, GetType(request)).list;
    // Rounds up: 12 sets give (12 + 4) / 5 = 3 pages, the last with two sets. An empty equipment
    // list has 0 pages, so only the page count is sent. Appearances get one message even if there
    // are none.
    const std::size_t pages = IsLook(request) ? 1 : (list.size() + namesOfAPage - 1) / namesOfAPage;
    EquipTemplateEvent answer = MakeAnswer(request);
    answer.Result = game::EquipTemplateResult::Success;
    answer.TemplateCpacity = static_cast<decltype(answer.TemplateCpacity)>(CountPlaces(player, request));
    if (!IsLook(request)) { // the list of appearances isn't paged, and has no page count
        // The page count goes out under its own operation code before the pages. The requested
        // code has to be restored afterwards, because the same answer object is reused for the
        // pages.
        answer.Operation = game::EquipTemplateOperationCode::GetTemplateSummaryListPageNum;
        answer.PageNum = static_cast<std::uint8_t>(pages);
        player.Send(answer);
        answer.Operation = request.Operation;
    }
    for (std::size_t page = 0; page < pages; ++page) {
        // Without clearing, each page would also repeat the sets of the pages before it.
        answer.Summaries.clear();
        answer.jobIds.clear();
        answer.skillDecks.clear();
        const std::size_t first = page * namesOfAPage;
        for (std::size_t i = first; i < (IsLook(request) ? list.size() : std::min(first + namesOfAPage, list.size()));
             ++i) {
            // The three vectors have to grow together, as the same index in each describes the
            // same set. That is why a missing job or deck is sent as 0 or as an empty deck instead
            // of being skipped.
            answer.Summaries.push_back(list[i].TemplateName);
            answer.jobIds.push_back(list[i].JobId ? list[i].JobId->Value : 0);
            answer.skillDecks.emplace_back().skillIds = list[i].SkillDeck.value_or(std::vector<std::int32_t>());
        }
        player.Send(answer);
    }
}

// Changes the list as requested. Returns false if that isn't possible.
using TemplateChange = bool (*)(Player&, const EquipTemplateReq&, std::vector<EquipTemplate>&, EquipTemplateEvent&);

// Common frame for the handlers that modify a list. `change` works on a copy, which is stored only
// if it returns true, so a refused request leaves the saved list as it was. The client gets an
// answer either way.
template <TemplateChange change>
void ChangeTemplates(Player& player, const EquipTemplateReq& request) {
    Templates templates = player.Get(templateShelf, GetType(request));
    EquipTemplateEvent answer = MakeAnswer(request);
    if (change(player, request, templates.list, answer)) {
        player.Put(templateShelf, templates, GetType(request));
        answer.Result = game::EquipTemplateResult::Success;
    }
    player.Send(answer);
}

// size() counts bytes, so a name with characters of several bytes reaches the limit with fewer
// than 100 characters.
bool IsTemplateName(const std::string& name) { return !name.empty() && name.size() <= templateNameMax; }

bool SaveTemplate(Player& player, const EquipTemplateReq& request, std::vector<EquipTemplate>& list,
                  EquipTemplateEvent& answer) {
    // A position below the list's size overwrites that set, and one equal to the size appends a
    // new set. With 3 sets, position 3 is accepted if there are at least 4 places, while 4 is
    // refused, as it would leave a gap.
    const std::size_t position = request.TemplatePosition;
    const auto status = player.world.store.Find(statusShelf, player.id, GetWearer(player, request));
    if (!status || position > list.size() || position >= CountPlaces(player, request) ||
        !IsTemplateName(request.TemplateName))
        return false;
    // All checks have passed by now, so the list grows only when the new entry is filled in.
    if (position == list.size())
        list.emplace_back();
    // The set is built from the stored status, not from anything the client lists. This replaces
    // the whole entry, including its name, so the name has to be assigned afterwards.
    list[position] = Describe(player, *status);
    list[position].TemplateName = request.TemplateName;
    answer.Template = list[position];
    return true;
}

// Later sets move up by one position.
bool DeleteTemplate(Player&, const EquipTemplateReq& request, std::vector<EquipTemplate>& list, EquipTemplateEvent&) {
    if (request.TemplatePosition >= list.size())
        return false;
    list.erase(list.begin() + request.TemplatePosition);
    return true;
}

// The new position is the index in the finished list. Moving 0 to 2 in A B C D first leaves B C D,
// then gives B C A D. Moving to the last position inserts at the end, which is valid because the
// list is one shorter by then.
bool MoveTemplate(Player&, const EquipTemplateReq& request, std::vector<EquipTemplate>& list, EquipTemplateEvent&) {
    if (std::max(request.TemplatePosition, request.TemplateNewPosition) >= list.size())
        return false;
    EquipTemplate moved = std::move(list[request.TemplatePosition]);
    list.erase(list.begin() + request.TemplatePosition);
    list.insert(list.begin() + request.TemplateNewPosition, std::move(moved));
    return true;
}

bool RenameTemplate(Player&, const EquipTemplateReq& request, std::vector<EquipTemplate>& list, EquipTemplateEvent&) {
    if (request.TemplatePosition >= list.size() || !IsTemplateName(request.TemplateName))
        return false;
    list[request.TemplatePosition].TemplateName = request.TemplateName;
    return true;
}

// Updates the items only in the answer. The stored set keeps the data from when it was saved.
void ShowTemplate(Player& player, const EquipTemplateReq& request) {
    const std::vector<EquipTemplate> list = player.Get(templateShelf, GetType(request)).list;
    EquipTemplateEvent answer = MakeAnswer(request);
    if (request.TemplatePosition < list.size()) {
        EquipTemplate& set = answer.Template.emplace(list[request.TemplatePosition]);
        // The loop goes over pointers, so that it can change the lists in place and tell by the
        // address which of them holds appearances.
        for (TemplateItems* const items : {&set.MainEquips2, &set.SubEquips2, &set.AvatarEquips2})
            for (game::EquipTemplate2Parameter& item : *items)
                if (auto now = Describe(player, item.itemUniqueId, items == &set.AvatarEquips2); now.itemUniqueId != 0)
                    item = std::move(now); // otherwise keeps the saved one, so that the client can show it
        answer.Result = game::EquipTemplateResult::Success;
    }
    player.Send(answer);
}

// Returns the unique ID of the item to wear in each slot, or 0 to leave it empty. Omits items that no longer exist, or
// that the player's other character wears. Both characters can wear the same appearance from the dresser.
std::vector<std::int64_t> ChooseWearable(const Player& player, const TemplateItems& items,
                                         const std::vector<std::int64_t>& wornByOthers, std::size_t places,
                                         bool isLook = false) {
    // All slots start as 0, so slots beyond the end of the set, and items that are refused below,
    // stay empty.
    std::vector<std::int64_t> ids(places);
    for (std::size_t i = 0; i < std::min(places, items.size()); ++i) {
        // Looks the item up again, because the saved data may be out of date. For items {7, 8},
        // three places and 8 worn by others, the result is {7, 0, 0}.
        const game::EquipTemplate2Parameter now = Describe(player, items[i].itemUniqueId, isLook);
        if (now.inventType == game::InventoryType::Dresser ||
            std::ranges::find(wornByOthers, now.itemUniqueId) == wornByOthers.end())
            ids[i] = now.itemUniqueId;
    }
    return ids;
}

// Copies the set's skills to the first deck, if this character has learned all of them. The player couldn't remove
// unlearned skills, as the menu doesn't list them.
bool TakeUpSkills(PlayerStatusPacket& status, const EquipTemplate& set, const game::MasterDatas& tables) {
    if (!set.SkillDeck || status.skillDecks.empty())
        return false;
    // Changes a copy of the first deck, so that its other fields are kept and the status is
    // untouched if IsDeck refuses the skills.
    game::SkillDeckPacket deck = status.skillDecks[0];
    deck.skillIds = *set.SkillDeck;
    if (!IsDeck(deck, status, tables))
        return false;
    status.currentSkillDeckIndex = 0;
    status.skillDecks[0] = std::move(deck);
    return true;
}

game::JobChangeParameter DescribeJob(const PlayerStatusPacket& status) {
    game::JobChangeParameter job;
    job.characterId = status.characterId;
    job.jobId = status.jobId;
    job.jobLevel = status.jobLevel;
    job.jobExp = status.jobExp;
    job.nextExp = status.jobNextExp;
    job.baseParameter = status.baseStatus;
    return job;
}

// Puts a saved set on the player or the partner. The order matters: job or rune first, then items
// and skills, then the removal of weapons that don't fit, and only then storing and answering. An
// item that can't be worn leaves its slot empty and doesn't make the request fail.
void ApplyTemplate(Player& player, const EquipTemplateReq& request) {
    const std::vector<EquipTemplate> list = player.Get(templateShelf, GetType(request)).list;
    const std::int32_t wearer = GetWearer(player, request);
    EquipTemplateEvent answer = MakeAnswer(request);
    // The partner's job follows from the rune, so this changes the rune instead of calling SetJob.
    // The position is checked here as well, so that a request for a set that doesn't exist changes
    // nothing.
    if (request.JobId && wearer != player.id && request.TemplatePosition < list.size())
        WearRuneForJob(player, request.JobId->Value);
    // Read after WearRuneForJob, because this copy is later stored as a whole and would overwrite
    // what that call has stored.
    auto status = player.world.store.Find(statusShelf, player.id, wearer);
    if (!status || request.TemplatePosition >= list.size())
        return player.Send(answer);
    const EquipTemplate& set = list[request.TemplatePosition];
    // Has to be counted before SetJob, which may add skills. The difference tells at the end
    // whether to send a level-up message.
    const std::size_t known = status->haveSkills.size();
    std::vector<std::int64_t> others;
    const auto add = [&](const std::vector<std::int64_t>& ids) { others.insert(others.end(), ids.begin(), ids.end()); };
    // Collects what the player's other characters wear in any of the three lists. Empty slots add
    // zeros, which do no harm, as a match on 0 leaves the slot at 0 anyway.
    for (const auto& [id, other] : player.world.store.GetAll(statusShelf, player.id))
        if (id != wearer) {
            add(other.equipItemUniqueIds);
            add(other.subEquipItemUniqueIds);
            add(other.avatarEquipItemUniqueIds);
        }
    if (request.JobId && wearer == player.id && request.JobId->Value != status->jobId &&
        SetJob(*status, request.JobId->Value, player.world.tables)) // otherwise keeps the job
        answer.ChangeJob = DescribeJob(*status);
    constexpr auto slots = static_cast<std::size_t>(game::EquipsIndex::Max);
    bool bringsSkills = false;
    if (IsLook(request)) {
        add(status->equipItemUniqueIds); // an item can't be worn as equipment and for its appearance at once
        add(status->subEquipItemUniqueIds);
        status->avatarEquipItemUniqueIds = ChooseWearable(player, set.AvatarEquips2, others, slots, true);
    } else {
        // The reverse of the rule above: the character's current appearances stay on, so their
        // items aren't available as equipment.
        add(status->avatarEquipItemUniqueIds);
        status->equipItemUniqueIds = ChooseWearable(player, set.MainEquips2, others, slots);
        // The number of places for this kind isn't fixed, so the saved list determines it.
        status->subEquipItemUniqueIds = ChooseWearable(player, set.SubEquips2, others, set.SubEquips2.size());
        // Runs after SetJob, so that skills which come with the new job count as learned.
        bringsSkills = TakeUpSkills(*status, set, player.world.tables);
    }
    // Has to come before Put and Describe, so that the stored status and the answer both show the
    // weapons that remain.
    UnequipIncompatibleWeapons(player, *status);
    player.Put(statusShelf, *status, wearer);
    // Describes what the character wears now, which may be less than the saved set contains.
    answer.Template = Describe(player, *status);
    answer.Template->TemplateName = set.TemplateName;
    // Describe has filled in the current deck. Removing it tells apart a set that brought its
    // skills from one that left the deck alone.
    if (!bringsSkills)
        answer.Template->SkillDeck.reset();
    answer.Result = game::EquipTemplateResult::Success;
    player.Send(answer);
    if (status->haveSkills.size() > known) // the new job has added skills
        player.Send(MakeLevelUp(*status, known));
    RefreshForOthers(player);
}

} // namespace

// Keeps saved sets usable when items are replaced by new ones, by mapping old unique IDs to new
// ones. The new items have to be in the bag before the call, since their data is read from there.
void RenewTemplates(Player& player, const std::map<std::int64_t, std::int64_t>& transformed) {
    for (auto& [type, templates] : player.world.store.GetAll(templateShelf, player.id)) {
        for (EquipTemplate& set : templates.list)
            for (TemplateItems* const items : {&set.MainEquips2, &set.SubEquips2, &set.AvatarEquips2})
                for (game::EquipTemplate2Parameter& item : *items)
                    if (const auto now = transformed.find(item.itemUniqueId); now != transformed.end()) {
                        // Each entry is looked up once, so replacements aren't followed further:
                        // with 5 to 6 and 6 to 7 in the map, an entry for 5 becomes 6.
                        item.itemUniqueId = now->second;
                        item.itemData = player.Get(bagShelf, now->second);
                    }
        player.Put(templateShelf, templates, type);
    }
}

void AddEquipTemplates(Services& services) {
    using Code = game::EquipTemplateOperationCode;
    // All these requests have the same type and differ only in their Operation, so each handler is
    // registered for a value of that field.
    const auto on = [&](Code operation, void (*answer)(Player&, const EquipTemplateReq&)) {
        services.On(&EquipTemplateReq::Operation, operation, answer);
    };
    on(Code::GetTemplateSummaryList, ListTemplates);
    // Despite its name, this code only shows the set. ApplyTemplate is the one that equips it.
    on(Code::ExecuteTemplate, ShowTemplate);
    on(Code::SaveTemplate, ChangeTemplates<SaveTemplate>);
    on(Code::DeleteTemplate, ChangeTemplates<DeleteTemplate>);
    on(Code::UpdatePosition, ChangeTemplates<MoveTemplate>);
    on(Code::UpdateName, ChangeTemplates<RenameTemplate>);
    on(Code::ApplyTemplate, ApplyTemplate);
}

} // namespace server
