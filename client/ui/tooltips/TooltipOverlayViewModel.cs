namespace Corvel.UI;

/// <summary>What the tooltips say now.</summary>
public sealed class TooltipOverlayViewModel : IViewModel
{
    public InventoryItemCollection? ItemCollection { get; set; }

    public TooltipOverlayTextItemViewModel TextViewModel { get; } = new();
}

public sealed class TooltipOverlayTextItemViewModel : IViewModel
{
    public string Title { get; set; } = "";

    public string Description { get; set; } = "";

    public bool HasTitle => Title.Length > 0;
}

/// <summary>What a tooltip says of something that is no item.</summary>
public sealed record Explanation(string Title, string Text = "");
