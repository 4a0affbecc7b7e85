namespace Corvel.UI.Adventure;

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

    /// <summary>A fire burns once: nobody lights it for nothing.</summary>
    public bool HelpsSomebody => Gaining.Count > 0;

    public string Text { get; }
}
