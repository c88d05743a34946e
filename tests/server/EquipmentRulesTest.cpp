/*
 * Tests what the player and the partner wear, and the rules for saved sets and the dresser. The
 * constructor adds seven garments to the item table and logs in Mira, who acts, and Tom, who only
 * watches. Most tests give her items, set up what is worn with SetWorn, send a request, and then
 * compare the stored status with GetWorn or the look that Tom receives with GetSeen. Sets go
 * through Make and Do, which build and send one operation.
 */
#include "core/const/EquipmentTypes.h"
#include "core/const/GameConstant.h"
#include "data/master/item/MasterItemData.h"
#include "data/master/job/MasterJobFamilyRelationData.h"
#include "data/master/job/MasterJobStatusData.h"
#include "data/master/rune/MasterRuneData.h"
#include "data/master/rune/MasterRuneOpenMaterialData.h"
#include "data/master/skill/MasterCardData.h"
#include "data/player/item/UniqueItemData.h"
#include "data/player/status/CharacterStatus.h"
#include "net/message/ConnectionMessages.h"
#include "net/message/StatusMessages.h"
#include "net/message/activity/JobMessages.h"
#include "net/message/item/DresserMessages.h"
#include "net/message/item/EquipMessages.h"
#include "net/message/item/EquipTemplateMessages.h"
#include "net/message/item/RuneMessages.h"
#include "net/message/shop/ShopMessages.h"
#include "net/message/shop/WebApiResponse.h"
#include "server/ServiceFixture.h"
#include "server/game/Characters.h"

#include <algorithm>
#include <functional>
#include <map>
#include <tuple>

namespace game {
namespace {

// What both characters wear: from the bag, the warehouse and the dresser, and in saved sets.
class EquipmentRules : public ServiceFixture {
protected:
    using Ids = std::vector<std::int64_t>;
    using Worn = Ids PlayerStatusPacket::*;
    using Code = EquipTemplateOperationCode;

    // The values are item ids. They start at 1 and have no gaps, and the constructor adds the rows
    // in the same order, so a garment's row is at its id minus 1.
    enum Garment : std::int32_t { Ring = 1, Pendant, Coat, Hat, Blade, Foil, Buckler };
    static constexpr Worn main = &PlayerStatusPacket::equipItemUniqueIds,
                          sub = &PlayerStatusPacket::subEquipItemUniqueIds,
                          look = &PlayerStatusPacket::avatarEquipItemUniqueIds;

    EquipmentRules() {
        for (const std::int32_t id : {Ring, Pendant, Coat, Hat, Blade, Foil, Buckler}) {
            ItemData& item = world.tables.masterItemData->records.emplace_back();
            item.id = id;
            item.itemCategory = id == Coat                  ? ItemCategory::Top
                                : id == Hat                 ? ItemCategory::Helm
                                : id == Buckler             ? ItemCategory::Shield
                                : id == Blade || id == Foil ? ItemCategory::Sword
                                                            : ItemCategory::Accessory;
            item.equipFlags = id == Blade || id == Foil ? 160 : 0; // for the right hand
            // Each garment is allowed everywhere, so when a test sees one refused, the reason is
            // the rule under test and not a missing flag.
            item.flags = static_cast<int>(ItemFlag::AvatarEnabled) | static_cast<int>(ItemFlag::SubEquipEnabled) |
                         static_cast<int>(ItemFlag::DresserEnabled) | static_cast<int>(ItemFlag::WarehouseEnabled);
            item.maleEquipDisplayId = item.femaleEquipDisplayId = GetModel(id);
        }
        mira = &LogIn("mira");
        tom = &LogIn("tom");
    }

