/*
 * Pins the exact message and exception type of the argument guards. The Messages table pairs a
 * failing call with its text, and one theory runs the pairs; the remaining tests cover input that
 * passes and the exception types for empty collections.
 */
namespace Corvel.Model.Tests.Framework;

public sealed class GuardTests
{
    /// <summary>
    /// Messages contain the platform's line break, so expected texts are built with it rather than
    /// a fixed "\n".
    /// </summary>
    static readonly string Line = Environment.NewLine;

    /// <summary>The texts reach designers and support, who search for them: they stay as they are.</summary>
    public static TheoryData<Action, string> Messages => new()
    {
        { () => 0.ThrowIfNotPositive("Level"), "Level 0 is not positive." },
        { () => 0L.ThrowIfNotPositive("Level"), "Level 0 is not positive" },
        { () => new FixedPoint(0).ThrowIfNotPositive("Level", "Why"), "Level 0.000 is not positive. Why" },
        { () => 6.ThrowIfMoreThan(5, "Count"), "Count 6 is more than 5." },
        { () => 4.ThrowIfLessThan(5, "Count", " in X"), "Count 4 is less than 5. in X" },
        { () => new FixedPoint(1.5).ThrowIfNotBetweenZeroAndOne(), "1.500 is expected to be between 0 and 1" },
        { () => new List<int> { 1 }.ThrowIfNotEmpty("p", "x"),
            $"Expected collection to be empty but found 1 elements.{Line}Parameter: p.{Line}Extra info: x" },
        { () => "a(b]c".ThrowIfScopesMismatch("Reward"),
            $"Parameter Reward has a mismatched scope. A '[' char is missing somewhere.{Line}{Line}a(b]c{Line}   ^" },
        { () => "(a".ThrowIfScopesMismatch("Reward"),
            $"Parameter Reward has a mismatched scope. A ')' char is missing somewhere.{Line}{Line}(a{Line}  ^" },
    };

    /// <summary>
    /// Assert.Throws wants exactly ArgumentException, so a guard that threw a derived type would
    /// fail here.
    /// </summary>
    [Theory, MemberData(nameof(Messages))]
    public void AFailedGuardSaysWhatIsWrong(Action guard, string message) =>
        Assert.Equal(message, Assert.Throws<ArgumentException>(guard).Message);

    [Fact]
    public void BalancedAndPlainTextsHaveMatchingScopes()
    {
        "{[()]}".ThrowIfScopesMismatch("Reward");
        "Coins".ThrowIfScopesMismatch("Reward");
    }

    [Fact]
    public void AnEmptyListCountsAsMissingButAnEmptySequenceDoesNot()
    {
        // The list overload throws the derived ArgumentNullException; the three below must throw
        // plain ArgumentException, since the assertion accepts no subclass.
        Assert.Throws<ArgumentNullException>(() => new List<int>().ThrowIfNullOrEmpty("list"));
        Assert.Throws<ArgumentException>(() => Enumerable.Empty<int>().Where(_ => true).ThrowIfNullOrEmpty("list"));
        Assert.Throws<ArgumentException>(() => new Dictionary<int, int>().ThrowIfNullOrEmpty("map"));
        Assert.Throws<ArgumentException>(() => new HashSet<int>().ThrowIfNullOrEmpty("set"));
    }
}
