namespace Corvel.Battle.Effects;

/// <summary>An effect that stays until its owner lets it play its end.</summary>
public sealed class PersistentVfxController : BaseVfxController
{
    [Setting] Animator _animator = null!;

    public Action? EndAnimation { get; set; }

    public void PlayEndAnimation() => _animator.SetTrigger("endEffect");

    public void ResetAnimation() => _animator.SetTrigger("reset");

    /// <summary>Called by the clip of the end.</summary>
    public void OnAnimationEnd()
    {
        var end = EndAnimation;
        EndAnimation = null;
        end?.Invoke();
    }
}
