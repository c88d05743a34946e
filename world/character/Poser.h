#pragma once

#include "world/character/Character.h"

#include <cmath>
#include <functional>
#include <string>
#include <vector>

namespace world {

inline float Wave(float phase, float shift = 0) { return std::sin((phase + shift) * fullTurn); }

// Builds a pose from rotations of the bones relative to their parents. Angles are in degrees.
class Poser {
public:
    explicit Poser(const Model& skeleton);

    void Turn(const std::string& bone, Vector3 degrees);
    void Face(const std::string& bone, Vector3 degrees); // relative to the ground; rotate the parent bones first
    // Moves the ankle to `target` by inverse kinematics, with the knee in front. `pitch` is that of the sole.
    void PlaceFoot(const std::string& side, Vector3 target, float pitch, float toes);
    // `forward` and `out` are the upper arm's angles from hanging down, `elbow` is how far the forearm bends forward.
    void PlaceArm(const std::string& side, float forward, float out, float elbow);
    // Directions are relative to the chest. `twist` rotates the hand about the forearm, `fingers` bends the fingers.
    void AimArm(const std::string& side, Vector3 upper, Vector3 lower, float twist, float fingers);
    void PlaceSkirt(float lag); // moves the skirt's chains out of the way of the legs
    void PlaceHair(float phase, float swing, float back);
    void Stand(float phase);    // at ease
    void WaveHand(float phase); // waves the right hand

    const Model& skeleton;
    std::vector<Quaternion> rotations;
    Vector3 hips;

private:
    Quaternion GetWorldRotation(int node) const;
    Vector3 GetWorldPosition(int node) const;
    void SetWorldRotation(int node, Quaternion rotation);
};

// Records an animation by calling `pose` for each phase from 0 to 1.
Clip Record(const Model& skeleton, const std::string& name, float seconds,
            const std::function<void(Poser&, float)>& pose, bool loops = true);

std::vector<Clip> MakeGestures(const Model& skeleton); // emotes and work animations
std::vector<Clip> MakeFighting(const Model& skeleton);
std::vector<Clip> MakeRiding(const Model& skeleton);
std::vector<Clip> MakeAngling(const Model& skeleton);
std::vector<Clip> MakeDigging(const Model& skeleton);

} // namespace world
