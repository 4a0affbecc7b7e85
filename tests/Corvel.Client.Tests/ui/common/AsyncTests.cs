namespace Corvel.Client.Tests.UI.Common;

public sealed class AsyncTests : IDisposable
{
    readonly World world = new();

    public void Dispose() => world.Dispose();

    static void Pass(float seconds)
    {
        for (var left = seconds; left > .01f; left -= .1f) Loop.Step(.1f);
    }

    [Fact]
    public void AWaitEndsWithItsConditionItsTimeOrItsToken()
    {
        using var stop = new CancellationTokenSource();
        var lit = false;
        var patient = AsyncUtilities.TryWaitForConditionAsync(() => lit, stop.Token);
        var hasty = AsyncUtilities.TryWaitForConditionAsync(() => lit, stop.Token, timeoutSec: .5f);
        var called = AsyncUtilities.TryWaitForConditionAsync(() => false, stop.Token);
        var strict = AsyncUtilities.WaitForAsync(() => false, stop.Token);
        Pass(1);
        Assert.False(hasty.Ended());
        Assert.False(patient.IsCompleted);

        lit = true;
        Pass(.1f);
        Assert.True(patient.Ended());

        stop.Cancel();
        Pass(.1f);
        Assert.False(called.Ended());
        Assert.True(strict.IsCanceled);
    }

    [Fact]
    public void WhatHoldsAlreadyIsNotWaitedFor()
    {
        var stopped = new CancellationToken(canceled: true);
        Assert.True(AsyncUtilities.TryWaitForConditionAsync(() => true, stopped, timeoutSec: 0).Ended());
        Assert.True(AsyncUtilities.WaitForAsync(() => true, stopped).IsCompletedSuccessfully);
        Assert.True(AsyncUtilities.WaitForSecondsAsync(0, CancellationToken.None).Ended());
    }

    [Fact]
    public void AnErrorCanBeAResult()
    {
        Func<string, int> read = int.Parse;
        Assert.Equal(14, read.Try("7").Map(number => number * 2).value);
        var (_, error) = read.Try("seven").Map(number => number * 2);
        Assert.IsType<FormatException>(error);
        Assert.Same(error, Task.FromException<int>(error).Try().Ended().exception);
    }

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
