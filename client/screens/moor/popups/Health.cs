namespace Corvel.UI.Adventure;

/// <summary>On the moor wounds stay from fight to fight.</summary>
public sealed class AdventureCharacterGameplayStatsFactory(INormalizedCharacterStatsProvider normalizedStatsProvider) : ICharacterGameplayStatsFactory
{
    public CharacterGameplayStats Create(ICharacterItem character) => new(
        (float)normalizedStatsProvider.GetNormalizedCharacterHealthByRefId(character.RefId), (float)normalizedStatsProvider.GetNormalizedCharacterManaByRefId(character.RefId));
}

/// <summary>Asks whether to camp here, and tells whom that helps.</summary>
public sealed class AdventureHealthViewModel(IEnumerable<ICharacterItem> everybody, INormalizedCharacterStatsProvider stats, ILocalizationProvider localization) : IViewModel
{
    /// <summary>There is room for so many, the worst first.</summary>
    const int Shown = 5;

    public IReadOnlyList<WoundedHeroViewModel> Heroes { get; } =
    [
        .. from hero in everybody
           let health = (float)stats.GetNormalizedCharacterHealthByRefId(hero.RefId)
           where health is > 0 and < 1
           orderby health
           select new WoundedHeroViewModel((InventoryItem)hero, health, localization),
    ];

    public IEnumerable<WoundedHeroViewModel> ShownHeroes => Heroes.Take(Shown);

    public string Text => localization.Get(Heroes.Count > 0 ? "Adventure.Heal.Text" : "Adventure.Heal.Empty");
}

/// <summary>Asks whether somebody is to be woken, and shows who it may be.</summary>
public sealed class AdventureReviveViewModel : IViewModel
{
    const int Shown = 8;

    public AdventureReviveViewModel(IEnumerable<ICharacterItem> everybody, INormalizedCharacterStatsProvider stats, ILocalizationProvider localization)
    {
        var hurt = new AdventureCharacterGameplayStatsFactory(stats).CreateRoster(everybody)
            .Where(static hero => hero.CharacterGameplayStats.CurrentHealth < 1).OrderBy(static hero => hero.CharacterGameplayStats.CurrentHealth).ToList();
        var hasFallen = hurt is [{ IsFallen: true }, ..];
        Gaining = hasFallen ? [.. hurt.Where(static hero => hero.IsFallen).Take(Shown)] : [.. hurt.Take(1)];
        Text = localization.Get(hasFallen ? "Adventure.Revive.Text" : hurt.Count > 0 ? "Adventure.Revive.Hurt" : "Adventure.Revive.Empty");
    }

    /// <summary>One of the fallen; the most wounded when nobody has.</summary>
    public IReadOnlyList<TeamSelectionHeroModel> Gaining { get; }

    public string Text { get; }
}
