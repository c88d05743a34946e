/*
 * Checks how the UI manager shares out input between panels, updates its list of panels and
 * reports screen changes. A modal Window takes exclusive control when it is created or resumed and
 * gives it back when its closing is requested. Other windows learn of this through
 * totalizedEnableStatedChanged, whose last value they keep in a field for the tests.
 */
#include "ui/panel/PanelFixture.h"
#include "ui/panel/UIControllableObserver.h"

#include <functional>
#include <vector>

namespace game {
namespace {

// A window that is optionally modal while open.
class Window : public UIControllable {
public:
    Window(UICanvas& canvas, bool modal = false) : UIControllable(canvas), _modal(modal) {}

    bool enabled = true;
    int screenChanges = 0;
    // Runs once, in the next update.
    std::function<void()> onUpdate;

    void CalledChangedScreenSize() override { ++screenChanges; }

protected:
    void totalizedEnableStatedChanged(bool enable) override { enabled = enable; }
    // Also runs on resume, so a modal window that was suspended takes control again.
    void afterInstantiateOrResume(bool instantiate) override {
        UIControllable::afterInstantiateOrResume(instantiate);
        if (_modal)
            UIGlobal::uiManager->setExclusiveControl(*this);
    }
    // Runs at the request to close, so other panels accept input while a closing animation still
    // plays.
    void afterCalledSetSuspendOrSetDestroy(bool) override {
        if (_modal)
            UIGlobal::uiManager->releaseExclusiveControl(*this);
    }
    void updateNormal() override {
        // Clears the member before the call. The function then lives in a temporary, so it can
        // destroy its own window or set a new callback.
        if (onUpdate)
            std::exchange(onUpdate, nullptr)();
    }

private:
    bool _modal;
};

TEST_F(PanelFixture, OnlyTheLastModalPanelAcceptsInput) {
    const auto panel = Open<Window>();
    const auto first = Open<Window>(true);
    EXPECT_FALSE(panel->enabled);
    EXPECT_TRUE(first->enabled);
    const auto second = Open<Window>(true);
    const auto child = second->addUI<Window>();
    // Lets the lock apply to the child too. It stays enabled all the same, since it belongs to the
    // window that holds control.
    child->setLockByExclusiveControl(true);
    // Removing a modal window that isn't the latest must not unlock the panel.
    first->setDestroyImmediately();
    EXPECT_FALSE(panel->enabled);
    EXPECT_TRUE(second->enabled);
    EXPECT_TRUE(child->enabled);
    panel->setEnableControl(true); // has no effect while the panel is locked
    EXPECT_FALSE(panel->enabled);
    second->setSuspend();
    EXPECT_TRUE(panel->enabled);
    EXPECT_FALSE(UIGlobal::uiManager->isExclusiveControl());
    second->resume();
    EXPECT_FALSE(panel->enabled);
    // With an animation, the resume comes in the middle of closing. Control was released by then
    // and has to be taken again, and a single release must suffice afterwards.
    second->setOpenCloseAnimation(UIBase::FADE);
    second->setSuspend();
    second->resume(); // the window hasn't closed yet
    second->setDestroyImmediately();
    EXPECT_TRUE(panel->enabled);
    // With no modal window left, the panel's own setting counts again.
    panel->setEnableControl(false);
    EXPECT_FALSE(panel->enabled);
}

TEST_F(PanelFixture, PanelsMayBeAddedAndRemovedDuringUpdates) {
    const auto panel = Open<Window>();
    std::shared_ptr<Window> late;
    // Captures by reference, so the callback adds no owner to the use count checked below.
    panel->onUpdate = [&] {
        late = Open<Window>();
        panel->setDestroyImmediately();
    };
    driver->Frames(1);
    // A panel opened during an update is still updated in the same frame.
    EXPECT_EQ(late->getUpdateCount(), 1);
    EXPECT_EQ(panel.use_count(), 1); // the manager has removed the panel
    driver->Frames(1);
    EXPECT_EQ(late->getUpdateCount(), 2);
}

TEST_F(PanelFixture, PanelsAndMenusAreNotifiedOfScreenRotation) {
    struct Menu : UIControllableObserverListner {
        void CalledChangedScreenSize() override { ++screenChanges; }
        void TotalizedEnableStatedChanged(bool enable) override { enabled = enable; }
        int screenChanges = 0;
        bool enabled = true;
    } menu;
    const auto observer = Open<UIControllableObserver>(menu);
    const auto panel = Open<Window>();
    driver->Frames(2);
    // Opening may already have notified both, so the counts start from zero here.
    panel->screenChanges = menu.screenChanges = 0;
    Resize(720, 1280);
    EXPECT_GT(panel->screenChanges, 0);
    // Compares the two counts, not a fixed number, as one resize may notify more than once.
    EXPECT_EQ(panel->screenChanges, menu.screenChanges);
    EXPECT_EQ(UIGlobal::uiScreen->getWidth(), 720);

    const auto popup = Open<Window>(true);
    // The observer passes the lock on to a menu that isn't itself a panel.
    EXPECT_FALSE(menu.enabled);
    popup->setDestroy();
    EXPECT_TRUE(menu.enabled);
    observer->setDestroyImmediately();
    Resize(1280, 720);
    // The menu's count stands still once its observer is gone, while the panel's goes on.
    EXPECT_LT(menu.screenChanges, panel->screenChanges);
    panel->screenChanges = 0;
    Resize(640, 360); // panels are notified, though the virtual size is unchanged: web pages use display pixels
    EXPECT_GT(panel->screenChanges, 0);
}

} // namespace
} // namespace game
