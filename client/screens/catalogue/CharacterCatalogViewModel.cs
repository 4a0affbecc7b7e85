namespace Corvel.UI.Character;

/// <summary>Everybody there is, the rarest first.</summary>
public sealed class CharacterCatalogViewModel(IReadOnlyDictionary<Tier, CatalogEntryViewModel[]> entries, string collectedEntriesCountText) : IViewModel
{
    public IReadOnlyList<CatalogEntryViewModel> Tier1CatalogEntries { get; } = entries.GetValueOrDefault(Tier.Mega, []);

    public IReadOnlyList<CatalogEntryViewModel> Tier2CatalogEntries { get; } = entries.GetValueOrDefault(Tier.Awesome, []);

    public IReadOnlyList<CatalogEntryViewModel> Tier3CatalogEntries { get; } = entries.GetValueOrDefault(Tier.Cool, []);

    public IEnumerable<CatalogEntryViewModel> OrderedEntries => [.. Tier1CatalogEntries, .. Tier2CatalogEntries, .. Tier3CatalogEntries];

    public string CollectedEntriesCountText { get; } = collectedEntriesCountText;
}
