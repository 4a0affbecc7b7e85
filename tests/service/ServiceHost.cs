namespace Corvel.Service;

using System.Net;
using System.Net.Security;
using System.Net.WebSockets;
using System.Security.Cryptography;
using System.Security.Cryptography.X509Certificates;
using System.Threading.Channels;
using Corvel.DevTools;
using Microsoft.AspNetCore.Builder;
using Microsoft.AspNetCore.Hosting;
using Microsoft.AspNetCore.Http;
using Microsoft.Extensions.Logging;

/// <summary>Offers the service to this machine alone, as players know it: WebSockets over TLS. Who shall believe it gets its certificate.</summary>
public sealed class ServiceHost : IDisposable
{
    readonly GameService service;
    readonly X509Certificate2 certificate = CreateCertificate();
    readonly WebApplication app;
    WebSocket? latest;

    public ServiceHost(GameService service)
    {
        this.service = service;
        var builder = WebApplication.CreateBuilder();
        builder.Logging.ClearProviders();
        builder.WebHost.ConfigureKestrel(server => server.Listen(IPAddress.Loopback, 0, listener => listener.UseHttps(certificate)));
        app = builder.Build();
        app.UseWebSockets();
        app.Run(Serve);
        app.StartAsync().GetAwaiter().GetResult();
        Port = (uint)new Uri(app.Urls.Single()).Port;
    }

    public uint Port { get; }

    /// <summary>What a device must believe to take the host for the game service.</summary>
    public SslClientAuthenticationOptions Trust => ServiceVisit.Trust(certificate);

    /// <summary>Without the key: who has the file can believe the service and not play it.</summary>
    public void WriteCertificate(string path) => File.WriteAllText(path, certificate.ExportCertificatePem());

    /// <summary>The cookies of each handshake, by their names.</summary>
    public List<string> Handshakes { get; } = [];

    /// <summary>Breaks the latest connection without a word.</summary>
    public void Cut() => latest!.Abort();

    public void Dispose()
    {
        app.DisposeAsync().AsTask().GetAwaiter().GetResult();
        certificate.Dispose();
    }

    async Task Serve(HttpContext context)
    {
        using var socket = latest = await context.WebSockets.AcceptWebSocketAsync("v2.brox.binary");
        Handshakes.Add($"{context.Request.Path} {string.Join(" ", context.Request.Cookies.Keys)}");
        var outgoing = Channel.CreateUnbounded<byte[]>();
        var connection = service.Connect(context.Request.Cookies["edge_auth"]!, frame => outgoing.Writer.TryWrite(frame), socket.Abort);
        var sending = Send(socket, outgoing.Reader);
        try
        {
            await Receive(socket, connection);
        }
        catch (WebSocketException)
        {
            // The line broke; the device comes back.
        }
        outgoing.Writer.Complete();
        await sending;
    }

    async Task Receive(WebSocket socket, ServiceConnection connection)
    {
        var buffer = new byte[2 * 1024 * 1024];
        while (true)
        {
            var length = 0;
            ValueWebSocketReceiveResult part;
            do
            {
                part = await socket.ReceiveAsync(buffer.AsMemory(length), default);
                length += part.Count;
            }
            while (!part.EndOfMessage);
            if (part.MessageType == WebSocketMessageType.Close)
                return;
            service.Receive(connection, buffer[..length]);
        }
    }

    static async Task Send(WebSocket socket, ChannelReader<byte[]> frames)
    {
        await foreach (var frame in frames.ReadAllAsync())
        {
            if (socket.State == WebSocketState.Open)
                await socket.SendAsync(frame, WebSocketMessageType.Binary, endOfMessage: true, default);
        }
    }

    static X509Certificate2 CreateCertificate()
    {
        using var key = ECDsa.Create(ECCurve.NamedCurves.nistP256);
        var request = new CertificateRequest("CN=localhost", key, HashAlgorithmName.SHA256);
        var names = new SubjectAlternativeNameBuilder();
        names.AddDnsName("localhost");
        names.AddIpAddress(IPAddress.Loopback);
        request.CertificateExtensions.Add(names.Build());
        using var certificate = request.CreateSelfSigned(DateTimeOffset.UtcNow.AddDays(-1), DateTimeOffset.UtcNow.AddDays(1));
        return X509CertificateLoader.LoadPkcs12(certificate.Export(X509ContentType.Pkcs12), null);
    }
}
