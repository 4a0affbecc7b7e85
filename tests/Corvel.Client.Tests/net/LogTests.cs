namespace Corvel.Client.Tests.Net;

using System.Net;
using System.Net.Sockets;
using System.Text;

public sealed class LogTests
{
    [Fact]
    public void WhatLetsOthersActForThePlayerNeverReachesALine()
    {
        using var world = new World();
        using var log = new LogCapture();
        var clock = new ManualClock();
        byte[] token = [.. "a token of a device"u8];
        var requests = new RequestWitness(new DirectTransport(new(new Orchard(clock), Orchard.Serializer, clock)));
        var device = new Device(new Orchard(clock), clock, requests).Join(token);
        device.Pipeline.Reconnect();
        device.Play(1);

        var secrets = new List<string>(requests.Seen) { Convert.ToBase64String(token), Convert.ToHexString(device.Pipeline.SessionToken!) };
        Assert.True(requests.Seen.Count >= 2);
        foreach (var secret in secrets) new PlexaLog("Line").Error(() => $"refused: {secret}");
        foreach (var secret in secrets) Log.Error("The line broke", new InvalidOperationException("refused: " + secret));
        foreach (var secret in secrets) Assert.DoesNotContain(log.Lines, line => line.Contains(secret, StringComparison.OrdinalIgnoreCase));
        Assert.Equal(2 * secrets.Count, log.Lines.Count(line => line.EndsWith("refused: ...")));
    }

    [Fact]
    public void AFarListenerGetsACopyOfEachEntry()
    {
        using var log = new LogCapture();
        using var listener = new UdpClient(new IPEndPoint(IPAddress.Loopback, 0));
        LogManager.UdpEndpoint = (IPEndPoint)listener.Client.LocalEndPoint!;
        try
        {
            new PlexaLog("RemoteDevice.CommandPipeline").Error(() => "1 < 2");
        }
        finally
        {
            LogManager.UdpEndpoint = null;
        }
        listener.Client.ReceiveTimeout = 10_000;
        IPEndPoint? sender = null;
        var datagram = Encoding.UTF8.GetString(listener.Receive(ref sender));
        Assert.Matches("^<log4j:event logger=\"RemoteDevice\\.CommandPipeline\" timestamp=\"\\d+\" level=\"Error\" thread=\"\\d+\"><log4j:message>1 &lt; 2</log4j:message></log4j:event>\n$", datagram);
    }

    /// <summary>Notes the requests that open a line; they hold what a thief would need.</summary>
    sealed class RequestWitness(ICommandPipelineTransport inner) : ICommandPipelineTransport
    {
        public List<string> Seen { get; } = [];

        public long BytesSent => inner.BytesSent;
        public long BytesReceived => inner.BytesReceived;
        public NetworkTransportStatistics Statistics => inner.Statistics;

        public void Setup(PipelineTransportDataDelegate onData, PipelineTransportErrorDelegate onError) => inner.Setup(onData, onError);

        public void Open(string host, uint port, string serverLocalPath, string authToken, string? extraAuthTokenName, string? extraAuthToken)
        {
            Seen.Add(authToken);
            inner.Open(host, port, serverLocalPath, authToken, extraAuthTokenName, extraAuthToken);
        }

        public void Close() => inner.Close();
        public void Send(byte[] data) => inner.Send(data);
    }
}
