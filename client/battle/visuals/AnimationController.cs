namespace Corvel.Battle;

/// <summary>Lets one figure idle, attack, flinch and use its ability.</summary>
public sealed class AnimationController : Component, IEnemyAnimationController
{
    [Setting] bool _offsetIdleRandomly = true;
    Animator? _animator;
    Action? _onAbilityHit;

    public void AnimateAttack(bool isAbility) => _animator?.SetTrigger(isAbility ? "ability" : "attack");

    public void AnimateDamage() => _animator?.SetTrigger("damage");

    /// <param name="onAbilityHit">Called at the moment when the ability strikes.</param>
    /// <exception cref="InvalidOperationException">An earlier ability has not struck yet.</exception>
    public void TriggerAbility(Action onAbilityHit)
    {
        if (_onAbilityHit is not null) throw new InvalidOperationException("Cant trigger ability second time");
        _onAbilityHit = onAbilityHit;
        InitAnimator();
        _animator!.SetTrigger("ability");
    }

    public void TriggerAction()
    {
        InitAnimator();
        _animator!.SetTrigger("action");
    }

    /// <summary>Called by the clip of the ability.</summary>
    public void OnAbilityHit()
    {
        var hit = _onAbilityHit;
        _onAbilityHit = null;
        hit?.Invoke();
    }

    public void InitAnimator() => _animator ??= Get<Animator>();

    /// <summary>Figures of one kind do not sway in step.</summary>
    protected override void OnStart()
    {
        InitAnimator();
        if (_offsetIdleRandomly && _animator?.HasParameter("idleOffset") == true)
            _animator.SetFloat("idleOffset", Chance.Next());
    }
}
