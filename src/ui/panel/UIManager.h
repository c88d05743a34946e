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
    void deleteUI(UIBase& element); // called by destroyed elements
    void update();
    void calledChangedScreenSize() { changedScreenSizeFlag = true; } // all elements will be notified in the next update
    std::int32_t BinarySearch(std::int32_t id) const;                // returns the index in uiList, or -1

    // Functions for modal elements. They take exclusive control in afterInstantiateOrResume, and release it in
    // afterCalledSetSuspendOrSetDestroy.
    void setExclusiveControl(); // blocks input to all elements
    void setExclusiveControl(UIControllable& element);
    void releaseExclusiveControl(UIControllable& element);
    bool isExclusiveControl() const { return isExclusiveControlFlag; }

    // Releases all elements at shutdown, without destroying their parts. The elements ignore all later calls.
    void absoluteDeleteAll();

private:
    void add(const std::shared_ptr<UIBase>& element);
    void removeDestroyed();
    void setLockOfAll(bool lock);

    std::vector<std::shared_ptr<UIBase>> uiList; // sorted by ID
    std::vector<UIBase*> deleteList;             // destroyed elements that are still in uiList
    bool changedScreenSizeFlag = false;
    bool isExclusiveControlFlag = false;
    std::vector<UIControllable*> listExclusiveControlLockingUI; // modal elements; only the last one is unlocked
    std::int32_t objectId = 1;
};

} // namespace game
