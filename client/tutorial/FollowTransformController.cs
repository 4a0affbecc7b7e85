namespace Corvel.Tutorial;

/// <summary>Stays at what the tutorial points at, wherever that goes and whatever shape the window takes.</summary>
public sealed class FollowTransformController : Component
{
    /// <summary>The picture of a hand with its tip at its pivot. It comes from the other side where it would leave the screen.</summary>
    [Setting] Rectangle? _hand = null;

    /// <summary>Explains fighters, in a fight.</summary>
    AbilityTooltipsController? _cards;

    public TutorialTarget? TargetTransform
    {
        get;
        set
        {
            field = value;
            _cards = World.Find<AbilityTooltipsController>();
            Follow();
        }
    }

    protected override void OnLateUpdate() => Follow();

    /// <summary>While it is not on the screen, or something lies over it, nothing is pointed at.</summary>
    void Follow()
    {
        if (TargetTransform is null || Owner.InParents<Canvas>() is not { } canvas) return;
        var isSeen = TargetTransform.IsSeen && (!PopupController.IsAnyPopupOpen || Owner.InParents<Popup>() is not null)
            && _cards is not { AnyAbilityTooltipShown: true };
        Owner.GetOrAdd<CanvasGroup>().Alpha = isSeen ? 1 : 0;
        if (!isSeen) return;
        var place = TargetTransform.ScreenPoint;
        Owner.WorldPosition = canvas.ToWorld(place);
        if (_hand is not { Rect: var hand }) return;
        Owner.LocalScale = new(1, place.Y + hand.Y < 0 ? -1 : 1, 1);
        // Only the picture: a drag to the right stays one.
        _hand.Owner.LocalScale = new(place.X + hand.XMax > Screen.Width ? -1 : 1, 1, 1);
    }
}
