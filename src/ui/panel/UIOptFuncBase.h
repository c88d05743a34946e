#pragma once

namespace game {

class UIBase;

// Base class of behaviours that are attached to a panel element and updated with it. See UIBase::addOptionalfunction.
class UIOptFuncBase {
public:
    explicit UIOptFuncBase(UIBase& element) : uiBase(element) {}
    virtual ~UIOptFuncBase() = default;

    virtual void calledFromUpdate() = 0;
    virtual void calledFromInstantiateAndResume() {}

protected:
    UIBase& uiBase;
};

} // namespace game
