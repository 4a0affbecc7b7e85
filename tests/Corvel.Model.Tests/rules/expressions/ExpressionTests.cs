/*
 * Fixes the semantics of the rule language: number and text operators, grouping, names, calls and
 * error messages. One evaluator with a few variables, two methods and an enum serves the tests,
 * and results are mostly compared through their text form. Further tests cover independence from
 * the machine's culture, conversions out of a value, and evaluation without allocation.
 */
namespace Corvel.Model.Tests.Rules;

using System.Globalization;

public sealed class ExpressionTests
{
    /// <summary>
    /// nan is a variable here, so a rule must read it as the name for 7 and not as a number. The
    /// method text returns its argument unchanged, which lets texts containing parentheses pass
    /// through a call.
    /// </summary>
    readonly ExpressionEvaluator evaluator = new ExpressionEvaluator()
        .SetVariable("a", true)
        .SetVariable("b", false)
        .SetVariable("x", 3)
        .SetVariable("nan", 7)
        .SetMethod("sq", value => value * value)
        .SetMethod("text", value => value)
        .AddEnum<ConsoleColor>();

    /// <summary>
    /// Whole numbers divide towards zero; dividing by zero gives 0, and the remainder by zero gives
    /// the left side. The smallest long divided by -1 wraps, where plain C# would throw. Operators
    /// of equal rank wait, so 10 - 3 - 2 is 10 - (3 - 2) = 9. In 2 * 3 * 4 + 5 the plus settles
    /// just one waiting product: 3 * 4 = 12, then 12 + 5 = 17, then 2 * 17 = 34.
    /// </summary>
    [Theory]
    // numbers
    [InlineData("7 / 2", "3")]
    [InlineData("-7 / 2", "-3")]
    [InlineData("-7 % 2", "-1")]
    [InlineData("5 / 0", "0")]
    [InlineData("5 % 0", "5")]
    [InlineData("-9223372036854775808 / -1", "-9223372036854775808")]
    [InlineData("-9223372036854775808 % -1", "0")]
    [InlineData("-7 / 2 * 2.5", "-1.400")]
    [InlineData("0.1 * 10 == 1", "False")]
    [InlineData("2 == 2.0", "True")]
    [InlineData("3 > 2.5", "True")]
    [InlineData("false * 2.5", "0.000")]
    [InlineData("(7 + 5 * false) / 2", "3")]
    [InlineData("\"Level \" + (false * 3)", "Level 0")]
    [InlineData("true * 5", "5")]
    [InlineData("5- + 0", "-5.000")]
    // grouping: one waiting operator is applied for each that arrives
    [InlineData("1 + 2 * 3 - 4", "3")]
    [InlineData("10 - 3 - 2", "9")]
    [InlineData("12 / 4 / 3", "12")]
    [InlineData("2 * 3 * 4 + 5", "34")]
    [InlineData("20 - 6 / 3 * 2 - 1", "19")]
    [InlineData("2 * (3 + 4)", "14")]
    [InlineData("!a && b", "False")]
    [InlineData("!(a && b)", "True")]
    [InlineData("b && a || a", "True")]
    [InlineData("a == b == false", "True")]
    // names and calls
    [InlineData("x<-1", "False")]
    [InlineData("x+1", "4")]
    [InlineData("nan + 1", "8")]
    [InlineData("sq(x + 1) * 2", "32")]
    [InlineData("sq(sq(x))", "81")]
    [InlineData("ConsoleColor.Blue == 9", "True")]
    // texts
    [InlineData("\"a\" + 1.5", "a1.500")]
    [InlineData("1 + \"a\"", "1a")]
    [InlineData("\"call(me\" + \")\"", "call(me)")]
    [InlineData("text(\") or (\" + x)", ") or (3")]
    [InlineData("\"\" == \"\"", "True")]
    public void RulesGiveTheSameResultEverywhere(string rule, string expected) =>
        Assert.Equal(expected, evaluator.EvaluateValue(rule).ToString());

