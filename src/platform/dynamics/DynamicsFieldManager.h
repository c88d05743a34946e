#pragma once

#include "engine/math/Vector.h"

#include <memory>
#include <vector>

namespace game {

class DynamicsField;
class DynamicsWindField;

// Manages the forces at the player's location. They always include the global wind.
class DynamicsFieldManager {
public:
    static void Initialize();
    static void Terminate();
    static void Update() {}

    static void AddField(std::shared_ptr<DynamicsField> field);
    static void RemoveField(const DynamicsField& field);
    static DynamicsWindField& GetGlobalWind(); // from the first Initialize on, also after Terminate
    static engine::Vector3 GetForce(engine::Vector3 position);

private:
    static std::vector<std::shared_ptr<DynamicsField>> _fields;
    static std::shared_ptr<DynamicsWindField> _globalWind;
};

} // namespace game
