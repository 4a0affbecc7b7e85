namespace Corvel.UI;

/// <summary>While a film runs, the player can only skip it.</summary>
public sealed class VideoClientCommandFilter : IClientCommandFilter
{
    public IClientCommand? FilterClientCommand(IClientCommand? command) => command is SkipVideoClientCommand or SystemClientCommand ? command : null;
}
