/*
 * Checks the life cycle of UIBase: opening, closing, suspending, resuming and destruction, with
 * and without animations, and what passes from parents to children. LoggedElement writes a letter
 * for each callback, so a test can compare their order as a string. UIGlobal::uiManager drives the
 * elements as frames run, while the tests keep shared pointers to look at elements that the
 * manager has already dropped.
 */
#include "ui/panel/PanelFixture.h"
#include "ui/panel/parts/CanvasPartsImage.h"

#include <string>

namespace game {
namespace {

// Records its callbacks.
class LoggedElement : public UIBase {
public:
    using UIBase::UIBase;

    // Empties the log as well, so the next check sees just the callbacks since this one.
    std::string TakeLog() { return std::exchange(log, {}); }
    using UIBase::animationOffsetX;
    using UIBase::flipSideFlag;
    using UIBase::optionalUI;

    // Turns false when the part is destroyed, which the tests use to tell destroyed parts from
    // hidden ones.
    engine::Ref<CanvasPartsImage> image;
    std::string log;

protected:
    void createObjects() override {
        log += 'c';
        image = addParts<CanvasPartsImage>();
    }
    void destroyObjects() override { log += 'd'; }
    void updateNormal() override { log += 'u'; }
    // Writes 's' for a suspension and 'D' for a destruction. It runs at the request, whereas the
    // 'd' of destroyObjects follows when the parts are really removed.
    void afterCalledSetSuspendOrSetDestroy(bool suspend) override { log += suspend ? 's' : 'D'; }
};

class PanelElements : public PanelFixture {
protected:
    // Sets the animation before the element goes to the manager, because instantiateAndAdd already
    // starts the opening.
    std::shared_ptr<LoggedElement> OpenWith(UIBase::OPEN_CLOSE_ANIMATION animation) {
        auto element = std::make_shared<LoggedElement>(GetLayer());
        element->setOpenCloseAnimation(animation);
        return UIGlobal::uiManager->instantiateAndAdd(element);
    }
    static bool IsShown(const LoggedElement& element) { return element.image->getGameObject().IsActive(); }
};

TEST_F(PanelElements, OpenAndCloseWithTheirAnimation) {
    const auto element = OpenWith(UIBase::ZOOM);
    EXPECT_EQ(element->getMode(), UIBase::OPENING);
    EXPECT_EQ(element->image->GetScale().x, 0); // the first frame shows the start of the animation
    // Six frames are about half of the animation, and the seven below take it past its end.
    driver->Frames(6);
    EXPECT_NEAR(element->image->GetScale().x, 0.5f, 0.02f);
    // There is no 'u', since updateNormal isn't called during the opening.
    EXPECT_EQ(element->TakeLog(), "c");
    driver->Frames(7);
    EXPECT_EQ(element->getMode(), UIBase::NORMAL);
    EXPECT_EQ(element->image->GetScale().x, 1);

    element->setSuspend();
    driver->Frames(6);
    EXPECT_EQ(element->getMode(), UIBase::CLOSING);
    // The flag changes with the request, while the mode stays CLOSING until the animation ends.
    EXPECT_TRUE(element->getSuspendFlag());
    EXPECT_NEAR(element->image->GetScale().x, 0.5f, 0.02f);
    // If this restarted the animation, the 6 + 7 frames wouldn't be enough to reach SUSPENDED.
    element->setSuspend(); // has no effect the second time
    driver->Frames(7);
    EXPECT_EQ(element->getMode(), UIBase::SUSPENDED);
    EXPECT_FALSE(IsShown(*element));
    // The scale is restored once the element is hidden, so it doesn't stay at the animation's last
    // value.
    EXPECT_EQ(element->image->GetScale().x, 1);

    element->resume();
    EXPECT_TRUE(IsShown(*element));
    element->setDestroy();
    driver->Frames(6);
    // Also cancels the pending destruction. The opening begins at scale 0 and not at the
    // half-closed state.
    element->resume(); // restarts the animation
    EXPECT_EQ(element->getMode(), UIBase::OPENING);
    EXPECT_EQ(element->image->GetScale().x, 0);
}

TEST_F(PanelElements, AreDestroyedAfterTheirCloseAnimation) {
    std::shared_ptr<LoggedElement> element = OpenWith(UIBase::FADE);
    const std::weak_ptr<LoggedElement> weak = element;
    const auto child = element->addUI<LoggedElement>();
    element->setDestroy();
    driver->Frames(5);
    // The parts must survive until the fade is over, or there would be nothing to fade.
    ASSERT_TRUE(element->image);
    EXPECT_LT(element->image->getColor().a, 1);
    driver->Frames(10);
    EXPECT_EQ(element->getMode(), UIBase::RESERVED_DESTROY);
    // The child was never told to close; it ends together with its parent.
    EXPECT_EQ(child->getMode(), UIBase::RESERVED_DESTROY);
    EXPECT_FALSE(element->image);
    EXPECT_FALSE(child->image);
    // The request comes first and the removal of the parts after the animation. The child keeps
    // its own log.
    EXPECT_EQ(element->TakeLog(), "cDd");

    // After the manager has destroyed the element, its other owners may still call it.
    element->setPosition(1, 2);
    element->setColor({});
    element->setScale(2, 2, true);
    element->resume();
    element->setSuspendImmediately();
    element->setDestroy();
    element->setDestroyImmediately();
    driver->Frames(2);
    EXPECT_EQ(element->getMode(), UIBase::RESERVED_DESTROY);
    EXPECT_EQ(element->TakeLog(), "");
    // Gives up the test's own pointer, so that the weak pointer shows whether somebody else still
    // holds the element.
    element.reset();
    EXPECT_TRUE(weak.expired()); // the manager has released the element
}

TEST_F(PanelElements, WorkImmediatelyWithoutAnimation) {
    const auto element = OpenWith(UIBase::NONE);
    EXPECT_EQ(element->getMode(), UIBase::NORMAL);
    driver->Frames(2);
    // Without an animation the element is in its normal mode from the start and gets one update
    // per frame.
    EXPECT_EQ(element->TakeLog(), "cuu");
    EXPECT_EQ(element->getUpdateCount(), 2);
    element->setSuspend();
    driver->Frames(2);
    // A suspended element gets no updates, and the missing 'd' shows that it keeps its parts for a
    // later resume.
    EXPECT_EQ(element->TakeLog(), "s");
}

TEST_F(PanelElements, StayHiddenIfSuspendedBeforeCreation) {
    auto element = std::make_shared<LoggedElement>(GetLayer());
    // Must come before instantiateAndAdd, which still creates the parts but leaves them hidden.
    element->setSuspendImmediately();
    EXPECT_EQ(element->getMode(), UIBase::BEFORE_INSTANTIATE_SUSPENDED);
    UIGlobal::uiManager->instantiateAndAdd(element);
    EXPECT_EQ(element->getMode(), UIBase::SUSPENDED);
    EXPECT_FALSE(IsShown(*element));
    element->resume();
    EXPECT_TRUE(IsShown(*element));
}

TEST_F(PanelElements, PassChangesToTheirChildren) {
    const auto parent = OpenWith(UIBase::NONE);
    const auto child = parent->addUI<LoggedElement>(), own = parent->addUI<LoggedElement>();
    own->setIndependentColorFlag(true);
    parent->setAlphaColor(0.25f);
    // Exact comparison works, as 0.25 has an exact binary form.
    EXPECT_EQ(child->image->getColor().a, 0.25f);
    EXPECT_EQ(own->image->getColor().a, 1);
    parent->flipSideFlag = true;
    parent->setScale(2, 1, true);
    // The flip negates x for the parent's own parts; the child inherits the scale of 2 but not the
    // sign.
    EXPECT_EQ(parent->image->GetScale(), (engine::Vector3{-2, 1, 1}));
    EXPECT_EQ(child->image->GetScale(), (engine::Vector3{2, 1, 1}));

    // A hidden child has to stay hidden when its parent is suspended and resumed, until its own
    // flag is set again.
    own->setShowFlag(false);
    parent->setSuspend();
    EXPECT_FALSE(IsShown(*child));
    parent->resume();
    EXPECT_TRUE(IsShown(*child));
    EXPECT_FALSE(IsShown(*own));
    own->setShowFlag(true);
    EXPECT_TRUE(IsShown(*own));

    child->setDestroyImmediately();
    driver->Frames(1);
    // The destroyed child has left the list, so just the independent one remains.
    EXPECT_EQ(parent->optionalUI.size(), 1u);
    OpenWith(UIBase::NONE)->addOptionalUI(own); // adds the child to another parent
    EXPECT_TRUE(parent->optionalUI.empty());
}

TEST_F(PanelElements, SlideInFromTheNearerSide) {
    // Built by hand because the direction and the distance depend on the position and size, which
    // have to be known before the opening starts.
    auto element = std::make_shared<LoggedElement>(GetLayer());
    element->setPosition(100, 300);
    element->setSize(200, 50);
    element->setOpenCloseAnimation(UIBase::MOVE_SCREEN_OUT_SIDE);
    UIGlobal::uiManager->instantiateAndAdd(element);
    // Centred at 100 with a width of 200, the element spans 0 to 200, so an offset of -200 puts it
    // just outside the left edge.
    EXPECT_EQ(element->animationOffsetX, -200);
    driver->Frames(13);
    EXPECT_EQ(element->animationOffsetX, 0);
}

TEST_F(PanelElements, ReleasePartsIfNeverOpened) {
    engine::Ref<CanvasPartsImage> part;
    {
        // Lives on the stack and never reaches the manager, so its destructor alone has to release
        // the part.
        LoggedElement element(GetLayer());
        part = element.addParts<CanvasPartsImage>();
        ASSERT_TRUE(part);
    }
    EXPECT_FALSE(part);
}

TEST_F(PanelElements, CanBeDestroyedDuringCreation) {
    struct Needless : LoggedElement {
        using LoggedElement::LoggedElement;
        void createObjects() override {
            LoggedElement::createObjects();
            // Requests the destruction while the manager is still instantiating the element.
            setDestroy();
        }
    };
    const auto element = Open<Needless>();
    driver->Frames(1);
    EXPECT_EQ(element->getMode(), UIBase::RESERVED_DESTROY);
    // The remaining owner is the test, so the manager keeps no pointer to the element.
    EXPECT_EQ(element.use_count(), 1);
}

TEST_F(PanelElements, CanOutliveTheClient) {
    const auto element = OpenWith(UIBase::FADE);
    const auto child = element->addUI<LoggedElement>();
    // Ends the client while the test still owns both elements. The calls below must cope with
    // that, and they reach no further callbacks.
    Quit();
    element->setDestroyImmediately();
    child->setDestroy();
    EXPECT_EQ(element->TakeLog(), "c");
}

} // namespace
} // namespace game
