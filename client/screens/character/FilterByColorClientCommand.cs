namespace Corvel.UI.Character;

/// <summary>The player wants to see one craft only.</summary>
public sealed record FilterByColorClientCommand : IClientCommand
{
    public FactionColor FactionColor { get; set; }
}
