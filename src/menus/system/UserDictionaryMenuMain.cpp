/*
 * Shows the user dictionary widget on the simple screen menu canvas, giving it the field's texts
 * and the global dictionary.
 */
#include "menus/system/UserDictionaryMenuMain.h"

#include "app/GlobalData.h"
#include "field/FieldContext.h"
#include "ui/panel/UICanvasManager.h"
#include "ui/panel/UIGlobal.h"
#include "ui/textinput/dictionary/UIUserDictionary.h"

namespace game {

UserDictionaryMenuMain::UserDictionaryMenuMain() = default;
// Destroy is called here because a base destructor could no longer reach this class's overrides.
UserDictionaryMenuMain::~UserDictionaryMenuMain() { Destroy(); }

void UserDictionaryMenuMain::CreateWidgets() {
    _uiUserDictionary = UIGlobal::uiManager->instantiateAndAdd(
        std::make_shared<UIUserDictionary>(UICanvasManager::getCanvas(UICanvasList::UICANVAS_SIMPLE_SCREEN_MENU),
                                           *GetFieldContext().messageResource, *GlobalData::userDictionary));
}

void UserDictionaryMenuMain::DestroyWidgets() { _uiUserDictionary->setDestroyImmediately(); }

} // namespace game
