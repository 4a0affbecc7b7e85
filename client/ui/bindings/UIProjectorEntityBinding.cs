namespace Corvel.UI;

/// <summary>Lets the <see cref="UIProjector"/> beside it show whoever lives at an address.</summary>
public sealed class UIProjectorEntityBinding : ImmutableBindingBase, IFetching
{
    [Inject] IAddressableResourceService _addressableResourceService = null!;

    UIProjector? _uiProjector;
    LoadedResource<SceneObject> _entity;
    string? _bindEntityId;

    /// <summary>Begins anew when the same one is bound again.</summary>
    public bool RestartAnimationOnBind { get; set; }

    public bool IsFetching { get; private set; }

    public override IReadOnlyList<Type> ExpectedTypes { get; } = [typeof(string)];

    public override void FinalizeView() => Cleanup();

    protected override void InternalBind()
    {
        var id = GetValueFromDataContext<string>();
        _uiProjector ??= Get<UIProjector>() ?? throw new InvalidOperationException($"There is no projector at {this.GetFullPathInHierarchy()}");
        if (id != _bindEntityId) ShowAsync(id, _uiProjector).Forget();
        else if (RestartAnimationOnBind) _uiProjector.RestartAnimationState();
    }

    protected override void OnDestroyed()
    {
        base.OnDestroyed();
        Cleanup();
    }

    /// <summary>What arrives after another one was asked for goes back at once.</summary>
    async Task ShowAsync(string? id, UIProjector projector)
    {
        Cleanup();
        _bindEntityId = id;
        if (string.IsNullOrEmpty(id)) return;
        IsFetching = true;
        LoadedResource<SceneObject> loaded;
        try
        {
            loaded = await _addressableResourceService.LoadResource<SceneObject>(id, null, CancellationToken.None);
        }
        catch (Exception) when (_bindEntityId == id)
        {
            Cleanup();
            throw;
        }
        if (_bindEntityId != id || !IsAlive)
        {
            loaded.Dispose();
            return;
        }
        // Whoever was asked for, left and asked for again comes twice.
        _entity.Dispose();
        (_entity, IsFetching) = (loaded, false);
        projector.EntityReference = loaded.Asset;
    }

    void Cleanup()
    {
        _uiProjector?.EntityReference = null;
        _entity.Dispose();
        (_entity, _bindEntityId, IsFetching) = (default, null, false);
    }
}
