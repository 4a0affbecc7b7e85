namespace Corvel.UI;

using Corvel.Assets;
using Corvel.Engine;
using Orlend.Sdk.Ioc;

/// <summary>Shows an object made from the asset that the view model refers to.</summary>
public sealed class AddressableSceneObjectInstantiateBinding : BindingBase
{
    AddressableInstance? instance;

    [Inject] IAddressableResourceService? resources = null;

    public override IReadOnlyList<Type> ExpectedTypes { get; } = [typeof(AssetReference)];

    public override void Bind()
    {
        instance ??= new(Owner);
        if (GetValueFromDataContext<AssetReference>() is { } asset) ShowAsync(instance, asset.Key).Forget();
        else instance.Release();
    }

    protected override void OnDestroyed()
    {
        base.OnDestroyed();
        instance?.Release();
    }

    async Task ShowAsync(AddressableInstance instance, string address) => (await instance.ShowAsync(address, resources!))?.SetActive(true);
}
