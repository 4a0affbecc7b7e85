namespace Corvel.UI.Adventure;

/// <summary>On the moor wounds stay from fight to fight.</summary>
public sealed class AdventureCharacterGameplayStatsFactory(INormalizedCharacterStatsProvider normalizedStatsProvider) : ICharacterGameplayStatsFactory
{
    public CharacterGameplayStats Create(ICharacterItem character) => new(
        (float)normalizedStatsProvider.GetNormalizedCharacterHealthByRefId(character.RefId), (float)normalizedStatsProvider.GetNormalizedCharacterManaByRefId(character.RefId));

    public IReadOnlyList<TeamSelectionHeroModel> CreateRoster(IEnumerable<ICharacterItem> characters) =>
        [.. characters.Select(character => new TeamSelectionHeroModel((InventoryItem)character, Create(character), showGameplayStats: true))];
}

/// <summary>Everybody who can fight here, and how they are.</summary>
public sealed class CharacterListPopupViewModel(IEnumerable<ICharacterItem> characters, INormalizedCharacterStatsProvider stats) : IViewModel
{
    public IReadOnlyList<TeamSelectionHeroModel> HeroRoster { get; } = new AdventureCharacterGameplayStatsFactory(stats).CreateRoster(characters.SortRoster());
}

/// <summary>Somebody for whom a rest would do something: how they are, and how they would be.</summary>
public sealed class WoundedHeroViewModel(InventoryItem character, float now, float then, ILocalizationProvider localization) : IViewModel
{
    public InventoryItem Character => character;

    public string Name => localization.Get(character.DisplayNameKey!);

    public float Now => now;

    public float Then => then;

    public string Words => localization.Get("Portal.Heal.Change", Math.Round(now * 100), Math.Round(then * 100));
}

/// <summary>Asks whether to camp here, and tells whom that helps.</summary>
public sealed class AdventureHealthViewModel(IEnumerable<ICharacterItem> everybody, INormalizedCharacterStatsProvider stats, ILocalizationProvider localization) : IViewModel
{
    /// <summary>There is room for so many, the worst first.</summary>
    const int Shown = 5;

    const float HealedPart = .5f;

    public IReadOnlyList<WoundedHeroViewModel> Heroes { get; } =
    [
        .. from hero in everybody
           let health = (float)stats.GetNormalizedCharacterHealthByRefId(hero.RefId)
           where health is > 0 and < 1
           orderby health
           select new WoundedHeroViewModel((InventoryItem)hero, health, Math.Min(health + HealedPart, 1), localization),
    ];

    public IEnumerable<WoundedHeroViewModel> ShownHeroes => Heroes.Take(Shown);

    public string Text => localization.Get(Heroes.Count > 0 ? "Adventure.Heal.Text" : "Adventure.Heal.Empty");
}

/// <summary>Asks whether somebody is to be woken.</summary>
public sealed class AdventureReviveViewModel(IEnumerable<ICharacterItem> everybody, INormalizedCharacterStatsProvider stats, ILocalizationProvider localization) : IViewModel
{
    const int Shown = 8;

    public IReadOnlyList<TeamSelectionHeroModel> Fallen { get; } =
        [.. new AdventureCharacterGameplayStatsFactory(stats).CreateRoster(everybody).Where(static hero => hero.IsFallen).Take(Shown)];

    public string Text => localization.Get(Fallen.Count > 0 ? "Adventure.Revive.Text" : "Adventure.Revive.Empty");
}
