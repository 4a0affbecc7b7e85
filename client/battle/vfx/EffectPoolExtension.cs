/*
 * Leases an effect from a pool and hands its Init a callback that recycles it into that same pool,
 * so the caller need not give it back. The overloads differ in the kind of pool and in how the
 * variant is chosen, and all but the one for faction colours end in one of the two Start methods.
 * That one also runs an action of the caller and passes on the colours.
 */
namespace Corvel.Common.Effects;

using Corvel.Battle;
using System.Numerics;

/// <summary>Leases effects that find their own way back to their pool when they are over.</summary>
public static class EffectPoolExtension
{
    public static T LeaseWithAutoRecycle<T>(this ObjectPool<T> pool, SceneObject? attachTo, Vector3? worldPosition = null) where T : VfxController =>
        Start(pool.Lease(attachTo), pool.Recycle, worldPosition);

    public static T LeaseWithAutoRecycle<T, TEnum>(this EnumVariantPool<T, TEnum> pool, TEnum value, SceneObject? attachTo, Vector3? worldPosition = null)
        where T : VfxController where TEnum : struct, Enum =>
        Start(pool.Lease(value, attachTo), pool.Recycle, worldPosition);

    public static T LeaseWithAutoRecycle<T>(this VariantPoolDictionary<T> pool, string variant, SceneObject? attachTo, Vector3? worldPosition = null)
        where T : VfxController =>
        Start(pool.Lease(variant, attachTo), pool.Recycle, worldPosition);

    public static AnchoredVfxController LeaseWithAutoRecycle(this ObjectPool<AnchoredVfxController> pool, SceneObject? attachTo, Vector3? worldPosition = null) =>
        Start(pool.Lease(attachTo), pool.Recycle, worldPosition);

    public static AnchoredVfxController LeaseWithAutoRecycle<TEnum>(
        this EnumVariantPool<AnchoredVfxController, TEnum> pool, TEnum value, SceneObject? attachTo, Vector3? worldPosition = null) where TEnum : struct, Enum =>
        Start(pool.Lease(value, attachTo), pool.Recycle, worldPosition);

    public static AnchoredVfxController LeaseWithAutoRecycle(
        this VariantPoolDictionary<AnchoredVfxController> pool, string variant, SceneObject? attachTo, Vector3? worldPosition = null) =>
        Start(pool.Lease(variant, attachTo), pool.Recycle, worldPosition);

    /// <param name="onEnd">Called before the effect goes back.</param>
    public static FactionColorVfxController LeaseWithAutoRecycle(
        this ObjectPool<FactionColorVfxController> pool, SceneObject attachTo, Action? onEnd, params ReadOnlySpan<FactionColor> colors)
    {
        var effect = pool.Lease(attachTo);
        // The number of colours must equal the number of colour sources in the template, or Init
        // throws. The caller's action runs while the effect is still leased.
        effect.Init(() =>
        {
            onEnd?.Invoke();
            pool.Recycle(effect);
        }, colors);
        return effect;
    }

    static T Start<T>(T effect, Action<T> recycle, Vector3? worldPosition) where T : VfxController
    {
        effect.Init(() => recycle(effect));
        // Placed in world space after the lease, so the parent does not shift it; without a
        // position the effect stays where the lease left it.
        if (worldPosition is { } place) effect.Owner.WorldPosition = place;
        return effect;
    }

    /// <summary>
    /// Takes the same steps as the generic Start, for anchored effects; a change to one belongs in
    /// both.
    /// </summary>
    static AnchoredVfxController Start(AnchoredVfxController effect, Action<AnchoredVfxController> recycle, Vector3? worldPosition)
    {
        effect.Init(() => recycle(effect));
        if (worldPosition is { } place) effect.Owner.WorldPosition = place;
        return effect;
    }
}
