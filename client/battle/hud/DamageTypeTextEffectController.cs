/*
 * Shows a word, with a gem picture where one is set, at a fixed offset from a number. InitText
 * fills it, StartFollowingTarget attaches it, and each update copies the number's anchored
 * position, so both should share a parent. A fade, slow or fast, ends in the onEnd callback, with
 * which the caller can return the label to its pool.
 */
namespace Corvel.Battle.HUD;

using System.Numerics;

/// <summary>Rides along with the number of a hit and says why it is large or small.</summary>
public sealed class DamageTypeTextEffectController : Component
{
    [Inject] ILocalizationProvider _localizationProvider = null!;
    [Inject] BattleAssetManager _assetManager = null!;

    [Setting] Text _titleText = null!;
    [Setting] float _fadeTime = 0.5f;
    [Setting] float _fastFadeTime = 0.2f;
    [Setting] string _localizationTextId = "";
    [Setting] Image? _weaknessGemImage;

    Rectangle _rectTransform = null!;
    Vector3 _originalScale;
    Rectangle? _followedTarget;
    Vector2 _targetOffset;
    TweenSequence? _fadeSequence;
    Action<DamageTypeTextEffectController>? _onEnd;

    public void InitText(FactionColor sourceFaction)
    {
        _titleText.Value = _localizationProvider.Get(_localizationTextId);
        Follow();
        Owner.LocalScale = _originalScale;
        if (_weaknessGemImage is null) return;
        // An earlier fade may have left the gem transparent; the word gets its colour back in
        // OnEnabled.
        _weaknessGemImage.Color = Color.White;
        _weaknessGemImage.Sprite = _assetManager.GetGemSprite(sourceFaction);
    }

    public void StartFollowingTarget(Rectangle targetToFollow, Vector2 targetOffset, Action<DamageTypeTextEffectController> onEnd)
    {
        (_followedTarget, _targetOffset, _onEnd) = (targetToFollow, targetOffset, onEnd);
        Follow();
    }

    /// <summary>
    /// Without a target Follow does nothing, so the label stays at its last place.
    /// </summary>
    public void RemoveFollowedTarget() => _followedTarget = null;

    /// <summary>Fades together with the number.</summary>
    public void StartFadeSequence() => StartFadeOutSequence(_fadeTime);

    /// <summary>Makes room for the label of the next hit.</summary>
    public void StartFastFadeSequence() => StartFadeOutSequence(_fastFadeTime);

    public void StartFadeOutSequence(float fadeTime)
    {
        // A fast fade may replace a slow one that is already running; it goes on from the alpha
        // reached so far.
        _fadeSequence?.Kill();
        _fadeSequence = new TweenSequence { Target = this }.Append(_titleText.DoColor(_titleText.Color.WithAlpha(0), fadeTime));
        if (_weaknessGemImage is not null)
            _fadeSequence.Join(_weaknessGemImage.DoColor(_weaknessGemImage.Color.WithAlpha(0), fadeTime));
        _fadeSequence.OnComplete = () =>
        {
            // Both fields are cleared before the callback runs, because the callback may recycle
            // the label or give it a new use. Clearing them afterwards could wipe out what that
            // use has set.
            _fadeSequence = null;
            var end = _onEnd;
            _onEnd = null;
            end?.Invoke(this);
        };
    }

    protected override void OnWake()
    {
        _rectTransform = Owner.GetOrAdd<Rectangle>();
        _originalScale = Owner.LocalScale;
        _titleText.OwnMaterial();
    }

    protected override void OnEnabled() => _titleText.Color = Color.White;

    protected override void OnUpdate() => Follow();

    protected override void OnDisabled()
    {
        _fadeSequence?.Kill();
        _fadeSequence = null;
        // A label that is used again must not jump to the number it followed before.
        RemoveFollowedTarget();
    }

    void Follow()
    {
        if (_followedTarget is not null)
            _rectTransform.AnchoredPosition = _followedTarget.AnchoredPosition + _targetOffset;
    }
}