    // Differs from the item id, so that a test can't mistake one for the other: the ring is item 1
    // and model 101.
    static std::int32_t GetModel(std::int32_t garment) { return 100 + garment; }
    // Returns a full list of slots in which only the given one is filled. Zero means an empty
    // slot, so an item of 0 gives a list with nothing worn.
    static Ids Place(EquipsIndex slot, std::int64_t item) {
        Ids ids(static_cast<std::size_t>(EquipsIndex::Max));
        ids[static_cast<std::size_t>(slot)] = item;
        return ids;
    }
    Ids GetWorn(std::int32_t character, Worn kind) const { return mira->Get(server::statusShelf, character).*kind; }
    // Changes the status without an equip request, so a test can start from any state, even one
    // that such a request would refuse.
    void SetWorn(std::int32_t character, Worn kind, const Ids& items) const {
        ChangeStatus(*mira, character, [&](PlayerStatusPacket& status) { status.*kind = items; });
    }
    // Works on a copy and puts it back under the same id. It only finds items in the bag.
    void ChangeItem(std::int64_t id, const std::function<void(ItemDataPacketParameter& item)>& change) const {
        ItemDataPacketParameter item = mira->Get(server::bagShelf, id);
        change(item);
        mira->Put(server::bagShelf, item, id);
    }
    // Returns how another player now sees Mira's characters.
    std::map<std::int32_t, HumanAvatarPacket> GetSeen() {
        Update(60); // visible changes are rate-limited
        std::map<std::int32_t, HumanAvatarPacket> seen;
        // Later events replace earlier ones of the same character. Reading uses the events up, so
        // tests also call this just to drop old looks before the change that they check. A
        // character without a new event is missing from the result.
        for (const FieldEntrantEvent& entrant : Receive<FieldEntrantEvent>(*tom))
            seen[entrant.objectId] = entrant.avatarLook.humanAvatar;
        return seen;
    }

    // The job is left out, so a set is applied without a job change unless the test fills it in.
    EquipTemplateReq Make(Code operation, EquipTemplateType type = EquipTemplateType::MainSub,
                          std::int32_t position = 0, bool isPartner = false) const {
        EquipTemplateReq request;
        request.Operation = operation;
        request.TemplateType = static_cast<std::uint8_t>(type);
        request.TemplatePosition = static_cast<std::uint8_t>(position);
        request.TemplateName = "set";
        request.SaveFrom = isPartner ? EquipTemplateSaveSource::Partner : EquipTemplateSaveSource::Player;
        return request;
    }
    EquipTemplateEvent Do(const EquipTemplateReq& request) { return Ask<EquipTemplateEvent>(*mira, request); }

