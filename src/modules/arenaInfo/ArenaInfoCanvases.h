#pragma once

#include "modules/arenaInfo/SportPointVO.h"
#include "ui/controls/CustomLabel.h"
#include "ui/text/AddImageLabel.h"
#include "ui/windows/Panel.h"

namespace game {

/// A part of the window, which shows the standing once it is known.
class ArenaInfoCanvas : public Canvas {
public:
    void setData(Ref<SportPointVO> standing);

protected:
    void draw() override;
    virtual void show(const SportPointVO& standing) = 0;

private:
    Ref<SportPointVO> _standing;
};

/// Points, rank and rate of victories in one kind of fight.
class ArenaInfoFightCanvas : public ArenaInfoCanvas {
protected:
    using Number = std::int32_t SportPointVO::*;
    ArenaInfoFightCanvas(const char* title, Number points, Number rank);

    void initialize() override;
    void show(const SportPointVO& standing) override;

private:
    const char* const _title;
    const Number _numbers[3];
    std::vector<Ref<CustomLabel>> _values;
};

struct ArenaInfo1V1Canvas : ArenaInfoFightCanvas {
    ArenaInfo1V1Canvas() : ArenaInfoFightCanvas("1V1", &SportPointVO::point1v1, &SportPointVO::rank1v1) {}
};

struct ArenaInfo2V2Canvas : ArenaInfoFightCanvas {
    ArenaInfo2V2Canvas() : ArenaInfoFightCanvas("2V2", &SportPointVO::point2v2, &SportPointVO::rank2v2) {}
};

/// The bulletin of the week, with the way to the ranking.
class ArenaInfoUserCanvas : public ArenaInfoCanvas {
public:
    ArenaInfoUserCanvas() { setSize(376, 500); }

protected:
    void initialize() override;
    void show(const SportPointVO& standing) override;

private:
    void addButton(const char* style, const char* caption, double x, Callback<> onTap);

    std::vector<Ref<AddImageLabel>> _values;
};

}
