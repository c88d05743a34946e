#pragma once

#include <cstdint>
#include <memory>
#include <vector>

namespace game {

class UIBase;
class UIControllable;

// Owns all panel elements, in order of creation. Updates them once a frame, and afterwards releases those that were
// destroyed.
//
// While a modal element has exclusive control, all other elements that receive input are locked, except for its
// children. Of several modal elements, only the last one to take control is unlocked.
class UIManager {
public:
    // Instantiates and opens the element, and returns it:
    //
    //     _popup = UIGlobal::uiManager->instantiateAndAdd(std::make_shared<ShopPopup>(canvas));
    template <class T>
    std::shared_ptr<T> instantiateAndAdd(std::shared_ptr<T> element) {
        add(element);
        return element;
    }
    void deleteUI(UIBase& element); // called by the element once it is destroyed
    void update();
    void calledChangedScreenSize() { changedScreenSizeFlag = true; } // the next update notifies all elements
    std::int32_t BinarySearch(std::int32_t id) const;                // the index in uiList, or -1

    // A modal element takes exclusive control in afterInstantiateOrResume, and releases it in
    // afterCalledSetSuspendOrSetDestroy.
    void setExclusiveControl(); // locks all elements
    void setExclusiveControl(UIControllable& element);
    void releaseExclusiveControl(UIControllable& element);
    bool isExclusiveControl() const { return isExclusiveControlFlag; }

    // For shutdown: releases all elements without destroying them. They ignore all calls from then on.
    void absoluteDeleteAll();

private:
    void add(const std::shared_ptr<UIBase>& element);
    void removeDestroyed();
    void setLockOfAll(bool lock);

    std::vector<std::shared_ptr<UIBase>> uiList; // by ascending id
    std::vector<UIBase*> deleteList;             // uiList still holds them
    bool changedScreenSizeFlag = false;
    bool isExclusiveControlFlag = false;
    std::vector<UIControllable*> listExclusiveControlLockingUI; // only the last one is unlocked
    std::int32_t objectId = 1;
};

} // namespace game
