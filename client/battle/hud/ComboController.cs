/*
 * Pops up the combo number, and the extra damage if there is any, from the second step of a
 * cascade on. AnnounceCombo draws one colour for the damage text and the impact particles, fills
 * in the texts, and scales the owner from a small start to a size that grows with the cascade
 * number. The owner is hidden on waking and again when a pop-up completes.
 */
namespace Corvel.Battle.HUD;

using System.Numerics;

/// <summary>Cheers when gems keep falling into new matches, the louder the longer it goes on.</summary>
public sealed class ComboController : Component
{
    [Inject] BattleAssetManager _assetManager = null!;
    [Inject] ILocalizationProvider _localizationProvider = null!;

    [Setting] Text _comboNumber = null!;
    [Setting] Text _damageText = null!;
    [Setting] ParticleSystem _impact = null!;
    [Setting] Curve? _scalingCurve;
    [Setting] float _fromScale = 0.7f;
    [Setting] float _maxScale = 1.7f;
    [Setting] float _time = 0.3f;
    [Setting] float _eachComboUpscale = 0.2f;
    [Setting] float _underlayColorMultiplier = 0.33f;
    [Setting] bool _useAlternateFactionColorForImpactVfx = true;
    Tween? _popUp;

    public void AnnounceCombo(BattleCascade cascade) => AnnounceCombo(cascade.CascadeNumber, cascade.CascadeDamageMultiplier);

    public void AnnounceCombo(int cascadeNumber, FixedPoint damageMultiplier)
    {
        if (!ShouldAnnounceCombo(cascadeNumber)) return;
        Owner.SetActive(true);
        var color = GetRandomFactionColor();
        _comboNumber.Value = _localizationProvider.Get("k3v.Cascade.TitleFormat", cascadeNumber);
        ShowDamageMultiplier(damageMultiplier, color);
        _impact.StartColor = _useAlternateFactionColorForImpactVfx ? FactionVisualColors.GetAlternateVisualColor(color) : FactionVisualColors.GetVisualColor(color);

        // By default step 2 gives 0.7 + 0.2 × 2 = 1.1, step 5 reaches 1.7, and later steps stay at
        // that size.
        var scale = Math.Clamp(_fromScale + _eachComboUpscale * cascadeNumber, _fromScale, _maxScale);
        // An earlier pop-up left running would pull at the same scale and hide the owner in the
        // middle of this one.
        _popUp?.Kill();
        Owner.LocalScale = new Vector3(_fromScale);
        _popUp = Owner.ScaleTo(new(scale), _time);
        _popUp.Curve = _scalingCurve;
        _popUp.OnComplete = () => Owner.SetActive(false);
    }

    public static bool ShouldAnnounceCombo(int cascadeNumber) => cascadeNumber > 1;

    public static bool ShouldDisplayDamageMultiplier(FixedPoint damageMultiplier) => damageMultiplier > 1;

    /// <summary>
    /// Gives only what is added to the normal damage: 1.25 becomes 25, and 1 becomes 0.
    /// </summary>
    public static FixedPoint ConvertFromMultiplierToPercentage(FixedPoint multiplier) => (multiplier - 1) * 100;

    public static FactionColor GetRandomFactionColor() => (FactionColor)Chance.Range(0, 5);

    protected override void OnWake()
    {
        _comboNumber.OwnMaterial();
        // A separate copy lets the damage text change its face and underlay without recolouring
        // the combo number.
        _damageText.Material = _comboNumber.Material!.Copy();
        Owner.SetActive(false);
    }

    void ShowDamageMultiplier(FixedPoint multiplier, FactionColor color)
    {
        var isShown = ShouldDisplayDamageMultiplier(multiplier);
        // Set both ways, because the text may still be on from the combo before.
        _damageText.Owner.SetActive(isShown);
        if (!isShown) return;
        _damageText.Value = _localizationProvider.Get("k3v.Cascade.DamageMultiplierFormat", ConvertFromMultiplierToPercentage(multiplier).ToString("F0"));
        _damageText.SetFace(_assetManager.GetColorGradient(color));
        _damageText.SetUnderlay(FactionVisualColors.GetVisualColor(color), _underlayColorMultiplier);
    }
}
