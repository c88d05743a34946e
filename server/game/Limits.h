#pragma once

#include "server/game/Store.h"

#include <cstddef>
#include <cstdint>
#include <functional>

namespace game {
struct HousingEditObjectParameter;
struct HumanAvatarPacket;
struct ItemCustomBase;
} // namespace game

// General rules for what one player can do to another one, also with a changed game. How much of one thing a day
// allows, such as likes, stands with its service. That nobody is asked the same twice in a row, the game sees to by
// itself before (see OtherPlayers there).

namespace server {

class Player;
class World;

constexpr std::size_t largestEvent = 65'535; // bytes; their length is sent as two bytes

// In bytes. Players can type 80 half-width characters, and the game adds texts of its own.
constexpr std::size_t longestLine = 480;
constexpr std::size_t longestNote = 180; // of a guild; a full list of notes has to fit into one event

// Looks and furniture that players make up are passed on to the others. These functions cut their lists to the length
// that the game itself sends, and their sizes to what its sliders reach, and say whether anything was beyond that.
bool Shorten(game::HumanAvatarPacket& look);
bool Shorten(game::ItemCustomBase& custom);
bool Shorten(game::HousingEditObjectParameter& object);
template <class Record>
bool IsGenuine(Record record) {
    return !Shorten(record);
}
void ShortenAll(Store& store); // cuts what was stored before there were these rules

// Each question covers what the asked player is doing. So whoever was refused can't ask the same player the same again
// at once, nor can who has withdrawn a question. Refusals that a game sends by itself don't count. When the other
// player is the asker, the pause holds for asking anybody.
enum class Question : std::uint8_t { Trade, Duel, Cards, Party, Guild, Content, Friend, Fight };
constexpr double questionPause = 30, withdrawalPause = 3; // seconds
bool MayAsk(const Player& player, const Player& other, Question question);
void HoldBack(World& world, std::int32_t askerId, std::int32_t otherId, Question question,
              double seconds = questionPause);
void LetAsk(World& world, std::int32_t askerId, std::int32_t otherId, Question question); // after a yes

// Whether the player asks or is asked something that both wait for, or is at it with others already. Whoever is can't
// be asked anything else, or two questions would wait for each other.
bool IsBusy(Player& player);

// Rate-limits actions that make other players' clients reload something, such as a changed appearance or room. The
// first runs immediately, and so do some changes of appearance in a row. During the cooldown, only the latest of each
// kind is kept. It runs when the cooldown ends, or for a room when the player logs out.
enum class Deed : std::uint8_t { ChangeLook, ChangeRoom, ChangeHall, HuntTreasure, TakePartyAlong };
void DoToOthers(Player& player, Deed deed, std::function<void(Player&)> act);

} // namespace server
