/*
 * Slides a bubble to X = 0 with one tween, kept so that a restart, a skip or the end of the
 * component can stop it.
 */
namespace Corvel.UI;

/// <summary>Slides a bubble in from where the template puts it.</summary>
public sealed class DialogTweenAnimation : Component
{
    const float AnimationOnStartDelay = .15f, AnimationDuration = .2f;

    Tween? _tweenAnimation;

    public Rectangle? RootRectTransform { get; set; }

    public void StartAnimation()
    {
        _tweenAnimation?.Kill();
        var root = RootRectTransform!;
        _tweenAnimation = root.AnchoredMoveTo(root.AnchoredPosition with { X = 0 }, AnimationDuration);
        _tweenAnimation.Delay = AnimationOnStartDelay;
    }

    public void SkipAnimation()
    {
        // Stopped first, as a tween still running would write over the position set below.
        _tweenAnimation?.Kill();
        RootRectTransform!.AnchoredPosition = RootRectTransform.AnchoredPosition with { X = 0 };
    }

    protected override void OnDestroyed() => _tweenAnimation?.Kill();
}
