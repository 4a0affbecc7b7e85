namespace Corvel.UI.Meta;

/// <summary>What is on offer, and who came at the last pull.</summary>
public sealed class GachaViewModel : IViewModel
{
    public GachaViewModel(IReadOnlyList<GachaDefinition> gachaDefinitions, PlayerInventory inventory, IContentManager content)
    {
        if (gachaDefinitions.Count == 0) throw new ArgumentException("No offer definitions available.", nameof(gachaDefinitions));
        SelectedGacha = new(gachaDefinitions[0], inventory, content);
    }

    public GachaDataViewModel SelectedGacha { get; }

    public IReadOnlyList<GachaResultItemViewModel> Results { get; private set; } = [];

    public bool HasReward => Results.Count > 0;

    public void ShowResults(IReadOnlyList<InventoryItem> items) => Results = [.. items.Select(item => new GachaResultItemViewModel(item))];
}

public sealed record GachaResultItemViewModel(InventoryItem Item) : IViewModel;
