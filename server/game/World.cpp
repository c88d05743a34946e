/*
 * Loads the game's tables at startup, checks places and names, and moves logged-in players between
 * maps. A Player keeps its place in memory and in the store, and its channel and field flags in
 * memory only. A warp runs from LeaveField through SetPlace to ReloadMap, which tells the client
 * to exit; EnterField then makes the player visible again. GetOthers decides from place, channel
 * and flags who sees whom, so the order in which these are changed determines whom the hooks can
 * reach.
 */
#include "server/game/World.h"

#include "core/const/ContentConstants.h"
#include "core/resource/ResourceManager.h"
#include "core/text/NgWord.h"
#include "data/master/MasterTable.h"
#include "data/master/map/MasterMapData.h"
#include "data/master/map/MasterMapPosData.h"
#include "data/player/SaveData.h"
#include "engine/assets/AssetBundle.h"
#include "engine/math/Matrix.h"
#include "engine/text/Utf.h"
#include "net/message/ConnectionMessages.h"
#include "net/message/social/ChatMessages.h"
#include "server/ErrorLog.h"

#include <algorithm>
#include <cmath>
#include <utility>

namespace server {
namespace {

// Texts exist in every language; the server needs only one.
std::string GetPath(const game::MasterDatas::File& file) {
    const std::string folder = file.folder == game::LoadFolder::None ? "" : "system/ja/";
    return folder + std::string(file.name);
}

// Coordinates and rotations must stay below this in absolute value; 100'000 itself is refused.
constexpr float farthest = 100'000;

} // namespace

// Places are stored through this list, so a number that is given to another member would make
// stored places read wrongly.
PACKET_MEMBERS(Place, {1, &Self::mapId}, {2, &Self::position}, {3, &Self::rotationY}, {4, &Self::ownerId},
               {5, &Self::roomId})

World::World(const std::string& database, const std::string& assets) : store(database), _assets(assets) {
    // Without an assets folder, empty tables are expected and nothing is reported. With one, a
    // file that is missing or can't be parsed is reported, and loading goes on with the next.
    const auto load = [&](const std::string& path, auto& table) {
        const auto asset = LoadAsset(path);
        if (!_assets.empty() && !(asset && table.Load(asset.get())))
            ReportError("The game server can't load " + path +
                        ", and continues without it. To restore it: ninja world");
    };
    for (const auto phase : {game::LoadPhase::CharacterCreate, game::LoadPhase::Field})
        for (const game::MasterDatas::File& file : tables.GetFiles(phase))
            load(GetPath(file), file.table);
    load("system/ng_word.bin", _ngWords);
    load("system/ok_word.bin", _okWords);
}

// Takes the first asset in the bundle, whatever its name. The result is null without an assets
// folder, when the bundle can't be opened, and when it is empty.
std::shared_ptr<engine::Asset> World::LoadAsset(const std::string& path) const {
    const auto bundle = _assets.empty() ? nullptr
                                        : engine::AssetBundle::Open(_assets + "/android/assets/2018/" + path +
                                                                    game::ResourceManager::AssetBundleExtension);
    return bundle && !bundle->GetAssetNames().empty() ? bundle->Load(bundle->GetAssetNames()[0]) : nullptr;
}

// Finds a player by either ID of the pair: 10 and 11 both return the player whose main character
// is 10. The pointer leads into `players`, so it is valid until that entry is erased.
Player* World::FindPlayer(std::int32_t characterId) {
    const auto found = std::ranges::find_if(players, [&](const auto& entry) {
        return entry.second.id == characterId || entry.second.GetPartnerId() == characterId;
    });
    return found == players.end() ? nullptr : &found->second;
}

Place World::GetStart() const {
    Place place;
    place.mapId = 121;
    place.position = engine::Vector3(0, 0.02f, -2);
    return place;
}

// A stored place is checked again, as the map may be absent from the tables loaded now. The player
// then begins at the start instead.
Place World::GetPlace(std::int32_t characterId) const {
    const std::optional<Place> place = store.Find(placeShelf, characterId);
    return place && IsPlace(*place) ? *place : GetStart();
}

Place World::GetHome(std::int32_t characterId) const { return store.Find(homeShelf, characterId).value_or(GetStart()); }

// For an unknown ID the map stays 0, which IsPlace refuses.
Place World::GetEnd(std::int32_t mapPosId) const {
    Place place;
    if (const game::MapPosData* const row = tables.masterMapPosData->GetById(mapPosId)) {
        place.mapId = row->warpMapId;
        place.position = row->warpPosition;
        place.rotationY = row->warpRotationY;
    }
    return place;
}

bool World::IsPlace(const Place& place) const {
    const game::MasterMapData& maps = *tables.masterMapData;
    const game::Vector3Parameter& position = place.position;
    const auto isCoordinate = [](float value) { return std::abs(value) < farthest; }; // false for NaN, too
    const std::int32_t mapId = game::FieldData::GetDisplayId(place.mapId);
    const bool isRoom = mapId == game::MapConstant::MAP_HOUSING; // can't be entered by the map's ID alone
    // The comparison works both ways: the housing map needs a room, and other maps must not have
    // one. When the map table is empty, any positive map ID passes, so a server without assets
    // still accepts places.
    return place.mapId > 0 && isRoom == (place.roomId != 0) && isCoordinate(position.x) && isCoordinate(position.y) &&
           isCoordinate(position.z) && isCoordinate(place.rotationY) && (maps.records.empty() || maps.GetById(mapId));
}

bool World::IsName(const std::string& name, std::size_t longest) const {
    // The length counts code points, not bytes: three Japanese characters take nine bytes in UTF-8
    // but count as 3. The cast matters for the same texts, since where char is signed their bytes
    // are negative and would be taken for control characters.
    return engine::CountCodePoints(name) <= longest &&
           std::ranges::none_of(name, [](char c) { return static_cast<unsigned char>(c) < ' '; }) &&
           game::NgWord::CheckNgWord(name, _ngWords, _okWords);
}

// The relation is mutual: if A gets B, then B gets A. Both must be in the field, so the list is
// empty during a warp. Inside a room the channel is ignored, and visitors from different channels
// meet there.
std::vector<Player*> Player::GetOthers() const {
    std::vector<Player*> others;
    for (auto& [otherClient, other] : world.players)
        if (&other != this && _isInField && other._isInField && other._place.mapId == _place.mapId &&
            other._place.ownerId == _place.ownerId && other._place.roomId == _place.roomId &&
            (other._channel == _channel || _place.roomId != 0))
            others.push_back(&other);
    return others;
}

void Player::Announce(const char* japanese, const char* english) const {
    constexpr std::int64_t seconds = 20;
    game::AnnounceEvent event;
    event.AnnounceId = world.MakeObjectId();
    event.EndTime.ticksOfUniversalTime = // the client compares this with the system clock
        game::DateTime::GetUtcNow().ticks + seconds * game::DateTime::TicksPerSecond;
    event.Message = isJapanese ? japanese : english;
    Send(event);
}

void Player::SendAround(const game::EventPacketBase& event) const {
    for (const Player* const other : GetOthers())
        other->Send(event);
}

// The flag is set after the hooks, so if one throws, the next call runs them again.
void Player::Start() {
    if (!_isStarted)
        Services::Run(world.services.login, *this);
    _isStarted = true;
}

void Player::SetPlace(const Place& place) {
    _place = place;
    Put(placeShelf, place);
}

// Tries 25 spots, from the arrival point outwards in the direction the player faces. For i = 4 the
// column is 1 and the row 1, so the offset is 1.1 to the side and 1.1 ahead before rotation. If
// all are taken, the player stays at the arrival point.
void Player::StandBesideOthers() {
    constexpr float room = 1.1f;
    constexpr int columns[] = {0, 1, -1}; // keeps the rows narrow enough for rooms
    const engine::Vector3 arrival = _place.position;
    const engine::Quaternion rotation = engine::Quaternion::Euler({0, _place.rotationY, 0});
    const std::vector<Player*> others = GetOthers();
    for (int i = 0; i < 25; ++i) {
        const engine::Vector3 place =
            arrival +
            rotation * engine::Vector3{static_cast<float>(columns[i % 3]), 0, static_cast<float>(i / 3)} * room;
        // A spot counts as taken when someone is less than 0.55 away, half the distance between
        // neighbouring spots.
        const auto isThere = [&](const Player* other) {
            return Length(engine::Vector3(other->GetPlace().position) - place) < room / 2;
        };
        if (std::ranges::none_of(others, isThere)) {
            Place free = _place;
            free.position = place;
            return SetPlace(free);
        }
    }
}

// Leaving comes first, so that the hooks run while GetOthers still returns the players of the old
// channel.
void Player::SetChannel(const Channel& channel) {
    LeaveField();
    _channel = channel;
}

// As in SetChannel, the hooks must still see the old place. After that, the new one is stored
// before the client hears of it, so a client that enters at once arrives there.
void Player::GoTo(const Place& place) {
    LeaveField();
    SetPlace(place);
    ReloadMap();
}

void Player::ReloadMap() {
    // The flag turns repeated calls into one event: a second warp before the client enters changes
    // the place but sends nothing. EnterField clears it.
    if (!std::exchange(_hasExit, true))
        Send(game::ExitFieldEvent());
}

void Player::EnterField() {
    // Runs the leave hooks when a client enters again without having left, so that enter and leave
    // hooks stay paired.
    LeaveField();
    // Must precede StandBesideOthers, which would otherwise get no others from GetOthers and take
    // the first spot even if it is occupied. The enter hooks come last and see the final position.
    _isInField = true;
    _hasExit = false;
    StandBesideOthers();
    Services::Run(world.services.enterField, *this);
}

void Player::LeaveField() {
    // The flag stays true during the hooks, so that they can still reach those who see the player.
    // Later calls do nothing until the next EnterField.
    if (_isInField)
        Services::Run(world.services.leaveField, *this);
    _isInField = false;
}

} // namespace server
