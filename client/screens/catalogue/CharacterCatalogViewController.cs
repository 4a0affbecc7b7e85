namespace Corvel.UI.Character;

/// <summary>Shows who has turned up so far, and who is still missing.</summary>
public sealed class CharacterCatalogViewController : CorvelViewControllerBase
{
    CharacterCatalogViewModel? _viewModel;

    public override Task InitializeAsync()
    {
        var collected = Player.MainInventory.CharacterCatalog.CharacterEntries;
        var released = CharacterProvider.GetReleasedCharacters(CommandPipeline.Time, collected);
        OverrideViewModel(_viewModel = new(GetEntryViewModelsPerTier(released, collected), $"{collected.Count} / {released.Count}"));
        return base.InitializeAsync();
    }

    public static IReadOnlyDictionary<Tier, CatalogEntryViewModel[]> GetEntryViewModelsPerTier(
        IEnumerable<CharacterDefinition> definitions, IReadOnlyCollection<string> collectedIds) => definitions
        .GroupBy(character => character.Tier, character => new CatalogEntryViewModel(character, collectedIds.Contains(character.Id)))
        .ToDictionary(tier => tier.Key, tier => tier.ToArray());

    public Task OnPreviewCharacter(PreviewCharacterClientCommand command) =>
        PreviewAsync(command.Character!, _viewModel!.OrderedEntries.Select(entry => entry.Definition));
}
