/*
 * Plays devices against a GameService in the same process and checks the life of a session:
 * joining, coming back with a token, mending a cut line, timing out, being refused or closed, and
 * loading models and content on demand. Tests get their devices from NewDevice, let time pass with
 * Play, Until or Await, and then compare the device's reports and models with the service's
 * Players and Faults. Service, transport and clock are shared within a test, so a second device
 * can take up the player of the first.
 */
namespace Corvel.Client.Tests.Net;

public sealed class SessionTests : IDisposable
{
    readonly World world = new();
    readonly ManualClock clock = new();
    readonly GameService service;
    readonly DirectTransport transport;

    public SessionTests()
    {
        service = new(new Orchard(clock), Orchard.Serializer, clock);
        transport = new(service);
    }

    public void Dispose() => world.Dispose();

    /// <summary>
    /// The witness is added before the caller joins, so it is in place for the first command.
    /// Passing configure lets a test change the pipeline's options.
    /// </summary>
    Device NewDevice(Action<PlexaPipelineOptions>? configure = null)
    {
        var device = new Device(new Orchard(clock), clock, transport, configure: configure);
        device.Pipeline.AddFilter(new StateWitness(service, device.Pipeline));
        return device;
    }

    [Fact]
    public void APlayerComesBackToWhatTheServiceKnows()
    {
        var device = NewDevice().Join();
        device.Pick(3);
        device.Pick(4);
        device.Play(1);
        // Remembered now, because the first pipeline is destroyed before the comparison.
        var apples = device.Gardener.Apples;
        PlexaCommandPipeline.Destroy(device.Pipeline);

        // A new device with a game of its own, which is told only the token. It picks nothing
        // itself, so 3 and 4 must come from what was kept.
        var later = NewDevice().Join(device.Token);

        Assert.Equal([3, 4], later.Gardener.Picked);
        Assert.Equal(apples, later.Gardener.Apples);
        Assert.Equal(["session 1.2.3", "logout"], device.Reports);
        Assert.Empty(service.Faults);
    }

    /// <summary>The line dies after so many frames, whatever they carry; it may be the request, an answer or an acknowledgement.</summary>
    [Fact]
    public void NoCutLosesOrRepeatsACommand()
    {
        // The cut moves one frame further with each run, through 24 places in the exchange. Each
        // run joins a new player, which is why the last of Players is looked at.
        for (var frames = 0; frames < 24; frames++)
        {
            var device = NewDevice().Join();
            // The transport serves all runs and goes on counting, so only the difference shows a
            // reconnect.
            var connections = transport.Connections;
            // Set after the join, so that the frames of joining are not counted and the cut falls
            // among the picks.
            transport.BreaksAfter = frames;
            for (var apples = 1; apples <= 8; apples++)
            {
                device.Pick(apples);
                device.Play(0.1);
            }
            // A second cut, while the first is mended.
            device.Until(() => device.Pipeline.ConnectionState == ConnectionState.Reconnecting || transport.BreaksAfter != null);
            // Places the second cut 0 to 3 frames ahead: with frames at 6 it comes after 2. A cut
            // that is still pending is left as it is.
            transport.BreaksAfter ??= frames % 4;
            // Picked while the line may be down, so the pipeline has to keep it and send it later.
            device.Pick(9);
            device.Play(25);
            device.Pick(10);
            device.Until(() => device.Pipeline.ConnectionState == ConnectionState.Connected);
            device.Play(1);

            // Without a new connection the line was never cut, and the run would prove nothing.
            Assert.True(transport.Connections > connections);
            var player = service.Players[^1];
            // The exact list rules out a lost pick, a repeated one and a changed order at once.
            Assert.Equal([1, 2, 3, 4, 5, 6, 7, 8, 9, 10], player.Gardener.Picked);
            Assert.Equal(player.Gardener.Apples, device.Gardener.Apples);
            PlexaCommandPipeline.Destroy(device.Pipeline);
        }
        Assert.Empty(service.Faults);
    }

