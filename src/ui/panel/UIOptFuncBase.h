#pragma once

namespace game {

class UIBase;

// Base class of effects that are attached to a panel element by UIBase::addOptionalfunction, and updated with it.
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
