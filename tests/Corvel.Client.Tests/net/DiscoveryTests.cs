namespace Corvel.Client.Tests.Net;

public sealed class DiscoveryTests : IDisposable
{
    readonly World world = new();
    readonly ManualClock clock = new();
    readonly GameService service;
    readonly DirectTransport transport;
    readonly Device device;

    public DiscoveryTests()
    {
        service = new(new Orchard(clock), Orchard.Serializer, clock);
        transport = new(service);
        device = new Device(new Orchard(clock), clock, transport).Join();
        foreach (var number in Enumerable.Range(1, 5))
            service.Records.Keep(nameof(GardenerRecord), Id(number).ToString(), Orchard.Serializer.Serialize(new GardenerRecord { Id = Id(number), Apples = number }));
    }

    public void Dispose() => world.Dispose();

    static Guid Id(int number) => new(number, 0, 0, new byte[8]);

    int Requests => transport.Sent.Count(kind => kind == PlatformCommand.GetDiscoverableV3);

    DiscoveryControllerBase<GardenerRecord> NewController(int? maxItems = null)
    {
        var controller = new DiscoveryControllerBase<GardenerRecord>();
        controller.Initialize(device.Pipeline, default);
        if (maxItems is { } count) controller.EnableFileCache(count);
        return controller;
    }

    string Ask(DiscoveryControllerBase<GardenerRecord> controller, params int[] numbers)
    {
        var records = device.Await(Task.WhenAll(numbers.Select(number => controller.GetAsync(number == 0 ? Guid.Empty : Id(number)))));
        return string.Join(" ", records.Select(record => record is null ? "none" : $"{record.Apples}"));
    }

    [Fact]
    public void WhatIsAskedTogetherIsFetchedTogether()
    {
        var controller = NewController();

        Assert.Equal("none 1 2 1 none", Ask(controller, 0, 1, 2, 1, 99));
        Assert.Equal("1 none", Ask(controller, 1, 99));
        Assert.Equal(1, Requests);
    }

    [Fact]
    public void ARecordIsBelievedForADay()
    {
        var controller = NewController();
        Ask(controller, 1);
        var result = controller.GetDiscoveryResult(Id(1));
        device.Until(() => result.Ready);
        clock.Advance(24 * 3600 - 10);
        Ask(controller, 1);
        Assert.Same(result, controller.GetDiscoveryResult(Id(1)));
        Assert.Equal(1, Requests);

        clock.Advance(20);
        Assert.NotSame(result, controller.GetDiscoveryResult(Id(1)));
        Ask(controller, 1);
        Assert.Equal(2, Requests);
    }

    [Fact]
    public void TheLatestRecordsOutliveTheGame()
    {
        var controller = NewController(maxItems: 2);
        foreach (var number in (int[])[3, 1, 2])
            Ask(controller, number);
        var before = Requests;

        Assert.Equal("1 2", Ask(NewController(maxItems: 2), 1, 2));
        Assert.Equal(before, Requests);
        Ask(NewController(maxItems: 2), 3);
        Assert.Equal(before + 1, Requests);
    }

    [Fact]
    public void AnUnreadableFileIsForgotten()
    {
        var file = new ClientContentCache(PlexaContentService.CacheRootPath, nameof(GardenerRecord), 1, new FakeLog());
        file.SetContent(nameof(GardenerRecord), null, null, "{ no"u8.ToArray());

        Assert.Equal("1", Ask(NewController(maxItems: 2), 1));
    }
}
