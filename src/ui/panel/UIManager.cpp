/*
 * Runs the life of panel elements: add appends and instantiates them, update calls them, and
 * deleteUI only queues them until removeDestroyed takes them out at the end of the update. Until
 * then uiList keeps a destroyed element alive, so the raw pointers in deleteList stay valid. Modal
 * elements form a stack whose last entry is unlocked.
 */
#include "ui/panel/UIManager.h"

#include "ui/panel/UIControllable.h"

#include <algorithm>

namespace game {

// The element gets its ID and its place in the list before Instantiate, so elements added from
// within Instantiate follow with higher IDs and the list stays sorted for BinarySearch.
void UIManager::add(const std::shared_ptr<UIBase>& element) {
    element->objectId = objectId++;
    uiList.push_back(element);
    element->Instantiate();
}

void UIManager::deleteUI(UIBase& element) { deleteList.push_back(&element); }

void UIManager::update() {
    if (changedScreenSizeFlag) {
        changedScreenSizeFlag = false;
        // Uses an index because a callback that adds an element can reallocate the vector and
        // invalidate iterators.
        for (std::size_t i = 0; i < uiList.size(); ++i)
            if (!uiList[i]->destroyedFlag)
                uiList[i]->CalledChangedScreenSize();
    }
    for (std::size_t i = 0; i < uiList.size(); ++i) // the loop includes elements that are added while it runs
        uiList[i]->Update();
    removeDestroyed();
}

void UIManager::removeDestroyed() {
    while (!deleteList.empty()) {
        const std::int32_t index = BinarySearch(deleteList.back()->objectId);
        deleteList.pop_back();
        // Holds the element until the end of this pass, as the erased entry may have been its last
        // owner. Elements that get queued meanwhile are handled by the same loop.
        const std::shared_ptr<UIBase> element = std::move(uiList[index]);
        uiList.erase(uiList.begin() + index);
        element->deleteOptionalUI();
        if (element->IsControllable())
            releaseExclusiveControl(static_cast<UIControllable&>(*element));
    }
}

std::int32_t UIManager::BinarySearch(std::int32_t id) const {
    const auto found = std::ranges::lower_bound(uiList, id, {}, [](const auto& element) { return element->objectId; });
    return found != uiList.end() && (*found)->objectId == id ? static_cast<std::int32_t>(found - uiList.begin()) : -1;
}

void UIManager::setLockOfAll(bool lock) {
    for (std::size_t i = 0; i < uiList.size(); ++i)
        if (uiList[i]->IsControllable() && !uiList[i]->destroyedFlag)
            static_cast<UIControllable&>(*uiList[i]).setLockByExclusiveControl(lock);
}

void UIManager::setExclusiveControl() {
    setLockOfAll(true);
    isExclusiveControlFlag = true;
}

void UIManager::setExclusiveControl(UIControllable& element) {
    setExclusiveControl();
    element.setLockByExclusiveControl(false);
    std::erase(listExclusiveControlLockingUI, &element); // an element that resumes can already be in the list
    listExclusiveControlLockingUI.push_back(&element);
}

void UIManager::releaseExclusiveControl(UIControllable& element) {
    const auto found = std::ranges::find(listExclusiveControlLockingUI, &element);
    if (found == listExclusiveControlLockingUI.end())
        return;
    // With A and B in the list, releasing B unlocks everything, locks everything again and then
    // unlocks A. Releasing A instead leaves B unlocked.
    listExclusiveControlLockingUI.erase(found);
    setLockOfAll(false);
    isExclusiveControlFlag = false;
    if (listExclusiveControlLockingUI.empty())
        return;
    setExclusiveControl();
    listExclusiveControlLockingUI.back()->setLockByExclusiveControl(false);
}

void UIManager::absoluteDeleteAll() {
    // Others may still hold shared pointers to the elements, so clearing the list alone wouldn't
    // silence them.
    for (const auto& element : uiList)
        element->forget();
    uiList.clear();
    deleteList.clear();
    listExclusiveControlLockingUI.clear();
}

} // namespace game