    /// <summary>
    /// An honest pick goes first, so the fault has to name the right command and not merely the
    /// first one. Counting the LoadModel of the join and the pick, the cheat is command 3.
    /// </summary>
    [Fact]
    public void TheServiceNamesTheFirstCommandThatWentApart()
    {
        var device = NewDevice().Join();
        device.Pick(1);
        device.Pipeline.ExecuteCommand(new CheatCommand { Gardener = new(device.Gardener) });
        device.Play(1);

        Assert.Contains("after command 3, CheatCommand", Assert.Single(service.Faults));
    }

    [Fact]
    public void PackedMessagesAreUnderstood()
    {
        // Set before the device joins, so that the answers to joining are packed too.
        service.Compresses = true;
        var device = NewDevice().Join();
        device.Pick(2);
        var acknowledged = false;
        // The callback waits for the service's acknowledgement, so the flag shows that a packed
        // answer was read and matched to its command.
        device.Pipeline.ExecuteCommand(new PickCommand { Gardener = new(device.Gardener), Apples = 5 }, () => acknowledged = true);
        device.Play(1);

        Assert.True(acknowledged);
        Assert.Empty(service.Faults);
    }

    /// <summary>
    /// Nothing tells the device that the line is dead, so only the missing messages can. After 9
    /// seconds it still counts as connected, and it has to give up within 32 more.
    /// </summary>
    [Fact]
    public void ASilentServiceIsGivenUpAfterHalfAMinute()
    {
        var device = NewDevice().Join();
        transport.IsUnplugged = true;
        device.Play(9);
        Assert.Equal(ConnectionState.Connected, device.Pipeline.ConnectionState);
        device.Until(() => device.Pipeline.ConnectionState == ConnectionState.Disconnected, 32);

        Assert.Equal(["session 1.2.3", "logout"], device.Reports.Take(2));
        // The text is compared up to the 3 only, so 30 or 31 seconds both pass.
        Assert.StartsWith("Connection: Connection timeout, no message received for 3", device.Reports[2]);
    }

    [Fact]
    public void AServiceThatForgotTheSessionGetsANewOne()
    {
        var device = NewDevice(options => options.WithAutoRecreateSessionOnResume(true)).Join();
        device.Pick(1);
        // Lets the first pick reach the service before its session is forgotten.
        device.Play(1);
        // Cuts the line without letting another frame through. The device then tries to resume a
        // session that the service no longer knows.
        transport.BreaksAfter = 0;
        service.ForgetSessions();
        // The second report is the new session. The picks after it must land on the same player.
        device.Until(() => device.Reports.Count == 2);
        device.Pick(2);
        device.Pick(3);
        device.Play(1);

        Assert.Equal([1, 2, 3], service.Players[0].Gardener.Picked);
        // No logout stands between the two sessions, so the player is not thrown out when the new
        // one is made.
        Assert.Equal(["session 1.2.3", "session 1.2.3"], device.Reports);
        Assert.Empty(service.Faults);
    }

    [Theory]
    [InlineData(CreateSessionStatus.UpgradeRequired, "CreateSession: CreateSession unable to create session. Status=UpgradeRequired. Too old")]
    [InlineData(CreateSessionStatus.InternalServerError, "CreateSession: CreateSession internal server error (ClientVersion 1.0): Too old")]
    public void ARefusedVersionIsTold(CreateSessionStatus status, string report)
    {
        service.Refusal = (status, "Too old");
        var device = NewDevice();
        // Called directly instead of through Join, since no session will come of it. The refusal
        // has to be set before.
        device.Pipeline.CreateSession(null);
        device.Play(1);

        Assert.Equal(["logout", report], device.Reports);
    }

