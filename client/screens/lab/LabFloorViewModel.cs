namespace Corvel.UI.Lab;

public enum LabFloorState
{
    Completed = 0,
    Current = 1,
    Next = 2,
    Upcoming = 3,

    /// <summary>Above the last floor: the roof.</summary>
    NoDefinition = 4,
}

/// <summary>A foe who stands on a floor; in the dark only its outline shows.</summary>
public sealed record EnemyPreview : IViewModel
{
    public EnemyPreview(string enemyPrefab, bool fullyVisible)
    {
        enemyPrefab.ThrowIfNullOrEmpty(nameof(enemyPrefab));
        (EnemyPrefab, FullyVisible) = (enemyPrefab, fullyVisible);
    }

    public string EnemyPrefab { get; }

    public bool FullyVisible { get; }

    /// <summary>None in the dark.</summary>
    public string? Figure => FullyVisible ? EnemyPrefab : null;
}

/// <summary>One floor of the tower, as far as the player can see it.</summary>
public sealed class LabFloorViewModel : IViewModel
{
    public const string CurrentFloorAnimationTrigger = "CurrentFloor";
    public const string PreviousFloorAnimationTrigger = "PreviousFloor";

    const int MaxEnemyPreviews = 3;

    public LabFloorViewModel(
        int number, LabFloorState state, AssetReference? decorationAsset, LabFloorType floorType, IReadOnlyList<EnemyInstanceDefinition> enemies,
        IReadOnlyList<ItemAmountDefinition> rewards, IContentManager contentManager, bool animateProgression)
    {
        (Number, State, DecorationAsset, FloorType, AnimateProgression) = (number, state, decorationAsset, floorType, animateProgression);
        if (animateProgression)
            AnimationTriggerData = new(state == LabFloorState.Current ? CurrentFloorAnimationTrigger : PreviousFloorAnimationTrigger, OnAnimationComplete: null);
        if (HasNoDefinition) return;
        Enemies = [.. enemies.Take(MaxEnemyPreviews).Select(enemy => new EnemyPreview(enemy.PrefabPath!, state == LabFloorState.Current))];
        FullRewardPreview = Collect(rewards, contentManager);
        if (floorType != LabFloorType.Normal) PreviewRewards = Collect(rewards.Take(1), contentManager);
    }

    public int Number { get; }

    public LabFloorState State { get; }

    /// <summary>The room by light; its name with "-Night" is the room in the dark.</summary>
    public AssetReference? DecorationAsset { get; }

    public LabFloorType FloorType { get; }

    /// <summary>The team has come up here, or has just left.</summary>
    public bool AnimateProgression { get; }

    public AnimationTriggerBindingData? AnimationTriggerData { get; }

    public IReadOnlyList<EnemyPreview> Enemies { get; } = [];

    public EnemyPreview? EnemyPreview1 => Enemies.ElementAtOrDefault(0);

    public EnemyPreview? EnemyPreview2 => Enemies.ElementAtOrDefault(1);

    public EnemyPreview? EnemyPreview3 => Enemies.ElementAtOrDefault(2);

    /// <summary>What lures the player up: the first reward of a puzzle or an elite floor.</summary>
    public InventoryItemCollection? PreviewRewards { get; }

    public InventoryItemCollection? FullRewardPreview { get; }

    public bool RewardsClaimed => State == LabFloorState.Completed;

    public bool HasNoDefinition => State == LabFloorState.NoDefinition;

    public bool ShowRewardTooltip => FloorType == LabFloorType.Normal && !HasNoDefinition && !RewardsClaimed;

    // --- How the floor looks ---

    public bool IsLit => State == LabFloorState.Current;

    public string? RoomPath => DecorationAsset?.Key;

    public string? NightRoomPath => DecorationAsset is { } room ? room.Key + "-Night" : null;

    /// <summary>The plate with the number: as on the map, special floors have horns or a crown.</summary>
    public string NumberPlatePath => $"map/Node-{FloorType switch
    {
        LabFloorType.Elite => "Final",
        LabFloorType.Puzzle => "Boss",
        _ => "Normal",
    }}-{State switch
    {
        LabFloorState.Completed => "Done",
        LabFloorState.Current => "Current",
        _ => "Locked",
    }}";

    /// <summary>Nobody stands in front of the name of a special floor yet.</summary>
    public bool ShowsType => FloorType != LabFloorType.Normal && State == LabFloorState.Upcoming;

    public bool ShowsSpecialReward => PreviewRewards is not null && !RewardsClaimed;

    public IEnumerable<InventoryItem> SpecialRewards => PreviewRewards?.Entries ?? [];

    static InventoryItemCollection Collect(IEnumerable<ItemAmountDefinition> rewards, IContentManager contentManager)
    {
        var items = new InventoryItemCollection();
        foreach (var reward in rewards) items.Add(InventoryParser.CreateItem(reward, contentManager, modelManager: null), reward.ItemAmount);
        return items;
    }
}
