namespace Corvel.UI.Lab;

/// <summary>The tower around the floor that the player has reached.</summary>
public sealed class LabViewModel : IViewModel
{
    const int FutureVisibleFloors = 10;
    const int PreviousVisibleFloors = 1;

    readonly PlayerModel _playerModel;
    readonly IContentManager _contentManager;
    readonly string _labVariant;
    readonly ICommandPipeline _commandPipeline;
    readonly IAvailabilityResolverModel _availabilityResolver;
    readonly Dictionary<string, AssetReference> _floorDecorations = [];

    [Inject] ILocalizationProvider _localization = null!;
    [Inject] ICharacterLevelResolver _levels = null!;

    public LabViewModel(
        PlayerModel playerModel, IContentManager contentManager, string labVariant, ICommandPipeline commandPipeline, IAvailabilityResolverModel availabilityResolver)
    {
        (_playerModel, _contentManager, _labVariant) = (playerModel, contentManager, labVariant);
        (_commandPipeline, _availabilityResolver) = (commandPipeline, availabilityResolver);
        CreateVisibleFloors();
    }

    /// <summary>From the floor below the present one upwards. The last may be the roof.</summary>
    public List<LabFloorViewModel> VisibleFloors { get; } = [];

    /// <summary>There is still a floor to climb.</summary>
    public bool CurrentFloorAvailable => HasFloor(CurrentFloor);

    /// <summary>Such as "Floor 18 of 30. Foes level 48, yours 46."</summary>
    public string Subtitle => CurrentFloorAvailable ? _localization.Get("Lab.Subtitle", CurrentFloor, Lab.FloorCount, FoesLevel, TeamLevel) : "";

    public bool IsHopeless => CurrentFloorAvailable && _playerModel.CurrentMission.IsHopelessFor([.. Team]);

    /// <summary>The team comes back from here, and did not win.</summary>
    public bool HasLost { get; init; }

    /// <summary>
    /// What Drusk has to say about the floor, to whoever has just lost there, or to whoever has climbed them all. Where a puzzle
    /// waits he hints at its answer, and other heroes are none.
    /// </summary>
    public string Remark => _localization.Get(
        !CurrentFloorAvailable ? "Lab.Drusk.Top" : HasLost && !IsPuzzle ? "Lab.Drusk.Lost" : $"Lab.Drusk.Floor.{CurrentFloor}");

    bool IsPuzzle => VisibleFloors.Exists(floor => floor is { IsLit: true, FloorType: LabFloorType.Puzzle });

    public IEnumerable<InventoryItem> Rewards => VisibleFloors.Find(floor => floor.IsLit)?.FullRewardPreview?.Entries ?? [];

    /// <summary>The tower goes on above what can be seen.</summary>
    public bool GoesOn => VisibleFloors is not [.., { HasNoDefinition: true }];

    LabDefinition Lab => _contentManager.GetGameData().LabDefinitionProvider.GetLab(_labVariant);

    int CurrentFloor => _playerModel.LabProgressModel.GetCurrentFloor(_labVariant);

    int FoesLevel => _playerModel.GetAdjustedEnemyLevel(_playerModel.CurrentMission.EnemyAvgLevel, GameplayMode.Lab);

    long TeamLevel => _levels.GetTeamAvgLevel([.. Team]);

    IEnumerable<ICharacterItem> Team => _playerModel.TeamSelection.GetBattleTeam(BattleTeamKeys.LabKey(_labVariant)).Characters;

    bool HasFloor(int number) => Lab.HasFloor(number, _availabilityResolver, _commandPipeline.Time);

    void CreateVisibleFloors()
    {
        var current = CurrentFloor;
        var animate = ShouldAnimateFloorProgression(current);
        for (var number = Math.Max(1, current - PreviousVisibleFloors); number <= current + FutureVisibleFloors; number++)
        {
            var state = ResolveFloorState(number, current);
            VisibleFloors.Add(SetupFloorViewModel(number, state, animate && number <= current));
            if (state == LabFloorState.NoDefinition) break;
        }
    }

    /// <summary>Each floor that is won is climbed once before the player's eyes.</summary>
    bool ShouldAnimateFloorProgression(int current)
    {
        var progress = _playerModel.LabProgressModel;
        var last = progress.LastAnimatedLabFloorNumber;
        progress.LastAnimatedLabFloorNumber = current;
        return last > 0 && last < current;
    }

    LabFloorState ResolveFloorState(int number, int current) =>
        !HasFloor(number) ? LabFloorState.NoDefinition
        : number < current ? LabFloorState.Completed
        : number == current ? LabFloorState.Current
        : number == current + 1 ? LabFloorState.Next
        : LabFloorState.Upcoming;

    LabFloorViewModel SetupFloorViewModel(int number, LabFloorState state, bool animate)
    {
        if (state == LabFloorState.NoDefinition)
            return new(number, state, null, LabFloorType.Normal, [], [], _contentManager, animateProgression: false);
        var floor = Lab.GetFloor(number, _availabilityResolver, _commandPipeline.Time);
        return new(
            number, state, GetFloorDecorationAssetReference(floor), floor.FloorType, SelectFloorEnemiesForPreview(state, floor),
            InventoryParser.ParseToItemDefinitions(floor.Reward ?? "", allowProperties: false), _contentManager, animate);
    }

    AssetReference GetFloorDecorationAssetReference(LabFloorDefinition floor)
    {
        if (!_floorDecorations.TryGetValue(floor.FloorDecorationPrefab, out var decoration))
            _floorDecorations.Add(floor.FloorDecorationPrefab, decoration = new() { Key = floor.FloorDecorationPrefab });
        return decoration;
    }

    /// <summary>Nobody sees who waits further up.</summary>
    IReadOnlyList<EnemyInstanceDefinition> SelectFloorEnemiesForPreview(LabFloorState state, LabFloorDefinition floor)
    {
        if (state is not (LabFloorState.Current or LabFloorState.Next)) return [];
        var level = _contentManager.GetBattleDataProvider().GetBattleLevelDefinition(floor.BattleLevelDefinitionId);
        var battle = new BattleLevelInstance(level, _contentManager.GetEnemyProvider(), floor.Id, enrageModel: null, difficulty: null);
        return battle.EnemyWaves.SelectMany(wave => wave).Distinct().SelectEnemiesForPreview();
    }
}
