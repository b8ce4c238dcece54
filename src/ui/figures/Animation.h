#pragma once

#include "data/records/Battle.h"
#include "ui/figures/MultiStateMovieClip.h"

namespace game {

/// A figure or an effect: it plays its states, looks left or right, walks, and flies in an arc. Its own position is the
/// spot on which it stands; the data tell where its pictures lie around that.
///
/// It plays and moves from the moment it is first shown until it is disposed.
///
/// Events: "complete" each time a sequence has ended, "MoveComplete" when a move has; one that was replaced by another
/// move never ends.
class Animation : public Control, public Animatable {
public:
    static constexpr const char* MOVE_COMPLETE = "MoveComplete";
    /// In units a second.
    static constexpr double SPEED = 300;
    static constexpr double FLY_MAX_HEIGHT = 44;

    Animation(const std::string& resID, KeyFrame defaultFrame, double fps = 12, int dir = AnimationStatus::DIR_RIGHT,
              double scale = 1);

    void addKeyFrame(KeyFrame frame) { _mc->addKeyFrame(std::move(frame)); }
    void setKeyFrame(KeyFrame frame);
    void play() { _mc->play(); }
    void stop() { _mc->stop(); }
    virtual void playFrame(const std::string& name);
    void setLoop(bool loop) { _mc->setLoop(loop); }
    MultiStateMovieClip& mc() const { return *_mc; }
    /// Leaves what special figures add around the clip as it is.
    void setClipFilter(const Ref<Filter>& filter);

    /// With `autoRotate` the pictures point along the way, as an arrow does.
    void move(Point target, double speed = SPEED, bool autoRotate = false);
    /// The same in an arc, which is the higher the longer the way is, up to `height`. A short way is walked.
    void fly(Point target, double speed = SPEED, double height = FLY_MAX_HEIGHT);
    bool isWalking() const { return _isWalking; }
    Point currPos() const { return {x(), y()}; }

    int dir() const { return _dir; }
    void setDir(int dir);
    /// The battle action that the figure stands for.
    const Ref<BattleActionData>& data() const { return _data; }
    virtual void setData(Ref<BattleActionData> data) { _data = std::move(data); }
    const Ref<AssetConfig>& assetConfig() const { return _assetConfig; }

    void advanceTime(double seconds) override;
    double timeToNextChange() const override;
    void dispose() override;

protected:
    void initialize() override;
    RefCounted& shared() override { return *this; }
    virtual void onPlayComplete();
    /// Every move begins here, walks and flights alike.
    virtual void startMove(Point target, double speed);
    /// Mirrors the clip and puts it in its place.
    void resetDir(int dir);

    const Ref<MultiStateMovieClip> _mc;

private:
    void advanceMove(double seconds);

    Ref<BattleActionData> _data;
    Ref<AssetConfig> _assetConfig;
    int _dir;
    Point _startPos;
    Point _targetPos;
    Point _moveSpeed;
    double _moveTime = 0;
    /// The arc: a x² + b x above the start.
    double _factorA = 0;
    double _factorB = 0;
    bool _isWalking = false;
    bool _isFlying = false;
};

}
