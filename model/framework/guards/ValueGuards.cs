namespace Corvel.Model;

public static partial class CommonModelExtensions
{
    public static void ThrowIfFalse(this bool flag, string? paramName, string message = "")
    {
        if (!flag)
            throw new ArgumentException(BuildErrorMessage("Argument is expected to be true.", paramName, message));
    }

    public static void ThrowIfTrue(this bool flag, string? paramName, string message = "")
    {
        if (flag)
            throw new ArgumentException(BuildErrorMessage("Argument is expected to be false.", paramName, message));
    }

    public static void ThrowIfNegative(this int value, string? paramName, string message = "")
    {
        if (value < 0) throw Refuse(value, paramName, "can't be negative. ", message);
    }

    public static void ThrowIfNegative(this long value, string? paramName)
    {
        if (value < 0) throw Refuse(value, paramName, "can't be negative");
    }

    public static void ThrowIfNegative(this FixedPoint value, string? paramName, string message = "")
    {
        if (value < 0) throw Refuse(value, paramName, "can't be negative. ", message);
    }

    public static void ThrowIfPositive(this FixedPoint value, string? paramName)
    {
        if (value > 0) throw Refuse(value, paramName, "can't be positive");
    }

    public static void ThrowIfNotPositive(this long value, string? paramName)
    {
        if (value < 1) throw Refuse(value, paramName, "is not positive");
    }

    public static void ThrowIfNotPositive(this int value, string? paramName, string message = "")
    {
        if (value < 1) throw Refuse(value, paramName, "is not positive.", message);
    }

    public static void ThrowIfNotPositive(this FixedPoint value, string? paramName, string message = "")
    {
        if (value <= 0) throw Refuse(value, paramName, "is not positive. ", message);
    }

    public static void ThrowIfNotNegative(this FixedPoint value, string? paramName, string message = "")
    {
        if (value >= 0) throw Refuse(value, paramName, "is not negative. ", message);
    }

    public static void ThrowIfZero(this int value, string? paramName) => ((long)value).ThrowIfZero(paramName);

    public static void ThrowIfZero(this long value, string? paramName)
    {
        if (value == 0) throw new ArgumentException($"Parameter {paramName} can't be zero");
    }

    public static void ThrowIfZero(this FixedPoint value, string? paramName)
    {
        if (value == 0) throw Refuse(value, paramName, "can't be zero");
    }

    public static void ThrowIfMoreThan(this int value, int limit, string? paramName, string message = "") =>
        ((long)value).ThrowIfMoreThan(limit, paramName, message);

    public static void ThrowIfMoreThan(this long value, long limit, string? paramName, string message = "")
    {
        if (value > limit) throw Refuse(value, paramName, "is more than", limit, message);
    }

    public static void ThrowIfMoreThan(this FixedPoint value, FixedPoint limit, string? paramName, string message = "")
    {
        if (value > limit) throw Refuse(value, paramName, "is more than", limit, message);
    }

    public static void ThrowIfLessThan(this int value, int limit, string? paramName, string message = "") =>
        ((long)value).ThrowIfLessThan(limit, paramName, message);

    public static void ThrowIfLessThan(this long value, long limit, string? paramName, string message = "")
    {
        if (value < limit) throw Refuse(value, paramName, "is less than", limit, message);
    }

    public static void ThrowIfEqual(this long value, long otherNum, string? paramName, string message = "")
    {
        if (value == otherNum) throw Refuse(value, paramName, "is not expected here.", message);
    }

    public static void ThrowIfNotBetweenZeroAndOne(this FixedPoint value)
    {
        if (value > 1 || value < 0) throw new ArgumentException($"{value} is expected to be between 0 and 1");
    }

    public static void ThrowIfEqual<T>(this T target, T other, string? paramName, string message = "")
        where T : struct, Enum
    {
        if (EqualityComparer<T>.Default.Equals(target, other))
            throw new ArgumentException(BuildErrorMessage($"{typeof(T)} should not be {target} here.", paramName, message));
    }

    public static void ThrowIfNotDefined<T>(this T value, string? paramName, string message = "") where T : struct, Enum
    {
        if (!Enum.IsDefined(value))
            throw new ArgumentException($"{paramName} {value} is not defined in {typeof(T)} enum.{message}");
    }

    /// <summary>Reports a text that could not be read as a <typeparamref name="T"/>.</summary>
    public static void ThrowIfTryParseFailed<T>(this bool success, string? parsedValue, string? paramName)
    {
        if (!success)
            throw new ArgumentException(BuildErrorMessage(
                $"Could not parse {parsedValue} into type {typeof(T)}", paramName, null));
    }
}
