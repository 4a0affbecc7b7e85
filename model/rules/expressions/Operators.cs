/*
 * Looks up operators by their one or two characters and applies them to values. TryParse turns the
 * characters into an integer key and finds the shared instance in one table; Apply then computes
 * the result. The arithmetic operators do so through a static Operate that Value's C# operators
 * call too, so rules and code calculate alike. Two whole numbers are tried before a numeric pair
 * is read as fixed-point numbers, and a pair that fits no case ends in an OperandException. A
 * smaller precedence number binds tighter, from 100 for Not to 500 for Or.
 */
namespace Orlend.Sdk.MissionManagement.Evaluation;

using System.Diagnostics.CodeAnalysis;
using System.Globalization;

/// <summary>The fourteen operators of the rule language and the kinds of value that each accepts.</summary>
public static class Operators
{
    /// <summary>
    /// An operator missing here is unknown to every TryParse. ToDictionary throws on a repeated
    /// key, so two operators with the same token fail when the table is built.
    /// </summary>
    static readonly Dictionary<int, IOperator> OperatorsByToken = new IOperator[]
    {
        Not.Instance,
        Multiply.Instance, Divide.Instance, Modulo.Instance,
        Add.Instance, Subtract.Instance,
        LessThan.Instance, GreaterThan.Instance, LessThanOrEqual.Instance, GreaterThanOrEqual.Instance,
        Equal.Instance, NotEqual.Instance,
        And.Instance, Or.Instance,
    }.ToDictionary(KeyOf);

    /// <summary>
    /// Sees one character only, so '&lt;' succeeds even where the text goes on with '='; a lone '='
    /// or '&amp;' finds nothing and leaves result null.
    /// </summary>
    public static bool TryParse(char c, [NotNullWhen(true)] out IOperator? result) =>
        OperatorsByToken.TryGetValue(KeyOf(c), out result);

    public static bool TryParse(char c1, char c2, [NotNullWhen(true)] out IOperator? result) =>
        OperatorsByToken.TryGetValue(KeyOf(c1, c2), out result);

    public static bool TryParse(string? text, [NotNullWhen(true)] out IOperator? result)
    {
        result = null;
        return text?.Length switch
        {
            1 => TryParse(text[0], out result),
            2 => TryParse(text[0], text[1], out result),
            _ => false,
        };
    }

    /// <summary>
    /// A token of another length has no key, so it throws while the table is built instead of
    /// becoming an operator that no lookup finds.
    /// </summary>
    static int KeyOf(IOperator op) => op.Token.Length switch
    {
        1 => KeyOf(op.Token[0]),
        2 => KeyOf(op.Token[0], op.Token[1]),
        _ => throw new InvalidOperationException(
            $"Operator token must be 1 or 2 characters - {op.GetType().FullName} provided {op.Token}."),
    };

    static int KeyOf(char c) => (byte)c;

    /// <summary>
    /// The first character takes the high byte, so "&lt;=" gives 60 * 256 + 61 = 15421 and stays
    /// apart from "&lt;", which is 60.
    /// </summary>
    static int KeyOf(char c1, char c2) => (byte)c1 * 256 + (byte)c2;

    /// <summary>
    /// True only when both are whole or fixed-point numbers, in any mix; whole ones are converted
    /// on the way.
    /// </summary>
    static bool AreNumeric(Value a, Value b, out FixedPoint x, out FixedPoint y)
    {
        // The && skips the second call when a is not numeric, yet an out parameter must be set on
        // every path.
        y = default;
        return a.TryAsFixedPoint(out x) && b.TryAsFixedPoint(out y);
    }

    public sealed class Not : OperatorBase
    {
        public static readonly Not Instance = new();

        public override bool Unary => true;
        public override string Token => "!";
        public override int Precedence => 100;

        public override Value Apply(Value operand1, Value operand2) => Operate(operand1);

        /// <summary>
        /// Numbers and texts have no truth here, so !0 throws.
        /// </summary>
        public static Value Operate(Value operand) =>
            operand.TryAsBool(out var value) ? !value : throw new OperandException("!", nameof(Not), operand);
    }

    public sealed class Multiply : OperatorBase
    {
        public static readonly Multiply Instance = new();

        public override string Token => "*";
        public override int Precedence => 150;

        public override Value Apply(Value operand1, Value operand2) => Operate(operand1, operand2);

