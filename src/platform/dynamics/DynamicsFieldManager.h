#pragma once

#include "engine/math/Vector.h"

#include <memory>
#include <vector>

namespace game {

class DynamicsField;
class DynamicsWindField;

// Manages the force fields that affect the player's surroundings. They always include the global wind.
class DynamicsFieldManager {
public:
    static void Initialize();
    static void Terminate();
    static void Update() {}

    static void AddField(std::shared_ptr<DynamicsField> field);
    static void RemoveField(const DynamicsField& field);
    static DynamicsWindField& GetGlobalWind(); // exists from the first Initialize on, even after Terminate
    static engine::Vector3 GetForce(engine::Vector3 position);

private:
    static std::vector<std::shared_ptr<DynamicsField>> _fields;
    static std::shared_ptr<DynamicsWindField> _globalWind;
};

} // namespace game
