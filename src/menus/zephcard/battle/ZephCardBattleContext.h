#pragma once

namespace game {

class UICanvas;
class UIResourceManager;
class ZephCardCommonUIResourceCache;
class ZephCardEffectResourceManager;
class ZephCardResourceManager;
enum class ZephCardBattleRule;
struct FieldContext;

// Data and services shared by the parts of a card duel.
struct ZephCardBattleContext {
    const FieldContext& fieldContext;
    const ZephCardResourceManager& resource;
    const ZephCardEffectResourceManager& effectResource;
    const ZephCardCommonUIResourceCache& commonResource;
    UIResourceManager& pictures; // loads the card images
    UICanvas &uiCanvas, &frontCanvas;
    ZephCardBattleRule gameRule;
};

} // namespace game
