namespace Corvel.UI.GamingTable;

/// <summary>A hero before and after sitting down or getting up.</summary>
/// <param name="TimeDurationText">How long a seat cools down.</param>
/// <param name="ResetResources">What comes back for the levels that the hero had.</param>
public sealed record GamingTableHeroChangedViewModel(
    InventoryItem OriginalItem, InventoryItem NextItem, int Index, string TimeDurationText, IReadOnlyList<ItemAmountDefinition> ResetResources, ILocalizationProvider Localization) : IViewModel
{
    /// <summary>Whoever gets up has forgotten everything.</summary>
    const int FirstLevel = 1;

    public bool ShowResetResourcesPanel => ResetResources.Count > 0;

    public string SitText => ShowResetResourcesPanel ? Localization.Get("GamingTable.Sit.Text", Name, FirstLevel) : Localization.Get("GamingTable.Sit.NothingPaid", FirstLevel);

    public string LeaveText => Localization.Get("GamingTable.Leave.Text", Name, FirstLevel, TimeDurationText);

    string Name => Localization.Get(OriginalItem.DisplayNameKey!);
}
