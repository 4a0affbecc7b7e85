namespace Corvel.Utilities;

/// <summary>
/// Waits on the game's clock. When the token ends the wait, it ends cancelled, and with it everything that would have followed:
/// nobody has to ask whether what he plays in is still there.
/// </summary>
public static class AsyncUtilities
{
    /// <summary>Tests the condition now and then once a frame, until it holds.</summary>
    public static Task WaitForConditionAsync(Func<bool> condition, CancellationToken token) =>
        TryWaitForConditionAsync(condition, token, float.PositiveInfinity);

    /// <returns>False when this many game seconds have passed before.</returns>
    public static async Task<bool> TryWaitForConditionAsync(Func<bool> condition, CancellationToken token, float timeoutSec)
    {
        var deadline = Time.Now + timeoutSec;
        token.ThrowIfCancellationRequested();
        while (!condition())
        {
            if (Time.Now >= deadline) return false;
            await Loop.NextFrame();
            token.ThrowIfCancellationRequested();
        }
        return true;
    }

    public static async Task WaitForSecondsAsync(float waitTimeSec, CancellationToken token)
    {
        token.ThrowIfCancellationRequested();
        if (!await Loop.Seconds(waitTimeSec, token)) throw new OperationCanceledException(token);
    }
}
