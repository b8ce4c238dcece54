#pragma once

#include "engine/lists/List.h"
#include "ui/controls/CustomLabel.h"
#include "ui/lists/StripedItemRenderer.h"

namespace game {

/// What a table of the war shows of its records in one column.
struct ArmyGroupWarColumn {
    struct Cell {
        std::string text;
        std::uint32_t color = 0xFFFFFF;
    };
    const char* captionKey;
    double width;
    std::function<Cell(const Value& record)> cellOf;

    /// A column of records of one kind.
    template <class Record>
    static ArmyGroupWarColumn of(const char* captionKey, double width, Cell (*cellOf)(const Record& record)) {
        return {captionKey, width, [cellOf](const Value& record) { return cellOf(*record.as<Record>()); }};
    }
};

/// How large it is written.
struct ArmyGroupWarTableLook {
    double rowHeight = 30;
    int captionSize = 18;
    int textSize = 16;
    bool isStriped = true;
};

/// A table of the war under its captions: players, guilds, ranks.
class ArmyGroupWarMemberCanvas : public Control {
public:
    /// The columns take the whole width together, each in proportion to its own.
    explicit ArmyGroupWarMemberCanvas(std::vector<ArmyGroupWarColumn> columns, const ArmyGroupWarTableLook& look = {});

    const Ref<List>& lstMember() const { return _lstMember; }

protected:
    void initialize() override;

private:
    std::vector<ArmyGroupWarColumn> _columns;
    const ArmyGroupWarTableLook _look;
    const Ref<List> _lstMember = make<List>();
};

/// A row of it.
class ArmyGroupWarMemberItemRenderer : public StripedItemRenderer {
public:
    /// The table has these columns for as long as it has rows.
    ArmyGroupWarMemberItemRenderer(const std::vector<ArmyGroupWarColumn>& columns, double width,
                                   const ArmyGroupWarTableLook& look);

protected:
    void initialize() override;
    void commitData() override;
    bool isStriped() const override { return _isStriped && index() % 2 == 0; }

private:
    const std::vector<ArmyGroupWarColumn>& _columns;
    const int _textSize;
    const bool _isStriped;
    std::vector<Ref<CustomLabel>> _labels;
};

}
