namespace Corvel.Client.Tests.Net;

using System.Xml.Linq;

public sealed class HostTests : IDisposable
{
    readonly World world = new();
    readonly LogCapture engineLog = new();
    readonly ManualClock clock = new();
    readonly GameService service;

    public HostTests() => service = new(new Orchard(clock), Orchard.Serializer, clock);

    public void Dispose()
    {
        engineLog.Dispose();
        world.Dispose();
    }

    [Fact]
    public void TheConnectionIsLookedAfterOnceASecond()
    {
        var device = new Device(new Orchard(clock), clock, new DirectTransport(service)).Join();
        var looks = new CountingValueManager();
        device.Context.AnalyticsValueManager = looks;
        device.Play(10);
        Assert.InRange(looks.Count, 9, 11);

        looks.Count = 0;
        Loop.Step(3);
        Loop.Step(0.1f);
        Assert.Equal(1, looks.Count);

        world.TellAll(AppEvent.Resumed);
        looks.Count = 0;
        device.Play(0.9);
        Assert.Equal(0, looks.Count);
        device.Play(0.2);
        Assert.Equal(1, looks.Count);
    }

    [Fact]
    public void OnlineGamesAreRecordedOnDemandWithoutTokens()
    {
        var folder = Path.Combine(AppInfo.PersistentPath, "recordings");
        Prefs.SetInt("CommandPipeline_Recording_Enabled", 1);
        Prefs.SetString("CommandPipeline_Recording_Path", folder);
        var device = new Device(new Orchard(clock), clock, new DirectTransport(service)).Join([1, 2, 3, 4]);
        device.Pick(7);
        device.Pipeline.Discover(new DiscoveryQueryBuilder<GardenerRecord>("ByApples").WithParameter("Apples", 3), _ => { });
        device.Play(1);
        PlexaCommandPipeline.Destroy(device.Pipeline);

        var text = File.ReadAllText(Directory.GetFiles(folder).Single());
        var recording = XDocument.Parse(text).Root!;
        Assert.Equal(["CreateSession", "LoadModel", "Command", "Discover"], recording.Elements().Select(element => element.Name.LocalName));
        Assert.Equal("orchard", recording.Element("CreateSession")!.Element("PipelineOptions")!.Attribute("GameCode")!.Value);
        Assert.Equal(typeof(PickCommand).FullName, recording.Element("Command")!.Attribute("Type")!.Value);
        Assert.Contains("\"Apples\":7", recording.Element("Command")!.Value);
        Assert.DoesNotContain("01020304", text);
        Assert.DoesNotContain(Convert.ToBase64String([1, 2, 3, 4]), text);
    }

    [Fact]
    public void AnOfflineGameNeedsNeitherTransportNorRecording()
    {
        Prefs.SetInt("CommandPipeline_Recording_Enabled", 1);
        var device = new Device(new Orchard(clock), clock, new DirectTransport(service), offline: true).Join();

        Assert.Empty(service.Players);
        Assert.Contains("Warn: Offline mode is enabled, but transport was provided. Transport will be ignored.", device.Log.Entries);
        Assert.Contains(engineLog.Lines, line => line.EndsWith("but was suppressed due to offline mode"));
    }

    sealed class CountingValueManager : IAnalyticsValueManager
    {
        public int Count { get; set; }

        public bool ScheduleQuery() => true;

        public bool ShouldQuery()
        {
            Count++;
            return false;
        }
    }
}
