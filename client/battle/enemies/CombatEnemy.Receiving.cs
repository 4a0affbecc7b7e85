/*
 * Shows on the enemy what the battle does to it, from results that are already worked out. Blows
 * and true damage pass through AnimateReceivingDamage, which plays one flash at a time and runs a
 * callback at its end, where defeat and the caller's next step belong; the bars are told at once,
 * without waiting for the flash. The flash sits in the same fields as the enemy's own actions, so
 * ThrowIfAnimating takes it for a busy enemy, but a hit itself does not ask whether the enemy is
 * free.
 */
namespace Corvel.Battle.Enemy;

/// <summary>What others do to it: blows, gems, healing, and effects that stay for a while.</summary>
public sealed partial class CombatEnemy
{
    /// <summary>
    /// Below 1 but well above 0: a fallen figure is dimmed and can still be seen until its death
    /// fade.
    /// </summary>
    const float ZeroHealthAlpha = 0.7f;

    /// <summary>The flash of the last hit while it runs, and what is to happen at its end.</summary>
    TweenSequence? _currentDamageAnimationSequence;
    /// <summary>
    /// Kept in a field and not only in the tween's callback, so that the next hit can run it early
    /// and StopAnimations can drop it.
    /// </summary>
    Action? _currentDamageEnd;

    public void ReceiveAttackFromCharacter(EntityAttackResult attackResult)
    {
        SpawnCharacterImpact(attackResult.OriginId);
        ReceiveAttack(attackResult.GivenAttack, nameof(ReceiveAttackFromCharacter));
    }

    public void ReceiveAttackFromEnemy(EntityAttackResult attackResult) =>
        ReceiveAttack(attackResult.GivenAttack, nameof(ReceiveAttackFromEnemy));

    public void ReceiveTrueDamage(TrueDamageHistory trueDamageHistory, Action? onEnd) =>
        AnimateReceivingDamage(trueDamageHistory.EntityId, () =>
        {
            // Defeat comes before onEnd, so whoever is called there already finds IsAlive false
            // after a deadly hit.
            if (!trueDamageHistory.Alive) ReceiveDefeatEntity();
            onEnd?.Invoke();
        }, nameof(ReceiveTrueDamage));

    public void ReceivePoisonDamage(TrueDamageHistory trueDamageHistory)
    {
        ReceiveTrueDamage(trueDamageHistory, onEnd: null);
        _enemyHud.OnReceivedPoisonDamage(trueDamageHistory);
        SpawnActivation(TemporaryEffectId.Poison, midCascade: false);
        _enemyVisuals.AnimateGlitch();
    }

    public void ReceiveThornsDamage(TrueDamageHistory trueDamageHistory, Action? onEnd)
    {
        ReceiveTrueDamage(trueDamageHistory, onEnd);
        _enemyHud.OnReceivedThornsDamage(trueDamageHistory);
    }

    /// <param name="midCascade">Gems still fly, and must be seen.</param>
    public void AnimateThornsActivation(bool midCascade) => SpawnActivation(TemporaryEffectId.Thorns, midCascade);

    public void ReceiveGemCollision(GemProjectileToEnemyCollisionResult collisionResult)
    {
        var attack = collisionResult.DamageToEnemy;
        if (attack.SwallowedBy() is { } protection) _tmpEffVisuals.BlowSwallowed(protection);
        else AnimateReceivingDamage(attack.EntityId, onEnd: null, nameof(ReceiveGemCollision));
        // Set at once, not at the end of the flash as for a blow, and without the dimming of
        // ReceiveDefeatEntity. A swallowed gem passes here too.
        if (!attack.Alive) IsAlive = false;
        _battleVfxManager.SpawnColorSpecificEnemyImpactVfx(attack.AttackingColor, _enemyVisuals);
        _enemyHud.OnGemCollided(collisionResult);
    }

    public void AnimateGemReactionImpact(Gem gem) =>
        _battleVfxManager.SpawnGemAbilityOwnerEnemyImpactVfx(gem, _enemyVisuals);

    public void ReceiveDefeatEntity()
    {
        HighlightZeroHealth();
        IsAlive = false;
    }

    /// <summary>
    /// Changes only the looks; IsAlive stays as it was. ReceiveDefeatEntity does both.
    /// </summary>
    public void HighlightZeroHealth()
    {
        _enemyVisuals.SetAlpha(ZeroHealthAlpha);
        _enemyHud.FadeOut(_motion.FadeOutTimeSec);
    }

    public void AlterMana(ManaAlterationReceipt manaReceipt) => _enemyHud.OnManaAltered(manaReceipt, EnemyModel.Faction);

    public void ReceiveHealing(RegenHistory regenHistory) => ReceiveHealing(regenHistory.HealingHistory);

    public void ReceiveHealing(HealingHistory healingHistory)
    {
        _enemyHud.OnReceivedHealing(healingHistory);
        _battleVfxManager.EnemyVfxManager.SpawnHealingVfx(_enemyVisuals);
    }

