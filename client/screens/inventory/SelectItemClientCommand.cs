namespace Corvel.UI;

/// <summary>The player touched a thing.</summary>
public sealed class SelectItemClientCommand : IClientCommand
{
    public InventoryItem? Item { get; set; }
}
