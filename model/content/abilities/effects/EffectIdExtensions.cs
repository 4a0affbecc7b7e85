namespace Corvel.Model.Ged.Ability;

public static class EffectIdExtensions
{
    static readonly IReadOnlyList<TargetSelectorId> EnemySelectors =
        [.. Enum.GetValues<TargetSelectorId>().Where(id => id <= TargetSelectorId.AllEnemiesWithSourceColor)];

    /// <summary>The selectors that must not feed the effect, so that enemies never damage each other; else null.</summary>
    public static IReadOnlyList<TargetSelectorId>? ForbiddenTargetSelectors(this EffectId id, bool isSourceEnemy) =>
        id == EffectId.Damage && isSourceEnemy ? EnemySelectors : null;
}
