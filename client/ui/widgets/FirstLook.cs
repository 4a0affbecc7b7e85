namespace Corvel.UI;

/// <summary>
/// Many press everything twice, and their second touch means what was there before. Half a second long it presses nothing of what
/// has just come up, apart from a plain "no": a <see cref="PlainButton"/> that closes the popup. In the place of the first touch it
/// presses nothing at all, neither here nor on what lies below when this goes.
/// </summary>
public sealed class FirstLook : Component, IPointerBegin
{
    double _enabledAt;

    /// <summary>Something comes up unasked, or goes: not even a "no" can be meant for what is there now.</summary>
    public static void LetFingerPass() => Pointers.Current.NoClicksBefore = Time.UnscaledNow + Pointers.DoubleClick;

    void IPointerBegin.OnPointerBegin(PointerEvent touch)
    {
        var seenSince = Math.Max(_enabledAt, Owner.InParents<View>()?.SeenSince ?? 0);
        touch.ClicksNothing |= Time.UnscaledNow < seenSince + Pointers.DoubleClick && !SaysNo(touch.Over?.InParents<Button>()?.Owner);
    }

    static bool SaysNo(SceneObject? button) =>
        button?.Get<PlainButton>() is not null && button.Get<CommandContext>() is { AssociatedCommandType: nameof(ClosePopupCommand) };

    protected override void OnEnabled()
    {
        _enabledAt = Time.UnscaledNow;
        Pointers.Current.LetSecondClickPass();
    }

    protected override void OnDisabled() => Pointers.Current.LetSecondClickPass();
}
