/*
 * Checks which variables the conditions of abilities can read about fighters and gems. Each test
 * puts an entity into the same kind of evaluator as abilities use and evaluates rules against it.
 * The pattern given with the entity, such as "Source.{0}", forms the variable names; null leaves
 * them without a prefix.
 */
namespace Corvel.Model.Tests.Battle;

public sealed class BattleVariablesTests
{
    readonly ExpressionEvaluator evaluator = new();

    static IBattleEntity Fighter(params (string Member, object? Value)[] answers) => Stub.Of<IBattleEntity>(answers);

    [Fact]
    public void RulesSeeTheFighterWhoActs()
    {
        var poison = Stub.Of<IReadOnlyTemporaryEffect>(("Id", TemporaryEffectId.Poison));
        var effects = Stub.Of<ITemporaryEffectController>(
            ("ActiveEffects", new[] { poison }), ("HasLastEffect", true), ("LastEffectChanged", "Poison"));
        evaluator.SetVariable(
            Fighter(
                ("Faction", FactionColor.B), ("IsAlive", true), ("CanHaveMana", true), ("MaxMana", 10), ("CurrentMana", 3),
                ("Tags", new[] { "Baker" }), ("TemporaryEffectController", effects)),
            "Source.{0}");

        Assert.True(evaluator.EvaluateValue("Source.IsAlive && (Source.CurrentMana / Source.MaxMana < 0.5)"));
        // Tags are compared without regard to case: the fighter carries "Baker" and the rule asks
        // for "baker".
        Assert.True(evaluator.EvaluateValue("Source.Faction == FactionColor.B && Source.HasTag(\"baker\")"));
        Assert.True(evaluator.EvaluateValue("Source.HasTemporaryEffect.Poison && !Source.HasTemporaryEffect.Hide"));
        Assert.True(evaluator.EvaluateValue("Source.LastTemporaryEffectChanged.Poison && !Source.LastTemporaryEffectChanged.Hide"));
        Assert.True(evaluator.EvaluateValue("Source.NegativeTemporaryEffectCount == 1"));
    }

    [Fact]
    public void TheNextFighterTakesThePlaceOfTheLast()
    {
        evaluator.SetVariable(Fighter(("IsAlive", true), ("Tags", new[] { "Baker" })), null);
        // This fighter gives no answer for IsAlive, so the true of the one before must not
        // survive, nor may the old tag.
        evaluator.SetVariable(Fighter(("Tags", new[] { "Miller" })), null);
        Assert.True(evaluator.EvaluateValue("!IsAlive && HasTag(\"Miller\") && !HasTag(\"Baker\")"));

        evaluator.SetNullEntityVariables(null);
        // Without an entity the maxima are 1 rather than 0, so a rule that divides by them, such
        // as CurrentMana / MaxMana, still has a valid divisor.
        Assert.True(evaluator.EvaluateValue("MaxHealth == 1 && MaxMana == 1 && !HasTag(\"Miller\") && TemporaryEffectCount == 0"));
    }

    [Fact]
    public void RulesSeeGems()
    {
        evaluator.SetVariable(new Gem(FactionColor.G).CopyAsEmpowered(), "Gem.{0}");
        Assert.True(evaluator.EvaluateValue("Gem.IsEmpowered && !Gem.IsCracked && Gem.Faction == FactionColor.G"));

        evaluator.SetNullGemVariables("Gem.{0}");
        Assert.False(evaluator.EvaluateValue("Gem.IsEmpowered"));
    }
}