        /// <summary>A truth times a number keeps the number or makes it zero.</summary>
        public static Value Operate(Value a, Value b)
        {
            // Overflow wraps around without an exception, as in Add and Subtract: the largest
            // whole number times 2 gives -2.
            if (a.TryAsLong(out var i) && b.TryAsLong(out var j)) return unchecked(i * j);
            if (AreNumeric(a, b, out var x, out var y)) return x * y;
            // Numeric pairs are done, so one side has to be a truth: true * 5 gives 5, false * 5
            // gives 0. Two truths, or a truth and a text, go on to the exception.
            if (a.TryAsBool(out var keep) && !b.IsBool && !b.IsString) return Keep(b, keep);
            if (b.TryAsBool(out keep) && !a.IsBool && !a.IsString) return Keep(a, keep);
            throw new OperandException("*", nameof(Multiply), a, b);
        }

        static Value Keep(Value number, bool keep)
        {
            if (keep) return number;
            // The zero is of the number's own kind, so a whole number stays whole in later steps
            // such as a division.
            return number.IsLong ? (Value)0L : default(FixedPoint);
        }
    }

    public sealed class Divide : OperatorBase
    {
        public static readonly Divide Instance = new();

        public override string Token => "/";
        public override int Precedence => 150;

        public override Value Apply(Value operand1, Value operand2) => Operate(operand1, operand2);

        /// <summary>A rule must never stop a battle, so a division by zero gives zero.</summary>
        public static Value Operate(Value a, Value b)
        {
            // Two whole numbers divide without a fraction, towards zero: 7 / 2 gives 3 and -7 / 2
            // gives -3. One fixed-point operand is enough to reach the numeric case instead.
            if (a.TryAsLong(out var i) && b.TryAsLong(out var j))
                return j switch
                {
                    0 => 0L,
                    -1 => unchecked(-i), // the smallest number has no opposite: the processor would trap
                    _ => i / j,
                };
            if (AreNumeric(a, b, out var x, out var y)) return x / y;
            throw new OperandException("/", nameof(Divide), a, b);
        }
    }

    public sealed class Modulo : OperatorBase
    {
        public static readonly Modulo Instance = new();

        public override string Token => "%";
        public override int Precedence => 150;

        public override Value Apply(Value operand1, Value operand2) => Operate(operand1, operand2);

        public static Value Operate(Value a, Value b)
        {
            // A zero divisor hands back the dividend, so 7 % 0 is 7. The case -1 is answered
            // without dividing, because the smallest number % -1 can overflow; the remainder is 0
            // anyway. Otherwise the sign follows the dividend: -7 % 3 gives -1.
            if (a.TryAsLong(out var i) && b.TryAsLong(out var j))
                return j switch
                {
                    0 => i,
                    -1 => 0L,
                    _ => i % j,
                };
            if (AreNumeric(a, b, out var x, out var y)) return x % y;
            throw new OperandException("%", nameof(Modulo), a, b);
        }
    }

    public sealed class Add : OperatorBase
    {
        public static readonly Add Instance = new();

        public override string Token => "+";
        public override int Precedence => 160;

        public override Value Apply(Value operand1, Value operand2) => Operate(operand1, operand2);

        /// <summary>Joins texts, and texts with numbers, as well.</summary>
        public static Value Operate(Value a, Value b)
        {
            if (a.TryAsLong(out var i) && b.TryAsLong(out var j)) return unchecked(i + j);
            if (AreNumeric(a, b, out var x, out var y)) return x + y;
            // "Wave " + 3 gives "Wave 3", and "1" + "2" gives "12". An absent text joins as an
            // empty one, and a truth beside a text throws.
            if ((a.IsString || b.IsString) && !a.IsBool && !b.IsBool) return a.ToString() + b.ToString();
            throw new OperandException("+", nameof(Add), a, b);
        }
    }

    public sealed class Subtract : OperatorBase
    {
        public static readonly Subtract Instance = new();

        public override string Token => "-";
        public override int Precedence => 160;

        public override Value Apply(Value operand1, Value operand2) => Operate(operand1, operand2);

        public static Value Operate(Value a, Value b)
        {
            if (a.TryAsLong(out var i) && b.TryAsLong(out var j)) return unchecked(i - j);
            if (AreNumeric(a, b, out var x, out var y)) return x - y;
            throw new OperandException("-", nameof(Subtract), a, b);
        }
    }

    public sealed class LessThan : OperatorBase
    {
        public static readonly LessThan Instance = new();

