namespace Corvel.Model.Ged.Ability;

using System.Diagnostics.CodeAnalysis;
using System.Globalization;

/// <summary>
/// Adds a temporary effect. Each kind needs arguments of its own, so they are kept as texts, which the effect
/// reads, and thereby checks, when it begins.
/// </summary>
public readonly record struct AddTemporaryEffectDefinition(
    TemporaryEffectId TemporaryEffectId, string? Arg1, string? Arg2, string? Arg3) : IValidData
{
    public T GetArg1<T>() => ConvertStringToType<T>(Arg1, nameof(Arg1));

    public T GetArg2<T>() => ConvertStringToType<T>(Arg2, nameof(Arg2));

    public T GetArg3<T>() => ConvertStringToType<T>(Arg3, nameof(Arg3));

    /// <summary>False only when the argument is absent; one that is no <typeparamref name="T"/> is an error.</summary>
    public bool TryGetArg1<T>([MaybeNullWhen(false)] out T value) => TryGetArg(Arg1, nameof(Arg1), out value);

    public bool TryGetArg2<T>([MaybeNullWhen(false)] out T value) => TryGetArg(Arg2, nameof(Arg2), out value);

    public bool TryGetArg3<T>([MaybeNullWhen(false)] out T value) => TryGetArg(Arg3, nameof(Arg3), out value);

    public void ThrowIfInvalid()
    {
    }

    public static T ConvertStringToType<T>(string? argument, string argumentName)
    {
        argument.ThrowIfNull(argumentName);
        return (T)Convert(argument, typeof(T));
    }

    static bool TryGetArg<T>(string? argument, string argumentName, [MaybeNullWhen(false)] out T value)
    {
        value = argument is null ? default : ConvertStringToType<T>(argument, argumentName);
        return argument is not null;
    }

    static object Convert(string argument, Type type)
    {
        if (type == typeof(string)) return argument;
        if (type == typeof(int)) return int.Parse(argument, CultureInfo.InvariantCulture);
        if (type == typeof(bool)) return bool.Parse(argument);
        if (type == typeof(FixedPoint)) return new FixedPoint(argument);
        if (type == typeof(float)) return float.Parse(argument, CultureInfo.InvariantCulture);
        if (type == typeof(long)) return long.Parse(argument, CultureInfo.InvariantCulture);
        if (type.IsEnum) return Enum.Parse(type, argument);
        throw new InvalidOperationException("Arguments do not support the type " + type.Name);
    }
}
