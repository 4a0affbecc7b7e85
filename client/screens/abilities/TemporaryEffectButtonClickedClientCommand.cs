namespace Corvel.UI;

/// <summary>The player wants to know what a temporary effect does.</summary>
public struct TemporaryEffectButtonClickedClientCommand : IClientCommand
{
    public int TemporaryEffectButtonIndex { get; set; }
}
