namespace Corvel.UI.Expeditions;

/// <summary>Somebody for whom a rest would do something: how they are, and how they would be.</summary>
public sealed class WoundedHeroViewModel(InventoryItem character, float now, ILocalizationProvider localization) : IViewModel
{
    const float HealedPart = .5f;

    public InventoryItem Character => character;

    public string Name => localization.Get(character.DisplayNameKey!);

    public float Now => now;

    public ResourceState Health => new CharacterGameplayStats(now, 0).Health;

    public float Then => Math.Min(now + HealedPart, 1);

    public string Words => localization.Get("Portal.Heal.Change", Math.Round(Now * 100), Math.Round(Then * 100));
}

/// <summary>Everybody who can fight here, and how they are.</summary>
public sealed class CharacterListViewModel(IEnumerable<ICharacterItem> characters, ICharacterGameplayStatsFactory stats) : IViewModel
{
    public IReadOnlyList<TeamSelectionHeroModel> HeroRoster { get; } = stats.CreateRoster(characters.SortRoster());
}
