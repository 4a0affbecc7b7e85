namespace Corvel.Battle.HUD;

/// <summary>The bars of an enemy. Its mana glows when it is about to use its ability.</summary>
public sealed class EnemySliderController : EntitySliderController
{
    [Setting] Rectangle _manaSliderNormalFill = null!;
    [Setting] Rectangle _manaSliderAbilityReadyFill = null!;
    [Setting] SceneObject? _abilityReadySliderVfx;

    public override void Init(EntityModel entity, FixedPoint health, int mana)
    {
        base.Init(entity, health, mana);
        if (entity is not EnemyBattleModel enemy)
            throw new NotSupportedException("EnemySliderController dont support entities that are not EnemyBattleModel.");
        ToggleAbilityReadyVisuals(enemy.IntendsToUseAbility);
    }

    public void ToggleAbilityReadyVisuals(bool isReady)
    {
        _manaSliderNormalFill.Owner.SetActive(!isReady);
        _manaSliderAbilityReadyFill.Owner.SetActive(isReady);
        _manaSlider.Fill = isReady ? _manaSliderAbilityReadyFill : _manaSliderNormalFill;
        _abilityReadySliderVfx?.SetActive(isReady);
    }
}
