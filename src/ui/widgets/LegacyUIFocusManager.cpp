#include "ui/widgets/LegacyUIFocusManager.h"

#include <utility>

namespace game {
namespace {

void NotifyFocusChange(engine::Component* element, bool hasFocus) {
    if (auto* listener = dynamic_cast<ILegacyUIFocusChangeListener*>(element))
        listener->OnFocusChange(*element, hasFocus);
}

} // namespace

engine::Ref<engine::Component> LegacyUIFocusManager::_element, LegacyUIFocusManager::_stackElement;

void LegacyUIFocusManager::MoveFocus(engine::Component* element) {
    if (element == _element.Get())
        return;
    LostFocus(_element.Get());
    _element = element;
    NotifyFocusChange(element, true);
}

void LegacyUIFocusManager::LostFocus(engine::Component* element) {
    if (!element || element != _element.Get())
        return;
    _element = nullptr;
    NotifyFocusChange(element, false);
}

void LegacyUIFocusManager::PushFocus(engine::Component* element) {
    _stackElement = _element;
    MoveFocus(element);
}

void LegacyUIFocusManager::PopFocus() { MoveFocus(std::exchange(_stackElement, nullptr).Get()); }

void LegacyUIFocusManager::Destroy() { _element = _stackElement = nullptr; }

} // namespace game
