/*
 * Adds up the forces of all registered fields at a position. The global wind is an ordinary entry
 * in the list, with a second pointer that keeps it reachable.
 */
#include "platform/dynamics/DynamicsFieldManager.h"

#include "platform/dynamics/DynamicsField.h"

#include <algorithm>

namespace game {

std::vector<std::shared_ptr<DynamicsField>> DynamicsFieldManager::_fields;
std::shared_ptr<DynamicsWindField> DynamicsFieldManager::_globalWind;

void DynamicsFieldManager::Initialize() {
    // Each call creates a new wind with default settings and drops all fields added before.
    _globalWind = std::make_shared<DynamicsWindField>();
    _fields = {_globalWind};
}

void DynamicsFieldManager::Terminate() { _fields.clear(); }

void DynamicsFieldManager::AddField(std::shared_ptr<DynamicsField> field) { _fields.push_back(std::move(field)); }

void DynamicsFieldManager::RemoveField(const DynamicsField& field) {
    // Compares addresses, so only this very object is removed, not one with equal settings.
    const auto found = std::find_if(_fields.begin(), _fields.end(), [&](const auto& f) { return f.get() == &field; });
    if (found != _fields.end())
        _fields.erase(found);
}

DynamicsWindField& DynamicsFieldManager::GetGlobalWind() { return *_globalWind; }

engine::Vector3 DynamicsFieldManager::GetForce(engine::Vector3 position) {
    engine::Vector3 sum;
    for (const auto& field : _fields) {
        float weight = 1;
        if (field->IsMaxDistanceEnabled()) {
            const engine::Vector3 way = position - field->GetPosition();
            const float squared = Dot(way, way);
            const float limit = field->GetMaxDistance() * field->GetMaxDistance();
            if (squared >= limit)
                continue;
            // The weight stays high near the centre and reaches 0 at the limit. Halfway, squared /
            // limit is 0.25 and the weight 1 - 0.0625 = 0.9375.
            if (field->IsAttenuationEnabled())
                weight = 1 - (squared / limit) * (squared / limit);
        }
        sum += field->GetForce() * weight;
    }
    return sum;
}

} // namespace game
