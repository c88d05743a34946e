#pragma once

#include <memory>
#include <vector>

namespace game {

struct SurpriseItemPresentInfoEvent;

// Presents that haven't been shown yet. Each stays until the player has received it, or leaves the map.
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
