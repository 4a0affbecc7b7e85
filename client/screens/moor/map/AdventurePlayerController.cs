namespace Corvel.UI.Adventure;

using System.Numerics;

public enum MovementResult
{
    Success = 0,
    Failed = 1,
    Cancelled = 2,
}

/// <summary>
/// The player's pin on the land. It walks at once; the model hears of it with the next deed, or when the map closes.
/// </summary>
public sealed class AdventurePlayerController : Component
{
    /// <summary>Units of the world in a second.</summary>
    const float Speed = 12;

    /// <summary>Marks between two tiles.</summary>
    const int MarksPerStep = 3;

    [Inject] ICommandPipeline _pipeline = null!;
    [Inject] Neighbours _neighbours = null!;

    [Setting] SpriteRenderer _mark = null!;
    [Setting] Image _portrait = null!;
    [Setting] Tilemap _ground = null!;
    [Setting] VisualEffectSystem _effects = null!;

    readonly List<SceneObject> _marks = [];
    ICampaignController _campaignController = null!;
    bool _stopsAtNextTile;

    /// <summary>Where the pin stands on the picture.</summary>
    public TileIndex CurrentClientTile { get; private set; }

    public bool IsMovementInProgress { get; private set; }

    public Vector3 CurrentTilePosition => PositionOf(CurrentClientTile);

    IAdventureMapModel Map => _campaignController.Campaign.CurrentStage.MapModel;

    /// <summary>Comes before the land is drawn: whoever leaves meanwhile is where the model says.</summary>
    public void Enter(ICampaignController campaignController)
    {
        _campaignController = campaignController;
        CurrentClientTile = Map.CurrentTile;
    }

    /// <summary>The pin wears the face that neighbours see.</summary>
    public async Task ShowAsync(IResourceService resources, CancellationToken token)
    {
        ShowAt(Map.CurrentTile);
        if (await resources.LoadResource<Sprite>(_neighbours.Find(_pipeline.PublicId).AvatarPath, this, token) is { } face) _portrait.Sprite = face;
    }

    /// <summary>Puts the pin somewhere without a walk.</summary>
    public void ShowAt(TileIndex tile)
    {
        CurrentClientTile = tile;
        Owner.WorldPosition = CurrentTilePosition;
    }

    public Vector3 PositionOf(TileIndex tile) => _ground.Grid.CenterOf(tile.ToCell());

    /// <summary>Walks as near to a tile as it can come.</summary>
    public async Task<MovementResult> MovePlayerToAsync(TileIndex target)
    {
        var path = PathProvider.FindPath(Map.TileGrid, CurrentClientTile, target);
        if (path.Count == 0) return MovementResult.Failed;
        (IsMovementInProgress, _stopsAtNextTile) = (true, false);
        try
        {
            Mark(path);
            for (var i = path.Count - 2; i >= 0; i--)
            {
                _effects.PlayerLeftTile(Owner.WorldPosition);
                if (!await WalkToAsync(PositionOf(path[i]))) return MovementResult.Cancelled;
                CurrentClientTile = path[i];
                if (_stopsAtNextTile && i > 0) return MovementResult.Cancelled;
            }
            return MovementResult.Success;
        }
        finally
        {
            IsMovementInProgress = false;
            Mark([]);
        }
    }

    /// <summary>Ends the walk at the tile that the pin is coming to.</summary>
    public void CancelPlayerMovement() => _stopsAtNextTile = true;

    /// <summary>Tells the model where the player is.</summary>
    public void UpdateServerSidePlayerPositionIfNeeded()
    {
        if (CurrentClientTile == Map.CurrentTile) return;
        var path = PathProvider.FindPath(Map.TileGrid, Map.CurrentTile, CurrentClientTile);
        if (path.Count > 1 && path[0] == CurrentClientTile) _campaignController.MovePlayerToTile(new TilePath(path));
    }

    async Task<bool> WalkToAsync(Vector3 target)
    {
        while (Owner.WorldPosition != target)
        {
            await Loop.NextFrame();
            if (!IsAlive || !Owner.ActiveInTree) return false;
            var (way, step) = (target - Owner.WorldPosition, Speed * Time.Delta);
            Owner.WorldPosition = way.Length() <= step ? target : Owner.WorldPosition + way / way.Length() * step;
        }
        return true;
    }

    /// <summary>Shows where the walk leads.</summary>
    void Mark(IReadOnlyList<TileIndex> path)
    {
        var places = path.Zip(path.Skip(1), (to, from) => (From: PositionOf(from), To: PositionOf(to)))
            .SelectMany(static step => Enumerable.Range(1, MarksPerStep).Select(i => Vector3.Lerp(step.From, step.To, (float)i / MarksPerStep))).ToList();
        while (_marks.Count < places.Count) _marks.Add(_mark.Owner.Copy(_mark.Owner.Parent));
        foreach (var (i, mark) in _marks.Index())
        {
            mark.SetActive(i < places.Count);
            if (i < places.Count) mark.WorldPosition = places[i];
        }
    }
}
