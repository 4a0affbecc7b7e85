namespace Corvel.UI;

/// <summary>Covers the screen while a battle is being set up.</summary>
public sealed class BattleTransitionPopup : PopupController
{
    /// <summary>For battles that name none.</summary>
    public const string Usual = "BattleTransition";

    public AnimatorWithCallbacks AnimatorWithCallbacks { get; set; } = null!;

    /// <summary>Of what glows before the curtain; most have nothing there.</summary>
    public RendererFade? RendererFade { get; set; }

    /// <summary>Covers the screen, unless it is covered already. None when the popup is of another kind.</summary>
    public static async Task<BattleTransitionPopup?> CloseAsync(string popupName, IocContainer iocContainer)
    {
        if (World.Find<BattleTransitionPopup>() is { PopupClosing: false } closed) return closed;
        var popup = await ShowPopup(popupName, iocContainer, null) as BattleTransitionPopup;
        if (popup is not null) await popup.Show();
        return popup;
    }

    /// <summary>Until the screen is covered.</summary>
    public async Task Show()
    {
        await AnimatorWithCallbacks.WaitForCallbackAsync();
        Stage.Current.CloseCurtain(Owner);
    }

    /// <summary>Opens when everything behind it is painted.</summary>
    public async Task Hide()
    {
        await Stage.Current.WhenWholeAsync();
        Stage.Current.OpenCurtain(Owner);
        await AnimatorWithCallbacks.TriggerAndExpectCallbackAsync("Hide");
    }

    /// <summary>Called when the curtain begins to open.</summary>
    public void FadeParticle() => RendererFade?.FadeIn = true;

    /// <summary>Called by the last animation.</summary>
    public void CloseThis() => ClosePopup(null);
}
