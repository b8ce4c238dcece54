#pragma once

#include "modules/rankArena/reports/ArenaReportRecords.h"
#include "ui/controls/CustomButton.h"
#include "ui/controls/CustomLabel.h"
#include "ui/lists/StripedItemRenderer.h"

namespace game {

/// A battle of the past.
///
/// Events, bubbling: "readReportRequest" with {battle_key} to see it again; "challengeHandler" with {defense_userid,
/// revenge: 1}.
class RankArenaReportItemRenderer : public StripedItemRenderer {
public:
    static constexpr double WIDTH = 892;
    static constexpr double HEIGHT = 60;
    /// The result, the change of rank, the opponent and his rank.
    static constexpr std::array<Rectangle, 4> columns = {
        {{0, 0, 110, HEIGHT}, {115, 0, 170, HEIGHT}, {290, 0, 230, HEIGHT}, {525, 0, 130, HEIGHT}}};

    RankArenaReportItemRenderer() {
        setSize(WIDTH, HEIGHT);
        setQuickHitArea(false);
    }

protected:
    void initialize() override;
    void commitData() override;

private:
    void show(std::size_t column, const std::string& text, std::uint32_t color);
    Ref<CustomButton> addButton(const char* style, const char* caption, double x, Callback<> onTap);
    void replay();
    void takeRevenge();

    Ref<Image> _career;
    std::array<Ref<CustomLabel>, 4> _labels;
    Ref<CustomButton> _btnReplay;
    Ref<CustomButton> _btnRevenge;
};

}
