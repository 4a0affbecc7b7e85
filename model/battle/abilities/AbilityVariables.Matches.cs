/*
 * Lets rules read a match: its plain values become variables, while the question of who owns a
 * matched gem becomes a method that searches the gems when a rule calls it.
 */
namespace Corvel.Model.Ged;

using Corvel.Model.Battle.Match3;
using Orlend.Sdk.MissionManagement.Evaluation;

public static partial class AbilityVariables
{
    /// <summary>Publishes a match to the conditions that answer it, in place of the match before.</summary>
    public static void AddMatchPropertiesToExpressionEvaluator(
        this ExpressionEvaluator evaluator, MatchMetadata match, int cascadeNumber)
    {
        evaluator.SetVariable(nameof(match.MatchColor), (long)match.MatchColor)
            .SetVariable(nameof(match.MatchType), (long)match.MatchType)
            .SetVariable(nameof(match.MatchSize), (long)match.MatchSize)
            .SetVariable(CascadeNumberFormat, (long)cascadeNumber);

        var method = Named(MatchFormat, HasGemAbilityOwnerLocalId);
        // The evaluator refuses a second method of the same name, and the old one would still hold
        // the previous match.
        evaluator.TryRemoveMethod(method);
        evaluator.SetMethod(method, localId => MatchHasGemAbilityOwnerLocalId(match, localId));
    }

    public static bool MatchHasGemAbilityOwnerLocalId(MatchMetadata match, string? localId)
    {
        foreach (ref readonly var entry in match.MatchedGems.Entries)
        {
            // Gems without an owner are skipped first, so a null id does not match them.
            if (entry.Value.GemAbilityOwner is { } owner && owner.LocalId == localId)
                return true;
        }
        return false;
    }
}
