namespace Corvel.Battle.Ability.Animation;

/// <summary>Gives gems a new look where they are, in the manner of the hero who changed them.</summary>
public abstract class GemLookAnimator(EffectId effect) : EffectAnimator<string, GemChangeResult>
{
    [Inject] readonly ICharacterProvider _characterProvider = null!;
    [Setting] float _preAnimationDelaySec = 0.05f;

    protected override Task AnimateAsync(string entityGedId, GemChangeResult result, float delayMultiplier, CancellationToken cancelToken)
    {
        result.ThrowIfNot(effect, GetType().Name);
        foreach (var (index, gem) in GemSweep.InOrder(result).Index())
        {
            Queue(gem.LocalId!, async () =>
            {
                await AsyncUtilities.WaitForSecondsAsync(index * _preAnimationDelaySec * delayMultiplier, cancelToken);
                Change(gem, _characterProvider.GetArtAssetId(entityGedId));
            }, cancelToken);
        }
        return Task.CompletedTask;
    }

    protected override string ToString(string entityGedId, GemChangeResult result) => result.Describe(GetType().Name);

    /// <param name="artAssetId">The hero's; none when an enemy or a relic did it.</param>
    protected abstract void Change(Gem resultingGem, string? artAssetId);
}
