namespace Corvel.Client.Tests.Net;

using ProfanityStatus = Orlend.Sdk.Pipeline.ProfanityStatus;

public sealed class OfflineTests : IDisposable
{
    readonly World world = new();
    readonly ManualClock clock = new();

    public void Dispose() => world.Dispose();

    Device NewDevice(SaveDisk? disk = null) => new Device(new Orchard(clock), clock, transport: null, offline: true, disk: disk).Join();

    [Theory]
    [InlineData(AppEvent.Paused)]
    [InlineData(AppEvent.Quitting)]
    public void TheGameGoesOnWhereItWasLeft(AppEvent end)
    {
        var device = NewDevice();
        var acknowledged = 0;
        foreach (var apples in (int[])[3, 4])
            device.Pipeline.ExecuteCommand(new PickCommand { Gardener = new(device.Gardener), Apples = apples }, () => acknowledged++);
        device.Pipeline.ExecuteCommand(new BuildShedCommand { Gardener = new(device.Gardener) });
        device.Until(() => acknowledged == 2);
        world.TellAll(end);
        device.Play(0.1);

        var later = NewDevice();
        var shed = later.Await(later.Pipeline.LoadDynamicModelAsync(later.Gardener.Shed!));

        Assert.Equal([3, 4], later.Gardener.Picked);
        Assert.Equal(2, shed.Ladders);
    }

    /// <summary>Whoever reads that the disk is full makes room, and other programs let go of the files that they read.</summary>
    [Theory]
    [InlineData(AppEvent.Paused)]
    [InlineData(AppEvent.Quitting)]
    public void WhatTheDiskTakesOnlyLaterIsNotLost(AppEvent end)
    {
        Device? refused = null;
        var device = NewDevice(new WatchedDisk(() =>
        {
            if (refused is { Storage.Failure: null }) throw new IOException("No space left on device");
        }));
        device.Pick(3);
        refused = device;
        world.TellAll(end);
        device.Play(2);
        device.Storage.WaitForDisk();

        Assert.Equal([3], NewDevice().Gardener.Picked);
    }

    /// <summary>What was asked while the connection seemed dead is answered when it is back.</summary>
    [Fact]
    public void ALongSleepLosesNoAnswer()
    {
        var device = NewDevice();
        clock.Advance(3600);
        world.TellAll(AppEvent.Resumed);
        device.Until(() => device.Pipeline.ConnectionState == ConnectionState.Reconnecting);
        var acknowledged = false;
        device.Pipeline.ExecuteCommand(new PickCommand { Gardener = new(device.Gardener), Apples = 1 }, () => acknowledged = true);
        device.Until(() => acknowledged);

        Assert.Equal(["session 0.0.0-offline"], device.Reports);
    }

    /// <summary>As at the start on a busy machine: many answers wait, and each frame takes longer than a line may be silent.</summary>
    [Fact]
    public void AMachineThatStandsStillHasNoDeadLine()
    {
        var device = NewDevice();
        var acknowledged = 0;
        for (var i = 0; i < 200; i++)
            device.Pipeline.ExecuteCommand(new PickCommand { Gardener = new(device.Gardener), Apples = 1 }, () => acknowledged++);
        for (var i = 0; i < 100; i++)
        {
            clock.Advance(12);
            Loop.Step(.04f);
        }
        device.Until(() => acknowledged == 200);

        Assert.Equal(["session 0.0.0-offline"], device.Reports);
    }

    [Fact]
    public void ANewConnectionBeforeTheFirstLoginIsNoFailure()
    {
        var device = new Device(new Orchard(clock), clock, transport: null, offline: true);
        device.Pipeline.ForceReconnect();
        device.Join();

        Assert.Equal(["session 0.0.0-offline"], device.Reports);
    }

    /// <summary>The game may start anew while it still reads its documents: nothing has failed, and nobody is told so.</summary>
    [Fact]
    public void ALoadEndsWithItsSession()
    {
        var device = NewDevice();
        var loading = device.Pipeline.LoadContentAsync("Almanac", new Uri(Path.Combine(AppInfo.PersistentPath, "almanac")).AbsoluteUri, default);
        device.Pipeline.LogoutInternal();
        Assert.ThrowsAny<OperationCanceledException>(() => device.Await(loading));
        Assert.Equal(["session 0.0.0-offline", "logout"], device.Reports);
    }

    [Fact]
    public void ThePlayerOwnInboxWorks()
    {
        var device = NewDevice();
        device.Pipeline.ExecuteCommand(new AskForPresentCommand { Gardener = new(device.Gardener) });
        device.Until(() => device.Gardener.Apples == 5);
    }

    /// <summary>What one model has given away and the other has not got yet lies in no file.</summary>
    [Theory]
    [InlineData(AppEvent.Paused)]
    [InlineData(AppEvent.Quitting)]
    public void AMessageOnItsWayArrivesBeforeTheGameSleeps(AppEvent end)
    {
        var device = NewDevice();
        device.Pipeline.ExecuteCommand(new AskForPresentCommand { Gardener = new(device.Gardener) });
        world.TellAll(end);

        Assert.Equal(5, NewDevice().Gardener.Apples);
    }

    [Fact]
    public void TextsAreModerated()
    {
        var device = NewDevice();
        using var evaluator = new ProfanityEvaluator(device.Pipeline, "en");
        var verdicts = Task.WhenAll(((string[])["Marta", "some PROFANE word", "an error"]).Select(
            name => evaluator.EvaluateNameAsync(name, default)));

        Assert.Equal([ProfanityStatus.Clean, ProfanityStatus.Profane, ProfanityStatus.Error], device.Await(verdicts));
        Assert.IsType<ArgumentException>(Record.Exception(() => { _ = evaluator.EvaluateNameAsync(new('a', 101), default); }));
    }
}
