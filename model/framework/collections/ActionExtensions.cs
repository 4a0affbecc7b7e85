namespace Corvel.Model;

public static class ActionExtensions
{
    /// <summary>Empties the variable, then calls what it held; a callback stored during the call stays.</summary>
    public static void RemoveRefAndCallCopy(ref Action? action)
    {
        var copy = action;
        action = null;
        copy?.Invoke();
    }

    /// <inheritdoc cref="RemoveRefAndCallCopy(ref Action?)"/>
    public static void RemoveRefAndCallCopy<T>(ref Action<T>? action, T param)
    {
        var copy = action;
        action = null;
        copy?.Invoke(param);
    }
}
