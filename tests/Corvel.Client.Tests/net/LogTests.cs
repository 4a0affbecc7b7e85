namespace Corvel.Client.Tests.Net;

using System.IO.Compression;
using System.Net;
using System.Net.Sockets;
using System.Text;

public sealed class LogTests
{
    /// <summary>Through login, a new connection and one that breaks: what would let others act for the player is shown nowhere.</summary>
    [Fact]
    public void WhatLetsOthersActForThePlayerNeverLeavesTheGame()
    {
        using var world = new World();
        using var log = new LogCapture();
        var (console, here) = (new DebugLog(), Environment.CurrentManagedThreadId);
        Log.Written += Receive;
        var clock = new ManualClock();
        byte[] token = [.. "a token of a device"u8];
        var line = new TalkativeTransport(new DirectTransport(new(new Orchard(clock), Orchard.Serializer, clock)));
        var device = new Device(new Orchard(clock), clock, line);
        device.Pipeline.OnError += (error, text) => new PlexaLog("Line").Error(() => $"{error}: {text}");
        device.Join(token);
        device.Pipeline.Reconnect();
        device.Play(1);
        line.Break();
        device.Play(1);
        string[] secrets = [.. line.Requests, Convert.ToBase64String(token), Convert.ToHexString(device.Pipeline.SessionToken!)];
        Assert.True(line.Requests.Count >= 2);
        foreach (var secret in secrets) Log.Error("The line broke", new InvalidOperationException("refused: " + secret));
        var archive = Path.Combine(AppInfo.PersistentPath, "log.zip");
        Directory.CreateDirectory(AppInfo.PersistentPath);
        Log.Written -= Receive;
        console.Save(archive);
        var answers = AskFromOutside(secrets);
        foreach (var secret in secrets)
        {
            Assert.DoesNotContain(log.Lines, written => written.Contains(secret, StringComparison.OrdinalIgnoreCase));
            Assert.DoesNotContain(secret, ReadOnly(archive), StringComparison.OrdinalIgnoreCase);
            Assert.DoesNotContain(secret, answers, StringComparison.OrdinalIgnoreCase);
        }
        Assert.Contains("the request was ...", ReadOnly(archive));
        Assert.Contains("refused: ...", answers);

        // Other tests write to the same log.
        void Receive(LogLine line)
        {
            if (Environment.CurrentManagedThreadId == here) console.Receive(line);
        }
    }

    [Fact]
    public void AFarListenerGetsACopyOfEachEntry()
    {
        using var log = new LogCapture();
        foreach (var address in Socket.OSSupportsIPv6 ? (IPAddress[])[IPAddress.Loopback, IPAddress.IPv6Loopback] : [IPAddress.Loopback])
        {
            using var listener = new UdpClient(new IPEndPoint(address, 0));
            LogManager.UdpEndpoint = (IPEndPoint)listener.Client.LocalEndPoint!;
            try
            {
                new PlexaLog("RemoteDevice.CommandPipeline").Error(() => "1 < 2\a");
            }
            finally
            {
                LogManager.UdpEndpoint = null;
            }
            listener.Client.ReceiveTimeout = 10_000;
            IPEndPoint? sender = null;
            string datagram;
            // Other tests write to the same log.
            do datagram = Encoding.UTF8.GetString(listener.Receive(ref sender));
            while (!datagram.Contains("RemoteDevice.CommandPipeline", StringComparison.Ordinal));
            Assert.Matches("^<log4j:event logger=\"RemoteDevice\\.CommandPipeline\" timestamp=\"\\d+\" level=\"Error\" thread=\"\\d+\"><log4j:message>1 &lt; 2</log4j:message></log4j:event>\n$", datagram);
        }
    }

    [Theory]
    [InlineData("right", "^sent, id [A-Z2-9]{4}$", """{"ok":true}""")]
    [InlineData("wrong", "^send failed$", """{"ok":false,"error":"invalid_auth"}""")]
    public async Task ALogIsSentToWhereDevelopersTalk(string token, string report, string answer)
    {
        var folder = Directory.CreateTempSubdirectory("logs-").FullName;
        var told = new List<string>();
        using var host = new ServiceHost(new(new Orchard(new ManualClock()), Orchard.Serializer, new ManualClock()));
        host.Logs = new(folder, "right", told.Add);
        var desk = host.Logs.AddressBelow(host.ContentAddress).Replace(":right@", $":{token}@");
        var line = await Task.Run(() => new LogUpload(new(desk)).SendAsync([new(new(Engine.LogLevel.Warning, "The oven is cold", "at Bakery"))], isPacked: true));
        Assert.Matches(report, line.Text);
        Assert.Equal(answer, line.Trace);
        if (token == "right")
            Assert.EndsWith("\n\nWarning: The oven is cold\nat Bakery\n", ReadOnly(Directory.GetFiles(folder).Single()));
        Assert.Equal(token == "right" ? 1 : 0, told.Count);
        Directory.Delete(folder, recursive: true);
    }

