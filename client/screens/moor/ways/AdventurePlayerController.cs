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
    const float MovementSpeedScalar = 12;

    /// <summary>Marks between two tiles.</summary>
    const int MarksPerStep = 3;

    [Inject] ICampaignController _campaignController = null!;
    [Inject] ICommandPipeline _pipeline = null!;
    [Inject] IResourceService _resourceService = null!;
    [Inject] Neighbours _neighbours = null!;
    [Inject] VisualEffectSystem _visualEffectSystem = null!;

    [Setting] SpriteRenderer _mark = null!;
    [Setting] Image _portrait = null!;
    [Setting] Tilemap _ground = null!;

    readonly List<SceneObject> _marks = [];
    bool _stopsAtNextTile;

    /// <summary>Where the pin stands on the picture.</summary>
    public TileIndex CurrentClientTile { get; private set; }

    /// <summary>Amid a deed it stands on what it has to do with, beside its own tile.</summary>
    public Vector3 AvatarPosition
    {
        get => Owner.WorldPosition;
        set => Owner.WorldPosition = value;
    }

    public Vector3 CurrentTilePosition => _ground.Grid.TileIndexToWorldPosition(CurrentClientTile);

    public bool IsMovementInProgress { get; private set; }

    IAdventureMapModel Map => _campaignController.Campaign.CurrentStage.MapModel;

    /// <summary>The pin wears the face that neighbours see.</summary>
    public async Task LoadPlayerAvatarAsync(CancellationToken token)
    {
        if (await _resourceService.LoadResource<Sprite>(_neighbours.Find(_pipeline.PublicId).AvatarPath, this, token) is { } face)
            _portrait.Sprite = face;
    }

    /// <summary>Puts the pin where the model says that the player is.</summary>
    public void SyncWithMapModel()
    {
        CurrentClientTile = Map.CurrentTile;
        AvatarPosition = CurrentTilePosition;
    }

    /// <summary>Walks as near to a tile as it can come.</summary>
    public async Task<MovementResult> MovePlayerToAsync(TileIndex target)
    {
        var path = PathProvider.GetTileIndexPathTo(Map.TileGrid, CurrentClientTile, target);
        if (path.Count == 0) return MovementResult.Failed;
        // It may still be on its way back from a place.
        Tweens.Kill(Owner);
        (IsMovementInProgress, _stopsAtNextTile) = (true, false);
        try
        {
            Mark(path);
            for (var i = path.Count - 2; i >= 0; i--)
            {
                _visualEffectSystem.HandlePlayerLeftTile();
                if (!await WalkToAsync(_ground.Grid.TileIndexToWorldPosition(path[i]))) return MovementResult.Cancelled;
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
        var path = PathProvider.GetTileIndexPathTo(Map.TileGrid, Map.CurrentTile, CurrentClientTile);
        if (path.Count > 1 && path[0] == CurrentClientTile) _campaignController.MovePlayerToTile(new TilePath(path));
    }

    async Task<bool> WalkToAsync(Vector3 target)
    {
        while (AvatarPosition != target)
        {
            await Loop.NextFrame();
            if (!IsAlive || !Owner.ActiveInTree) return false;
            var (way, step) = (target - AvatarPosition, MovementSpeedScalar * Time.Delta);
            AvatarPosition = way.Length() <= step ? target : AvatarPosition + way / way.Length() * step;
        }
        return true;
    }

    /// <summary>Shows where the walk leads.</summary>
    void Mark(IReadOnlyList<TileIndex> path)
    {
        var tiles = path.Select(_ground.Grid.TileIndexToWorldPosition).ToList();
        var places = tiles.Zip(tiles.Skip(1), static (to, from) => Enumerable.Range(1, MarksPerStep).Select(i => Vector3.Lerp(from, to, (float)i / MarksPerStep)))
            .SelectMany(static step => step).ToList();
        while (_marks.Count < places.Count) _marks.Add(_mark.Owner.Copy(_mark.Owner.Parent));
        foreach (var (i, mark) in _marks.Index())
        {
            mark.SetActive(i < places.Count);
            if (i < places.Count) mark.WorldPosition = places[i];
        }
    }
}
