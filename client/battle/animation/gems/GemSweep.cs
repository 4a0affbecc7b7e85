namespace Corvel.Battle.Ability.Animation;

/// <summary>Changes of many gems run across the board from the right to the left, one shortly after the other.</summary>
static class GemSweep
{
    public static List<Gem> InOrder(GemChangeResult result) =>
        [.. result.ChangedGems.OrderByDescending(gem => gem.Key.Column).Select(gem => gem.Value)];

    public static void ThrowIfNot(this GemChangeResult result, EffectId expected, string animator)
    {
        if (result.EffectId != expected)
            throw new InvalidOperationException($"{animator} cannot animate {nameof(GemChangeResult)} with EffectId {result.EffectId}!");
    }

    public static string Describe(this GemChangeResult result, string animator) =>
        string.Join(", ", [
            animator, $"SourceId {result.SourceId}", $"EffectId {result.EffectId}",
            .. result.ChangedGems.Select(gem => $"{gem.Key} : {gem.Value}")]);
}