    /// <summary>There is no session yet, but the game knows where it was sent.</summary>
    [Fact]
    public void WhomTheServiceDoesNotLetInCanWriteToItsSupportDesk()
    {
        KnownTypes.Register(typeof(DataContext).Assembly);
        using var world = new World();
        Directory.CreateDirectory(AppInfo.PersistentPath);
        var told = new List<string>();
        using var host = new ServiceHost(new(new Orchard(new ManualClock()), Orchard.Serializer, new ManualClock()) { Tell = told.Add });
        var certificate = Path.Combine(AppInfo.PersistentPath, "service.pem");
        host.WriteCertificate(certificate);
        var (visit, services) = (SceneObject.Create("Visit").Add<ServiceVisit>(), new IocContainer());
        visit.Plan($"127.0.0.1:{host.Port}", certificate);
        ((ISessionGuest)visit).BeforeSession(services);
        services.GetRequiredSingleton<ICustomerSupport>().ShowConversation(HelpshiftHelper.CreateGenericCustomIssueFields(services), "Let me in");
        Assert.True(SpinWait.SpinUntil(() => told.Any(line => line.Contains("Let me in")), TimeSpan.FromSeconds(20)));
    }

    /// <summary>Another program asks the game for all it knows.</summary>
    static string AskFromOutside(string[] known)
    {
        var file = Path.Combine(AppInfo.PersistentPath, "outside.txt");
        SceneObject.Create("Outside").Add<Gossip>().Tell(known, file);
        var (address, secret) = File.ReadAllLines(file) is [var first, var second] ? (first, second) : throw new InvalidDataException();
        var answer = Task.Run(async () =>
        {
            using var client = new HttpClient();
            client.DefaultRequestHeaders.Add(HttpServerBase.SecretHeader, secret);
            using var failure = await client.GetAsync(address + "failure");
            return await client.GetStringAsync(address) + await failure.Content.ReadAsStringAsync();
        });
        Assert.True(SpinWait.SpinUntil(
            () =>
            {
                Loop.Step(.01f);
                return answer.IsCompleted;
            }, TimeSpan.FromSeconds(20)));
        return answer.Ended();
    }

    static string ReadOnly(string archive)
    {
        using var zip = ZipFile.OpenRead(archive);
        using var text = new StreamReader(zip.Entries.Single().Open());
        return text.ReadToEnd();
    }

    sealed class Gossip : HttpServerBase
    {
        public void Tell(string[] known, string addressFile)
        {
            Answer("^/$", _ => known);
            Answer("^/failure$", _ => throw new InvalidOperationException("refused: " + known[0]));
            Open(18480, addressFile);
        }
    }

    /// <summary>Notes the requests that open a line, and repeats them in its errors: they hold what a thief would need.</summary>
    sealed class TalkativeTransport(ICommandPipelineTransport inner) : ICommandPipelineTransport
    {
        PipelineTransportErrorDelegate? _onError;

        public List<string> Requests { get; } = [];

        public long BytesSent => inner.BytesSent;
        public long BytesReceived => inner.BytesReceived;
        public NetworkTransportStatistics Statistics => inner.Statistics;

        public void Setup(PipelineTransportDataDelegate onData, PipelineTransportErrorDelegate onError)
        {
            _onError = onError;
            inner.Setup(onData, onError);
        }

        public void Open(string host, uint port, string serverLocalPath, string authToken, string? extraAuthTokenName, string? extraAuthToken)
        {
            Requests.Add(authToken);
            inner.Open(host, port, serverLocalPath, authToken, extraAuthTokenName, extraAuthToken);
        }

        public void Break() => _onError!($"The line broke; the request was {Requests[^1]}");

        public void Close() => inner.Close();
        public void Send(byte[] data) => inner.Send(data);
    }
}
