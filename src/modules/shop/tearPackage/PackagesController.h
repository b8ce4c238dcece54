#pragma once

#include "core/Controller.h"
#include "modules/shop/tearPackage/PackagesCanvas.h"
#include "modules/shop/tearPackage/PackagesModel.h"

namespace game {

/// Base of the controllers of pages that sell packs. It asks for the packs at each showing, and lets the player buy
/// again once the server has answered, or does not.
class PackagesController : public ControllerOf<View, PackagesModel> {
protected:
    void initialize() override;
    virtual PackagesCanvas& packages() const = 0;
    /// New players come to the packs later.
    virtual bool canTear() const;

private:
    /// Back to the packs.
    void leaveCards();
    /// What the server is asked for; the panel that will show the cards can ask for it again.
    Value orderOf(const Value& asked, TearCanvas& panel) const;
    void onTear(const Value& order);
    void onTearTen(const Value& order);
    void onTorn(Event& event, const Value& cards);
    void onTenPaid(Event& event, const Value& cards);
    /// The panel shows these from now on. The player is told of those that they interrupt.
    void reveal(const std::vector<Value>& cards);
    void onRevealed();
    /// Whoever turns away is told what he has paid for all the same. Nothing lies over packs that tear, so it may wait.
    void tell(const std::vector<Value>& goods);
    void onRequestFailed(const std::string& service);
    /// Shows why the client itself says no.
    void refuse(const char* reason);

    /// The cards that the panel is showing.
    std::vector<Value> _revealed;
    /// What the player is still to be told of.
    std::vector<Value> _unseen;
};

}
