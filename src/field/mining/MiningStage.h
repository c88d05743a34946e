#pragma once

#include "field/ActivityStage.h"

namespace game {

struct MapActionEventData;
struct MiningData;

// The stage for mining: both characters walk to the rock, and the leader hits it until it breaks. The destructor
// returns control to the player.
class MiningStage final : public ActivityStage {
public:
    MiningStage(const FieldContext& fieldContext, CharacterPtr partner, const MiningData& place);
    ~MiningStage();

    // Call this once a frame until it returns true: both characters have arrived, and everything has loaded.
    bool UpdateArrival();

    // Phases of digging, in order. Each lasts while IsActing returns true.
    void StartDig();
    bool UpdateDig(bool isGreatSuccess); // call once a frame until it returns false
    void PlayResult();
    void EndDig();
    bool IsActing() const;

    void Stop() const; // the leader and the partner stop where they are

private:
    enum Spark { Usual, Great, SparkMax };

    void SetOut();
    void Walk(const CharacterPtr& character, engine::Vector3 spot);
    void Act(const CharacterPtr& character, MapActionEventData action) const;
    void Free(const CharacterPtr& character) const;
    void PlaySpark(Spark spark);

    const MiningData& _place;
    CharacterPtr _tool;
    float _walkTime = 0, _digTime = 0; // seconds
    bool _hasArrived = false;
};

} // namespace game
