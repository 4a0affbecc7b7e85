namespace Corvel.UI.Missions;

/// <summary>How a battle ended, and what it brought.</summary>
public sealed class MissionResultsViewModel(PlayerModel player, ICharacterProvider characters, ICharacterLevelResolver levels, ILocalizationProvider localizationProvider, BattleKind kind) : IViewModel
{
    /// <summary>What is said along a road, one after the other; its last lamp has words of its own.</summary>
    static readonly string[] Victories = ["Text", "Kettle", "Sleep", "Ran"];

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

    /// <summary>Another craft would not have helped.</summary>
    bool WasHopeless => player.CurrentMission.IsHopelessFor([.. BattleTeam.Characters]);

    /// <summary>Dots, as long as nobody has counted it.</summary>
    public string DamageText => kind.IsCounted ? GroupedNumber.Write(TotalDamageDealt) : "...";

    public MissionResultsTeamViewModel PlayerTeam => new(
        (int)levels.GetTeamAvgLevel([.. BattleTeam.Characters]),
        BattleTeam.Characters.Select(member => member.Faction).Distinct().Select(color => new FactionViewModel(color, false)));

    public MissionResultsTeamViewModel EnemyTeam => new(
        player.GetAdjustedEnemyLevel(player.CurrentMission.EnemyAvgLevel, player.CurrentMission.GameplayMode),
        player.CurrentMission.UniqueFactions);

    /// <summary>Where it was.</summary>
    public string PlacePath => player.CurrentMission.BattleBackgroundPrefab!;

    public Color GroundColor => PlaceGround.Of(PlacePath);

    /// <summary>The heroes who were there.</summary>
    public IEnumerable<ICharacterItem> Heroes => BattleTeam.Characters;

    /// <summary>How a hero takes it.</summary>
    public string GetFace(string heroId) =>
        characters.GetPortraitIconPath(heroId).Replace("]", IsVictory ? "-Glad]" : kind.CountsDamage ? "-Calm]" : "-Afraid]");

    public int WavesBeaten { get; init; }

    public IEnumerable<MissionResultsWaveViewModel> WaveResults
    {
        get
        {
            var waves = player.CurrentMission.EnemyWaveCount;
            var beaten = IsVictory ? waves : WavesBeaten;
            var explanation = new Explanation(localizationProvider.Get("MissionResults.Waves", beaten, waves));
            return Enumerable.Range(1, waves).Select(wave => new MissionResultsWaveViewModel(wave <= beaten, explanation));
        }
    }

    public long TotalDamageDealt => kind.TotalDamage;

    public IEnumerable<InventoryItem> Rewards => player.CurrentMission.Rewards?.Entries ?? [];

    public IEnumerable<InventoryItem> PreviewRewards => Rewards;

    /// <summary>More than have room with their names.</summary>
    public bool HasManyRewards => Rewards.Count() > 5;

    public string TitleLocalizedText => localizationProvider.Get(BattleEndState switch
    {
        BattleEndUIState.Defeat => "Battle.Result.Defeat",
        BattleEndUIState.Victory => "Battle.Result.Victory",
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

    /// <summary>What may help the next time.</summary>
    public string Advice => WasHopeless
        ? localizationProvider.Get("MissionResults.Hopeless")
        : localizationProvider.Get("MissionResults.Advice", localizationProvider.Get($"FactionColor.{player.CurrentMission.GetMainFaction().GetWeakToFactionColor()}"));

    public string Summary => localizationProvider.Get(
        kind.CameTooLate ? "MissionResults.Damage.TooLate" : kind.CountsDamage ? "MissionResults.Damage.Text" : IsVictory ? $"MissionResults.Victory.{VictoryWords}" : "MissionResults.Defeat.Text");

    string VictoryWords => Progress switch
    {
        null => Victories[0],
        { IsLast: true } => "Chapter",
        { Done: var done } => Victories[(done - 1) % Victories.Length],
    };

    public string Levels => localizationProvider.Get("MissionResults.Levels", PlayerTeam.AverageCharacterLevel, EnemyTeam.AverageCharacterLevel);

    public BattleProgress? Progress => IsVictory ? kind.Progress : null;

    BattleTeamSelectionModel BattleTeam => player.TeamSelection.GetBattleTeam(kind.TeamKey);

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
public sealed record BattleCourse(int WavesBeaten);

public sealed record MissionResultsWaveViewModel(bool Completed, Explanation Explanation) : IViewModel;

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
