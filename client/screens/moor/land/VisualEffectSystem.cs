namespace Corvel.UI.Adventure;

using System.Numerics;
using EffectPool = Corvel.Battle.ObjectPool<VfxController>;

/// <summary>What is seen and heard when something happens on the land.</summary>
public sealed class VisualEffectSystem : Component
{
    const float PlayerTweenDuration = .4f;

    [Setting] SceneObject _player = null!;
    [Setting] SceneObject _poolRoot = null!;
    [Setting] VfxController _dust = null!;
    [Setting] VfxController _jumpOut = null!;
    [Setting] VfxController _nodeCompleted = null!;
    [Setting] VfxController _battleNodeCompleted = null!;
    [Setting] VfxController _fogDissipation = null!;

    readonly Dictionary<VfxController, EffectPool> _pools = [];

    public void HandlePlayerLeftTile()
    {
        Play(_dust, _player.WorldPosition);
        AudioComponentBase.PlaySound("SFX_Step");
    }

    /// <summary>The pin jumps onto what it is going to do something with.</summary>
    public Task HandlePlayerBeganNodeInteractionAsync(Vector3 node) => JumpAsync(node);

    /// <summary>The pin jumps back to where it came from.</summary>
    public Task HandlePlayerEndedNodeInteractionAsync(Vector3 tile)
    {
        Play(_jumpOut, _player.WorldPosition);
        return JumpAsync(tile);
    }

    public void HandleNodeCompleted(Vector3 node) => Complete(_nodeCompleted, node);

    public void HandleBattleNodeCompleted(Vector3 node) => Complete(_battleNodeCompleted, node);

    /// <summary>Fire flares and water splashes: each thing knows its own way.</summary>
    public void HandlePuzzleNodeTriggered(Vector3 node, PuzzleNodeAnimation? thing)
    {
        Play(thing?.Effect ?? _nodeCompleted, node);
        AudioComponentBase.PlaySound(thing?.Sound ?? "SFX_Lever");
    }

    public void HandleFogCleared(IEnumerable<Vector3> clearedCoordinates)
    {
        foreach (var tile in clearedCoordinates) Play(_fogDissipation, tile);
        AudioComponentBase.PlaySound("SFX_FogLifts");
    }

    /// <summary>It will not move.</summary>
    public async Task HandlePlayerAttemptInteractionFailedAsync()
    {
        AudioComponentBase.PlaySound("SFX_Refused");
        await _player.Shake(.2f, .3f).WhenStopped();
    }

    /// <summary>The touch was felt, but leads nowhere.</summary>
    public void HandleNoWay(Vector3 place)
    {
        Play(_dust, place);
        AudioComponentBase.PlaySound("SFX_NoWay");
    }

    Task JumpAsync(Vector3 to)
    {
        Tweens.Kill(_player);
        return _player.JumpTo(to, .8f, PlayerTweenDuration).WhenStopped();
    }

    void Complete(VfxController effect, Vector3 node)
    {
        Play(effect, node);
        AudioComponentBase.PlaySound("SFX_Stamp");
    }

    void Play(VfxController effect, Vector3 place)
    {
        if (!_pools.TryGetValue(effect, out var pool)) _pools[effect] = pool = new(effect, _poolRoot, null, 0, null);
        pool.LeaseWithAutoRecycle(null, place).Owner.SetLayerInTree(Owner.Layer);
    }
}
