/*
 * Shows one projectile as a gem with a trail, or as nothing visible when other effects stand for
 * it. Instances are reused, so each flight begins with InitVisible or InitInvisible, which clear
 * what the last one left, and ends with FinishProjectile, which gives back the trail and raises
 * OnComplete. Handlers and the fade have to be set between the two.
 */
namespace Corvel.Battle.Match3;

using System.Numerics;

/// <summary>A match on its flight: the gem that it was made of, with a trail. One that hits nothing fades on its way.</summary>
public sealed class GemProjectileController : Component, INotifyInjection
{
    const string SortingLayer = "TileEffect";

    /// <summary>A missed gem pales from the first moment.</summary>
    const float FadeHeadStart = 0.1f;

    [Inject] IocContainer _iocContainer = null!;
    [Inject] BattleVfxManager _battleVfxManager = null!;
    [Inject] IAddressableResourceService _addressableResourceService = null!;
    [Inject] IGemAbilityOwnerProvider _gemAbilityOwnerProvider = null!;

    [Setting] GemVisuals _gemVisuals = null!;
    [Setting] Curve _missedGemFadeCurve = new();

    EffectAnimatorController? _leasedTrail;
    /// <summary>
    /// Set back to default once disposed, so that a later release or OnDestroyed does not dispose
    /// of the same resource again.
    /// </summary>
    LoadedResource<AnimatorOverride> _trailAnimation;
    Vector3 _startPosition;
    Vector3 _endPosition;
    bool _fadeOut;
    SpriteRenderer[] _gemRenderers = [];
    SpriteRenderer[] _trailRenderers = [];
    /// <summary>
    /// Matches _gemRenderers index by index; the fade starts from these colours.
    /// </summary>
    Color[] _originalRendererColors = [];

    /// <summary>The projectile has done what it had to do. Forgotten at each new start.</summary>
    public event Action? OnComplete;

    public void OnDependencyInjectionCompleted() => _iocContainer.Inject(_gemVisuals);

    public void InitVisible(GemProjectile gemProjectile, Vector2 gemSize)
    {
        // A missed gem ends its flight faded. White comes first, then the visuals set their own
        // look, and only then are the colours stored; otherwise the faded ones could be kept as
        // originals.
        foreach (var renderer in _gemRenderers) renderer.Color = Color.White;
        _gemVisuals.Owner.SetActive(true);
        _gemVisuals.Init(CreateMockGemFromProjectile(gemProjectile), new(gemSize, 0));
        _gemVisuals.EnablePassiveVisualsIfNecessary();
        _originalRendererColors = [.. _gemRenderers.Select(renderer => renderer.Color)];
        // Not awaited: the gem flies without a trail until the animation has loaded.
        SetupGemTrail(gemProjectile.Faction).Forget();
        Init();
    }

    /// <summary>For a match so large that its effects show the flight.</summary>
    public void InitInvisible()
    {
        _gemVisuals.Owner.SetActive(false);
        Init();
    }

    /// <summary>
    /// Drops handlers and fade of the last flight, so OnComplete and EnableFadeOut must come after
    /// it.
    /// </summary>
    public void Init()
    {
        OnComplete = null;
        _fadeOut = false;
    }

    public void EnableFadeOut(Vector2 startPosition, Vector2 endPosition) =>
        (_startPosition, _endPosition, _fadeOut) = (new(startPosition, 0), new(endPosition, 0), true);

    public void FinishProjectile()
    {
        ReleaseTrailObjects();
        OnComplete?.Invoke();
    }

    public void ReleaseTrailObjects()
    {
        _trailAnimation.Dispose();
        _trailAnimation = default;
        // The trail goes back to a shared pool, so the fade must not stay on it.
        foreach (var renderer in _trailRenderers) renderer.Color = Color.White;
        _trailRenderers = [];
        if (_leasedTrail is not null) _battleVfxManager.GemProjectileTrailVfxPool.Recycle(_leasedTrail);
        _leasedTrail = null;
    }

    protected override void OnWake()
    {
        _gemRenderers = [.. _gemVisuals.Owner.AllInChildren<SpriteRenderer>()];
        foreach (var renderer in _gemRenderers) renderer.SortingLayer = SortingLayer;
    }

    protected override void OnUpdate()
    {
        if (!_fadeOut) return;
        // The share of the way still ahead: 1 at the start, 0 at the end. Halfway it is 0.5, and
        // the curve is read at 1 - 0.5 + 0.1 = 0.6.
        var left = Vector3.Distance(_endPosition, Owner.WorldPosition) / Vector3.Distance(_endPosition, _startPosition);
        var faded = Math.Clamp(_missedGemFadeCurve.At(1 - left + FadeHeadStart), 0, 1);
        for (var i = 0; i < _gemRenderers.Length; i++)
            _gemRenderers[i].Color = Color.Lerp(_originalRendererColors[i], Color.Clear, faded);
        foreach (var renderer in _trailRenderers) renderer.Color = Color.White.WithAlpha(1 - faded);
    }

    protected override void OnDestroyed() => _trailAnimation.Dispose();

    async Task SetupGemTrail(FactionColor faction)
    {
        ReleaseTrailObjects();
        var animation = await _addressableResourceService.LoadResource<AnimatorOverride>($"Battle/AttackGemTrail_{faction}", this, CancellationToken.None);
        _trailAnimation = animation;
        _leasedTrail = _battleVfxManager.GemProjectileTrailVfxPool.Lease(Owner);
        _leasedTrail.Init(animation.Asset);
        // Inactive renderers are taken too, so that parts switched on later fade with the rest.
        _trailRenderers = [.. _leasedTrail.Owner.AllInChildren<SpriteRenderer>(includeInactive: true)];
    }

    Gem CreateMockGemFromProjectile(GemProjectile gemProjectile)
    {
        var gem = new Gem(gemProjectile.Faction);
        gem = gemProjectile.EmpoweredOrCrackedStatus switch
        {
            EmpoweredOrCrackedStatus.Cracked => gem.CopyAsCracked(),
            EmpoweredOrCrackedStatus.Empowered => gem.CopyAsEmpowered(),
            _ => gem,
        };
        // Only a projectile with exactly one ability owner can show that owner; with none or
        // several the plain gem stays. The definition is found by the part of the local id before
        // the first dash: "abc-2" looks up "abc".
        if (gemProjectile.IncludedGemAbilityOwnerLocalIds is not [var owner]) return gem;
        // What helps the team shows on the heroes; only what harms enemies is carried to them.
        var definition = _gemAbilityOwnerProvider.GemAbilityOwnerDefinitionById(owner.Split('-')[0]);
        return definition.IsBuff ? gem : gem.CopyAsNewAbilityOwner(definition.Id);
    }
}