    /// <summary>
    /// In the first rule the &gt; settles only 2 * 3, so 6 &gt; 6 is compared next and 1 + False
    /// fails, hence Long and Bool. A minus without spaces belongs to the name, which makes x-1 an
    /// unknown variable although x+1 is a sum. The unterminated string is reported at index 6, the
    /// character after its opening quote.
    /// </summary>
    [Theory]
    [InlineData("1 + 2 * 3 > 6", typeof(OperandException), "Invalid operand pair (Long and Bool) for operator Add (+)")]
    [InlineData("\"a\" != 1", typeof(OperandException), "Invalid operand pair (String and Long) for operator Equal (==)")]
    [InlineData("!1", typeof(OperandException), "Invalid operand pair (Long) for operator Not (!)")]
    [InlineData("true * true", typeof(OperandException), "Invalid operand pair (Bool and Bool) for operator Multiply (*)")]
    [InlineData("x-1", typeof(UnknownVariableException), "[x-1]")]
    [InlineData("sq()", typeof(UnknownVariableException), "[sq()]")]
    [InlineData("cube(x)", typeof(UnknownMethodException), "cube")]
    [InlineData("1 +", typeof(SyntaxException), "Operand stack empty")]
    [InlineData("1 2", typeof(SyntaxException), "Operand stack not empty")]
    [InlineData("(1", typeof(SyntaxException), "Could not find matching parenthesis")]
    [InlineData("sq(x))", typeof(SyntaxException), "Encountered orphan right parenthesis")]
    [InlineData("sq(x)(x)", typeof(SyntaxException), "Invalid parentheses for a method in expression sq(x)(x)")]
    [InlineData("x == \"abc", typeof(SyntaxException), "Unterminated string starting at index 6")]
    public void WrongRulesTellWhatIsWrong(string rule, Type exception, string message)
    {
        // This overload demands exactly the given exception type; a derived one would fail.
        var error = Assert.Throws(exception, () => evaluator.EvaluateValue(rule));
        Assert.Equal(message, error.Message);
    }

    /// <summary>A machine that writes 1,5 for one and a half computes and reads the same rules.</summary>
    [Fact]
    public void NumbersAreWrittenAlikeOnEveryMachine()
    {
        // The invariant culture is read-only, so a clone is altered. Its comma, dot and tilde
        // would show up in any number that was formatted or parsed with the current culture.
        var machine = (CultureInfo)CultureInfo.InvariantCulture.Clone();
        (machine.NumberFormat.NumberDecimalSeparator, machine.NumberFormat.NumberGroupSeparator, machine.NumberFormat.NegativeSign) = (",", ".", "~");
        var usual = CultureInfo.CurrentCulture;
        CultureInfo.CurrentCulture = machine;
        try
        {
            Assert.Equal("-1.400", evaluator.EvaluateValue("-7 / 2 * 2.5").ToString());
            Assert.Equal("a-7", evaluator.EvaluateValue("\"a\" + -7").ToString());
            // Fixed-point numbers carry 16 fractional bits: 1.5 * 65536 = 98304.
            Assert.Equal((98304, "1.500"), (new FixedPoint("1.5").Value, new FixedPoint(1.5).ToString()));
        }
        finally
        {
            // Without this, later code running under the same culture context would inherit the
            // altered separators.
            CultureInfo.CurrentCulture = usual;
        }
    }

    [Fact]
    public void AnAbsentTextIsNotTheEmptyText()
    {
        var absent = new Value((string?)null);

        Assert.True(absent == new Value((string?)null));
        Assert.True(absent != "");
        Assert.Null(absent.ToObject());
        // An absent text is a value of its own kind, equal neither to the empty text nor to the
        // number 0.
        Assert.False(absent.Equals((Value)0));
    }

    [Fact]
    public void AValueIsReadOnlyAsWhatItIs()
    {
        Assert.Equal(2 * 65536, ((FixedPoint)new Value(2)).Value);
        // The rule groups as -7 / (2 * 2.5) = -1.4. Times 65536 that is -91750.4, stored as
        // -91750.
        Assert.Equal(-91750, ((FixedPoint)evaluator.EvaluateValue("-7 / 2 * 2.5")).Value);
        // A long widens to fixed point, but the way back is refused even for a whole number such
        // as 2.
        var error = Assert.Throws<TypeCoercionException>(() => (long)new Value(new FixedPoint(2)));
        Assert.Equal("Invalid implicit type coercion from type FixedPoint to Long", error.Message);
    }

    [Fact]
    public void ARuleThatWasReadOnceEvaluatesWithoutAllocating()
    {
        const string rule = "(x > 1 && sq(x + 1) <= 16) && !(b || ConsoleColor.Red == x)";
        // This first evaluation has to stay outside the measurement, because reading the rule may
        // allocate. With x = 3 the result is true: sq(4) = 16 meets the bound, b is false, and Red
        // is 12.
        Assert.True(evaluator.EvaluateValue(rule));

        // The counter belongs to the current thread, so tests running in parallel on other threads
        // do not disturb it.
        var before = GC.GetAllocatedBytesForCurrentThread();
        for (var i = 0; i < 100; i++)
            evaluator.EvaluateValue(rule);

        Assert.Equal(0, GC.GetAllocatedBytesForCurrentThread() - before);
    }
}
