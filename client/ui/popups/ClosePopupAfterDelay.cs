namespace Corvel.UI;

/// <summary>Beside the controller of a popup: closes it without anybody's doing.</summary>
public sealed class ClosePopupAfterDelay : Component
{
    float _left;

    /// <summary>In seconds.</summary>
    public float CloseDelay { get; set; } = 5;

    protected override void OnEnabled() => _left = CloseDelay;

    /// <summary>The delay ends with the popup, whoever closes it.</summary>
    protected override void OnUpdate()
    {
        if (_left <= 0 || (_left -= Time.Delta) > 0) return;
        Get<PopupController>()!.HandlePopupClose(new());
    }
}
