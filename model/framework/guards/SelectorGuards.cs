namespace Corvel.Model;

public static partial class CommonModelExtensions
{
    public static void SelectorThrowIfExists<TValue>(this Dictionary<long, TValue> dictionary, long value)
    {
        dictionary.ThrowIfNull("");
        if (dictionary.ContainsKey(value))
            throw new InvalidOperationException($"Ability execution with id {value} has already been registered");
    }

    public static void SelectorThrowIfDoesntExist<TValue>(this Dictionary<long, TValue> dictionary, long value)
    {
        dictionary.ThrowIfNull("");
        if (!dictionary.ContainsKey(value))
            throw new InvalidOperationException($"Ability execution {value} hasn't been registered yet!");
    }
}
