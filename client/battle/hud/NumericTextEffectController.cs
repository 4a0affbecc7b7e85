/*
 * Runs one floating number from its first value through its rise to its fade, and reports the
 * start and the end of the fade through callbacks. InitText sets the value, StartMoveSequence
 * starts the rise and the countdown, and OnUpdate begins the fade when the countdown runs out.
 * RefreshText adds to the number and winds the countdown back, while StartFastFadeSequence cuts in
 * with a shorter fade. OnDisabled clears tweens, callbacks and countdown, so StartMoveSequence is
 * needed again after each time it was disabled.
 */
namespace Corvel.Battle.HUD;

using System.Numerics;

/// <summary>A number that rises from a fighter and fades. While it is seen, more can be added to it.</summary>
public class NumericTextEffectController : Component
{
    [Inject] MetricPrefixFormatter _metricPrefixFormatter = null!;
    [Inject] protected ILocalizationProvider LocalizationProvider = null!;
    [Inject] protected BattleAssetManager AssetManager = null!;

    [Setting] protected Text? TitleText;
    [Setting] protected Text NumericText = null!;
    [Setting] protected float FadeTime = 0.5f;
    [Setting] float _fastFadeTime = 0.3f;
    [Setting] protected float _underlayColorMultiplier = 0.33f;

    protected float CurrentEffectLifetimeLeft;
    protected float OriginalEffectLifetime;
    protected TweenSequence? FadeSequence;
    protected FixedPoint MaxHealth;

    Rectangle? _rectTransform;
    int _currentValue;
    Action<NumericTextEffectController>? _onFadeOutStarted, _onEnd;

    public int CurrentValue
    {
        get => _currentValue;
        set
        {
            // Set the value through here and not through the field, or the shown text falls
            // behind.
            _currentValue = value;
            NumericText.Value = _metricPrefixFormatter.Truncate3MainDigits(value);
        }
    }

    public Rectangle CacheRectTransform => _rectTransform ??= Owner.GetOrAdd<Rectangle>();

    public float FadeSeconds => FadeTime;

    /// <param name="enemy">The number belongs to an enemy, not to a hero.</param>
    public virtual void InitText(FixedPoint maxHealth, FixedPoint initialValue, FactionColor sourceFaction, FactionAdvantage factionAdvantage, bool enemy)
    {
        CurrentValue = (int)initialValue;
        MaxHealth = maxHealth;
    }

    public virtual void RefreshText(FixedPoint additionalValue, FactionColor sourceFaction, FactionAdvantage factionAdvantage, bool enemy)
    {
        // The amount becomes a whole number before it is added, so fractions of several hits never
        // add up to a point.
        CurrentValue += (int)additionalValue;
        // The full time starts again: with 1 second in all and 0.2 left, the number gets 1 second
        // more.
        CurrentEffectLifetimeLeft = OriginalEffectLifetime;
    }

    /// <param name="onEnd">Called once when the number has faded.</param>
    public void StartMoveSequence(float positionOffset, float textMoveTime, Action<NumericTextEffectController> onEnd)
    {
        _onEnd = onEnd;
        CurrentEffectLifetimeLeft = OriginalEffectLifetime = textMoveTime;
        // The goal is counted from where the number stands now, so it has to be in place before
        // this call.
        CacheRectTransform.DoAnchoredPosition(CacheRectTransform.AnchoredPosition + new Vector2(0, positionOffset), textMoveTime).Ease = Ease.OutCubic;
    }

    public void SetOnFadeStartedCallback(Action<NumericTextEffectController> onFadeStarted) => _onFadeOutStarted = onFadeStarted;

    /// <summary>The fighter has gone, and somebody else may take its place.</summary>
    public void StartFastFadeSequence()
    {
        // Two fades must not drive the same colour; the new one goes on from the alpha reached so
        // far.
        FadeSequence?.Kill();
        StartFadeOutSequence(_fastFadeTime);
    }

    protected virtual void StartFadeOutSequence(float fadeTime)
    {
        FadeSequence = new TweenSequence { Target = this }.Append(NumericText.DoColor(NumericText.Color.WithAlpha(0), fadeTime));
        if (TitleText is { IsActiveAndEnabled: true })
            FadeSequence.Join(TitleText.DoColor(TitleText.Color.WithAlpha(0), fadeTime));
        // The field is emptied before the callback runs, so a callback that disables this
        // component finds no finished sequence to kill.
        FadeSequence.OnComplete = () =>
        {
            FadeSequence = null;
            CallOnce(ref _onEnd);
        };
        // Comes last, when FadeSequence is already set and OnDisabled could stop it if the
        // callback sends the number away.
        CallOnce(ref _onFadeOutStarted);
    }

    protected override void OnWake()
    {
        NumericText.OwnMaterial();
        TitleText?.OwnMaterial();
    }

    protected override void OnEnabled()
    {
        // A finished fade leaves the alpha at 0, and a reused number would stay invisible without
        // this.
        NumericText.Color = Color.White;
        TitleText?.Color = Color.White;
    }

    protected override void OnUpdate()
    {
        // An original lifetime of 0 means that no countdown has been started since the last
        // disabling.
        if (OriginalEffectLifetime <= 0 || CurrentEffectLifetimeLeft <= 0) return;
        CurrentEffectLifetimeLeft -= Time.Delta;
        if (CurrentEffectLifetimeLeft <= 0 && FadeSequence is null) StartFadeOutSequence(FadeTime);
    }

    /// <summary>A number that is sent back to its pool early takes nothing along to its next owner.</summary>
    protected override void OnDisabled()
    {
        FadeSequence?.Kill();
        FadeSequence = null;
        // The rise is kept in no field, so it is found by the rectangle that it moves.
        Tweens.Kill(CacheRectTransform);
        (_onFadeOutStarted, _onEnd) = (null, null);
        // Enough to stop OnUpdate, even if some of the current lifetime is left.
        OriginalEffectLifetime = 0;
    }

    protected void SetLetters(Texture face, Color underlay)
    {
        NumericText.SetFace(face);
        NumericText.SetUnderlay(underlay, _underlayColorMultiplier);
        TitleText?.SetFace(face);
        TitleText?.SetUnderlay(underlay, _underlayColorMultiplier);
    }

    void CallOnce(ref Action<NumericTextEffectController>? callback)
    {
        // Emptied before the call, so a second call does nothing and a callback set meanwhile is
        // not wiped out.
        var taken = callback;
        callback = null;
        taken?.Invoke(this);
    }
}