    server::Player *mira = nullptr, *tom = nullptr;
};

TEST_F(EquipmentRules, BothCharactersWearWhatThePlayerOwnsAndAreSeenInIt) {
    const std::int32_t partner = mira->GetPartnerId();
    const std::int64_t ring = Give(*mira, Ring), pendant = Give(*mira, Pendant, 1, server::storageShelf),
                       coat = Give(*mira, Coat), hat = Give(*mira, Hat, 1, server::dresserShelf);
    // Drops the looks from the login, so that the next call shows the result of the request.
    GetSeen();
    EquipMainReq own;
    own.characterId = mira->id;
    own.itemUniqueIds = Place(EquipsIndex::Accessory1, ring);
    Ask(*mira, own);
    // The first accessory slot is index 0 in the visible look, and the second is index 1.
    EXPECT_EQ(GetSeen()[mira->id].accessoryIds.at(0), GetModel(Ring));

    EquipAllReq all;
    all.CharacterId = partner;
    all.MainEquipUniquItemIds = Place(EquipsIndex::Accessory2, pendant); // from the warehouse
    all.SubEquipUniquItemIds = {coat};
    all.AvatarEquipUniquItemIds = Place(EquipsIndex::Head, hat); // from the dresser
    const StatusEvent answer = Ask<StatusEvent>(*mira, all);
    // The answer lists the player first and the partner second.
    EXPECT_EQ(answer.playerStatuses.at(1).subEquipItemUniqueIds, Ids{coat});
    EXPECT_EQ(answer.playerStatuses.at(1).equippedDresserItem.at(0).itemId, Hat);
    EXPECT_EQ(GetWorn(partner, main), all.MainEquipUniquItemIds);
    EXPECT_EQ(GetWorn(partner, sub), all.SubEquipUniquItemIds);
    EXPECT_EQ(GetWorn(partner, look), all.AvatarEquipUniquItemIds);
    // The partner's request must not touch what the player wears.
    EXPECT_EQ(GetWorn(mira->id, main), own.itemUniqueIds);
    EXPECT_EQ(GetSeen()[partner].accessoryIds.at(1), GetModel(Pendant));

    EquipSubReq twice;
    twice.characterId = mira->id;
    const std::int64_t foil = Give(*mira, Foil);
    // One piece can't be worn twice. The request is refused as a whole, so not even the first foil
    // is put on.
    twice.itemUniqueIds = {foil, foil};
    Ask(*mira, twice);
    EXPECT_TRUE(GetWorn(mira->id, sub).empty());
    // Only the main equipment differs from the request that worked before, so it alone can be the
    // reason for the refusal. The pendant stays on.
    all.MainEquipUniquItemIds = Place(EquipsIndex::Head, hat); // the dresser only keeps its look
    Ask(*mira, all);
    EXPECT_EQ(GetWorn(partner, main), Place(EquipsIndex::Accessory2, pendant));
}

TEST_F(EquipmentRules, EachPieceHasItsOwnDyeWhereverItIs) {
    const std::map<std::int64_t, server::Shelf<ItemDataPacketParameter>> pieces{
        {Give(*mira, Coat), server::bagShelf},
        {Give(*mira, Pendant, 1, server::storageShelf), server::storageShelf},
        {Give(*mira, Coat, 1, server::dresserShelf), server::dresserShelf}};
    // The pieces are sorted by their ids, which rise in the order in which they are given. The
    // last is therefore the coat in the dresser, and the first is the one in the bag.
    const std::int64_t coat = std::prev(pieces.end())->first;
    SetWorn(mira->id, main, Place(EquipsIndex::Top, pieces.begin()->first)); // under the other coat
    SetWorn(mira->id, look, Place(EquipsIndex::Top, coat));
    GetSeen();
    CustomizeReq request;
    for (const auto& [id, shelf] : pieces) {
        UniqueItemData item;
        // The id serves as the first color value, so that each piece gets a different dye and a
        // mix-up would show.
        item.dyeingColors[0] = {static_cast<std::uint8_t>(id), 2, 3, 255};
        request.customData.emplace_back().ItemUniqueId = id;
        request.customData.back().BaseData = item.ToCustomBasePacket();
    }
    Ask(*mira, request);
    for (const auto& [id, shelf] : pieces)
        EXPECT_EQ(mira->Get(shelf, id).Custom.at(0).SubColor.at(0), static_cast<std::uint8_t>(id)) << shelf.name;
    const std::vector<HumanAvatarCustom> seen = GetSeen()[mira->id].customData;
    // Both coats are dyed and worn in the same slot, but others see only the look, so only its dye
    // is sent.
    ASSERT_EQ(seen.size(), 1u);
    EXPECT_EQ(seen[0].equipIndex, EquipsIndex::Top);
    EXPECT_EQ(seen[0].BaseData.SubColor.at(0), static_cast<std::uint8_t>(coat));
}

TEST_F(EquipmentRules, EachHandShowsOnlyTheKindThatItHolds) {
    const std::int64_t blade = Give(*mira, Blade), shield = Give(*mira, Buckler), foil = Give(*mira, Foil),
                       otherShield = Give(*mira, Buckler);
    Ids hands = Place(EquipsIndex::MainWeapon, blade);
    // Index 0 is the right hand and index 1 the left.
    hands[1] = shield;
    SetWorn(mira->id, main, hands);
    // A sword's look fits only the hand with the sword, and a shield's look only the hand with the
    // shield. The first row spells out the type of its zero, since the type of the whole list is
    // taken from it.
    for (const auto& [right, left, isPossible] : {std::tuple{foil, std::int64_t{0}, true},
                                                  {0, foil, false},
                                                  {otherShield, 0, false},
                                                  {foil, otherShield, true}}) {
        // Clears the look, so that one accepted in an earlier round can't pass for the result of
        // this one.
        SetWorn(mira->id, look, Place(EquipsIndex::Head, 0));
        EquipAvatarReq request;
        request.characterId = mira->id;
        request.itemUniqueIds = Place(EquipsIndex::MainWeapon, right);
        request.itemUniqueIds[1] = left;
        Ask(*mira, request);
        EXPECT_EQ(GetWorn(mira->id, look) == request.itemUniqueIds, isPossible) << right << " " << left;
    }
}

TEST_F(EquipmentRules, ItemsInTheWarehouseStrengthenTheirWearer) {
    // The row is changed before the first measurement. Nobody wears the ring yet, so the
    // difference below comes from wearing it and not from the table.
    world.tables.masterItemData->records[Ring - 1].status.maxHitPoint = 200;
    const std::int32_t partner = mira->GetPartnerId();
    const auto getHitPoints = [&] { return server::GetStatus(*mira, partner).parameter.equipParam.maxHitPoint; };
    const std::int32_t before = getHitPoints();
    SetWorn(partner, main, Place(EquipsIndex::Accessory1, Give(*mira, Ring, 1, server::storageShelf)));
    EXPECT_EQ(getHitPoints(), before + 200);
}

// Saved sets

TEST_F(EquipmentRules, SetsAndLooksHaveSeparateListsAndPlaces) {
    constexpr std::int32_t fiveMoreSets = 17, first = 30; // a product of the gem shop, and a job
    // Pays for the product below, which makes room for more sets.
    ChangeWallet(*mira, [](TradePacketParameter& wallet) { wallet.gem = 100; });
    BuyStoreReq more;
    more.ProductId = fiveMoreSets;
    more.Quantity = 1;
    EXPECT_EQ(Ask<BuyStoreEvent>(*mira, more).Result, WebApiResponse::Success);
    // After the purchase there is room for 15 sets, but still for 10 looks.
    for (const auto& [type, places] : {std::pair{EquipTemplateType::MainSub, 15}, {EquipTemplateType::Avatar, 10}}) {
        std::vector<std::int32_t> jobs;
        for (std::int32_t i = 0; i <= places; ++i) {
            // Each set is saved under another job, from 30 upwards, so the listed jobs show which
            // sets were kept and in what order. Looks start at 30 again, and would mix with the
            // sets if both shared a list.
            ChangeStatus(*mira, mira->id, [&](PlayerStatusPacket& status) { status.jobId = first + i; });
            const bool isSaved = Do(Make(Code::SaveTemplate, type, i)).Result == EquipTemplateResult::Success;
            // The last round, one past the capacity, has to fail.
            EXPECT_EQ(isSaved, i < places) << i;
            if (isSaved)
                jobs.push_back(first + i);
        }
        // Drops the answers to the saves, which are of the same type as the pages read below.
        Receive<EquipTemplateEvent>(*mira);
        Ask(*mira, Make(Code::GetTemplateSummaryList, type));
        std::vector<std::int32_t> listed; // on all pages
        for (const EquipTemplateEvent& page : Receive<EquipTemplateEvent>(*mira)) {
            EXPECT_EQ(page.TemplateCpacity, places);
            listed.insert(listed.end(), page.jobIds.begin(), page.jobIds.end());
        }
        EXPECT_EQ(listed, jobs);
    }
}

TEST_F(EquipmentRules, SetsAreReplacedAsAWhole) {
    const std::int64_t ring = Give(*mira, Ring), pendant = Give(*mira, Pendant);
    const Ids rings = Place(EquipsIndex::Accessory1, ring), pendants = Place(EquipsIndex::Accessory1, pendant);
    EquipTemplateReq save = Make(Code::SaveTemplate);
    // Both are saved at position 0, so the second has to replace the name and the items of the
    // first.
    for (const auto& [name, items] : {std::pair{"ring", rings}, {"pendant", pendants}}) {
        SetWorn(mira->id, main, items);
        save.TemplateName = name;
        Do(save);
    }
    EXPECT_EQ(Do(Make(Code::GetTemplateSummaryList)).Summaries, std::vector<std::string>{"pendant"});
    // Puts the ring back on, so that the pendant can only come from the set.
    SetWorn(mira->id, main, rings);
    Do(Make(Code::ApplyTemplate));
    EXPECT_EQ(GetWorn(mira->id, main), pendants);
}

TEST_F(EquipmentRules, SetsShowTheCurrentStateOfTheirItems) {
    constexpr std::size_t slot = static_cast<std::size_t>(EquipsIndex::Accessory1);
    const std::int64_t ring = Give(*mira, Ring), coat = Give(*mira, Coat), hat = Give(*mira, Hat);
    SetWorn(mira->id, main, Place(EquipsIndex::Accessory1, ring));
    SetWorn(mira->id, sub, {coat});
    SetWorn(mira->id, look, Place(EquipsIndex::Head, hat));
    Do(Make(Code::SaveTemplate));
    // Asks for the set at position 0 as it is now, and fails the test if the answer has none.
    const auto show = [&] { return Do(Make(Code::ExecuteTemplate)).Template.value(); };
    // The ring is improved after the set was saved, so the set has to look up its items instead of
    // showing a copy.
    ChangeItem(ring, [](ItemDataPacketParameter& item) { item.buildup = 3; });
    EXPECT_EQ(show().MainEquips2.at(slot).itemData.buildup, 3);
    mira->world.store.Remove(server::bagShelf, mira->id, ring);
    EXPECT_EQ(show().MainEquips2.at(slot).itemUniqueId, ring) << "the client lists what is missing";
    // The ring is gone from the bag, so its kind has to come from the set itself.
    EXPECT_EQ(show().MainEquips2.at(slot).itemData.itemId, Ring);

    // Awakened items replace the old ones in the set.
    server::Exchange exchange(*mira);
    // Each piece becomes one of another kind with a new unique id. The coat is in the set's
    // sub-equipment and the hat in its look, so both lists have to follow.
    const std::int64_t newCoat = exchange.Transform(coat, Pendant), newHat = exchange.Transform(hat, Ring);
    EXPECT_EQ(exchange.Finish(), server::Exchange::Result::Success);
    // With the new pieces gone too, the kind shown below can only be what the set has stored. It
    // has to be the new kind and not the old one.
    for (const std::int64_t id : {newCoat, newHat})
        mira->world.store.Remove(server::bagShelf, mira->id, id);
    const EquipTemplate set = show();
    EXPECT_EQ(set.SubEquips2.at(0).itemUniqueId, newCoat);
    EXPECT_EQ(set.SubEquips2.at(0).itemData.itemId, Pendant);
    EXPECT_EQ(set.AvatarEquips2.at(static_cast<std::size_t>(EquipsIndex::Head)).itemUniqueId, newHat);
}

TEST_F(EquipmentRules, SetsTakeNothingThatIsWornElsewhere) {
    const std::int32_t partner = mira->GetPartnerId();
    // In each case a set with one ring is saved, and the ring is then worn at the given place when
    // the set is applied. A ring from the bag is taken only if nobody wears it. One from the
    // dresser is taken even while the partner shows it.
    const struct {
        const char* what;
        EquipTemplateType type;
        bool isInDresser;
        std::int32_t wearer; // now; 0: nobody
        Worn place;
        bool isTaken;
    } cases[] = {{"equipment that nobody wears", EquipTemplateType::MainSub, false, 0, {}, true},
                 {"equipment, now the player's own look", EquipTemplateType::MainSub, false, mira->id, look, false},
                 {"the partner's equipment", EquipTemplateType::MainSub, false, partner, main, false},
                 {"the partner's sub-equipment", EquipTemplateType::MainSub, false, partner, sub, false},
                 {"equipment, now the partner's look", EquipTemplateType::MainSub, false, partner, look, false},
                 {"a look that nobody wears", EquipTemplateType::Avatar, false, 0, {}, true},
                 {"a look, now the player's own equipment", EquipTemplateType::Avatar, false, mira->id, main, false},
                 {"a look, now the player's sub-equipment", EquipTemplateType::Avatar, false, mira->id, sub, false},
                 {"the partner's look", EquipTemplateType::Avatar, false, partner, look, false},
                 {"a look from the dresser", EquipTemplateType::Avatar, true, 0, {}, true},
                 {"the partner's look from the dresser", EquipTemplateType::Avatar, true, partner, look, true}};
    for (const auto& [what, type, isInDresser, wearer, place, isTaken] : cases) {
        // Clears all three lists of both characters, so that nothing from the last case or from
        // saving the set is still worn.
        const auto undress = [&] {
            for (const std::int32_t character : {mira->id, partner})
                for (const Worn kind : {main, sub, look})
                    SetWorn(character, kind, Ids(static_cast<std::size_t>(EquipsIndex::Max)));
        };
        const std::int64_t ring = Give(*mira, Ring, 1, isInDresser ? server::dresserShelf : server::bagShelf);
        const Ids worn = Place(EquipsIndex::Accessory2, ring);
        // A set of looks is saved from and applied to the look, the other type to the main
        // equipment.
        const Worn kind = type == EquipTemplateType::Avatar ? look : main;
        undress();
        SetWorn(mira->id, kind, worn);
        Do(Make(Code::SaveTemplate, type));
        undress();
        // The place is only valid if there is a wearer.
        if (wearer != 0)
            SetWorn(wearer, place, worn);
        GetSeen();
        Do(Make(Code::ApplyTemplate, type));
        // A piece that can't be taken leaves its slot empty.
        EXPECT_EQ(GetWorn(mira->id, kind), isTaken ? worn : Ids(worn.size())) << what;
        // The ring is also visible without the set if the player already wears it as equipment or
        // as a look. Sub-equipment can't be seen. For example, a ring that is now her own look is
        // not taken as equipment, but Tom still sees it.
        EXPECT_EQ(GetSeen()[mira->id].accessoryIds.at(1) == GetModel(Ring),
                  isTaken || (wearer == mira->id && place != sub))
            << what;
    }

    // A weapon's look needs a weapon in that hand.
    const std::int64_t blade = Give(*mira, Blade), foil = Give(*mira, Foil);
    SetWorn(mira->id, main, Place(EquipsIndex::MainWeapon, blade));
    SetWorn(mira->id, look, Place(EquipsIndex::MainWeapon, foil));
    Do(Make(Code::SaveTemplate, EquipTemplateType::Avatar));
    // With an empty hand the foil's look is left out. With the blade it is back, so the first
    // round has not removed it from the set.
    for (const std::int64_t held : {std::int64_t{0}, blade}) {
        SetWorn(mira->id, main, Place(EquipsIndex::MainWeapon, held));
        Do(Make(Code::ApplyTemplate, EquipTemplateType::Avatar));
        EXPECT_EQ(GetWorn(mira->id, look).at(0), held == 0 ? 0 : foil);
    }
}

TEST_F(EquipmentRules, SetsBringTheSkillsOfTheActiveDeck) {
    std::vector<std::int32_t> skills;
    for (std::int32_t id = 1; id <= GameConstant::DeckCountMin; ++id) {
        // The skills need rows in the table before a deck can refer to them.
        world.tables.masterCardData->records.emplace_back().id = id;
        skills.push_back(id);
    }
    ChangeStatus(*mira, mira->id, [&](PlayerStatusPacket& status) {
        for (const std::int32_t id : skills)
            status.haveSkills.emplace_back().skillId = id;
        status.skillDecks.at(0).skillIds = skills;
        // The first deck has the skills in rising order and the second, active one in falling
        // order. The list stays reversed after this, so it is what the checks below expect.
        std::ranges::reverse(skills);
        status.skillDecks.at(1).skillIds = skills;
        status.currentSkillDeckIndex = 1;
    });
    Do(Make(Code::SaveTemplate));
    // Another deck is active when the set is applied. The saved skills still go to the first deck,
    // which becomes the active one.
    ChangeStatus(*mira, mira->id, [](PlayerStatusPacket& status) { status.currentSkillDeckIndex = 2; });
    EXPECT_EQ(Do(Make(Code::ApplyTemplate)).Template->SkillDeck, skills);
    const PlayerStatusPacket status = mira->Get(server::statusShelf, mira->id);
    EXPECT_EQ(status.currentSkillDeckIndex, 0);
    EXPECT_EQ(status.skillDecks.at(0).skillIds, skills);
}

TEST_F(EquipmentRules, SetsBringTheirJobWithItsProgress) {
    constexpr std::int32_t smith = 30;
    JobStatusData& row = world.tables.masterJobStatusData->records.emplace_back();
    row.id = smith;
    // Each row has a level and the experience needed for the next. Level 2 is at index 1, so the
    // job below has to report 250 and a power of 17.
    row.levels = {{1, 100, {}}, {2, 250, {}}};
    row.levels[1].baseParameter.power = 17;
    Do(Make(Code::SaveTemplate));
    // The progress is added after the set was saved, so the level and experience in the answer
    // have to come from the job history.
    ChangeStatus(*mira, mira->id, [](PlayerStatusPacket& status) {
        status.jobHistory.emplace_back().JobId = smith;
        status.jobHistory.back().JobLv = 2;
        status.jobHistory.back().JobExp = 40;
    });
    EquipTemplateReq apply = Make(Code::ApplyTemplate);
    apply.JobId = smith;
    const JobChangeParameter job = Do(apply).ChangeJob.value();
    EXPECT_EQ(job.jobId, smith);
    EXPECT_EQ(job.jobLevel, 2);
    EXPECT_EQ(job.jobExp, 40);
    EXPECT_EQ(job.nextExp, 250);
    EXPECT_EQ(job.baseParameter.power, 17);
    EXPECT_EQ(mira->Get(server::statusShelf, mira->id).jobId, smith);
}

TEST_F(EquipmentRules, PartnersSetsHaveTheJobOfTheirRune) {
    constexpr std::int32_t oak = 7, elm = 8, archer = 20, bard = 21;
    // Links each rune to its job, directly and through a job family whose id is the rune's plus
    // 100: oak is 7, its family 107 and its job 20.
    for (const auto& [rune, job] : {std::pair{oak, archer}, {elm, bard}}) {
        RuneData& kind = world.tables.masterRuneData->records.emplace_back();
        kind.id = rune;
        kind.displayJobId = job;
        kind.jobFamilyId = rune + 100;
        JobFamilyRelationData& family = world.tables.masterJobFamilyRelationData->records.emplace_back();
        family.id = rune + 100;
        family.jobId = job;
        world.tables.masterRuneOpenMaterialData->records.emplace_back().id = rune;
    }
    const std::int32_t partner = mira->GetPartnerId();
    const auto useRune = [&](RuneOperationCode operation, std::int32_t rune) {
        RuneReq request;
        request.Operation = operation;
        request.RuneId = rune;
        request.CharacterId = partner;
        EXPECT_EQ(Ask<RuneEvent>(*mira, request).Result, RuneResult::Success);
    };
    // Both runes are opened first, so that the partner can switch between them below.
    useRune(RuneOperationCode::OpenRune, oak);
    useRune(RuneOperationCode::OpenRune, elm);
    useRune(RuneOperationCode::EquipRune, oak);
    const auto type = EquipTemplateType::MainSub;
    // The set is saved with the job that belongs to the rune in use, here oak and therefore
    // archer.
    EXPECT_EQ(Do(Make(Code::SaveTemplate, type, 0, true)).Template->JobId->Value, archer);
    useRune(RuneOperationCode::EquipRune, elm);
    EquipTemplateReq apply = Make(Code::ApplyTemplate, type, 0, true);
    // The set's job leads back to its rune: elm is in use, and applying the set brings back oak.
    apply.JobId = archer;
    Do(apply);
    EXPECT_EQ(mira->Get(server::statusShelf, partner).runeParam->RuneId, oak);
    apply.JobId.reset(); // the player has chosen to keep the rune
    // The set has just brought back oak, so elm has to be equipped again to see that it now stays.
    useRune(RuneOperationCode::EquipRune, elm);
    Do(apply);
    EXPECT_EQ(mira->Get(server::statusShelf, partner).runeParam->RuneId, elm);
}

// The dresser

TEST_F(EquipmentRules, DresserRefusesOnlyPiecesThatWouldLoseSomething) {
    const std::int64_t recycled = Give(*mira, Ring), core = Give(*mira, Pendant), withCore = Give(*mira, Ring),
                       coat = Give(*mira, Coat);
    // Three pieces with something special: an ability from recycling, a core in a slot, and a dye.
    // The dresser can keep only the dye, so it refuses the first two.
    ChangeItem(recycled, [](ItemDataPacketParameter& item) { item.recycleAbilities.resize(1); });
    ChangeItem(withCore, [&](ItemDataPacketParameter& item) { item.Slot.emplace(1)[0].JewelUID = core; });
    ChangeItem(coat, [](ItemDataPacketParameter& item) { item.Custom.emplace_back().SubColor = {1, 2, 3, 4}; });
    ItemDresserMoveReq request;
    request.itemUniqueIds = {recycled, withCore, coat};
    std::vector<ItemDresserMoveResult> results;
    for (const ItemDresserMoveResultParameter& each : Ask<ItemDresserMoveEvent>(*mira, request).resultList)
        results.push_back(each.moveResult);
    using enum ItemDresserMoveResult;
    // The results are in the order of the request. A refused piece doesn't keep the others from
    // being moved.
    EXPECT_EQ(results, (std::vector{Failure, Failure, Success}));
    // Both rings are still in the bag, and so is the pendant that serves as the core.
    EXPECT_EQ(Count(*mira), (Amounts{{Ring, 2}, {Pendant, 1}}));
    EXPECT_EQ(Count(*mira, server::dresserShelf), (Amounts{{Coat, 1}}));
    const ItemDataPacketParameter kept = mira->Get(server::dresserShelf, coat);
    // The coat moves with its unique id, so sets and looks that refer to it still find it.
    EXPECT_EQ(kept.itemUniqueId, coat);
    EXPECT_EQ(kept.Custom.at(0).SubColor, (std::vector<std::uint8_t>{1, 2, 3, 4}));
}

TEST_F(EquipmentRules, DresserListsAllPiecesForASlot) {
    // Gives 30 rings and 30 pendants, two kinds that go into the same slots.
    for (std::int32_t i = 0; i < 60; ++i)
        Give(*mira, i % 2 == 0 ? Ring : Pendant, 1, server::dresserShelf);
    Give(*mira, Hat, 1, server::dresserShelf);
    // A page has at most 50 pieces, so the 60 accessories take two, of 50 and 10. They are listed
    // for each accessory slot alike. Nothing fits the last slot, so its answer announces zero
    // pages and none follows.
    for (const auto& [slot, pages] : {std::pair{EquipsIndex::Accessory1, std::vector<std::size_t>{50, 10}},
                                      {EquipsIndex::Accessory3, {50, 10}},
                                      {EquipsIndex::Head, {1}},
                                      {EquipsIndex::Top, {}}}) {
        DresserDividedTransReq request;
        request.equipIndex = slot;
        EXPECT_EQ(Ask<DresserDividedTransEvent>(*mira, request).pageNum, static_cast<std::int32_t>(pages.size()));
        std::vector<std::size_t> sizes;
        for (const ItemDresserListDividedTransEvent& page : Receive<ItemDresserListDividedTransEvent>(*mira))
            sizes.push_back(page.itemDatas.size());
        EXPECT_EQ(sizes, pages);
    }
}

} // namespace
} // namespace game
