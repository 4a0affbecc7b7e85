/*
 * Lets callers lease by enumeration value while a VariantPoolDictionary, keyed by the names of the
 * values, does the work. Wait for LoadingTask before the first lease.
 */
namespace Corvel.Battle;

/// <summary>A pool for each value of an enumeration; every one of them must have a template.</summary>
public sealed class EnumVariantPool<TPrefab, TEnum> : IDisposable where TPrefab : Component where TEnum : struct, Enum
{
    readonly VariantPoolDictionary<TPrefab> _variantPoolDictionary;

    public EnumVariantPool(string pathTemplate, SceneObject poolRoot, IAddressableResourceService service, IocContainer? instanceInjector) =>
        _variantPoolDictionary = new(pathTemplate, Enum.GetNames<TEnum>().ToHashSet(), poolRoot, service, errorTolerant: false, instanceInjector);

    public Task LoadingTask => _variantPoolDictionary.LoadingTask;

    /// <summary>
    /// The value's name is the key. A number cast to the enumeration without a name would give its
    /// digits, which are not among the keys.
    /// </summary>
    public TPrefab Lease(TEnum value, SceneObject? attachTo) => _variantPoolDictionary.Lease(value.ToString(), attachTo);

    public void Recycle(TPrefab instance) => _variantPoolDictionary.Recycle(instance);

    public void Dispose() => _variantPoolDictionary.Dispose();
}
