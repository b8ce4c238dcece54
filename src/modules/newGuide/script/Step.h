#pragma once

#include "modules/newGuide/script/Cue.h"
#include "modules/newGuide/script/Place.h"
#include "ui/hud/NewGuideTalkCallout.h"

namespace game::script {

enum class Speaker { Nina, Player, Valkyrie, Devil, Archangel, Warrior };

/// What somebody says, by the keys of the language files. The line may name the player.
struct Line {
    Speaker speaker = Speaker::Nina;
    const char* text = nullptr;
    /// Illustrates a lesson.
    const char* course = "";
    bool isCentered = false;
    /// At the lower edge of the screen, because what it is about lies where a bubble usually is.
    bool isLow = false;
};
/// The guide herself speaks most of the time.
inline Line nina(const char* text, const char* course = "") {
    return {.text = text, .course = course};
}
/// The player says it.
inline Line hero(const char* text, const char* course = "") {
    return {.speaker = Speaker::Player, .text = text, .course = course};
}

enum class Arrow {
    None,
    /// Stands on the upper edge and points down.
    Down,
    /// Hangs on the lower edge and points up.
    Up,
    /// Comes down from the top of the screen.
    Falling
};

/// Where the player is to tap or to look. He can touch nothing else meanwhile.
struct Frame {
    FindPlace place;
    Arrow arrow = Arrow::Down;
    /// How dark everything around it becomes.
    double shade = 0.5;
    /// The arrow's tip reaches so far into the place.
    double depth = 0;
    /// The rest of the screen can be touched, too.
    bool isOpen = false;
    /// Shown whenever its place is there. The guide goes on without it, where it would otherwise give up.
    bool isHint = false;
    bool isBlinking = false;
};
/// A button that the player knows, such as one that closes a window.
inline Frame leavingBy(FindPlace button) {
    return {.place = std::move(button), .arrow = Arrow::Up, .shade = 0};
}

/// A card that slides over the screen to show how it is dragged. Its corner begins and ends there.
struct Slide {
    Value card;
    Point from;
    Point to;
};

using Action = Callback<>;

/// Something that lasts as long as one step after the other names it.
struct Hold {
    Action begin;
    Action end;
};

enum class Touches {
    /// The player can touch what is framed, unless somebody speaks.
    Framed,
    None,
    All
};

/// One moment of the script. It tells in full what the guide shows and holds while it waits: what a step does not name
/// has ended when it begins.
struct Step {
    int number = 0;
    std::vector<const Hold*> holds = {};
    std::vector<Action> does = {};
    /// The city opens the gate that the chapter is about.
    bool opensGate = false;
    Line says = {};
    Frame frame = {};
    std::function<Slide()> slide = {};
    Touches touches = Touches::Framed;
    /// Whichever happens first leads on. Without any the script goes on at once.
    std::vector<Cue> until = {};
    /// The step that follows then; 0 is the one below.
    int next = 0;
    /// Where to go on when there is nothing to frame; 0 is the way out.
    int otherwise = 0;
    /// What came before is done for good: a chapter that is interrupted from here on begins anew here.
    bool isCheckpoint = false;
    /// What the server is told of the player's progress; 0 for nothing.
    int report = 0;

    /// The player can touch something.
    bool isOperable() const;
};

/// One after the other: some steps are common to several chapters.
std::vector<Step> operator+(std::vector<Step> first, const std::vector<Step>& second);

/// Steps that the player goes through in one go. A tutorial chapter is begun anew when he was interrupted, from its
/// last checkpoint on.
struct Chapter {
    /// That of its first step.
    int number = 0;
    /// The chapter of the tutorial that follows; 0 after the last one.
    int next = 0;
    /// What a level has opened, by the city's key; null in the tutorial.
    const char* gate = nullptr;
    /// The city learns only from one of the steps that the gate is open, and looks for no further chapter then.
    bool endsQuietly = false;
    std::vector<Step> steps = {};

    bool isTutorial() const { return !gate; }
    const Step* find(int step) const;
    /// The one below, or null.
    const Step* after(const Step& step) const;
    /// Where a cue with this `next` leads from the step.
    int wayFrom(const Step& step, int next) const;
};

}
