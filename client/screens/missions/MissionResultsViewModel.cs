namespace Corvel.UI.Missions;

/// <summary>How a battle ended, and what it brought.</summary>
public sealed class MissionResultsViewModel(PlayerModel player, ICharacterProvider characters, ICharacterLevelResolver levels, ILocalizationProvider localizationProvider, BattleKind kind) : IViewModel
{
    /// <summary>What is said along a road, one after the other: nothing comes twice before its last lamp, which has words of its own.</summary>
    static readonly string[] Victories = ["Text", "Kettle", "Window", "Sleep", "Bend", "Ran", "Sweep"];

    /// <summary>What is true behind the gate, on the moor and in the laboratory, too.</summary>
    static readonly string[] VictoriesAnywhere = ["Kettle", "Sleep", "Ran", "Sweep"];

    static readonly Color FallenShade = new(.5f, .53f, .68f);

    /// <summary>Who ran away has lost.</summary>
    public EndCondition EndCondition { get; private set; }

    public BattleEndUIState BattleEndState { get; private set; }

    public bool IsVictory => EndCondition == EndCondition.Victory;

    public MissionResultsLook Look => (kind.CountsDamage, IsVictory, WasHopeless, kind.RetryFrom) switch
    {
        (true, _, _, _) => MissionResultsLook.Damage,
        (_, true, _, _) => MissionResultsLook.Victory,
        (_, _, false, null) => MissionResultsLook.Defeat,
        (_, _, false, _) => MissionResultsLook.DefeatWithRetry,
        (_, _, true, null) => MissionResultsLook.Hopeless,
        _ => MissionResultsLook.HopelessWithRetry,
    };

    public string HowPaidLater => kind.CameTooLate ? "" : localizationProvider.Get(HasFallen ? "MissionResults.Damage.Fell" : "MissionResults.Damage.Later");

    /// <summary>The boss got the last blow here.</summary>
    bool HasFallen => IsVictory && kind is { CountsDamage: true, CameTooLate: false };

    bool WasHopeless => Defeat.WasHopeless;

    /// <summary>To where they learn levels, or to where they gain the stars that have to come first.</summary>
    public ChangeStateCommand WayToHeroes => Defeat.AsksForStars
        ? new("CharacterPromotionState", CommandStateChangeType.Route, "MetaState/RosterState/CharacterPromotionState")
        : new("RosterState", CommandStateChangeType.Route, "MetaState/RosterState");

    DefeatAdvice Defeat => new(player, Team, Course.Ready);

    /// <summary>Dots, as long as nobody has counted it.</summary>
    public string DamageText => kind.IsCounted ? GroupedNumber.Write(TotalDamageDealt) : "...";

    public MissionResultsTeamViewModel PlayerTeam => new(
        (int)levels.GetTeamAvgLevel(Team),
        Team.Select(member => member.Faction).Distinct().Select(color => new FactionViewModel(color, false)));

    public MissionResultsTeamViewModel EnemyTeam => new(
        player.GetAdjustedEnemyLevel(player.CurrentMission.EnemyAvgLevel, player.CurrentMission.GameplayMode),
        player.CurrentMission.UniqueFactions);

    /// <summary>Where it was.</summary>
    public string PlacePath => player.CurrentMission.BattleBackgroundPrefab!;

    public Color GroundColor => PlaceGround.Of(PlacePath);

    /// <summary>The heroes who were there.</summary>
    public IEnumerable<ICharacterItem> Heroes => Team;

    /// <summary>How a hero takes it.</summary>
    public string GetFace(string heroId) => characters.GetPortraitIconPath(heroId).Replace("]",
        HasFallenInVictory(heroId) ? "-Cross]" : IsVictory ? "-Glad]" : kind.CountsDamage ? "-Calm]" : "-Afraid]");

    /// <summary>Whoever has fallen is dark, as in the battle.</summary>
    public Color GetShade(string heroId) => HasFallenInVictory(heroId) ? FallenShade : Color.White;

    public BattleCourse Course { get; init; } = new(0, []);

    /// <summary>The time behind the gate was up before the fight was over.</summary>
    public bool IsGateShut { get; init; }

    public IEnumerable<MissionResultsWaveViewModel> WaveResults
    {
        get
        {
            var beaten = WavesBeaten;
            return Enumerable.Range(1, player.CurrentMission.EnemyWaveCount).Select(wave => new MissionResultsWaveViewModel(wave <= beaten));
        }
    }

    public string Waves => localizationProvider.Get("MissionResults.Waves", WavesBeaten, player.CurrentMission.EnemyWaveCount);

    int WavesBeaten => IsVictory ? player.CurrentMission.EnemyWaveCount : Course.WavesBeaten;

    public long TotalDamageDealt => kind.TotalDamage;

    public IEnumerable<InventoryItem> Rewards => MissionDetailsViewModel.PutHeroesFirst(player.CurrentMission.Rewards?.Entries ?? []);

    public IEnumerable<InventoryItem> PreviewRewards => Rewards;

    /// <summary>More than have room in one row.</summary>
    public bool HasManyRewards => Rewards.Count() > 5;

