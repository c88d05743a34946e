#pragma once

#include "data/master/item/ItemHelpDataList.h"

#include <cstdint>
#include <memory>

namespace game {

class IResource;
class ItemHelpUI;
struct FieldContext;
struct RideCharacterData;
struct SkillData;

// The help for an item, which any field menu can open over itself. The menu creates both parts on the first request,
// and keeps them:
//
//     _itemHelpUI = std::make_unique<ItemHelpUI>(canvas, *context.messageResource, *context.uiCreator);
//     _itemHelpState = std::make_unique<ItemHelpState>(context, *_itemHelpUI);
//
// For each help, the menu calls Start, and then Update once per frame until the help has finished. Then it closes the
// UI:
//
//     _itemHelpState->Start(itemId);
//
// The page shows the item's description immediately, and its sources once they have loaded.
class ItemHelpState {
public:
    ItemHelpState(const FieldContext& fieldContext, ItemHelpUI& menuUI);
    ItemHelpState(const ItemHelpState&) = delete;
    ~ItemHelpState();

    void Start(std::int32_t itemId);
    void StartForSkill(const SkillData& skill);
    void StartForRide(const RideCharacterData& ride);
    void Update();
    bool IsFinished() const { return !_isOpen; }

private:
    void ShowItem(std::int32_t itemId);
    void TakeLoaded();
    void Open();

    bool _isOpen = false;
    const FieldContext& _fieldContext;
    ItemHelpUI& _menuUI;
    std::int32_t _itemId = 0;                // 0 if the help isn't about an item
    std::shared_ptr<IResource> _itemHelpRes; // only set while the file is loading
    ItemHelpDataList _itemHelpDataList;
    bool _hasList = false;
};

} // namespace game
