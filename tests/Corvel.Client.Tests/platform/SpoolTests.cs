namespace Corvel.Client.Tests.Platform;

using System.Buffers;
using System.Text;
using Orlend.Sdk.Analytics.Client.Dispatcher;

/// <summary>What a program says at its end must be on the disk at once, and arrive once.</summary>
public sealed class SpoolTests : IDisposable
{
    readonly string folder = Directory.CreateTempSubdirectory().FullName;
    readonly ManualClock clock = new();

    string File => Path.Combine(folder, "spool.dat");

    public void Dispose() => Directory.Delete(folder, recursive: true);

    SingleFileSpoolStorage Open(int size = 100) => new(File, size, clock);

    static string[] Read(SingleFileSpoolStorage spool) =>
        [.. spool.Retrieve(10, ArrayPool<byte>.Shared).Items.Select(item => Encoding.UTF8.GetString(item.Data))];

    [Fact]
    public void TheRingIsUsedToTheLastByteButOne()
    {
        using var spool = Open();
        Assert.Equal([true, true, false], new[] { 40, 30, 0 }.Select(size => spool.Store(new byte[size]) >= 0));
        spool.Delete(1);
        Assert.Equal(52, spool.HeadPosition);
        Assert.Equal([false, true], new[] { 46, 45 }.Select(size => spool.Store(new byte[size]) >= 0));
        Assert.Equal(51, spool.TailPosition);
        Assert.Equal(108, new FileInfo(File).Length);
    }

    [Fact]
    public void MessagesOutliveTheProgramInTheirOrder()
    {
        using (var spool = Open())
        {
            spool.Store(new byte[60]);
            spool.Delete(1);
            // The second one lies over the end of the ring.
            foreach (var word in (string[])["one", "twenty and two more", "three"]) spool.Store(Encoding.UTF8.GetBytes(word));
        }
        using var next = Open();
        Assert.Equal(["one", "twenty and two more", "three"], Read(next));
        next.Delete(2);
        Assert.Equal(["three"], Read(next));
    }

    /// <summary>Of another size; with a head outside the ring; with a message that is longer than everything.</summary>
    [Theory]
    [InlineData(50, 0, 0, 0)]
    [InlineData(108, 100, 200, 0)]
    [InlineData(108, 100, 0, 77)]
    public void AFileThatIsNoSpoolIsSetAside(int size, int position, int head, int length)
    {
        var bytes = new byte[size];
        if (position > 0) BitConverter.GetBytes(head).CopyTo(bytes, position);
        if (length > 0) (bytes[0], bytes[104]) = ((byte)length, 40);
        System.IO.File.WriteAllBytes(File, bytes);
        using var spool = Open();
        Assert.Empty(Read(spool));
        Assert.True(spool.Store([1]) >= 0);
        Assert.Equal(bytes, System.IO.File.ReadAllBytes(File + ".broken"));
    }

    /// <summary>The first try fails, and more comes while the second is under way.</summary>
    [Fact]
    public void EverythingArrivesOnceHoweverOftenItFails()
    {
        using var spool = Open(10_000);
        for (var old = 1; old <= 5; old++) spool.Store([(byte)old]);
        var service = new MoodyService();
        using var words = new Words(spool, service);
        for (var word = 6; word <= 30; word++) words.Say((byte)word);
        Assert.True(SpinWait.SpinUntil(() => service.Heard.Count == 30, TimeSpan.FromSeconds(20)), $"Only {service.Heard.Count} arrived.");
        Thread.Sleep(50);
        Assert.Equal(Enumerable.Range(1, 30).Select(word => (byte)word), service.Heard);
        Assert.True(service.Failures > 0);
    }

    [Fact]
    public void TenReportsOfATypeAMinuteAndTheNextSaysSo()
    {
        using var spool = Open(10_000);
        using var dispatcher = new ClientAnalyticsDispatcher(
            spool, new MoodyService(), 10, TimeSpan.FromSeconds(1), TimeSpan.FromSeconds(1), TimeSpan.FromMinutes(1), 10, clock);
        var reports = Enumerable.Range(0, 12).Select(_ => dispatcher.CreateEvent(ClientAnalyticsEventType.ClientException)).ToList();

        Assert.Equal(11, reports.Select(report => report.Properties.GetValueOrDefault(ClientAnalyticsProperty.Time)).OfType<string>().Distinct().Count());
        Assert.Equal([10], reports.Index().Where(report => report.Item.Properties.ContainsKey(ClientAnalyticsProperty.FollowingEntriesCapped)).Select(report => report.Index));
        Assert.IsType<NullClientAnalyticsEvent>(reports[11]);
        Assert.IsNotType<NullClientAnalyticsEvent>(dispatcher.CreateEvent(ClientAnalyticsEventType.LogEntry));
        clock.Advance(61);
        Assert.IsNotType<NullClientAnalyticsEvent>(dispatcher.CreateEvent(ClientAnalyticsEventType.ClientException));

        reports[0].Send();
        Assert.Throws<InvalidOperationException>(reports[0].Send);
    }

    sealed class Words(ISpoolStorage storage, MoodyService service)
        : MessageSpooler<IClientAnalyticsEvent>(storage, service, 4, TimeSpan.FromMilliseconds(1), TimeSpan.FromMilliseconds(20), TimeProvider.System)
    {
        byte word;

        public void Say(byte next)
        {
            word = next;
            AddItem(NullClientAnalyticsEvent.Instance);
        }

        protected override ArraySegment<byte> ToArraySegment(IClientAnalyticsEvent item, ArrayPool<byte> pool)
        {
            var buffer = pool.Rent(1);
            buffer[0] = word;
            return new(buffer, 0, 1);
        }
    }

    /// <summary>Does not listen every other time.</summary>
    sealed class MoodyService : ISpoolerMessageProcessor<IClientAnalyticsEvent>
    {
        int _calls;

        public List<byte> Heard { get; } = [];

        public int Failures => (_calls + 1) / 2;

        public bool Ready => true;

        public void PopulateItem(IClientAnalyticsEvent item)
        {
        }

        public async Task SendAsync(ArraySegment<ArraySegment<byte>> data, CancellationToken cancellationToken)
        {
            await Task.Delay(2, cancellationToken);
            if (_calls++ % 2 == 0) throw new IOException("Not now.");
            Heard.AddRange(data.Select(item => item[0]));
        }
    }
}
