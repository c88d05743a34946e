#pragma once

#include "field/ActivityStage.h"

namespace game {

struct MapActionEventData;
struct MiningData;

// What is seen and heard while the player digs: both characters go to the rock, and the leader hits it until it gives
// way. When it goes, the player walks on as before.
class MiningStage final : public ActivityStage {
public:
    MiningStage(const FieldContext& fieldContext, CharacterPtr partner, const MiningData& place);
    ~MiningStage();

    bool IsReady(); // both characters have arrived, and everything has loaded; ask once a frame

    // A dig, in its order. Each part goes on while IsActing.
    void StartDig();
    bool UpdateDig(bool isGreatSuccess); // once a frame, until it answers false
    void PlayResult();
    void EndDig();
    bool IsActing() const;

    void Stop() const; // both characters stop, wherever they are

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
