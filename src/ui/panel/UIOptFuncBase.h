#pragma once

namespace game {

class UIBase;

// A small behaviour that is attached to a panel element and runs with its updates: UIBase::addOptionalfunction.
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
