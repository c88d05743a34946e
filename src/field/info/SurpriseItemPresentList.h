#pragma once

#include <memory>
#include <vector>

namespace game {

struct SurpriseItemPresentInfoEvent;

// Presents that are still to be shown. Each stays until the player has it, or leaves the map.
class SurpriseItemPresentList {
public:
    using Present = std::shared_ptr<const SurpriseItemPresentInfoEvent>;

    void Add(const SurpriseItemPresentInfoEvent& present);
    void Remove(const Present& present) { std::erase(_presents, present); }
    void Clear() { _presents.clear(); }
    Present GetTop() const { return _presents.empty() ? nullptr : _presents.front(); }

private:
    std::vector<Present> _presents;
};

} // namespace game
