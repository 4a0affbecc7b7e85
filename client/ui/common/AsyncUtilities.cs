namespace Corvel.Utilities;

/// <summary>Waits on the game's clock. A cancelled wait ends with false and no error.</summary>
public static class AsyncUtilities
{
    /// <summary>Tests the condition now and then once a frame; true as soon as it holds.</summary>
    public static Task<bool> TryWaitForConditionAsync(Func<bool> condition, CancellationToken token) =>
        TryWaitForConditionAsync(condition, token, float.PositiveInfinity);

    /// <summary>Gives up, too, when this many game seconds have passed.</summary>
    public static async Task<bool> TryWaitForConditionAsync(Func<bool> condition, CancellationToken token, float timeoutSec)
    {
        var deadline = Time.Now + timeoutSec;
        while (!condition())
        {
            if (Time.Now >= deadline || token.IsCancellationRequested) return false;
            await Loop.NextFrame();
            if (token.IsCancellationRequested) return false;
        }
        return true;
    }

    public static Task<bool> WaitForSecondsAsync(float waitTimeSec, CancellationToken token) =>
        waitTimeSec <= 0 ? Task.FromResult(true) : Loop.Seconds(waitTimeSec, token);

    /// <summary>Ends cancelled when the token ends the wait.</summary>
    public static async Task WaitForAsync(Func<bool> condition, CancellationToken token)
    {
        while (!condition())
        {
            await Loop.Turn();
            token.ThrowIfCancellationRequested();
        }
    }
}
