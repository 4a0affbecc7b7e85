namespace Corvel.Battle.HUD;

using System.Numerics;
using Corvel.Common;
using Corvel.Engine;
using Corvel.Extensions;
using Corvel.Model;
using Orlend.Sdk.Globalization;
using Orlend.Sdk.Ioc;

/// <summary>Rides along with the number of a hit and says why it is large or small.</summary>
public sealed class DamageTypeTextEffectController : Component
{
    [Inject] ILocalizationProvider LocalizationProvider = null!;
    [Inject] BattleAssetManager AssetManager = null!;

    [Setting] Text TitleText = null!;
    [Setting] float FadeTime = 0.5f;
    [Setting] float FastFadeTime = 0.2f;
    [Setting] string _localizationTextId = "";
    [Setting] Image? _weaknessGemImage;

    /// <summary>How much further away it stands from the number of the heaviest hit.</summary>
    [Setting] Vector2 _maxDynamicOffset;

    Rectangle _rectTransform = null!;
    Vector3 _originalScale;
    Rectangle? _followedTarget;
    INormalizedValueProvider? _normalizedValueProvider;
    Vector2 _targetOffset;
    TweenSequence? FadeSequence;
    Action<DamageTypeTextEffectController>? _onEnd;

    public void InitText(FactionColor sourceFaction)
    {
        TitleText.Color = FactionVisualColors.GetVisualColor(sourceFaction);
        TitleText.Value = LocalizationProvider.Get(_localizationTextId);
        Follow();
        Owner.LocalScale = _originalScale;
        if (_weaknessGemImage is null) return;
        _weaknessGemImage.Color = Color.White;
        _weaknessGemImage.Sprite = AssetManager.GetGemSprite(sourceFaction);
    }

    public void StartFollowingTarget(
        Rectangle targetToFollow, INormalizedValueProvider? normalizedValueProvider, Vector2 targetOffset, Action<DamageTypeTextEffectController> onEnd)
    {
        (_followedTarget, _normalizedValueProvider, _targetOffset, _onEnd) = (targetToFollow, normalizedValueProvider, targetOffset, onEnd);
        Follow();
    }

    public void RemoveFollowedTarget() => (_followedTarget, _normalizedValueProvider) = (null, null);

    /// <summary>Fades together with the number.</summary>
    public void StartFadeSequence() => StartFadeOutSequence(FadeTime);

    /// <summary>Makes room for the label of the next hit.</summary>
    public void StartFastFadeSequence() => StartFadeOutSequence(FastFadeTime);

    public void StartFadeOutSequence(float fadeTime)
    {
        FadeSequence?.Kill();
        FadeSequence = new TweenSequence { Target = this }.Append(TitleText.DoColor(TitleText.Color.WithAlpha(0), fadeTime));
        if (_weaknessGemImage is not null) FadeSequence.Join(_weaknessGemImage.DoColor(_weaknessGemImage.Color.WithAlpha(0), fadeTime));
        FadeSequence.OnComplete = () =>
        {
            FadeSequence = null;
            var end = _onEnd;
            _onEnd = null;
            end?.Invoke(this);
        };
    }

    protected override void OnWake()
    {
        _rectTransform = Owner.GetOrAdd<Rectangle>();
        _originalScale = Owner.LocalScale;
        TitleText.OwnMaterial();
    }

    protected override void OnEnabled() => TitleText.Color = Color.White;

    protected override void OnUpdate() => Follow();

    protected override void OnDisabled()
    {
        FadeSequence?.Kill();
        FadeSequence = null;
        RemoveFollowedTarget();
    }

    void Follow()
    {
        if (_followedTarget is null) return;
        var place = _followedTarget.AnchoredPosition + _targetOffset;
        if (_normalizedValueProvider is not null) place += _maxDynamicOffset * Math.Clamp(_normalizedValueProvider.NormalizedValue, 0, 1);
        _rectTransform.AnchoredPosition = place;
    }
}