        public override string Token => "<";
        public override int Precedence => 200;

        public override Value Apply(Value operand1, Value operand2) =>
            Compare(operand1, operand2, Token, nameof(LessThan)) < 0;
    }

    public sealed class GreaterThan : OperatorBase
    {
        public static readonly GreaterThan Instance = new();

        public override string Token => ">";
        public override int Precedence => 200;

        public override Value Apply(Value operand1, Value operand2) =>
            Compare(operand1, operand2, Token, nameof(GreaterThan)) > 0;
    }

    public sealed class LessThanOrEqual : OperatorBase
    {
        public static readonly LessThanOrEqual Instance = new();

        public override string Token => "<=";
        public override int Precedence => 200;

        public override Value Apply(Value operand1, Value operand2) =>
            Compare(operand1, operand2, Token, nameof(LessThanOrEqual)) <= 0;
    }

    public sealed class GreaterThanOrEqual : OperatorBase
    {
        public static readonly GreaterThanOrEqual Instance = new();

        public override string Token => ">=";
        public override int Precedence => 200;

        public override Value Apply(Value operand1, Value operand2) =>
            Compare(operand1, operand2, Token, nameof(GreaterThanOrEqual)) >= 0;
    }

    /// <summary>Whole numbers compare exactly, also where they are too large for a fixed-point number.</summary>
    static int Compare(Value a, Value b, string token, string name)
    {
        if (a.TryAsLong(out var i) && b.TryAsLong(out var j)) return i.CompareTo(j);
        if (AreNumeric(a, b, out var x, out var y)) return x.CompareTo(y);
        // Texts and truths have no order here and throw.
        throw new OperandException(token, name, a, b);
    }

    public sealed class Equal : OperatorBase
    {
        public static readonly Equal Instance = new();

        public override string Token => "==";
        public override int Precedence => 300;

        public override Value Apply(Value operand1, Value operand2) => Operate(operand1, operand2);

        /// <summary>
        /// Throws for a pair such as 1 and true, while TryOperate reports it by returning false.
        /// </summary>
        public static bool Operate(Value a, Value b) =>
            TryOperate(a, b, out var equal) ? equal : throw new OperandException("==", nameof(Equal), a, b);

        /// <summary>False for kinds that cannot be compared with each other.</summary>
        public static bool TryOperate(Value a, Value b, out bool equal)
        {
            equal = false;
            // Two whole numbers compare exactly before a mixed pair is compared as fixed-point
            // numbers. Texts compare with case, and an absent text equals only another absent one.
            if (a.TryAsBool(out var p) && b.TryAsBool(out var q))
                equal = p == q;
            else if (a.TryAsLong(out var i) && b.TryAsLong(out var j))
                equal = i == j;
            else if (AreNumeric(a, b, out var x, out var y))
                equal = x == y;
            else if (a.IsString && b.IsString)
                equal = string.Equals(a, b, StringComparison.Ordinal);
            else
                return false;
            return true;
        }
    }

    public sealed class NotEqual : OperatorBase
    {
        public static readonly NotEqual Instance = new();

        public override string Token => "!=";
        public override int Precedence => 300;

        /// <summary>
        /// Shares Equal's rules and its failure: an incomparable pair throws with the token == in
        /// the message.
        /// </summary>
        public override Value Apply(Value operand1, Value operand2) => !Equal.Operate(operand1, operand2);
    }

    public sealed class And : OperatorBase
    {
        public static readonly And Instance = new();

        public override string Token => "&&";
        public override int Precedence => 400;

        /// <summary>
        /// Both operands arrive already computed, so a false left side does not spare the right
        /// one: false &amp;&amp; 5 throws.
        /// </summary>
        public override Value Apply(Value operand1, Value operand2) =>
            operand1.TryAsBool(out var a) && operand2.TryAsBool(out var b)
                ? a && b
                : throw new OperandException(Token, nameof(And), operand1, operand2);
    }

    public sealed class Or : OperatorBase
    {
        public static readonly Or Instance = new();

        public override string Token => "||";
        public override int Precedence => 500;

        /// <summary>
        /// As with And, both sides must be truths, so true || 5 throws too.
        /// </summary>
        public override Value Apply(Value operand1, Value operand2) =>
            operand1.TryAsBool(out var a) && operand2.TryAsBool(out var b)
                ? a || b
                : throw new OperandException(Token, nameof(Or), operand1, operand2);
    }
}
