namespace Corvel.Battle;

/// <summary>The place that the mission's battle is fought in.</summary>
public sealed class BattleBackgroundBehaviour : Component, INotifyInjection
{
    [Inject] PlayerModel _playerModel = null!;
    [Inject] IAddressableResourceService _addressableResourceService = null!;

    SceneObject? _background;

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
        var background = await _addressableResourceService.InstantiateAsync(
            _playerModel.CurrentMission.BattleBackgroundPrefab!, null, CancellationToken.None);
        if (!IsAlive)
        {
            _addressableResourceService.ReleaseResource(background);
            return;
        }
        _background = background;
        _background?.SetParent(Owner);
    }
}