    /// <summary>
    /// Both cases send the same kind and text, so the severity alone decides. A warning is only
    /// reported, while an error logs out first and is reported afterwards.
    /// </summary>
    [Theory]
    [InlineData(ServerStatusSeverity.Warning, ConnectionState.Connected, "Warning VersionBlocked: Bye")]
    [InlineData(ServerStatusSeverity.Error, ConnectionState.Disconnected, "logout | Error VersionBlocked: Bye")]
    public void OnlyAnErrorEndsTheSession(ServerStatusSeverity severity, ConnectionState state, string reports)
    {
        var device = NewDevice().Join();
        service.Players[0].Push(PlatformCommand.ServerStatus, message =>
            message.Write((byte)severity).Write((byte)ServerStatusKind.VersionBlocked).Write(0L).Write("Bye"));
        device.Play(1);

        Assert.Equal(state, device.Pipeline.ConnectionState);
        Assert.Equal("session 1.2.3 | " + reports, string.Join(" | ", device.Reports));
    }

    [Fact]
    public void AForcedDisconnectStaysDisconnected()
    {
        var device = NewDevice().Join();
        service.Players[0].Push(PlatformCommand.Disconnect, _ => { });
        // A minute leaves ample time for a reconnect. The connection count of 1 below shows that
        // none was tried.
        device.Play(60);

        Assert.Equal(["session 1.2.3", "logout", "Connection: Server has closed the session"], device.Reports);
        Assert.Equal(1, transport.Connections);
    }

    /// <summary>
    /// Both failing commands are reported on the device and never sent, so Requests holds a single
    /// ModelCommand, the pick of 2. Had they used up numbers, the service would see a gap before
    /// it.
    /// </summary>
    [Fact]
    public void AFailedCommandTakesNoNumber()
    {
        var device = NewDevice().Join();
        device.Pick(-1);
        device.Pipeline.ExecuteCommand(new ShoutCommand());
        device.Pick(2);
        device.Play(1);

        Assert.StartsWith("ExecuteCommand: ExecuteCommand Corvel.Client.Tests.Net.PickCommand", device.Reports[1]);
        Assert.StartsWith("ExecuteCommand: ExecuteCommand Corvel.Client.Tests.Net.ShoutCommand", device.Reports[2]);
        Assert.Equal([PlatformCommand.LoadModel, PlatformCommand.ModelCommand], service.Players[0].Requests);
        Assert.Empty(service.Faults);
    }

    [Fact]
    public void PresentsArriveThroughTheInbox()
    {
        var device = NewDevice().Join();
        ((IInboxService)service.Players[0].Services).Subscribe();
        // Asked twice, because two presents must both arrive: 10 apples, where the next test gets
        // 5 from one.
        device.Pipeline.ExecuteCommand(new AskForPresentCommand { Gardener = new(device.Gardener) });
        device.Pipeline.ExecuteCommand(new AskForPresentCommand { Gardener = new(device.Gardener) });
        device.Play(1);

        Assert.Equal(10, device.Gardener.Apples);
        Assert.Empty(service.Faults);
    }

    /// <summary>A present for the shed has to wait for the shed, and nothing overtakes it, though one message is no command at all.</summary>
    [Fact]
    public void InboxMessagesKeepTheirOrder()
    {
        var device = ComeBackToAShed();
        var inbox = (IInboxService)service.Players[0].Services;
        inbox.Subscribe();
        // Taken from the service's player before anything is sent, so that both ends can be
        // compared after the messages have run.
        var shed = service.Players[0].Gardener.Shed!;
        Send(new LadderCommand { Gardener = new(service.Players[0].Gardener) });
        // Goes between the two commands, so that the present arrives only if the inbox gets past a
        // message it cannot run.
        inbox.Send([0, 1, 0, 0, 0, 77]);
        Send(new PresentCommand { Gardener = new(service.Players[0].Gardener) });
        device.Play(2);

        // The shed starts with 2 ladders, so 3 means that the ladder command ran once, after the
        // device had loaded the shed by itself.
        Assert.Equal((3, 5), (device.Gardener.Shed!.Ref!.Ladders, device.Gardener.Apples));
        Assert.Equal((3, 5), (shed.Ref!.Ladders, service.Players[0].Gardener.Apples));

        // The type goes in front as one byte, and the command is serialized together with its own
        // type.
        void Send(TrustedCommand command) => inbox.Send((byte)InboxMessageType.TrustedCommand, Orchard.Serializer.SerializeWithType(command));
    }