    public void TemporaryEffectAdded(TemporaryEffectDisplayReceipt receipt)
    {
        _enemyHud.TemporaryEffectPanel.EffectAdded(receipt);
        _tmpEffVisuals.EffectAdded(receipt.TemporaryEffectId);
        TintFor(receipt.TemporaryEffectId.IsPositiveEffect());
    }

    /// <summary>To lose something good looks like gaining something bad.</summary>
    public void TemporaryEffectRemoved(TemporaryEffectRemovedReceipt receipt)
    {
        _enemyHud.TemporaryEffectPanel.EffectRemoved(receipt);
        _tmpEffVisuals.EffectRemoved(receipt);
        // The sign is turned round: the end of a positive effect gives the glitch and the negative
        // colour, the end of a negative one gives the positive colour alone.
        TintFor(!receipt.TemporaryEffectId.IsPositiveEffect());
    }

    /// <summary>
    /// Only the panel is told here; the effects on the figure listen to the panel's
    /// OnEffectUpdated, which InitAsync ties to them.
    /// </summary>
    public void TemporaryEffectUpdated(TemporaryEffectDisplayReceipt receipt) => _enemyHud.TemporaryEffectPanel.EffectUpdated(receipt);

    public void TemporaryEffectMerged(TemporaryEffectDisplayReceipt receipt, bool skipVfx)
    {
        _enemyHud.TemporaryEffectPanel.EffectMerged(receipt);
        // The panel has to be right in either case, so only the show on the figure is left out.
        if (skipVfx) return;
        _tmpEffVisuals.EffectMerged(receipt.TemporaryEffectId);
        TintFor(receipt.TemporaryEffectId.IsPositiveEffect());
    }

    void ReceiveAttack(AttackHistory attack, string animationPrefix)
    {
        // A swallowed blow starts no flash, so the defeat callback is not set up either. The bars
        // hear of the blow both ways.
        if (attack.SwallowedBy() is { } protection) _tmpEffVisuals.BlowSwallowed(protection);
        else AnimateReceivingDamage(attack.EntityId, () =>
        {
            if (!attack.Alive) ReceiveDefeatEntity();
        }, animationPrefix);
        _enemyHud.OnReceivedAttack(attack);
    }

    /// <summary>A new hit takes the place of the last one's flash, whose end comes at once: others may wait for it.</summary>
    void AnimateReceivingDamage(string entityId, Action? onEnd, string animationPrefix)
    {
        // Checked before anything changes, so a hit meant for another enemy leaves the running
        // flash and its end untouched.
        if (entityId != EnemyModel.LocalId)
            throw new ArgumentException($"Applying attack history of id {entityId} to battle model id {EnemyModel.LocalId} is not supported");
        // A hit during a flash starts the flash anew but not AnimateDamage. The old end must run
        // before the new one is stored, or it would be lost. With a flash of 0.1 s and a second
        // hit after 0.05 s, the first hit's end runs at 0.05 s and the second's at 0.15 s.
        if (_currentDamageAnimationSequence is { } running)
        {
            ResetFlash(running);
            EndDamage();
        }
        else _enemyVisuals.AnimateDamage();

        _currentDamageEnd = onEnd;
        _currentSequenceName = $"{animationPrefix}-AnimateReceivingDamage-{Owner.Name}";
        var flash = _enemyVisuals.AnimateFlashColor(Color.White, _motion.DamageFlashTime);
        // The shared field marks the enemy as busy, replacing whatever action was in it; the
        // second field lets the next hit know that what runs is a flash.
        _currentAnimationSequence = _currentDamageAnimationSequence = flash;
        flash.ChainOnComplete(() =>
        {
            ResetFlash(flash);
            // Cleared before the end is run, so that an end which starts a tracked animation is
            // not refused because of this finished flash.
            ClearCurrentSequence();
            EndDamage();
        });
    }

    /// <summary>A tween that is sent back to its start would run again.</summary>
    static void ResetFlash(TweenSequence flash)
    {
        flash.Rewind();
        flash.Kill();
    }

    void EndDamage()
    {
        // The field is emptied before the call: an end may bring a new hit, whose own end would be
        // wiped out if the field were emptied afterwards. It also keeps an end from running twice.
        var end = _currentDamageEnd;
        _currentDamageEnd = null;
        end?.Invoke();
    }

    void SpawnCharacterImpact(string characterLocalId)
    {
        // An origin that is nobody in the team gives no impact and no error. For a member of the
        // team a definition with the same Id must exist, since First throws without one.
        foreach (var character in _battleModel.BattleTeam.Models)
        {
            if (character.LocalId != characterLocalId) continue;
            var definition = _characterProvider.Definitions.First(definition => definition.Id == character.Id);
            _battleVfxManager.TrySpawnCharacterSpecificEnemyImpactVfx(definition, _enemyVisuals);
            return;
        }
    }

    void TintFor(bool isGood)
    {
        // The colour is shown for good and bad alike; the glitch marks the bad only.
        if (!isGood) _enemyVisuals.AnimateGlitch();
        _enemyVisuals.AnimateTemporaryEffectColor(isGood ? _motion.PositiveTemporaryEffectColor : _motion.NegativeTemporaryEffectColor);
    }
}
