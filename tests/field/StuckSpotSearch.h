#pragma once

#include "character/runtime/Character.h"
#include "character/runtime/CharacterManager.h"
#include "character/runtime/CharacterMoveCalculator.h"
#include "field/FieldContext.h"
#include "field/FieldMain.h"

#include <array>
#include <cmath>
#include <cstddef>
#include <cstdint>
#include <cstdio>
#include <map>
#include <memory>
#include <numbers>
#include <random>
#include <string>
#include <utility>
#include <vector>

namespace game {

// Searches the loaded map for spots that a player can enter but not leave: next to people and objects, and in corners.
// Only the leader moves, without rendering frames, so hours of running take seconds.
class StuckSpotSearch {
public:
    StuckSpotSearch(const FieldMain& field, std::uint32_t seed)
        : _characters(*field.fieldContext.characterManager), _player(field.leaderCharacter), _random(seed) {}

    // Returns a description of each position where the player got stuck. Each run starts at a position that an earlier
    // run has reached.
    std::vector<std::string> Run(int count) {
        const engine::Vector3 begin = _player->GetPosition();
        const MotionState motion = _player->nextMotionState;
        std::vector<std::string> traps;
        Remember(begin);
        for (int i = 0; i < count; ++i) {
            _frameTime = 1 / std::array{60.f, 30.f, 10.f}[static_cast<std::size_t>(i % 3)];
            _player->nextMotionState = i % 2 == 0 ? MotionState::Run : MotionState::Dash;
            const engine::Vector3 start = ChooseStart();
            _player->SetPosition(start);
            std::string way;
            for (int turn = 0; turn < 3; ++turn) {
                const float angle = turn == 0 ? ChooseTarget() : Choose(0, 2 * std::numbers::pi_v<float>);
                const float seconds = Choose(0.2f, 1.5f);
                Go(angle, seconds);
                way += Describe(", %.2f for %.1f s", angle, seconds);
                const engine::Vector3 place = _player->GetPosition();
                if (place.y < lowest || !CanLeave()) {
                    traps.push_back(Describe("%.2f %.2f %.2f", place.x, place.y, place.z) +
                                    Describe(" at %.0f Hz from %.2f %.2f", 1 / _frameTime, start.x, start.z) + way);
                    break;
                }
                _player->SetPosition(place);
                Remember(place);
            }
        }
        _player->SetPosition(begin);
        _player->nextMotionState = motion;
        return traps;
    }
    std::size_t GetReachedCount() const { return _places.size(); } // number of reached cells of 1 x 1 units

private:
    using MotionState = CharacterMotionStateType;
    static constexpr float lowest = -5; // below the ground of every map

    template <class... Numbers>
    static std::string Describe(const char* format, Numbers... numbers) {
        char text[100];
        std::snprintf(text, sizeof text, format, static_cast<double>(numbers)...);
        return text;
    }
    float Choose(float least, float most) { return std::uniform_real_distribution(least, most)(_random); }
    void Remember(engine::Vector3 place) {
        if (_cells.emplace(std::pair{std::lround(place.x), std::lround(place.z)}, place).second)
            _places.push_back(place);
    }
    engine::Vector3 ChooseStart() { return _places[_random() % _places.size()]; }
    // Returns a direction in radians, from +z towards +x: roughly towards a random character or object within 6 units,
    // or any direction if there is none.
    float ChooseTarget() {
        std::vector<engine::Vector3> near;
        for (const auto& character : _characters.characters)
            if (const engine::Vector3 way = character->GetPosition() - _player->GetPosition();
                character != _player && Length(way) < 6)
                near.push_back(way);
        if (near.empty())
            return Choose(0, 2 * std::numbers::pi_v<float>);
        const engine::Vector3 way = near[_random() % near.size()];
        return std::atan2(way.x, way.z) + Choose(-0.5f, 0.5f);
    }
    void Go(float angle, float seconds) {
        const engine::Vector3 way{std::sin(angle), 0, std::cos(angle)};
        for (float time = 0; time < seconds; time += _frameTime) {
            _player->SetNextPosition(_player->GetPosition() + way);
            const MotionState motion = _player->nextMotionState;
            _player->UpdateMove(_frameTime);
            _player->nextMotionState = motion;
            _characters.CheckAnyoneBodyHit();
        }
    }
    bool CanLeave() {
        constexpr float enough = 0.6f, seconds = 0.3f;
        constexpr int directions = 16;
        const engine::Vector3 place = _player->GetPosition();
        for (int i = 0; i < directions; ++i) {
            _player->SetPosition(place);
            Go(2 * std::numbers::pi_v<float> * static_cast<float>(i) / directions, seconds);
            const engine::Vector3 way = _player->GetPosition() - place;
            if (std::hypot(way.x, way.z) >= enough) {
                _player->SetPosition(place);
                return true;
            }
        }
        return false;
    }

    CharacterManager& _characters;
    const std::shared_ptr<Character> _player;
    std::mt19937 _random;
    float _frameTime = 0;
    std::map<std::pair<long, long>, engine::Vector3> _cells;
    std::vector<engine::Vector3> _places;
};

} // namespace game
