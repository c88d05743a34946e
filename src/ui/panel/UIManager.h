#pragma once

#include <cstdint>
#include <memory>
#include <vector>

namespace game {

class UIBase;
class UIControllable;

// Every panel element that is alive, in the order in which they came. It updates them once a frame, and lets go of
// those that were destroyed when all have had their turn.
//
// While a modal element holds exclusive control, all others that take input are locked but for its children. Of several
// the one that took it last may be used.
class UIManager {
public:
    // Lets the element build what it shows and open. Returns it:
    //
    //     _popup = UIGlobal::uiManager->instantiateAndAdd(std::make_shared<ShopPopup>(canvas));
    template <class T>
    std::shared_ptr<T> instantiateAndAdd(std::shared_ptr<T> element) {
        add(element);
        return element;
    }
    void deleteUI(UIBase& element); // for the element, once it is destroyed
    void update();
    void calledChangedScreenSize() { changedScreenSizeFlag = true; } // told to all in the next update
    std::int32_t BinarySearch(std::int32_t id) const;                // the index in uiList, or -1

    // A modal element takes exclusive control in afterInstantiateOrResume and gives it back in
    // afterCalledSetSuspendOrSetDestroy.
    void setExclusiveControl(); // locks all elements
    void setExclusiveControl(UIControllable& element);
    void releaseExclusiveControl(UIControllable& element);
    bool isExclusiveControl() const { return isExclusiveControlFlag; }

    // For the end of the game: forgets all elements without destroying them. They ignore all calls from then on.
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
