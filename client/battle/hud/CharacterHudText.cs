/*
 * Shows the numbers and the knock-out word over a hero's portrait. Each report of harm starts the
 * knock-out sequence if no health is left and then goes to StartOrRefreshDamageTextSequence, which
 * keeps one live number per text pool in _damageTexts. A later hit of the same kind adds to that
 * number, and when the number ends it returns to its pool and its entry is dropped. Healing is
 * started by the same routine but not kept there, so each healing gets a number of its own.
 */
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
    readonly Dictionary<TextPool, NumericTextEffectController> _damageTexts = [];

    HudVfxManager Texts => _battleVfxManager.HudVfxManager;

    public void OnDependencyInjectionCompleted()
    {
        _koText.Value = _localizationProvider.Get("Generic.Label.KnockedOut");
        _tapToUseText.Value = _localizationProvider.Get("Generic.Label.Tap.To.Use");
    }

    public void ReceiveAttack(AttackHistory attack)
    {
        // The flag also goes to the number, which rises farther on a knock-out: 150 instead of 125
        // by default.
        var knockedOut = attack.ResultingHealth <= 0;
        if (knockedOut) StartKOSequence(attack.AttackingColor);
        StartOrRefreshDamageTextSequence(
            Texts.NumericDamageEffectTextPool, attack.MaxHealth, attack.AppliedDamage.TotalDamage, attack.AttackingColor, attack.FactionAdvantage, knockedOut);
    }

    public void ReceivePoisonDamage(TrueDamageHistory history)
    {
        // The history of true damage is not asked for a colour; the knock-out word takes a fixed
        // one here, where ReceiveAttack uses the attacker's.
        if (history.ResultingHealth <= 0) StartKOSequence(FactionColor.D);
        ReceiveTrueDamage(history, Texts.PoisonEffectTextPool);
    }

    public void ReceiveThornsDamage(TrueDamageHistory history)
    {
        // Thorns take the version without a faction: white, with the normal gradient.
        if (history.ResultingHealth <= 0) StartKOSequence();
        ReceiveTrueDamage(history, Texts.ThornsEffectTextPool);
    }

    /// <summary>Whoever lacked nothing has no number.</summary>
    public Task ReceiveHealingAsync(HealingHistory history)
    {
        if (history.HealthRestored == 0) return Task.CompletedTask;
        StartNumericTextSequence(
            history.MaxHealth, history.HealthRestored, FactionColor.R, FactionAdvantage.Neutral, knockedOut: false,
            Texts.HealingEffectTextPool, Texts.HealingEffectTextPool.Recycle);
        // The task is already complete, so a caller that awaits it does not wait for the number to
        // end.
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
        // The scale is read before the tweens start, because it is the size the spring returns to.
        // By default the word doubles in 0.25 s and falls back in another 0.25 s.
        var (scale, half) = (text.LocalScale, _koTextSequenceTime / 2);
        var grow = text.ScaleTo(scale * 2, half);
        var spring = text.ScaleTo(scale, half);
        (grow.Ease, spring.Ease) = (Ease.InOutCubic, Ease.OutElastic);
        // At three quarters of the time, 0.375 s by default, a value tween turns the impact
        // picture on; its setter ignores the value. The end hides the picture and the word again.
        new TweenSequence { Target = this }
            .Append(grow).Append(spring)
            .Insert(_koTextSequenceTime * 0.75f, Tweens.Value(() => 0f, _ => _impact.Owner.SetActive(true), 1, 0))
            .OnComplete = () =>
            {
                text.SetActive(false);
                _impact.Owner.SetActive(false);
            };
    }

    /// <summary>
    /// The word needs its own material, since each knock-out changes its face and underlay.
    /// </summary>
    protected override void OnWake() => _koText.OwnMaterial();

    /// <summary>
    /// The damage is passed as the maximum too, so one hit counts as the whole: 12 of 12 is a share
    /// of 1.
    /// </summary>
    void ReceiveTrueDamage(TrueDamageHistory history, TextPool pool) => StartOrRefreshDamageTextSequence(
        pool, history.DamageDealt, history.DamageDealt, FactionColor.R, FactionAdvantage.Neutral, knockedOut: history.ResultingHealth <= 0);

    /// <summary>Adds to the number of this kind while it is seen.</summary>
    void StartOrRefreshDamageTextSequence(
        TextPool pool, FixedPoint maxHealth, FixedPoint damageDealt, FactionColor damageFaction, FactionAdvantage advantage, bool knockedOut)
    {
        // RefreshText takes neither the maximum nor the knock-out flag, so a number already on its
        // way keeps the height it was sent to.
        if (_damageTexts.TryGetValue(pool, out var text)) text.RefreshText(damageDealt, damageFaction, advantage, enemy: false);
        else _damageTexts[pool] = StartNumericTextSequence(maxHealth, damageDealt, damageFaction, advantage, knockedOut, pool, ended =>
        {
            pool.Recycle(ended);
            // If the entry stayed, the next hit would refresh a number that has already gone back
            // to the pool.
            _damageTexts.Remove(pool);
        });
    }

    NumericTextEffectController StartNumericTextSequence(
        FixedPoint maxHealth, FixedPoint amount, FactionColor faction, FactionAdvantage advantage, bool knockedOut,
        TextPool pool, Action<NumericTextEffectController> onEnd)
    {
        var text = pool.Lease(Owner);
        text.InitText(maxHealth, amount, faction, advantage, enemy: false);
        // A leased text may have been used before, so its place and size are set anew. The size
        // comes after InitText, because InitText can set one itself, as DamageTextController does.
        text.Owner.LocalPosition = Vector3.Zero;
        text.Owner.LocalScale = Vector3.One * _effectTextOriginalScale;
        text.StartMoveSequence(knockedOut ? _koTextPositionOffset : _damageTextPositionOffset, _damageTextMoveTime, onEnd);
        return text;
    }
}
