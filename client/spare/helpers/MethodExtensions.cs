namespace Corvel.Extensions;

/// <summary>Turns errors into results, for code that goes on either way.</summary>
public static class MethodExtensions
{
    public static async Task<TryResult<T>> Try<T>(this Task<T> task)
    {
        try
        {
            return await task;
        }
        catch (Exception exception)
        {
            return exception;
        }
    }

    public static TryResult<T1> Try<T, T1>(this Func<T, T1> func, T param)
    {
        try
        {
            return func(param);
        }
        catch (Exception exception)
        {
            return exception;
        }
    }

    /// <summary>An error passes on untouched.</summary>
    public static TryResult<T2> Map<T, T2>(this TryResult<T> tryResult, Func<T, T2> map) =>
        tryResult.completed ? map.Try(tryResult.value!) : tryResult.exception;
}
