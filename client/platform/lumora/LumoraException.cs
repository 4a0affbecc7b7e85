namespace Corvel.Lumora;

using global::Lumora.Games;

/// <summary>The games platform refused something.</summary>
public sealed class LumoraException(LumoraError error) : Exception(error.Message)
{
    /// <summary>One of <see cref="ErrorCodes"/>.</summary>
    public int Code => error.Code;
}

public static class LumoraResultExtensions
{
    /// <exception cref="LumoraException">It failed.</exception>
    public static T GetOrThrow<T>(this LumoraResult<T> result)
    {
        result.ThrowOnError();
        return result.Data!;
    }

    /// <summary>An error with the code 0 is none.</summary>
    public static void ThrowOnError(this LumoraResult result)
    {
        if (result.Error is { Code: not 0 } error) throw new LumoraException(error);
    }
}
