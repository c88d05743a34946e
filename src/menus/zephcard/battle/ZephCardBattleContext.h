#pragma once

namespace game {

class UICanvas;
class UIResourceManager;
class ZephCardCommonUIResourceCache;
class ZephCardEffectResourceManager;
class ZephCardResourceManager;
enum class ZephCardBattleRule;
struct FieldContext;

// What everything in a card duel shares.
struct ZephCardBattleContext {
    const FieldContext& fieldContext;
    const ZephCardResourceManager& resource;
    const ZephCardEffectResourceManager& effectResource;
    const ZephCardCommonUIResourceCache& commonResource;
    UIResourceManager& pictures; // loads the pictures of the cards
    UICanvas &uiCanvas, &frontCanvas;
    ZephCardBattleRule gameRule;
};

} // namespace game
