namespace Corvel.UI.Portal;

/// <summary>What a run offers and holds, as cards.</summary>
public static class PortalOptions
{
    public static OptionSelectionViewModel Offer(PortalModel run, ICharacterLevelResolver levels, ILocalizationProvider localization) => new(
    [
        .. run.PortalOptions.Select((option, i) => option.RelicData is { } relic
            ? (OptionViewModel)new RelicOptionViewModel(relic, i, localization)
            : new HeroOptionViewModel(option.CharacterData!, i, levels.GetCharacterLevel(option.CharacterData!), localization)),
    ]);

    public static RelicListViewModel List(IEnumerable<Model.Relic> relics, ILocalizationProvider localization) =>
        new(relics.Select((relic, i) => new RelicOptionViewModel(relic, i, localization)));
}

/// <summary>Whoever chooses a relic can look at those that the run has found before.</summary>
public sealed class PortalSelectOptionPopupController : OptionSelectionPopupController
{
    [Inject] PlayerModel _player = null!;
    [Inject] ILocalizationProvider _localization = null!;

    protected override IViewModel? CreatePopupViewModel(string popupName) => PortalOptions.List(_player.Portal!.AcquiredRelics, _localization);
}
