namespace Corvel.UI;

using System.Numerics;
using EffectPool = Corvel.Battle.ObjectPool<VfxController>;

/// <summary>A few sparks wherever the player touches the screen.</summary>
public sealed class TapEffectController : Component
{
    EffectPool? _tapEffectPool;

    public SceneObject TapEffect { get; set; } = null!;

    public void Tap(Vector3 position)
    {
        var effect = _tapEffectPool!.Lease(Owner);
        effect.Owner.WorldPosition = position with { Z = 0 };
        effect.Init(() => _tapEffectPool.Recycle(effect));
        effect.Emit(1);
    }

    protected override void OnStart() => _tapEffectPool = new(TapEffect.Get<VfxController>()!, Owner, null, 1, null);

    /// <summary>Only the first finger, and only where it comes down.</summary>
    protected override void OnUpdate()
    {
        if (Input.Touches is [{ Phase: TouchPhase.Began } touch, ..])
            Tap(Owner.InParents<Canvas>()!.ToWorld(touch.Position));
    }
}
