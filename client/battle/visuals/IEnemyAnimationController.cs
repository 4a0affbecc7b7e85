namespace Corvel.Battle;

/// <summary>Lets the figure of an enemy act.</summary>
public interface IEnemyAnimationController
{
    void AnimateAttack(bool isAbility);

    void AnimateDamage();
}
