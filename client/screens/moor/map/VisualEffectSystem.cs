namespace Corvel.UI.Adventure;

using System.Numerics;
using EffectPool = Corvel.Battle.ObjectPool<VfxController>;

/// <summary>What is seen and heard when something happens on the land.</summary>
public sealed class VisualEffectSystem : Component
{
    const float JumpTime = .4f;

    [Inject(optional: true)] AudioManager? _audio = null;

    [Setting] SceneObject _player = null!;
    [Setting] SceneObject _poolRoot = null!;
    [Setting] VfxController _dust = null!;
    [Setting] VfxController _jumpOut = null!;
    [Setting] VfxController _nodeCompleted = null!;
    [Setting] VfxController _battleNodeCompleted = null!;
    [Setting] VfxController _fogDissipation = null!;

    readonly Dictionary<VfxController, EffectPool> _pools = [];

    public void PlayerLeftTile(Vector3 place)
    {
        Play(_dust, place);
        Sound("SFX_Step");
    }

    /// <summary>The pin jumps onto what it is going to do something with.</summary>
    public Task BeginNodeInteractionAsync(Vector3 node) => JumpAsync(node);

    /// <summary>The pin jumps back to where it came from.</summary>
    public Task EndNodeInteractionAsync(Vector3 tile)
    {
        Play(_jumpOut, _player.WorldPosition);
        return JumpAsync(tile);
    }

    public void NodeCompleted(Vector3 node, bool isBattle)
    {
        Play(isBattle ? _battleNodeCompleted : _nodeCompleted, node);
        Sound("SFX_Stamp");
    }

    /// <summary>Fire flares and water splashes: each thing knows its own way.</summary>
    public void PuzzleMoved(Vector3 node, PuzzleNodeAnimation? thing)
    {
        Play(thing?.Effect ?? _nodeCompleted, node);
        Sound(thing?.Sound ?? "SFX_Lever");
    }

    public void FogCleared(IEnumerable<Vector3> tiles)
    {
        foreach (var tile in tiles) Play(_fogDissipation, tile);
        Sound("SFX_FogLifts");
    }

    /// <summary>It will not move.</summary>
    public async Task AttemptInteractionFailedAsync()
    {
        Sound("SFX_Refused");
        await _player.Shake(.2f, .3f).WhenStopped();
    }

    /// <summary>The touch was felt, but leads nowhere.</summary>
    public void NoWay(Vector3 place)
    {
        Play(_dust, place);
        Sound("SFX_NoWay");
    }

    public void Sound(string id) => _audio?.Events.Play(id);

    Task JumpAsync(Vector3 to)
    {
        Tweens.Kill(_player);
        return _player.JumpTo(to, .8f, JumpTime).WhenStopped();
    }

    void Play(VfxController effect, Vector3 place)
    {
        if (!_pools.TryGetValue(effect, out var pool)) _pools[effect] = pool = new(effect, _poolRoot, null, 0, null);
        pool.LeaseWithAutoRecycle(null, place).Owner.SetLayerInTree(Owner.Layer);
    }
}
