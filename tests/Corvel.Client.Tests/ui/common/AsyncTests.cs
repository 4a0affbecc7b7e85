/*
 * Checks the waiting helpers of AsyncUtilities, the Try and Map helpers for results, and the
 * turning of a token into a task. Time passes only through Loop.Step, which Pass calls in steps of
 * a tenth of a second. Tests can therefore wait for seconds without delay and look at tasks
 * between two frames.
 */
namespace Corvel.Client.Tests.UI.Common;

public sealed class AsyncTests : IDisposable
{
    readonly World world = new();

    public void Dispose() => world.Dispose();

    static void Pass(float seconds)
    {
        // Subtracting .1f leaves a small rounding error, and the bound of .01 keeps it from adding
        // a step: one second is ten steps.
        for (var left = seconds; left > .01f; left -= .1f) Loop.Step(.1f);
    }

    [Fact]
    public void AWaitEndsWithItsConditionItsTimeOrItsToken()
    {
        using var stop = new CancellationTokenSource();
        var lit = false;
        var patient = AsyncUtilities.WaitForConditionAsync(() => lit, stop.Token);
        var hasty = AsyncUtilities.TryWaitForConditionAsync(() => lit, stop.Token, timeoutSec: .5f);
        var called = AsyncUtilities.WaitForConditionAsync(() => false, stop.Token);
        var asleep = AsyncUtilities.WaitForSecondsAsync(60, stop.Token);
        Pass(1);
        // The half second ran out before the condition held, so the result is false and not an
        // exception.
        Assert.False(hasty.Ended());
        Assert.False(patient.IsCompleted);

        lit = true;
        Pass(.1f);
        Assert.True(patient.IsCompletedSuccessfully);

        stop.Cancel();
        Pass(.1f);
        Assert.Equal((true, true), (called.IsCanceled, asleep.IsCanceled));
        // A cancelled token goes before everything else, even if there is nothing left to wait
        // for.
        Assert.True(AsyncUtilities.WaitForSecondsAsync(0, stop.Token).IsCanceled);
        Assert.True(AsyncUtilities.WaitForConditionAsync(() => true, stop.Token).IsCanceled);
    }

    [Fact]
    public void WhatHoldsAlreadyIsNotWaitedFor()
    {
        // The condition is looked at before the time, so a timeout of zero still gives true.
        Assert.True(AsyncUtilities.TryWaitForConditionAsync(() => true, CancellationToken.None, timeoutSec: 0).Ended());
        Assert.True(AsyncUtilities.WaitForSecondsAsync(0, CancellationToken.None).IsCompletedSuccessfully);
    }

    /// <summary>
    /// A value goes through Map, so 7 becomes 14. An error skips Map and stays the same object,
    /// also when it comes out of a failed task.
    /// </summary>
    [Fact]
    public void AnErrorCanBeAResult()
    {
        Func<string, int> read = int.Parse;
        Assert.Equal(14, read.Try("7").Map(number => number * 2).value);
        var (_, error) = read.Try("seven").Map(number => number * 2);
        Assert.IsType<FormatException>(error);
        Assert.Same(error, Task.FromException<int>(error).Try().Ended().exception);
    }

    /// <summary>
    /// The task ends as cancelled together with its token. A token cancelled beforehand throws at
    /// the call itself, and CancellationToken.None, which can't be cancelled, gives a finished
    /// task.
    /// </summary>
    [Fact]
    public void ATokenCanBeRaced()
    {
        using var stop = new CancellationTokenSource();
        var task = stop.Token.AsTask();
        Assert.False(task.IsCompleted);
        stop.Cancel();
        Assert.True(task.IsCanceled);
        Assert.Throws<OperationCanceledException>(() => { _ = stop.Token.AsTask(); });
        Assert.True(CancellationToken.None.AsTask().IsCompletedSuccessfully);
    }
}
