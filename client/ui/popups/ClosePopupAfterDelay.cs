namespace Corvel.UI;

/// <summary>Beside the controller of a popup: closes it without anybody's doing.</summary>
public sealed class ClosePopupAfterDelay : Component
{
    /// <summary>In seconds.</summary>
    public float CloseDelay { get; set; } = 5;

    protected override void OnEnabled() => CloseLaterAsync().Forget();

    async Task CloseLaterAsync()
    {
        await Loop.Delay((int)(CloseDelay * 1000));
        if (IsAlive) Get<PopupController>()!.HandlePopupClose(new());
    }
}
