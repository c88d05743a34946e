#pragma once

namespace game {

// The player's settings.
class ConfigData {
public:
    bool IsTouchEffectEnabled() const { return _touchEffect; }

private:
    bool _touchEffect = true;
};

} // namespace game
