/*
 * Dresses and animates a damage number. InitText starts it and RefreshText adds a hit, with the
 * sum kept by the base class; both call Dress, which sets splat, letters and resting size after
 * the latest hit. Punch bounces from the current size and back, so it has to come after Dress. A
 * gate, shut by InitText and by an animated refresh until the frame ends, keeps further hits of
 * that frame from starting new animations. The base class's fade is extended here to the splat and
 * its shadow.
 */
namespace Corvel.Battle.HUD;

using System.Numerics;

/// <summary>How much a hit has taken. Hits that follow quickly add up to one growing number.</summary>
public class DamageTextController : NumericTextEffectController
{
    [Setting] protected Image? Splat;
    [Setting] protected Image? SplatShadow;
    [Setting] float _strongScaleMultiplier = 1.2f;
    [Setting] float _weakScaleMultiplier = 0.75f;
    [Setting] Color _weakColor = Color.White;
    [Setting] float _damageRefreshScaleSize = 1.5f;
    [Setting] float _damageRefreshScaleHalfDuration = 0.05f;

    /// <summary>The sizes of the smallest and of the heaviest hit on an enemy.</summary>
    [Setting] protected Vector3 MinScale = Vector3.One;
    [Setting] protected Vector3 MaxScale = Vector3.One;

    /// <summary>Several hits of one frame bounce the number once.</summary>
    protected bool AllowRefreshAnimation = true;
    protected Vector3 OriginalScale;

    Color _splatShadowOriginalColor;
    bool _spawnedByEnemy;
    TweenSequence? _flash, _punch;

    /// <summary>
    /// A value of 30 against 120 health gives 0.25; the clamp keeps a sum above the maximum at 1.
    /// </summary>
    float NormalizedValue => Math.Clamp((float)(new FixedPoint(CurrentValue) / MaxHealth), 0, 1);

    public override void InitText(FixedPoint maxHealth, FixedPoint damageDealt, FactionColor attackingFaction, FactionAdvantage factionAdvantage, bool enemy)
    {
        // The base call comes first, because Dress sizes the number by CurrentValue and MaxHealth.
        base.InitText(maxHealth, damageDealt, attackingFaction, factionAdvantage, enemy);
        // Kept for later refreshes: Dress goes by this flag, not by the argument given to
        // RefreshText.
        _spawnedByEnemy = enemy;
        TitleText?.Owner.SetActive(!enemy);
        Dress(attackingFaction, factionAdvantage);
        if (enemy) Punch();
        CloseRefreshGate();
    }

    public override void RefreshText(FixedPoint additionalDamageDealt, FactionColor attackingFaction, FactionAdvantage factionAdvantage, bool enemy)
    {
        base.RefreshText(additionalDamageDealt, attackingFaction, factionAdvantage, enemy);
        // The bounce before would go on from the size of a smaller number.
        _punch?.Kill();
        Dress(attackingFaction, factionAdvantage);
        // With the gate shut, the value and the looks have been updated above and no new animation
        // starts.
        if (!AllowRefreshAnimation) return;
        StopFading();
        // The earlier flash is run to its end before NumericText.Color is read below. Otherwise a
        // colour caught halfway to white would become the one that the new flash returns to.
        _flash?.Complete();
        _flash = new TweenSequence { Target = this }
            .Append(NumericText.DoColor(Color.White, _damageRefreshScaleHalfDuration))
            .Append(NumericText.DoColor(NumericText.Color, _damageRefreshScaleHalfDuration));
        Punch();
        CloseRefreshGate();
    }

    protected override void OnWake()
    {
        base.OnWake();
        OriginalScale = Owner.LocalScale;
        _splatShadowOriginalColor = SplatShadow?.Color ?? Color.Black;
    }

    protected override void OnDisabled()
    {
        base.OnDisabled();
        _flash?.Kill();
        _punch?.Kill();
        // Leaves the gate open for the next use, even when the text is disabled in the frame that
        // shut it.
        AllowRefreshAnimation = true;
    }

