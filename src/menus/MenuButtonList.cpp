/*
 * Builds a button list on the given canvas and hands it to the caller, who owns it. When a row is
 * chosen, its button's tag is passed to `choose`, which must not be empty.
 */
#include "menus/MenuButtonList.h"

#include "core/const/msgno/FieldMsgNo.h"
#include "data/text/FieldMessageResource.h"
#include "field/FieldContext.h"
#include "ui/panel/UICanvasManager.h"
#include "ui/widgets/window/UISimpleButtonListMenu.h"

#include <utility>

namespace game {

std::unique_ptr<UISimpleButtonListMenu> CreateMenuButtonList(const FieldContext& fieldContext,
                                                             const std::vector<SideMenuButtonData>& buttons,
                                                             std::function<void(std::int32_t tag)> choose,
                                                             std::int32_t canvas) {
    auto list = std::make_unique<UISimpleButtonListMenu>(UICanvasManager::getCanvas(canvas).getTransform(),
                                                         *fieldContext.uiCreator);
    // itemType is the tag that AddData receives below.
    list->pointerUpCallBack = [choose = std::move(choose)](const UISystemMenuItemData& data) { choose(data.itemType); };
    for (const SideMenuButtonData& button : buttons)
        list->AddData(button.tag, button.text);
    // The rows are added before this call, so that the list is created with all of them.
    list->CreateList();
    list->SetListViewShowSelectCursor(true);
    return list;
}

} // namespace game
