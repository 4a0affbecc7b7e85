namespace Corvel.Battle.Match3;

using System.Numerics;

/// <summary>Lets a gem answer to the finger that touches it, and wiggle to show a possible swap.</summary>
public sealed class GemAnimator : Component
{
    const float ScaleWhenTouched = 1.2f;
    const float ScaleAnimationTime = 0.1f;
    const float ScaleWhenMatched = 1.14f;

    /// <summary>The splinters fly from this moment on.</summary>
    const float MatchTime = 0.26f;

    [Setting] float _resetRotationDurationSec = 0.1f;

    /// <summary>In degrees.</summary>
    [Setting] float _rotationStrength = 25;

    /// <summary>The part of the turn by the time; its last key ends one wiggle.</summary>
    [Setting] Curve _rotateCurve = new();

    Vector3 _scaleTarget = Vector3.One;
    Tween? _highlightTweener;

    public void StartTouch()
    {
        _scaleTarget = new(ScaleWhenTouched);
        AnimateScale();
    }

    public void EndTouch(bool immediate)
    {
        _scaleTarget = Vector3.One;
        if (immediate) Owner.LocalScale = _scaleTarget;
        else AnimateScale();
    }

    /// <summary>The gem swells with light and is gone; its splinters take its place.</summary>
    public void StartMatch() => new TweenSequence { Target = Owner }
        .Append(Owner.ScaleTo(new(ScaleWhenMatched), MatchTime))
        .Append(Owner.ScaleTo(Vector3.Zero, ScaleAnimationTime / 2));

    public void StartHint()
    {
        if (_highlightTweener is not null) return;
        var length = _rotateCurve.LastTime;
        _highlightTweener = Tweens.Value(() => 0, time => Owner.LocalAngle = _rotationStrength * _rotateCurve.At(time), length, length);
        (_highlightTweener.Target, _highlightTweener.Ease, _highlightTweener.IsEndless) = (Owner, Ease.Linear, true);
    }

    public void EndHint()
    {
        _highlightTweener?.Kill();
        _highlightTweener = null;
        Owner.RotateTo(Quaternion.Identity, _resetRotationDurationSec);
    }

    void AnimateScale() => Owner.ScaleTo(_scaleTarget, ScaleAnimationTime).Ease = Ease.InOutCubic;
}
