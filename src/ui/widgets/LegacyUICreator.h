#pragma once

namespace game {

struct LegacyUICreatorResources;

// Makes widgets from the prepared ones.
class LegacyUICreator {
public:
    explicit LegacyUICreator(const LegacyUICreatorResources& resources) : _resources(resources) {}

    const LegacyUICreatorResources& GetResources() const { return _resources; }

private:
    const LegacyUICreatorResources& _resources;
};

} // namespace game
