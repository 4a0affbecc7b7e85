namespace Corvel.Service;

using System.Collections.Concurrent;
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
using Microsoft.AspNetCore.StaticFiles;
using Microsoft.Extensions.Logging;
using Newtonsoft.Json.Linq;

/// <summary>Offers the service to this machine alone, as players know it: WebSockets over TLS. Who shall believe it gets its certificate.</summary>
public sealed class ServiceHost : IDisposable
{
    readonly GameService service;
    readonly X509Certificate2 certificate;
    readonly WebApplication app;
    readonly ConcurrentDictionary<WebSocket, bool> lines = [];
    readonly FileExtensionContentTypeProvider kinds = new();
    Task tunnel = Task.CompletedTask, outage = Task.CompletedTask;

    /// <param name="address">Where it was to be found before, and how it proved to be itself.</param>
    public ServiceHost(GameService service, ServiceAddress? address = null)
    {
        this.service = service;
        address ??= new(0, 0, CreateCertificate(), Convert.ToHexStringLower(RandomNumberGenerator.GetBytes(16)));
        certificate = X509CertificateLoader.LoadPkcs12(address.Certificate, null);
        var builder = WebApplication.CreateBuilder();
        builder.Logging.ClearProviders();
        builder.WebHost.ConfigureKestrel(server =>
        {
            server.Listen(IPAddress.Loopback, address.Port, listener => listener.UseHttps(certificate));
            server.Listen(IPAddress.Loopback, address.ContentPort);
        });
        app = builder.Build();
        app.UseWebSockets();
        app.Run(context => context.WebSockets.IsWebSocketRequest ? Serve(context) : SendFile(context));
        app.StartAsync().GetAwaiter().GetResult();
        Port = (uint)new Uri(app.Urls.Single(address => address.StartsWith("https", StringComparison.Ordinal))).Port;
        ContentAddress = app.Urls.Single(address => address.StartsWith("http:", StringComparison.Ordinal)) + "/";
        Address = address with { Port = (int)Port, ContentPort = new Uri(ContentAddress).Port };
    }

    /// <summary>Takes the logs that windows send. Without it nobody does.</summary>
    internal LogShelf? Logs { get; set; }

    /// <summary>By which another host can take this one's place.</summary>
    public ServiceAddress Address { get; }

    public uint Port { get; }

    /// <summary>Below it lie the service's files.</summary>
    public string ContentAddress { get; }

    /// <summary>How much a line carries; 0 for as much as it can.</summary>
    public int BytesPerSecond { get; set; }

    /// <summary>What a device must believe to take the host for the game service.</summary>
    public SslClientAuthenticationOptions Trust => ServiceVisit.Trust(certificate);

    /// <summary>Without the key: who has the file can believe the service and not play it.</summary>
    public void WriteCertificate(string path) => File.WriteAllText(path, certificate.ExportCertificatePem());

    /// <summary>The cookies of each handshake, by their names.</summary>
    public List<string> Handshakes { get; } = [];

    /// <summary>Breaks all connections without a word, and refuses new ones for a while.</summary>
    public void Cut(TimeSpan outage = default)
    {
        this.outage = Task.Delay(outage);
        foreach (var line in lines.Keys) line.Abort();
    }

    /// <summary>As in a tunnel: nothing comes through for a while, and nobody is told.</summary>
    public void FallSilent(TimeSpan time) => tunnel = Task.Delay(time);

    public void Dispose()
    {
        app.DisposeAsync().AsTask().GetAwaiter().GetResult();
        certificate.Dispose();
    }

    async Task Serve(HttpContext context)
    {
        if (!await IsReached(context)) return;
        using var socket = await context.WebSockets.AcceptWebSocketAsync("v2.brox.binary");
        lines[socket] = true;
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
        connection.HasEnded = true;
        lines.TryRemove(socket, out _);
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
            if (part.MessageType == WebSocketMessageType.Close) return;
            await tunnel;
            service.Receive(connection, buffer[..length]);
        }
    }

    async Task Send(WebSocket socket, ChannelReader<byte[]> frames)
    {
        try
        {
            await foreach (var frame in frames.ReadAllAsync())
                await Carry(frame, (part, isLast) => socket.State == WebSocketState.Open ? socket.SendAsync(part, WebSocketMessageType.Binary, isLast, default) : ValueTask.CompletedTask);
        }
        catch (Exception exception) when (exception is WebSocketException or OperationCanceledException)
        {
            // The line broke while it was sent; the device asks again.
        }
    }

    async Task SendFile(HttpContext context)
    {
        var path = context.Request.Path.Value!.TrimStart('/');
        if (!await IsReached(context)) return;
        if (path == "support" && HttpMethods.IsPost(context.Request.Method))
        {
            using var letter = new StreamReader(context.Request.Body);
            service.Tell($"Somebody writes to the support desk:\n{JToken.Parse(await letter.ReadToEndAsync())}");
            return;
        }
        if (path == LogShelf.Path && Logs is not null)
        {
            await Logs.Take(context);
            return;
        }
        if (!service.Files.TryGetValue(path, out var file))
        {
            service.Tell($"Somebody asks for the file {path}, which is not there.");
            context.Response.StatusCode = StatusCodes.Status404NotFound;
            return;
        }
        // What somebody answers on a page comes as its query.
        service.Tell($"{path}{Uri.UnescapeDataString(context.Request.QueryString.Value!)} is fetched, {file.Length / 1024.0:0.0} KB.");
        if (kinds.TryGetContentType(path, out var kind)) context.Response.ContentType = kind;
        context.Response.ContentLength = file.Length;
        await Carry(file, (part, _) => context.Response.Body.WriteAsync(part));
    }

    async Task<bool> IsReached(HttpContext context)
    {
        await tunnel;
        if (!outage.IsCompleted) context.Abort();
        return outage.IsCompleted;
    }

    /// <summary>Sends in parts, as fast as the line is.</summary>
    async Task Carry(byte[] data, Func<ReadOnlyMemory<byte>, bool, ValueTask> send)
    {
        var sent = 0;
        do
        {
            await tunnel;
            var length = BytesPerSecond > 0 ? Math.Min(BytesPerSecond / 10, data.Length - sent) : data.Length - sent;
            await send(data.AsMemory(sent, length), sent + length == data.Length);
            sent += length;
            if (BytesPerSecond > 0) await Task.Delay(length * 1000 / BytesPerSecond);
        }
        while (sent < data.Length);
    }

    static byte[] CreateCertificate()
    {
        using var key = ECDsa.Create(ECCurve.NamedCurves.nistP256);
        var request = new CertificateRequest("CN=localhost", key, HashAlgorithmName.SHA256);
        var names = new SubjectAlternativeNameBuilder();
        names.AddDnsName("localhost");
        names.AddIpAddress(IPAddress.Loopback);
        request.CertificateExtensions.Add(names.Build());
        using var certificate = request.CreateSelfSigned(DateTimeOffset.UtcNow.AddDays(-1), DateTimeOffset.UtcNow.AddYears(1));
        return certificate.Export(X509ContentType.Pkcs12);
    }
}

/// <param name="Certificate">With its key, so it belongs to nobody but the service.</param>
/// <param name="LogToken">With which windows may send their logs.</param>
public sealed record ServiceAddress(int Port, int ContentPort, byte[] Certificate, string LogToken);
