/*
 * Lets a guild furnish and restyle its shared hall: members hand in materials until a piece can be
 * created, and those with permission create pieces or switch the hall's look. HandleHallRequest
 * checks membership, runs the requested operation and then reports the state of the pieces. Pieces
 * and style are stored by guild, and ChooseHall and MarkHall derive a player's map and flags from
 * them. RemoveHall deletes what is stored for a guild.
 */
#include "server/game/GuildHalls.h"

#include "core/util/FlagUtil.h"
#include "engine/math/Vector.h"
#include "net/message/bond/BondHideoutMessages.h"
#include "server/game/Guilds.h"
#include "server/game/Inventory.h"
#include "server/game/Limits.h"
#include "server/game/Progress.h"
#include "world/tables/Ids.h"

#include <algorithm>

namespace server {
namespace {

using HallCode = game::BondHideoutOperationCode;
using HallResult = game::BondHideoutResult;
using HallTargets = std::vector<game::MstIdWithStackParameter>;

// The entries of `given` match the `costs` of the piece's kind by index, so reordering those costs
// would assign stored amounts to other materials.
struct HallPiece : game::ParameterPacketBase {
    game::PacketMembers GetMembers() const override;

    std::vector<std::int32_t> given; // the number of each material contributed so far
    bool isCreated = false;
};

constexpr Shelf<HallPiece> hallPieceShelf{"hall pieces"};          // of a guild, by item ID
constexpr Shelf<game::ByteParameter> hallStyleShelf{"hall style"}; // by guild ID, with owner 0

// Gold appears among the costs like an item, but GiveToHall takes it from the wallet instead of
// the bag.
constexpr std::int32_t gold = 0;
struct HallPieceKind {
    std::int32_t id;
    struct {
        std::int32_t itemId, count;
    } costs[3];
};
// MarkHall numbers the flags by position, starting after HasHall: the hearth gets HasHall + 1 and
// the plants get HasHall + 5. Inserting or moving a row shifts the flags of those behind it.
constexpr HallPieceKind hallPieceKinds[] = { // in the order of their progress flags
    {world::HallHearth, {{gold, 500}, {world::OakTwig, 10}, {world::BlueCrystal, 2}}},
    {world::HallTables, {{gold, 300}, {world::OakTwig, 8}, {world::Linen, 3}}},
    {world::HallLibrary, {{gold, 400}, {world::OakTwig, 12}, {world::SoftHide, 3}}},
    {world::HallSofas, {{gold, 400}, {world::SoftHide, 5}, {world::DandelionFluff, 10}}},
    {world::HallPlants, {{gold, 100}, {world::MorningDew, 6}, {world::GlassBottle, 2}}}};

HallPiece GetHallPiece(const World& world, std::int32_t guild, std::int32_t id) {
    HallPiece piece = world.store.Get(hallPieceShelf, guild, id);
    // A piece that nobody has contributed to has no amounts yet. Resizing adds a zero for each
    // cost, so callers can index `given` without checking its size.
    piece.given.resize(std::size(HallPieceKind().costs));
    return piece;
}

const HallPieceKind* FindHallPiece(const HallTargets& targets) {
    // The first target names the piece. An empty list searches for ID 0 instead of reading a
    // missing element, and an ID without a row gives null.
    const auto* const kind =
        std::ranges::find(hallPieceKinds, targets.empty() ? 0 : targets[0].MstId, &HallPieceKind::id);
    return kind == std::end(hallPieceKinds) ? nullptr : kind;
}

bool MayRemodel(const Player& player, std::int32_t guild) {
    return IsGuildLeader(player, guild) || // leaders always have permission, as no member can grant it to them
           HasGuildPermission(player, guild, game::BondPermissionType::HideoutRemodel);
}

bool IsInHall(const Player& player) {
    const std::int32_t map = player.GetPlace().mapId;
    return map == world::GardenHall || map == world::LakeHall;
}

HallResult GiveToHall(Player& player, std::int32_t guild, const HallTargets& targets) {
    // Expects exactly two targets: the piece, then the material with its amount in Stack. A
    // material that isn't among the costs of this piece is refused.
    const HallPieceKind* const kind = FindHallPiece(targets);
    if (!kind || targets.size() != 2 || targets[1].Stack < 1)
        return HallResult::Failure;
    const auto [thing, count] = std::pair(targets[1].MstId, targets[1].Stack);
    const auto cost = std::ranges::find_if(kind->costs, [=](const auto& each) { return each.itemId == thing; });
    if (cost == std::end(kind->costs))
        return HallResult::Failure;
    HallPiece piece = GetHallPiece(player.world, guild, kind->id);
    // This refers to the element inside `piece`, so adding to it below changes the copy that is
    // then stored.
    std::int32_t& given = piece.given[static_cast<std::size_t>(cost - kind->costs)];
    // An amount that is too large is refused as a whole, not reduced. If 6 of the 8 twigs for the
    // tables are given, 2 are accepted, but 3 lead to MaxCount and the player keeps them.
    if (piece.isCreated || count > cost->count - given) // another member has contributed in the meantime
        return HallResult::MaxCount;
    Exchange exchange(player);
    if (thing == gold)
        exchange.wallet.gold -= count;
    else
        exchange.TakeAny(thing, count);
    // The contribution is recorded after the exchange has succeeded, so a player without enough
    // material doesn't advance the piece.
    if (exchange.Finish() != Exchange::Result::Success)
        return HallResult::NotHaveCost;
    exchange.SendUpdate(game::TradeType::BondHideout);
    given += count;
    player.world.store.Put(hallPieceShelf, guild, kind->id, piece);
    return HallResult::Success;
}

// Lets the clients of other players in the hall reload it. The player's own client does that itself.
void ReloadHall(Player& player, std::int32_t guild) {
    // Other guilds can be on the same map at the same time, so the owner of the place is compared
    // as well as the map.
    RunRateLimited(player, RateLimitedAction::ChangeHall, [guild](const Player& changer) {
        for (auto& [client, other] : changer.world.players)
            if (&other != &changer && other.IsInField() && IsInHall(other) && other.GetPlace().ownerId == guild)
                other.ReloadMap();
    });
}

HallResult CreatePiece(Player& player, std::int32_t guild, const HallTargets& targets) {
    const HallPieceKind* const kind = FindHallPiece(targets);
    if (!kind)
        return HallResult::Failure;
    if (!MayRemodel(player, guild))
        return HallResult::NotEnablePermission;
    HallPiece piece = GetHallPiece(player.world, guild, kind->id);
    if (piece.isCreated)
        return HallResult::MaxCount;
    // Creating a piece takes nothing from the player, as the materials were paid through
    // GiveToHall. A single cost below its count is enough to refuse.
    for (std::size_t i = 0; i < piece.given.size(); ++i)
        if (piece.given[i] < kind->costs[i].count)
            return HallResult::NotHaveCost;
    // From here on GiveToHall refuses further materials for this piece, and a second attempt to
    // create it ends with MaxCount.
    piece.isCreated = true;
    player.world.store.Put(hallPieceShelf, guild, kind->id, piece);
    ReloadHall(player, guild);
    return HallResult::Success;
}

HallResult Remodel(Player& player, std::int32_t guild) {
    if (!MayRemodel(player, guild))
        return HallResult::NotEnablePermission;
    World& world = player.world;
    // The style switches between 0 and 1. It has to be stored before the reload, because
    // ChooseHall reads it to select the map.
    world.store.Put(hallStyleShelf, 0, guild, world.store.Get(hallStyleShelf, 0, guild).value == 0 ? 1 : 0);
    ReloadHall(player, guild);
    return HallResult::Success;
}

void HandleHallRequest(Player& player, const game::BondHideoutReq& request) {
    const std::int32_t guild = GetActiveGuild(player);
    const HallTargets targets = request.TargetParams.value_or(HallTargets());
    game::BondHideoutEvent answer;
    answer.Operation = request.Operation;
    // Membership is tested before the operations, so none of them runs for a player outside the
    // guild. GetFurnitureList matches none of the three and simply succeeds, which leaves the list
    // below as its answer.
    answer.Result = !IsInGuild(player, guild)                               ? HallResult::NotAffiliation
                    : request.Operation == HallCode::CreateFurnitureCost    ? GiveToHall(player, guild, targets)
                    : request.Operation == HallCode::CreateHideoutFurniture ? CreatePiece(player, guild, targets)
                    : request.Operation == HallCode::StartHideoutRemodel    ? Remodel(player, guild)
                                                                            : HallResult::Success;
    // The pieces are read again after the operation, so the answer includes its effect, and it is
    // sent even if the operation failed. Five kinds with three costs make 15 entries, where the
    // entries of one kind share its MissionId.
    if (answer.Result != HallResult::NotAffiliation)
        for (const HallPieceKind& kind : hallPieceKinds) {
            const HallPiece piece = GetHallPiece(player.world, guild, kind.id);
            for (std::size_t i = 0; i < piece.given.size(); ++i) {
                game::BondHideoutMissionParameter& cost = answer.MissionParamList.emplace_back();
                cost.Type = game::BondHideoutMissionParameter::BondHideoutMissionType::All;
                cost.MissionId = kind.id;
                cost.RewardId = kind.costs[i].itemId;
                cost.NowCount = piece.given[i];
                cost.ConditionCount = kind.costs[i].count;
                cost.IsReceived = piece.isCreated;
            }
        }
    player.Send(answer);
}

PACKET_MEMBERS(HallPiece, {1, &Self::given}, {2, &Self::isCreated})

} // namespace

void ChooseHall(Player& player) {
    if (!IsInHall(player))
        return;
    Place place = player.GetPlace();
    place.ownerId = GetActiveGuild(player);
    // The style is added to the map's ID: 0 gives GardenHall and 1 the map after it. This relies
    // on LakeHall directly following GardenHall.
    place.mapId = world::GardenHall + player.world.store.Get(hallStyleShelf, 0, place.ownerId).value;
    // Without an active guild there is no hall to enter, so the player is placed at a fixed spot
    // in the village.
    if (place.ownerId == 0) {
        place.mapId = world::Village;
        place.position = engine::Vector3(-3.6f, 0.02f, -19.8f);
        place.rotationY = 90;
    }
    player.SetPlace(place);
}

void MarkHall(const Player& player, std::vector<std::uint8_t>& flags) {
    const std::int32_t guild = GetActiveGuild(player);
    std::int32_t flag = world::HasHall;
    game::FlagUtil::SetFlag(flags, flag, guild != 0);
    // The flag is incremented before its use, so the first piece doesn't overwrite HasHall. Pieces
    // that aren't created clear their flag, which also removes what a former guild had set.
    for (const HallPieceKind& kind : hallPieceKinds)
        game::FlagUtil::SetFlag(flags, ++flag, GetHallPiece(player.world, guild, kind.id).isCreated);
}

void LeaveForeignHall(Player& player) {
    // Applies after a change of the active guild, when the player still stands in the hall of
    // another one. The place is passed on unchanged; ChooseHall is what replaces its owner and
    // map.
    if (player.IsInField() && IsInHall(player) && player.GetPlace().ownerId != GetActiveGuild(player))
        player.GoTo(player.GetPlace());
}

void RemoveHall(Store& store, std::int32_t guild) {
    // Pieces are stored with the guild as owner, but the style has owner 0 and the guild as its
    // key, so the two need different calls.
    for (const HallPieceKind& kind : hallPieceKinds)
        store.Remove(hallPieceShelf, guild, kind.id);
    store.Remove(hallStyleShelf, 0, guild);
}

void AddGuildHalls(Services& services) {
    for (const HallCode operation : {HallCode::GetFurnitureList, HallCode::CreateFurnitureCost,
                                     HallCode::CreateHideoutFurniture, HallCode::StartHideoutRemodel})
        services.On(&game::BondHideoutReq::Operation, operation, HandleHallRequest);
}

} // namespace server
