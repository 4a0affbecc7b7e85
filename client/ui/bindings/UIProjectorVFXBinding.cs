namespace Corvel.UI;

/// <summary>Lets the <see cref="UIProjector"/> beside it show the effect at an address. The old one stays until the new one is there.</summary>
public sealed class UIProjectorVFXBinding : ImmutableBindingBase
{
    [Inject] IAddressableResourceService _addressableResourceService = null!;

    UIProjector? _uiProjector;
    LoadedResource<SceneObject> _effect;
    string? _bindVFXId;

    public override IReadOnlyList<Type> ExpectedTypes { get; } = [typeof(string)];

    public override void FinalizeView() => Cleanup();

    protected override void InternalBind()
    {
        var id = GetValueFromDataContext<string>();
        _uiProjector ??= Get<UIProjector>() ?? throw new InvalidOperationException($"There is no projector at {this.GetFullPathInHierarchy()}");
        if (id != _bindVFXId) ShowAsync(id, _uiProjector).Forget();
    }

    protected override void OnDestroyed()
    {
        base.OnDestroyed();
        Cleanup();
    }

    /// <summary>What arrives after another one was asked for goes back at once.</summary>
    async Task ShowAsync(string? id, UIProjector projector)
    {
        _bindVFXId = id;
        var loaded = string.IsNullOrEmpty(id) ? default : await _addressableResourceService.LoadResource<SceneObject>(id, null, CancellationToken.None);
        if (_bindVFXId == id && IsAlive)
        {
            projector.VFXReference = loaded.Asset;
            (loaded, _effect) = (_effect, loaded);
        }
        loaded.Dispose();
    }

    void Cleanup()
    {
        _uiProjector?.VFXReference = null;
        _effect.Dispose();
        (_effect, _bindVFXId) = (default, null);
    }
}
