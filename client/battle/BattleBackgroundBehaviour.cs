namespace Corvel.Battle;

/// <summary>The place that the mission's battle is fought in.</summary>
public sealed class BattleBackgroundBehaviour : Component, INotifyInjection, IFetching
{
    [Inject] PlayerModel _playerModel = null!;
    [Inject] IAddressableResourceService _addressableResourceService = null!;

    SceneObject? _background;

    public bool IsFetching { get; private set; }

    public void OnDependencyInjectionCompleted() => LoadAsync().Forget();

    public void ReleaseResource()
    {
        if (_background is not null) _addressableResourceService.ReleaseResource(_background);
        _background = null;
    }

    protected override void OnDestroyed() => ReleaseResource();

    async Task LoadAsync()
    {
        ReleaseResource();
        IsFetching = true;
        SceneObject? background;
        try
        {
            background = await _addressableResourceService.InstantiateAsync(
                _playerModel.CurrentMission.BattleBackgroundPrefab!, null, CancellationToken.None);
        }
        finally
        {
            IsFetching = false;
        }
        if (!IsAlive)
        {
            _addressableResourceService.ReleaseResource(background);
            return;
        }
        _background = background;
        _background?.SetParent(Owner);
    }
}
