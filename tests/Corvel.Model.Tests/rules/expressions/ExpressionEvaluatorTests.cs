/*
 * Covers what the evaluator remembers between evaluations: variables, methods and named
 * expressions, and the event raised when a named result changes. The constructor subscribes to
 * that event and writes each report as text into a list, which the tests compare in order.
 * Expressions are registered first and Start is called afterwards; later variable changes then
 * lead to reports.
 */
namespace Corvel.Model.Tests.Rules;

public sealed class ExpressionEvaluatorTests
{
    readonly ExpressionEvaluator evaluator = new();
    readonly List<string> changes = [];

    public ExpressionEvaluatorTests() =>
        evaluator.OnResultChanged += (id, oldResult, newResult) => changes.Add($"{id}: {oldResult} -> {newResult}");

    [Fact]
    public void WatchedRulesReportEachChangeOnceStarted()
    {
        evaluator.SetVariable("level", 1).AddExpression("IsVeteran", "level >= 2").AddExpression("Next", "level + 1");
        // Starting takes the first results as the baseline without reporting them. Setting level
        // to 1 again changes nothing either; only the step to 2 gives reports.
        evaluator.Start();
        Assert.Empty(changes);

        evaluator.SetVariable("level", 1);
        evaluator.SetVariable("level", 2);

        Assert.Equal(["IsVeteran: False -> True", "Next: 2 -> 3"], changes);
        Assert.Equal(3L, evaluator.GetResult("Next"));
    }

    [Fact]
    public void APauseReportsOnlyWhatChangedOverall()
    {
        evaluator.SetVariable("x", 1).SetVariable("y", 1).AddExpression("X", "x").AddExpression("Y", "y").Start();

        using (evaluator.PauseEvaluation())
        {
            // x goes from 1 to 2 and back, so nothing is left to report when the pause ends, while
            // y is reported once as 1 to 5.
            evaluator.SetVariable("x", 2).SetVariable("y", 5).SetVariable("x", 1);
            // Pauses do not nest, and the refused second one leaves the first in force.
            Assert.Throws<InvalidOperationException>(evaluator.PauseEvaluation);
        }

        Assert.Equal(["Y: 1 -> 5"], changes);
    }

    [Fact]
    public void OneTextServesManyNames()
    {
        evaluator.SetVariable("x", 1).AddExpression("First", "x").AddExpression("Second", "x").Start();

        // Both names use the text x, so removing one must leave the other watched.
        Assert.True(evaluator.TryRemoveExpression("First"));
        evaluator.SetVariable("x", 2);

        Assert.Equal(["Second: 1 -> 2"], changes);
        var error = Assert.Throws<InvalidOperationException>(() => evaluator.GetResult("First"));
        Assert.Equal("Expression First has not been registered", error.Message);
    }

    [Fact]
    public void ARuleThatReadsItselfStops()
    {
        // The variable computes its value by evaluating a rule that reads the variable again, so
        // each read goes one level deeper until the limit stops it.
        evaluator.SetVariable("loop", () => evaluator.EvaluateValue("loop + 1"));

        var error = Assert.Throws<InvalidOperationException>(() => evaluator.EvaluateValue("loop"));

        Assert.Equal("Recursion limit of 100 exceeded", error.Message);
        Assert.Equal(1L, evaluator.Evaluate("1")); // the failed evaluations no longer count
    }

    [Fact]
    public void ANameKeepsItsKind()
    {
        evaluator.SetVariable("n", () => 1).SetMethod("f", value => value);

        // A variable backed by a function cannot be overwritten with a plain value, and a method
        // cannot be redefined. Removing the name frees it, after which f(n) gives 2 * 3 = 6.
        Assert.Throws<InvalidOperationException>(() => evaluator.SetVariable("n", 1));
        Assert.Throws<InvalidOperationException>(() => evaluator.SetMethod("f", value => value));

        Assert.True(evaluator.TryRemoveVariable("n") && evaluator.TryRemoveMethod("f"));
        evaluator.SetVariable("n", 2).SetMethod("f", value => value * 3);
        Assert.Equal(6L, evaluator.Evaluate("f(n)"));
    }
}