    public string TitleLocalizedText => localizationProvider.Get(BattleEndState switch
    {
        BattleEndUIState.Defeat => "Battle.Result.Defeat",
        BattleEndUIState.Victory => CostSomebody ? "Battle.Result.Victory.Fallen" : "Battle.Result.Victory",
        BattleEndUIState.Timeout => "Battle.Result.Timeout",
        BattleEndUIState.ClubBossSummary => HasFallen ? "MissionResults.Damage.Fell.Title" : "Battle.Result.BattleEnded",
        var state => throw new InvalidOperationException($"Result state not supported {state}"),
    });

    public bool ShowProgress => Progress is not null;

    /// <summary>The signs along the way that this victory was a step of.</summary>
    public IEnumerable<MissionResultsStepViewModel> Steps =>
        Progress is { } way ? Enumerable.Range(1, way.Length).Select(step => new MissionResultsStepViewModel(step - way.Done, step == way.Length ? way.Trunk : null)) : [];

    public string ProgressText => Progress?.Text ?? "";

    /// <summary>Those who are still out there.</summary>
    public IReadOnlyList<EnemyPreviewViewModel> Enemies => EnemyPreviewViewModel.CreateAll(player, localizationProvider);

    /// <summary>What may help the next time. Behind the gate the next team goes on where this one fell.</summary>
    public string Advice => player.CurrentMission.GameplayMode != GameplayMode.Portal
        ? Defeat.Write(localizationProvider)
        : localizationProvider.Get(IsGateShut ? "Portal.Popup.TimeRunOut.Description"
            : player.CurrentMission.ResultState == EndCondition.Defeat ? "Adventure.Results.Defeat" : "Adventure.Results.Flee");

    public string Summary => kind switch
    {
        { CameTooLate: true } => localizationProvider.Get("MissionResults.Damage.TooLate"),
        { CountsDamage: true } => localizationProvider.Get("MissionResults.Damage.Text"),
        _ => IsVictory ? VictoryWords : localizationProvider.Get("MissionResults.Defeat.Text"),
    };

    /// <summary>Away from the road any word will do, but always the same for the same fight.</summary>
    string VictoryWords => Progress switch
    {
        { IsLast: true } => localizationProvider.Get("MissionResults.Victory.Chapter"),
        _ when CostSomebody => localizationProvider.Get("MissionResults.Victory.Fallen", string.Join(", ", Team
            .Where(hero => HasFallenInVictory(hero.DefinitionId!)).Select(hero => localizationProvider.Get(hero.DisplayNameKey!)))),
        { Done: var done } => localizationProvider.Get($"MissionResults.Victory.{Victories[(done - 1) % Victories.Length]}"),
        null => localizationProvider.Get($"MissionResults.Victory.{VictoriesAnywhere[player.CurrentMission.Id!.Sum(letter => letter) % VictoriesAnywhere.Length]}"),
    };

    /// <summary>At the last lamp of a road nobody counts.</summary>
    bool CostSomebody => Course.Fallen.Count > 0 && Progress is not { IsLast: true };

    bool HasFallenInVictory(string heroId) => IsVictory && Course.Fallen.Contains(heroId);

    public string Levels => localizationProvider.Get("MissionResults.Levels", PlayerTeam.AverageCharacterLevel, EnemyTeam.AverageCharacterLevel);

    public BattleProgress? Progress => IsVictory ? kind.Progress : null;

    List<ICharacterItem> Team => [.. player.TeamSelection.GetBattleTeam(kind.TeamKey).Characters];

    public void UpdateModel(EndCondition endCondition)
    {
        EndCondition = endCondition == EndCondition.Flee ? EndCondition.Defeat : endCondition;
        BattleEndState = EndConditionToBattleEndUIStateHelper.EndConditionToBattleEndUIState(player.CurrentMission.GameplayMode, endCondition);
    }
}

/// <summary>What the page shows, and which ways lead on from it.</summary>
public enum MissionResultsLook
{
    Victory,

    /// <summary>The damage is what the battle was about.</summary>
    Damage,
    Defeat,
    DefeatWithRetry,

    /// <summary>The way on leads to the heroes.</summary>
    Hopeless,
    HopelessWithRetry,
}

public sealed record MissionResultsTeamViewModel(int AverageCharacterLevel, IEnumerable<FactionViewModel> FactionColors) : IViewModel;

/// <summary>What the results still want to know of a battle that is gone by then.</summary>
/// <param name="Fallen">The ids of the heroes who were down at its end.</param>
/// <param name="Ready">How many heroes had a power left, standing or not.</param>
public sealed record BattleCourse(int WavesBeaten, IReadOnlyCollection<string> Fallen, int Ready = 0);

public sealed record MissionResultsWaveViewModel(bool Completed) : IViewModel;

/// <param name="Ahead">0 for the step just done, less for those before.</param>
/// <param name="Trunk">What it brings; only the last one tells.</param>
public sealed record MissionResultsStepViewModel(int Ahead, InventoryItemCollection? Trunk) : IViewModel
{
    public bool IsLast => Trunk is not null;

    /// <summary>The trunk needs no sign: it opens.</summary>
    public bool IsNew => Ahead == 0 && !IsLast;

    /// <summary>What stands there before the new sign comes.</summary>
    public string SignPath => $"interface/Milestone-{(Ahead < 0 ? "Reached" : Ahead <= 1 ? "Next" : "Far")}";
}
