namespace Corvel.Battle.HUD;

using System.Numerics;
using TextPool = Corvel.Battle.ObjectPool<NumericTextEffectController>;

/// <summary>The numbers that rise from a portrait, one for each kind of harm, and what is written when the hero falls.</summary>
public sealed class CharacterHudText : Component, INotifyInjection
{
    [Inject] BattleAssetManager _battleAssetManager = null!;
    [Inject] BattleVfxManager _battleVfxManager = null!;
    [Inject] ILocalizationProvider _localizationProvider = null!;

    [Setting] Text _tapToUseText = null!;
    [Setting] Text _koText = null!;
    [Setting] Image _impact = null!;
    [Setting] float _damageTextPositionOffset = 125;
    [Setting] float _damageTextMoveTime = 0.5f;
    [Setting] float _koTextPositionOffset = 150;
    [Setting] float _effectTextOriginalScale = 1.8f;
    [Setting] float _koTextSequenceTime = 0.5f;
    [Setting] float _underlayColorMultiplier = 0.33f;
    NumericTextEffectController? _normalDamageTextInstance, _poisonTextInstance, _thornsTextInstance;

    HudVfxManager Texts => _battleVfxManager.HudVfxManager;

    public void OnDependencyInjectionCompleted()
    {
        _koText.Value = _localizationProvider.Get("Generic.Label.KnockedOut");
        _tapToUseText.Value = _localizationProvider.Get("Generic.Label.Tap.To.Use");
    }

    public void ReceiveAttack(AttackHistory attack)
    {
        var knockedOut = attack.ResultingHealth <= 0;
        if (knockedOut) StartKOSequence(attack.AttackingColor);
        _normalDamageTextInstance = StartOrRefreshDamageTextSequence(
            attack.MaxHealth, attack.AppliedDamage.TotalDamage, attack.AttackingColor, attack.FactionAdvantage, knockedOut,
            _normalDamageTextInstance, Texts.NumericDamageEffectTextPool, text => Recycle(Texts.NumericDamageEffectTextPool, text, ref _normalDamageTextInstance));
    }

    public void ReceivePoisonDamage(TrueDamageHistory history)
    {
        var knockedOut = history.ResultingHealth <= 0;
        if (knockedOut) StartKOSequence(FactionColor.D);
        _poisonTextInstance = StartOrRefreshDamageTextSequence(
            history.DamageDealt, history.DamageDealt, FactionColor.R, FactionAdvantage.Neutral, knockedOut,
            _poisonTextInstance, Texts.PoisonEffectTextPool, text => Recycle(Texts.PoisonEffectTextPool, text, ref _poisonTextInstance));
    }

    public void ReceiveThornsDamage(TrueDamageHistory history)
    {
        var knockedOut = history.ResultingHealth <= 0;
        if (knockedOut) StartKOSequence();
        _thornsTextInstance = StartOrRefreshDamageTextSequence(
            history.DamageDealt, history.DamageDealt, FactionColor.R, FactionAdvantage.Neutral, knockedOut,
            _thornsTextInstance, Texts.ThornsEffectTextPool, text => Recycle(Texts.ThornsEffectTextPool, text, ref _thornsTextInstance));
    }

    public Task ReceiveHealingAsync(HealingHistory history)
    {
        StartNumericTextSequence(
            history.MaxHealth, history.HealingDealt, FactionColor.R, FactionAdvantage.Neutral, knockedOut: false,
            Texts.HealingEffectTextPool, Texts.HealingEffectTextPool.Recycle);
        return Task.CompletedTask;
    }

    public void StartKOSequence(FactionColor attackingColor) =>
        StartKOSequence(FactionVisualColors.GetVisualColor(attackingColor), _battleAssetManager.GetColorGradient(attackingColor));

    public void StartKOSequence() => StartKOSequence(Color.White, _battleAssetManager.GetNormalGradient());

    public void StartKOSequence(Color attackColor, Texture textGradient)
    {
        var text = _koText.Owner;
        text.SetActive(true);
        _koText.SetFace(textGradient);
        _koText.SetUnderlay(attackColor, _underlayColorMultiplier);
        _impact.Color = attackColor;
        var (scale, half) = (text.LocalScale, _koTextSequenceTime / 2);
        var grow = text.ScaleTo(scale * 2, half);
        var spring = text.ScaleTo(scale, half);
        (grow.Ease, spring.Ease) = (Ease.InOutCubic, Ease.OutElastic);
        new TweenSequence { Target = this }
            .Append(grow).Append(spring)
            .Insert(_koTextSequenceTime * 0.75f, Tweens.Value(() => 0f, _ => _impact.Owner.SetActive(true), 1, 0))
            .OnComplete = () =>
            {
                text.SetActive(false);
                _impact.Owner.SetActive(false);
            };
    }

    protected override void OnWake() => _koText.OwnMaterial();

    NumericTextEffectController StartOrRefreshDamageTextSequence(
        FixedPoint maxHealth, FixedPoint damageDealt, FactionColor damageFaction, FactionAdvantage advantage, bool knockedOut,
        NumericTextEffectController? textEffectInstance, TextPool pool, Action<NumericTextEffectController> onEnd)
    {
        if (textEffectInstance is null)
            return StartNumericTextSequence(maxHealth, damageDealt, damageFaction, advantage, knockedOut, pool, onEnd);
        textEffectInstance.RefreshText(damageDealt, damageFaction, advantage, enemy: false);
        return textEffectInstance;
    }

    NumericTextEffectController StartNumericTextSequence(
        FixedPoint maxHealth, FixedPoint amount, FactionColor faction, FactionAdvantage advantage, bool knockedOut,
        TextPool pool, Action<NumericTextEffectController> onEnd)
    {
        var text = pool.Lease(Owner);
        text.InitText(maxHealth, amount, faction, advantage, enemy: false);
        text.Owner.LocalPosition = Vector3.Zero;
        text.Owner.LocalScale = Vector3.One * _effectTextOriginalScale;
        text.StartMoveSequence(knockedOut ? _koTextPositionOffset : _damageTextPositionOffset, _damageTextMoveTime, onEnd);
        return text;
    }

    static void Recycle(TextPool pool, NumericTextEffectController text, ref NumericTextEffectController? current)
    {
        pool.Recycle(text);
        current = null;
    }
}
