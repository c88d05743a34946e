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

// What one player can do to another one, also with a changed game. The server knows no others of these rules.

namespace server {

class Player;
class World;

// The game drops longer ones without a word, and goes on waiting for them.
constexpr std::size_t largestEvent = 32'767; // bytes

// In bytes. Players can type 80 half-width characters, and the game adds texts of its own.
constexpr std::size_t longestLine = 480;
constexpr std::size_t longestNote = 180; // of a guild; a full list of them is an event

// What players make up goes on to the others as it is. These cut its lists to the length that the game itself sends,
// and its sizes to what its sliders reach, and say whether anything was beyond that.
bool Shorten(game::HumanAvatarPacket& look);
bool Shorten(game::ItemCustomBase& custom);
bool Shorten(game::HousingEditObjectParameter& object);
template <class Record>
bool IsGenuine(Record record) {
    return !Shorten(record);
}
void ShortenAll(Store& store); // what was stored before there were these rules

// Each question covers what the other player is doing. So whoever has heard a no doesn't ask the same player the same
// again at once; nor, where questions wait for their answers, does who has asked. What a game refuses by itself is no
// such no. With the asker as the other one, it is about everybody.
enum class Question : std::uint8_t { Trade, Duel, Cards, Party, Guild, Content, Friend, Fight };
constexpr double questionPause = 30, withdrawalPause = 3; // seconds
bool MayAsk(const Player& player, const Player& other, Question question);
void HoldBack(World& world, std::int32_t askerId, std::int32_t otherId, Question question,
              double seconds = questionPause);
void LetAsk(World& world, std::int32_t askerId, std::int32_t otherId, Question question); // the answer was yes

// Whether the player asks or is asked something that both wait for, or is at it with others already. Whoever is can't
// be asked anything else, or two questions would wait for each other.
bool IsBusy(Player& player);

// What a player does to the games of others without a question: they load a changed look, or enter a changed room anew.
// It is done at once, or when some seconds have passed since the last of its kind; of several meanwhile, only the last.
enum class Deed : std::uint8_t { ChangeLook, ChangeRoom, ChangeHall, HuntTreasure, TakePartyAlong };
void DoToOthers(Player& player, Deed deed, std::function<void(Player&)> act);

} // namespace server
