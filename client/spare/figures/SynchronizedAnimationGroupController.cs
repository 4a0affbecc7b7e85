namespace Corvel.Battle;

/// <summary>Figures of one group, such as the heads of one beast, that attack and flinch together.</summary>
public sealed class SynchronizedAnimationGroupController : Component, IEnemyAnimationController
{
    /// <summary>Each world runs on a thread of its own.</summary>
    [ThreadStatic] static Dictionary<string, List<SynchronizedAnimationGroupController>>? _spawnedAnimators;

    [Setting] string _groupId = "";
    [Setting] string _attackAnimationName = "attack";
    [Setting] string _abilityAnimationName = "ability";
    Animator? _animator;

    public void AnimateAttack(bool isAbility) => SetTriggerInGroup(isAbility ? _abilityAnimationName : _attackAnimationName);

    public void AnimateDamage() => SetTriggerInGroup("damage");

    public void SetTrigger(string animName) => _animator!.SetTrigger(animName);

    protected override void OnWake()
    {
        if (string.IsNullOrEmpty(_groupId)) throw new ArgumentNullException(nameof(_groupId));
        _animator = Get<Animator>() ?? throw new ArgumentNullException(nameof(_animator));
        _spawnedAnimators ??= [];
        if (!_spawnedAnimators.TryGetValue(_groupId, out var group)) _spawnedAnimators[_groupId] = group = [];
        group.Add(this);
    }

    protected override void OnDestroyed()
    {
        // One that never woke, or failed to, is in no group.
        if (_animator is null) return;
        if (!_spawnedAnimators!.TryGetValue(_groupId, out var group))
            throw new InvalidOperationException($"The animator {Owner.Name} has not yet been destroyed, but there's no container for this group id");
        if (!group.Remove(this))
            throw new InvalidOperationException($"The animator {Owner.Name} wasn't removed from list.");
        if (group.Count == 0) _spawnedAnimators.Remove(_groupId);
    }

    void SetTriggerInGroup(string animName)
    {
        foreach (var member in _spawnedAnimators![_groupId]) member.SetTrigger(animName);
    }
}
