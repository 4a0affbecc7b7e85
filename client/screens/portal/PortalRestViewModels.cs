namespace Corvel.UI.Portal;

/// <summary>Asks whether the team is to rest at a node, and tells whom that helps.</summary>
public sealed class PortalHealthViewModel(PortalMissionNode node, PortalModel run, ILocalizationProvider localization) : IViewModel
{
    /// <summary>There is room for so many, the worst first.</summary>
    const int Shown = 5;

    public PortalMissionNode Node => node;

    public IReadOnlyList<WoundedHeroViewModel> Heroes { get; } =
    [
        .. run.CharacterStates.Where(state => state.HealthPercentage > 0 && state.HealthPercentage < 1).OrderBy(state => state.HealthPercentage).Take(Shown)
            .Select(state => new WoundedHeroViewModel((InventoryItem)state.Character!, (float)state.HealthPercentage, localization)),
    ];

    public string Text => localization.Get(Heroes.Count > 0 ? "Portal.Heal.Text" : "Portal.Heal.Empty");
}

/// <summary>Asks whether somebody is to be raised at a node.</summary>
public sealed class PortalResurrectViewModel(PortalMissionNode node, PortalModel run, ILocalizationProvider localization) : IViewModel
{
    const int Shown = 8;

    public PortalMissionNode Node => node;

    public IReadOnlyList<TeamSelectionHeroModel> Fallen { get; } =
        new PortalCharacterGameplayStatsFactory(run.CharacterStates).CreateRoster(run.CharacterStates.Where(state => state.HealthPercentage <= 0).Take(Shown).Select(state => state.Character!));

    public string Text => localization.Get(Fallen.Count > 0 ? "Portal.Revive.Text" : "Portal.Revive.Empty");
}

/// <summary>The end of a stage, and what lies in its chest.</summary>
public sealed class PortalStageCompleteViewModel(InventoryItemCollection rewardItemCollection, IPortalModel portalModel) : IViewModel
{
    public InventoryItemCollection RewardItemCollection => rewardItemCollection;

    public IEnumerable<InventoryItem> Rewards => rewardItemCollection.Entries;

    /// <summary>After the first stage the player reads what follows, if anything does.</summary>
    public bool ShowPortalCompletionTooltip => portalModel is { CurrentStage: 1, IsCompleted: false };
}
