namespace Corvel.UI.Portal;

/// <summary>The present stage of a run as a board of cells, the team, and what was found on the way.</summary>
/// <param name="run">None while the gate is shut.</param>
public sealed class PortalViewModel(PortalModel? run, Func<string, PortalTileGraphicSet?> getTileSet, float fadeOutAlpha) : IViewModel
{
    /// <summary>Columns of the board; nodes stand in all but the first one.</summary>
    public const int MaxX = 5;

    /// <summary>Where the nodes at the right wall stand.</summary>
    public const int LastColumn = MaxX - 2;

    /// <summary>The upper row lies there at least.</summary>
    public const int MinY = 7;

    const int LowestRow = -2;
    const int ShownRelics = 4;

    [Inject] ICommandPipeline _commandPipeline = null!;
    [Inject] ILocalizationProvider _localizationProvider = null!;
    [Inject] PlayerModel _player = null!;

    public float FadeOutAlpha => fadeOutAlpha;

    public IReadOnlyList<PortalMissionViewModel> PortalMissions { get; private set; } = [];

    /// <summary>In this stage.</summary>
    public bool HasFightAhead => PortalMissions.Any(mission =>
        mission is { PortalNodeType: PortalNodeType.Battle, IsCompleted: false, PortalPath: not PortalPathState.InaccessibleForever });

    /// <summary>Row by row from the top.</summary>
    public IReadOnlyList<PortalTileViewModel> Tiles { get; private set; } = [];

    public int RowCount => Tiles.Count / MaxX;

    PortalStageNode? CurrentNode => run?.GetCurrentNode();

    public string StageName => CurrentNode?.StageName ?? "";

    public PortalTileGraphicSet? TileSet => CurrentNode?.PortalTileset is { } name ? getTileSet(name) : null;

    public Color BackgroundColor => TileSet?.BackgroundColor ?? Color.Black;

    // --- Words ---

    public string Title => run is null ? "" : _localizationProvider.Get($"Portal.{run.Id}.Name");

    public string Stage
    {
        get
        {
            if (CurrentNode is not { } stage) return "";
            var title = _commandPipeline.GetPortalProvider().FindStageDefinition(StageName)?.TitleLocalizationId ?? "Portal.Title.Default";
            return _localizationProvider.Get("Portal.View.StageTitle", stage.Stage, _localizationProvider.Get(title));
        }
    }

    /// <summary>In Unix milliseconds.</summary>
    public long PortalEndTime => run?.EndTime ?? 0;

    /// <summary>What waits at the end of the stage.</summary>
    public IEnumerable<InventoryItem> StageRewardPreview => CurrentNode is { } stage
        ? PortalRewardBuilder.GetPortalRewardCollection(_commandPipeline.ContentManager!, stage.Stage, PortalBattleType.Chest, null, _player, null)
            .Entries.Where(item => item.Amount > 0)
        : [];

    // --- Who and what is here ---

    /// <summary>Those who fought last, the fallen included.</summary>
    public IReadOnlyList<TeamSelectionHeroModel> Team => run is null || !_player.TeamSelection.HasBattleTeam(BattleTeamKeys.PortalModeKey) ? []
        : new PortalCharacterGameplayStatsFactory(run.GetAllParticipations()).CreateRoster(_player.TeamSelection.GetBattleTeam(BattleTeamKeys.PortalModeKey).Characters);

    /// <summary>The newest ones.</summary>
    public IReadOnlyList<RelicOptionViewModel> Relics => PortalOptions.List(run?.AcquiredRelics.TakeLast(ShownRelics) ?? [], _localizationProvider).Relics;

    /// <summary>How many older ones have no room beside them.</summary>
    public string MoreRelicsText => run?.AcquiredRelics.Skip(ShownRelics).Count() is > 0 and var more ? $"+{more}" : "";

    /// <summary>The first who can still stand goes ahead. Where nobody can, the first stays there.</summary>
    string LeaderPicture => (Team.FirstOrDefault(hero => !hero.IsFallen) ?? Team.FirstOrDefault()) is { } leader
        ? _commandPipeline.GetItemIconPath(leader.Character.DefinitionId, ItemType.Character) ?? "" : "";

    // --- The board ---

    public PortalTileViewModel? GetTile(int x, int y)
    {
        var (column, row) = (x + 1, RowCount - 1 + LowestRow - y);
        return column is >= 0 and < MaxX && row >= 0 && row < RowCount ? Tiles[row * MaxX + column] : null;
    }

    public void Update()
    {
        CreatePortalMissions();
        CreateTiles();
        RefreshPathAccess();
    }

    void CreatePortalMissions() => PortalMissions = CurrentNode is not { } stage ? [] :
    [
        .. stage.Nodes.OrderByDescending(node => node.Y)
            .Select(node => new PortalMissionViewModel(node, stage, _commandPipeline.ContentManager, fadeOutAlpha) { LeaderPicture = LeaderPicture }),
    ];

    void CreateTiles()
    {
        var top = Math.Max(MinY, PortalMissions.Select(mission => mission.Node.Y).DefaultIfEmpty().Max() + 2);
        var tiles = new List<PortalTileViewModel>();
        for (var y = top; y >= LowestRow; y--)
        {
            for (var x = -1; x <= LastColumn; x++)
                tiles.Add(new(this, PortalMissions.FirstOrDefault(mission => mission.Node.X == x && mission.Node.Y == y), x, y));
        }
        Tiles = tiles;
        foreach (var tile in tiles.Where(tile => tile.IsPortalNode))
        {
            tile.TileType = PortalTileType.Node;
            if (GetTile(tile.X, tile.Y - 1) is { IsPortalNode: false } below) below.TileType = PortalTileType.Inner;
        }
    }

    void RefreshPathAccess()
    {
        if (PortalMissions.FirstOrDefault(mission => mission.Node.IsCurrentNode) is { } current)
        {
            SolvePathAccess(current, current.IsCompleted ? PortalPathState.Accessible : PortalPathState.DirectAccess);
            foreach (var next in PortalMissions.Where(next => current.IsCompleted && current.LeadsTo(next))) next.PortalPath = PortalPathState.DirectAccess;
        }
        foreach (var behind in PortalMissions.Where(mission => mission is { IsCompleted: true, PortalPath: PortalPathState.InaccessibleForever }))
            behind.PortalPath = PortalPathState.Accessible;
    }

    /// <summary>Goes on to all that lies behind, and nowhere twice.</summary>
    void SolvePathAccess(PortalMissionViewModel mission, PortalPathState state)
    {
        if (mission.PortalPath != PortalPathState.InaccessibleForever) return;
        mission.PortalPath = state;
        foreach (var next in PortalMissions.Where(mission.LeadsTo)) SolvePathAccess(next, PortalPathState.Accessible);
    }
}
