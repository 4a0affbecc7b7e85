namespace Corvel.UI.Adventure;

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

    /// <summary>A camp is there once: nobody rests for nothing.</summary>
    public bool HelpsSomebody => Heroes.Count > 0;

    public IEnumerable<WoundedHeroViewModel> ShownHeroes => Heroes.Take(Shown);

    public string Text => localization.Get(HelpsSomebody ? "Adventure.Heal.Text" : "Adventure.Heal.Empty");
}
