#pragma once

namespace engine {

/// How one direction of a scroller moves by itself. Every kind of motion follows a curve over time, so it looks the
/// same at any frame rate.
class AxisMotion {
public:
    /// Slows down by friction. At an edge it goes on as a spring that swings a little beyond and returns.
    void coast(double from, double velocity, double min, double max);
    /// Is drawn to a place and comes to rest there.
    void spring(double from, double velocity, double to);
    /// Arrives after this many seconds.
    void glide(double from, double to, double seconds);
    void stop() { _kind = Kind::Rest; }

    bool isMoving() const { return _kind != Kind::Rest; }
    /// Whether the motion has a place to go to, other than a thrown one that ends where it ends.
    bool isDirected() const { return _kind == Kind::Spring || _kind == Kind::Glide; }
    double destination() const { return _to; }
    /// Units in a second.
    double velocity() const { return _velocity; }
    /// Moves on, and gives the position.
    double advance(double seconds);
    /// The whole course lies elsewhere now.
    void shift(double distance);
    /// The content has another length now, and so another edge to swing at.
    void setMax(double position, double max);

private:
    enum class Kind { Rest, Coast, Spring, Glide };
    void begin(Kind kind, double from, double velocity, double to);
    double coastAt();
    double springAt();
    double glideAt();

    Kind _kind = Kind::Rest;
    double _from = 0;
    double _to = 0;
    double _startVelocity = 0;
    double _velocity = 0;
    double _passed = 0;
    double _seconds = 0;
    double _min = 0;
    double _max = 0;
};

}
