namespace Corvel.Model.Battle.Ability.TemporaryEffects;

/// <summary>An effect that lasts for a number of updates.</summary>
public abstract class UpdateBasedTemporaryEffect(TemporaryEffectArguments arguments) : TemporaryEffect(arguments)
{
    public int UpdatesLeft { get; protected set; } = arguments.GetCount("updatesLeft");

    protected override long Count => UpdatesLeft;

    /// <summary>What happens at each update, before it is counted down.</summary>
    protected virtual void Tick(IAbilitySystemContext abilitySystemContext)
    {
    }

    protected sealed override void OnUpdateInternal(IAbilitySystemContext abilitySystemContext)
    {
        UpdatesLeft.ThrowIfNotPositive(nameof(UpdatesLeft));
        Tick(abilitySystemContext);
        UpdatesLeft--;
        abilitySystemContext.AnimationQueue.EnqueueUpdate(CreateReceipt());
    }

    protected sealed override void AlterCount(int alteration) => UpdatesLeft += alteration;
}
