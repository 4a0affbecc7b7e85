namespace Corvel.UI;

/// <summary>Shows an object made from the asset that the view model refers to.</summary>
public sealed class AddressableSceneObjectInstantiateBinding : BindingBase
{
    AddressableInstance? _instance;

    [Inject] IAddressableResourceService? _resources = null;

    public override IReadOnlyList<Type> ExpectedTypes { get; } = [typeof(AssetReference)];

    public override void Bind()
    {
        _instance ??= new(Owner);
        if (GetValueFromDataContext<AssetReference>() is { } asset) ShowAsync(_instance, asset.Key).Forget();
        else _instance.Release();
    }

    protected override void OnDestroyed()
    {
        base.OnDestroyed();
        _instance?.Release();
    }

    async Task ShowAsync(AddressableInstance instance, string address) => (await instance.ShowAsync(address, _resources!))?.SetActive(true);
}
