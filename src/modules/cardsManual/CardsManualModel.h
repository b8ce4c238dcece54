#pragma once

#include "engine/lists/Collection.h"
#include "server/ServerModel.h"

namespace game {

/// One category of cards at a time, as the server groups and orders them.
///
/// Services: "open_collection_card" with {rid}, the category.
///
/// Events: "openCollectionCardResult" with the category when its cards are there.
class CardsManualModel : public ServerModel {
public:
    void initialize() override;

    /// The categories to choose from: {text, rid}.
    Ref<Collection> armyCategories() const;
    Ref<Collection> skillCategories() const;

    /// Rows of `CardItemData`. Those that the player has are `enabled`.
    const Ref<Collection>& rows() const { return _rows; }
    /// How many percent of the category the player has, as the server writes it.
    const std::string& total() const { return _total; }
    /// The category that is shown, known by its first card; the first race when it is none that begins like that.
    std::int32_t category() const;

private:
    void onCards(const Value& reply, const Value& sent);

    const Ref<Collection> _rows = make<Collection>();
    std::string _total;
    std::int32_t _firstCard = 0;
};

}