    protected override void StartFadeOutSequence(float fadeTime)
    {
        // The base call has to come first: the splat and its shadow are inserted at 0 into
        // FadeSequence, so that they fade along with the letters.
        base.StartFadeOutSequence(fadeTime);
        if (Splat is not null) FadeSequence?.Insert(0, Splat.DoColor(Splat.Color.WithAlpha(0), fadeTime));
        if (SplatShadow is not null)
            FadeSequence?.Insert(0, SplatShadow.DoColor(SplatShadow.Color.WithAlpha(0), fadeTime));
    }

    protected void ShowSplat(Color color)
    {
        Splat?.Enabled = true;
        SplatShadow?.Enabled = true;
        Splat?.Color = color;
        // A fade may have left the shadow transparent, so the colour stored on waking is put back.
        SplatShadow?.Color = _splatShadowOriginalColor;
    }

    protected void StopFading()
    {
        if (FadeSequence is null) return;
        FadeSequence.Kill();
        // Null means that no fade is running. The killed fade leaves each alpha wherever it had
        // got to, so all are set back to 1.
        FadeSequence = null;
        NumericText.Color = NumericText.Color.WithAlpha(1);
        TitleText?.Color = TitleText.Color.WithAlpha(1);
        Splat?.Color = Splat.Color.WithAlpha(1);
        SplatShadow?.Color = SplatShadow.Color.WithAlpha(1);
    }

    protected void Punch()
    {
        // Taken as the resting size. By default the number grows to 1.5 times this in 0.05 s and
        // returns in another 0.05 s.
        var scale = Owner.LocalScale;
        _punch = new TweenSequence { Target = this }
            .Append(Owner.ScaleTo(scale * _damageRefreshScaleSize, _damageRefreshScaleHalfDuration))
            .Append(Owner.ScaleTo(scale, _damageRefreshScaleHalfDuration));
    }

    protected void CloseRefreshGate()
    {
        AllowRefreshAnimation = false;
        OpenRefreshGateAsync().Forget();
    }

    async Task OpenRefreshGateAsync()
    {
        await Loop.FrameEnd();
        AllowRefreshAnimation = true;
    }

    void Dress(FactionColor attackingFaction, FactionAdvantage advantage)
    {
        ShowSplat(FactionVisualColors.GetVisualColor(attackingFaction));
        if (!_spawnedByEnemy) ShowTitle(advantage);
        // On an enemy the size grows with the share of health taken. On a hero it depends on the
        // advantage: by default 0.75, 1 or 1.2 times the size stored on waking.
        Owner.LocalScale = _spawnedByEnemy
            ? Vector3.Lerp(MinScale, MaxScale, NormalizedValue)
            : OriginalScale * advantage switch
            {
                FactionAdvantage.Weak => _weakScaleMultiplier,
                FactionAdvantage.Strong => _strongScaleMultiplier,
                _ => 1,
            };
        var (face, underlay) = advantage switch
        {
            FactionAdvantage.Weak => (AssetManager.GetWeakGradient(), _weakColor),
            FactionAdvantage.Strong => (AssetManager.GetColorGradient(attackingFaction), FactionVisualColors.GetVisualColor(attackingFaction)),
            _ => (AssetManager.GetNormalGradient(), Color.White),
        };
        SetLetters(face, underlay);
    }

    void ShowTitle(FactionAdvantage advantage)
    {
        if (TitleText is null) return;
        // A refresh can bring another advantage, so the title is hidden again when the latest hit
        // is neither strong nor weak.
        TitleText.Owner.SetActive(advantage is FactionAdvantage.Strong or FactionAdvantage.Weak);
        if (advantage == FactionAdvantage.Strong) TitleText.Value = LocalizationProvider.Get("k3v.Damage.Strong");
        if (advantage == FactionAdvantage.Weak) TitleText.Value = LocalizationProvider.Get("k3v.Damage.Weak");
    }
}
