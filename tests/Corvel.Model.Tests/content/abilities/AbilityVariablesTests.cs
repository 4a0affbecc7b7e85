/*
 * Checks the variables that ability conditions can use. Each test fills an ExpressionEvaluator
 * with the facts of a temporary effect, a match or a missing target, and then evaluates condition
 * texts against it. The names inside those texts are therefore part of what is tested.
 */
namespace Corvel.Model.Tests.Content;

public sealed class AbilityVariablesTests
{
    static readonly GemAbilityOwner s_ember = new("Gem_Ember");

    /// <summary>
    /// Each condition pairs something that must be true with a negated counterpart, so an evaluator
    /// that answered the same for everything would fail.
    /// </summary>
    [Theory]
    [InlineData("TemporaryEffectEvent.Poison && !TemporaryEffectEvent.Armor")]
    [InlineData("TemporaryEffectEvent.Added && !TemporaryEffectEvent.Removed")]
    [InlineData("TemporaryEffectEvent.IsNegative && !TemporaryEffectEvent.IsPositive")]
    [InlineData("ActingEntity.NotNull && ReactionSource.IsAlive && !ReactionSource.IsEnemy")]
    public void ConditionsSeeWhatHappenedToATemporaryEffect(string condition)
    {
        var evaluator = AbilityVariables.CreateTemporaryEffectEventExpressionEvaluator(
            s_ember, s_ember, TemporaryEffectStatus.Added, TemporaryEffectId.Poison);
        Assert.True(evaluator.EvaluateValue(condition));
    }

    [Fact]
    public void ConditionsSeeTheLatestMatch()
    {
        var evaluator = new ExpressionEvaluator();
        evaluator.AddMatchPropertiesToExpressionEvaluator(MatchOf(new Gem(FactionColor.G)), cascadeNumber: 1);
        // The same evaluator gets a second match, whose colour and cascade number must replace
        // those of the first. This gem also carries an owner, which the lookup by local id needs.
        evaluator.AddMatchPropertiesToExpressionEvaluator(
            MatchOf(new Gem("g", FactionColor.B, false, false, EmpoweredOrCrackedStatus.None, s_ember)), cascadeNumber: 2);

        Assert.True(evaluator.EvaluateValue("(MatchColor == 2) && (MatchSize == 1) && (CascadeNumber == 2)"));
        Assert.True(evaluator.EvaluateValue($"Match.HasGemAbilityOwnerLocalId(\"{s_ember.LocalId}\")"));
        Assert.False(evaluator.EvaluateValue("Match.HasGemAbilityOwnerLocalId(\"other\")"));
    }

    [Fact]
    public void ConditionsAboutAMissingTargetStillHoldOrFail()
    {
        var evaluator = new ExpressionEvaluator();
        // Registers the names for a target that does not exist, so that conditions can still be
        // evaluated. Since the parts are joined by 'or', a single true among them would fail the
        // test.
        evaluator.AddNullEntityTypePropertiesToExpressionEvaluator(AbilityVariables.PreviousEffectTargetFormat);

        Assert.False(evaluator.EvaluateValue("PreviousEffectTarget.NotNull || PreviousEffectTarget.HasTag(\"a\")"));
        Assert.False(evaluator.EvaluateValue("PreviousEffectTarget.IsEmpowered || PreviousEffectTarget.IsAlive"));
    }

    static MatchMetadata MatchOf(Gem gem) => MatchMetadata.Individual(new GridIndex(0, 0), gem);
}
