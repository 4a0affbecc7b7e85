namespace Corvel.Common.Effects;

/// <summary>Something on its way from a reward to the place that counts it.</summary>
public abstract class AnimateFlyingMovement : Component
{
    Action? _onComplete;
    IAddressableResourceService? _addressableResourceService;
    IResourceLoader<Sprite>? _loader;
    SceneObject? _loadedEffect;

    /// <summary>Counts what was shown here, so that a picture that comes late knows that its time is over.</summary>
    int _visual;

    public FlyingMovementTarget Target { get; private set; } = null!;

    public Image? Image => field ??= Get<Image>();

    /// <summary>Shows a picture. Each flight has a loader of its own, which lets go of the picture with the flight.</summary>
    public async Task LoadSprite(IResourceLoader<Sprite> loader, string path)
    {
        var visual = ++_visual;
        await loader.Load(Image, path);
        if (visual != _visual || Image is not { IsAlive: true } image)
        {
            loader.Dispose();
            return;
        }
        _loader = loader;
        image.Sprite = loader.Resource;
        image.Enabled = true;
    }

    /// <summary>Shows a moving effect.</summary>
    public async Task LoadEffect(IAddressableResourceService addressableResourceService, string path)
    {
        var visual = ++_visual;
        var effect = await addressableResourceService.InstantiateAsync(path, Owner, CancellationToken.None);
        if (visual != _visual || !IsAlive)
        {
            addressableResourceService.ReleaseResource(effect);
            return;
        }
        (_addressableResourceService, _loadedEffect) = (addressableResourceService, effect);
    }

    /// <summary>The last moment of a flight that nobody called off.</summary>
    public void MovementComplete()
    {
        CancelAnimation();
        var complete = _onComplete;
        _onComplete = null;
        complete?.Invoke();
    }

    /// <summary>Ends the flight here; the target no longer waits for it.</summary>
    public void CancelAnimation()
    {
        DeleteEffect();
        Target.ReachedBy(this);
    }

    protected void InitializeBase(FlyingMovementTarget target, Action? onComplete)
    {
        (Target, _onComplete) = (target, onComplete);
        target.TargetedBy(this);
    }

    protected override void OnDestroyed() => DeleteEffect();

    void DeleteEffect()
    {
        _visual++;
        if (_loadedEffect is not null) _addressableResourceService!.ReleaseResource(_loadedEffect);
        _loadedEffect = null;
        Image?.Sprite = null;
        Image?.Enabled = false;
        _loader?.Dispose();
        _loader = null;
    }
}
