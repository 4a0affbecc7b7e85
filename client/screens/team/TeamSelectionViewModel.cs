namespace Corvel.UI.TeamSelection;

/// <summary>The roster, the team, and whom it is for.</summary>
public sealed class TeamSelectionViewModel(
    PlayerModel player, TeamSelectionRosterModel roster, TeamSelectionTeamModel team, ICombatMultiplierProvider battleNumbers, ILocalizationProvider localization) : IViewModel
{
    static readonly FactionColor[] Crafts = [FactionColor.R, FactionColor.G, FactionColor.B, FactionColor.L, FactionColor.D];

    public PlayerModel Player { get; } = player;

    public TeamSelectionRosterModel Roster { get; } = roster;

    public TeamSelectionTeamModel Team { get; } = team;

    /// <summary>The team with its wounds, then a gap for everybody who is missing.</summary>
    public IEnumerable<TeamSelectionHeroModel?> Places => Team.Places.Select(member => Roster.HeroRoster.FirstOrDefault(hero => hero.Character.Equals(member)));

    /// <summary>Where the battle will be.</summary>
    public string PlacePath => Player.CurrentMission.BattleBackgroundPrefab!;

    public IReadOnlyList<EnemyPreviewViewModel> Enemies { get; } = EnemyPreviewViewModel.CreateAll(player, localization);

    /// <summary>As the player counts levels.</summary>
    public int EnemyAvgLevel => Player.GetAdjustedEnemyLevel(Player.CurrentMission.EnemyAvgLevel, Player.CurrentMission.GameplayMode);

    public FactionColor EnemyFaction => Player.CurrentMission.GetMainFaction();

    /// <summary>The craft that does best against them.</summary>
    public FactionColor RecommendedFaction => EnemyFaction.GetWeakToFactionColor();

    /// <summary>The boss of a club has no level: its health is what its tier makes it.</summary>
    public string Levels => Player.IsCurrentMissionClubBoss
        ? localization.Get("TeamSelection.Level", Team.TeamAvgLevel)
        : localization.Get("TeamSelection.Levels", Team.TeamAvgLevel, EnemyAvgLevel);

    /// <summary>Most of them should be taught first.</summary>
    public bool IsHopeless => Player.CurrentMission.IsHopelessFor(Team.SelectedTeam);

    public bool CanFight => !Team.IsEmpty;

    /// <summary>Nobody stronger stays at home.</summary>
    public bool CanBeStronger => !StrongestTeam.ToHashSet().SetEquals(Team.SelectedTeam);

    /// <summary>Of those who can stand, and nobody twice.</summary>
    public IReadOnlyList<InventoryItem> StrongestTeam =>
    [
        .. Roster.HeroRoster.Where(hero => !hero.IsFallen).OrderByDescending(GetStrength).ThenByDescending(hero => hero.Character.Power.Value)
            .Select(hero => hero.Character).FilterDuplicates().Cast<InventoryItem>().Take(TeamSelectionTeamModel.MaxTeamSize),
    ];

    /// <summary>As much as their blows are worth against these foes. Wounds count, too.</summary>
    double GetStrength(TeamSelectionHeroModel hero) =>
        (double)(hero.Character.Power * battleNumbers.GetFactionAdvantageMultiplier(hero.Character.Faction, EnemyFaction)) * (1 + hero.CharacterGameplayStats.CurrentHealth) / 2;

    public IEnumerable<FactionViewModel> FactionColorViewModels => Crafts.Select(craft => new FactionViewModel(craft, craft == Roster.ShownCraft));

    public bool ShowsAll => Roster.ShownCraft is null;

    /// <summary>Counts all waves, since the picture shows only one foe of each kind.</summary>
    public string EnemyFactionText
    {
        get
        {
            var foes = Player.CurrentMission.EnemyWaves.SelectMany(wave => wave).ToList();
            return localization.Get("TeamSelection.Foes", NameOf(EnemyFaction), foes.Count(foe => foe.Faction == EnemyFaction), foes.Count);
        }
    }

    public string RecommendedFactionText => localization.Get("TeamSelection.Advice", NameOf(RecommendedFaction));

    /// <summary>Where those who have fallen find help.</summary>
    public string WayBack => localization.Get(Player.CurrentMission.GameplayMode == GameplayMode.Adventure ? "Adventure.Team.NobodyStands" : "Portal.Lost.Text");

    string NameOf(FactionColor faction) => localization.Get($"FactionColor.{faction}");
}

public sealed class TeamSelectionRosterModel(IReadOnlyList<TeamSelectionHeroModel> heroRoster) : IViewModel
{
    /// <summary>Everybody who may come along.</summary>
    public IReadOnlyList<TeamSelectionHeroModel> HeroRoster { get; } = heroRoster;

    /// <summary>None: all of them are shown.</summary>
    public FactionColor? ShownCraft { get; set; }

    public IReadOnlyList<TeamSelectionHeroModel> ShownHeroes => ShownCraft is { } craft ? [.. HeroRoster.Where(hero => hero.Character.Faction == craft)] : HeroRoster;

    /// <summary>Everybody has fallen, and somebody has to be raised first.</summary>
    public bool HasNobodyStanding => HeroRoster.All(hero => hero.IsFallen);
}

/// <summary>One card of the roster.</summary>
public sealed class TeamSelectionHeroModel(InventoryItem character, CharacterGameplayStats stats, bool showGameplayStats) : IViewModel
{
    public InventoryItem Character { get; } = character;

    public CharacterGameplayStats CharacterGameplayStats { get; } = stats;

    public TeamSelectionState SelectionState { get; private set; }

    public bool ShowGameplayStats { get; } = showGameplayStats;

    /// <summary>Set while the screen shows the change.</summary>
    public bool HasJustJoined { get; set; }

    public Color LightOfCraft => FactionVisualColors.GetVisualColor(Character.Faction);

    public bool IsFallen => CharacterGameplayStats.CurrentHealth <= 0;

    public void UpdateSelectionState(IReadOnlyCollection<InventoryItem> team) => SelectionState =
        IsFallen ? TeamSelectionState.Unavailable
        : team.Contains(Character) ? TeamSelectionState.Selected
        : team.Any(member => member.DefinitionId == Character.DefinitionId) ? TeamSelectionState.Locked
        : TeamSelectionState.NotSelected;
}

public enum TeamSelectionState
{
    NotSelected = 0,
    Selected = 1,

    /// <summary>Has fallen in an earlier battle.</summary>
    Unavailable = 2,

    /// <summary>Somebody of the same name is in the team.</summary>
    Locked = 3,
}