    [Fact]
    public void AModelKeptApartIsLoadedOnceForAllWhoAsk()
    {
        var device = ComeBackToAShed();
        var shed = device.Gardener.Shed!;
        // Both calls are made before any time passes, so the second one meets a load that is still
        // running.
        var loads = new[] { device.Pipeline.LoadDynamicModelAsync(shed), device.Pipeline.LoadDynamicModelAsync(shed) };
        device.Await(Task.WhenAll(loads));

        Assert.Equal(2, shed.Ref!.Ladders);
        // These are the join of the second device and the load of the shed.
        Assert.Equal([PlatformCommand.LoadModel, PlatformCommand.LoadModel], service.Players[0].Requests.TakeLast(2));
        Assert.Empty(service.Faults);
    }

    /// <summary>The service says that the device still has the model from last time, and the device has not.</summary>
    [Fact]
    public void AModelThatIsNowhereCanBeAskedForAgain()
    {
        var device = ComeBackToAShed();
        var shed = device.Gardener.Shed!;
        service.BelievesInCaches = true;
        // Removes the device's copy of the shed, wherever it lies below the folder, so that the
        // service's belief is wrong.
        foreach (var file in Directory.GetFiles(AppInfo.PersistentPath, $"{shed.RefId}.txt", SearchOption.AllDirectories))
            File.Delete(file);
        var loads = new[] { device.Pipeline.LoadDynamicModelAsync(shed), device.Pipeline.LoadDynamicModelAsync(shed) };
        // Waits for completion only, so that the two failures stay in their tasks for the check
        // below.
        device.Until(() => loads.All(load => load.IsCompleted));
        Assert.All(loads, load => Assert.Contains("unable to load cached model", load.Exception!.Message));

        service.BelievesInCaches = false;
        // The failed load must not be remembered: asking again has to send a new request and bring
        // the shed with its 2 ladders.
        Assert.Equal(2, device.Await(device.Pipeline.LoadDynamicModelAsync(shed)).Ladders);
    }

    [Fact]
    public void ContentComesOnce()
    {
        service.Documents["almanac"] = "Rain in May"u8.ToArray();
        var device = NewDevice().Join();

        var almanac = device.Await(device.Pipeline.LoadContentAsync("Almanac", "almanac", default));

        Assert.Equal("Rain in May"u8.ToArray(), almanac);
        // The document is handed out once. A second request for the same name gives null and a
        // report instead of the bytes.
        Assert.Null(device.Await(device.Pipeline.LoadContentAsync("Almanac", "almanac", default)));
        Assert.StartsWith("Unknown: Failed to consume content Almanac almanac", device.Reports[^1]);
    }

    /// <summary>Only the game itself reads files of this disk, and on the web nobody may change what comes.</summary>
    [Theory]
    [InlineData("file://")]
    [InlineData("http://content.example")]
    public void AServiceCannotNameAnyPlaceForItsContent(string root)
    {
        var file = Path.Combine(Directory.CreateDirectory(AppInfo.PersistentPath).FullName, "almanac");
        // The file exists and can be read, so in the file case null cannot come from a missing
        // file.
        File.WriteAllText(file, "Rain in May");
        (service.ContentAddress, service.Links["almanac"]) = (root, file);
        var device = NewDevice().Join();
        Assert.Null(device.Await(device.Pipeline.LoadContentAsync("Almanac", "almanac", default)));
        Assert.Contains("no address from which the game takes anything", device.Reports[^1]);
    }

    /// <summary>The shed is a model of its own, which the device does not load before somebody needs it.</summary>
    Device ComeBackToAShed()
    {
        var first = NewDevice().Join();
        first.Pipeline.ExecuteCommand(new BuildShedCommand { Gardener = new(first.Gardener) });
        // Gives the build command time to reach the service. Destroyed at once, the pipeline might
        // take the shed with it.
        first.Play(1);
        PlexaCommandPipeline.Destroy(first.Pipeline);
        return NewDevice().Join(first.Token);
    }
}
