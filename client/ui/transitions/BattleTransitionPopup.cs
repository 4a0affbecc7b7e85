namespace Corvel.UI;

/// <summary>Covers the screen while a battle is being set up.</summary>
public sealed class BattleTransitionPopup : PopupController
{
    public AnimatorWithCallbacks AnimatorWithCallbacks { get; set; } = null!;

    /// <summary>Until the screen is covered.</summary>
    public Task Show() => AnimatorWithCallbacks.WaitForCallbackAsync();

    public Task Hide() => AnimatorWithCallbacks.TriggerAndExpectCallbackAsync("Hide");

    /// <summary>Called by the last animation.</summary>
    public void CloseThis() => ClosePopup(null);
}
