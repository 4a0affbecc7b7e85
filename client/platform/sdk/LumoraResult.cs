namespace Lumora.Games;

/// <param name="code">One of <see cref="ErrorCodes"/>.</param>
public sealed class LumoraError(int code, string? message = null)
{
    public int Code => code;

    public string? Message => message;
}

/// <summary>How an operation of the games platform ended. Without an error it succeeded.</summary>
public class LumoraResult(LumoraError? error = null)
{
    public LumoraError? Error => error;
}

/// <summary>What the games platform answered: data or an error.</summary>
public sealed class LumoraResult<T> : LumoraResult
{
    public LumoraResult(T data) => Data = data;

    public LumoraResult(LumoraError error) : base(error)
    {
    }

    public LumoraResult(int code, string? message) : this(new LumoraError(code, message))
    {
    }

    public T? Data { get; }
}
