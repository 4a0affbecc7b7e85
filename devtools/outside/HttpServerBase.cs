/*
 * Runs a small HTTP server on the loopback address and answers GET requests from a list of
 * patterns that derived classes fill through Answer. Open picks a port, writes address and secret
 * to a file and starts AcceptAsync, which does no more than put requests into a queue. OnUpdate
 * empties that queue on the game's thread, where Handle has FindAnswer check the request, run the
 * first matching answer and turn the result or exception into a status and JSON. A slow answer
 * therefore holds up the frame.
 */
namespace Corvel.DevTools;

using System.Collections.Concurrent;
using System.Net;
using System.Security.Cryptography;
using System.Text;
using System.Text.RegularExpressions;

/// <summary>
/// Lets other programs of the same user ask the running game. Who asks needs the secret that lies, together with the address, in
/// a file that nobody else can read. Requests are answered on the game's own thread, between two frames.
/// </summary>
public abstract class HttpServerBase : Component
{
    /// <summary>Every request brings the secret along: a web page or a mere link cannot.</summary>
    public const string SecretHeader = "X-Game-Secret";

    const int MostPorts = 100;

    /// <summary>
    /// The only thing both threads write to: AcceptAsync fills it and OnUpdate empties it.
    /// </summary>
    readonly ConcurrentQueue<HttpListenerContext> _requestQueue = [];
    /// <summary>
    /// Tried in the order in which they were added; the first pattern that matches wins.
    /// </summary>
    readonly List<(Regex Pattern, Func<Match, object?> Answer)> _get = [];
    readonly string _secret = Convert.ToHexStringLower(RandomNumberGenerator.GetBytes(24));
    HttpListener _listener = null!;

    protected string BaseUrl { get; private set; } = "";

    /// <summary>Takes the first free port and writes down where it is.</summary>
    public void Open(int firstPort, string addressFile)
    {
        Secrets.Add(_secret);
        // With a firstPort of 8000 the ports 8000 to 8100 are tried; the throw comes after the
        // last of them has failed.
        for (var port = firstPort; !TryListen(port); port++)
            if (port == firstPort + MostPorts)
                throw new InvalidOperationException($"No port from {firstPort} on is free.");
        // UnixCreateMode counts only when a file is created, so an old file has to go first;
        // CreateNew then fails if another has appeared meanwhile.
        File.Delete(addressFile);
        var options = new FileStreamOptions { Mode = FileMode.CreateNew, Access = FileAccess.Write };
        if (!OperatingSystem.IsWindows()) options.UnixCreateMode = UnixFileMode.UserRead | UnixFileMode.UserWrite;
        using (var file = new StreamWriter(addressFile, options)) file.Write($"{BaseUrl}\n{_secret}\n");
        Log.Info($"Other programs find the game at {BaseUrl}, see {addressFile}");
        // Started last, when the listener is running and the file is written.
        Task.Run(AcceptAsync);
    }

    /// <param name="answer">None: there is no such thing.</param>
    protected void Answer(string pattern, Func<Match, object?> answer) => _get.Add((new Regex(pattern), answer));

    protected override void OnUpdate()
    {
        while (_requestQueue.TryDequeue(out var context)) Handle(context);
    }

    /// <summary>
    /// Closing makes the waiting GetContextAsync throw, which ends AcceptAsync. The listener is
    /// null if Open was never called.
    /// </summary>
    protected override void OnDestroyed() => _listener?.Close();

    bool TryListen(int port)
    {
        // The host in the prefix refuses requests that were meant for another.
        BaseUrl = $"http://127.0.0.1:{port}/";
        // A new listener for each try, so that it carries only the prefix of this port.
        _listener = new();
        _listener.Prefixes.Add(BaseUrl);
        try
        {
            _listener.Start();
            return true;
        }
        catch (HttpListenerException)
        {
            // The port is taken or refused; Open goes on to the next, and BaseUrl is overwritten
            // there.
            return false;
        }
    }

    async Task AcceptAsync()
    {
        while (_listener.IsListening)
        {
            try
            {
                _requestQueue.Enqueue(await _listener.GetContextAsync());
            }
            catch (Exception exception) when (exception is HttpListenerException or ObjectDisposedException)
            {
                return;
            }
        }
    }

    void Handle(HttpListenerContext context)
    {
        var (status, text) = FindAnswer(context.Request);
        try
        {
            context.Response.StatusCode = status;
            context.Response.ContentType = "application/json; charset=utf-8";
            // Without blocking, a slow reader does not hold up the frame.
            context.Response.Close(Encoding.UTF8.GetBytes(Secrets.Hide(text)), willBlock: false);
        }
        catch (Exception exception) when (exception is HttpListenerException or ObjectDisposedException or InvalidOperationException)
        {
            // A caller who has gone must not stop the game or the requests still queued.
            Log.Info($"Nobody waited for the answer: {exception.Message}");
        }
    }

    (int Status, string Text) FindAnswer(HttpListenerRequest request)
    {
        // A missing header becomes an empty array, whose length differs from the secret's, so the
        // comparison fails and gives 403.
        var secret = Encoding.UTF8.GetBytes(request.Headers[SecretHeader] ?? "");
        // The host must be written as in BaseUrl: "localhost" with the right port is refused too.
        if (!CryptographicOperations.FixedTimeEquals(secret, Encoding.UTF8.GetBytes(_secret)) || request.UserHostName != new Uri(BaseUrl).Authority)
            return (403, "");
        if (request.HttpMethod != "GET") return (404, "");
        try
        {
            // A null answer means 404. A string is sent as it stands, since it is taken to be JSON
            // already; anything else is serialised here, so that errors while serialising are
            // caught below as well.
            foreach (var (pattern, answer) in _get)
                if (pattern.Match(request.Url!.LocalPath) is { Success: true } match)
                    return answer(match) is { } found ? (200, found as string ?? Newtonsoft.Json.JsonConvert.SerializeObject(found)) : (404, "");
            return (404, "");
        }
        catch (NotThereYetException exception)
        {
            return (503, Newtonsoft.Json.JsonConvert.SerializeObject(new { exception.Message }));
        }
        catch (Exception exception)
        {
            Log.Error($"{request.Url!.LocalPath} could not be answered", exception);
            return (500, Newtonsoft.Json.JsonConvert.SerializeObject(new { Type = exception.GetType().FullName, exception.Message, exception.StackTrace }));
        }
    }
}
