namespace Corvel.UI.Portal;

/// <summary>Somebody for whom a rest would do something: how they are, and how they would be.</summary>
public sealed class PortalRestingHeroViewModel(CharacterParticipation participation, float then, ILocalizationProvider localization) : IViewModel
{
    public InventoryItem Character { get; } = (InventoryItem)participation.Character!;

    public string Name => localization.Get(Character.DisplayNameKey!);

    public float Now { get; } = (float)participation.HealthPercentage;

    public float Then => then;

    public string Words => localization.Get("Portal.Heal.Change", Math.Round(Now * 100), Math.Round(then * 100));
}

/// <summary>Asks whether the team is to rest at a node, and tells whom that helps.</summary>
public sealed class PortalHealthViewModel(PortalMissionNode node, PortalModel run, ILocalizationProvider localization) : IViewModel
{
    /// <summary>There is room for so many, the worst first.</summary>
    const int Shown = 5;

    const float HealedPart = .5f;

    public PortalMissionNode Node => node;

    public IReadOnlyList<PortalRestingHeroViewModel> Heroes { get; } =
    [
        .. run.CharacterStates.Where(state => state.HealthPercentage > 0 && state.HealthPercentage < 1).OrderBy(state => state.HealthPercentage).Take(Shown)
            .Select(state => new PortalRestingHeroViewModel(state, Math.Min((float)state.HealthPercentage + HealedPart, 1), localization)),
    ];

    public string Text => localization.Get(Heroes.Count > 0 ? "Portal.Heal.Text" : "Portal.Heal.Empty");
}

/// <summary>Asks whether somebody is to be raised at a node.</summary>
public sealed class PortalResurrectViewModel(PortalMissionNode node, PortalModel run, ILocalizationProvider localization) : IViewModel
{
    const int Shown = 8;

    public PortalMissionNode Node => node;

    public IReadOnlyList<TeamSelectionHeroModel> Fallen { get; } =
        PortalCharacterListViewModel.CreateRoster(run.CharacterStates.Where(state => state.HealthPercentage <= 0).Take(Shown).Select(state => state.Character!), run.CharacterStates);

    public string Text => localization.Get(Fallen.Count > 0 ? "Portal.Revive.Text" : "Portal.Revive.Empty");
}

/// <summary>The end of a stage, and what lies in its chest.</summary>
public sealed class PortalStageCompleteViewModel(InventoryItemCollection rewardItemCollection, IPortalModel portalModel) : IViewModel
{
    public InventoryItemCollection RewardItemCollection => rewardItemCollection;

    public IEnumerable<InventoryItem> Rewards => rewardItemCollection.Entries;

    /// <summary>Who comes here for the first time reads what follows.</summary>
    public bool ShowPortalCompletionTooltip => portalModel.CurrentStage < 2;
}
