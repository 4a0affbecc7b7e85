namespace Corvel.Tests;

using System.Collections.Concurrent;
using System.Net;
using System.Net.Sockets;

/// <summary>Serves files on a free port of this machine, by path; every other path is answered with an error page.</summary>
sealed class FileServer : IDisposable
{
    readonly HttpListener listener = new();
    readonly Dictionary<string, byte[]> files;

    public FileServer(Dictionary<string, byte[]> files)
    {
        this.files = files;
        using (var probe = new TcpListener(IPAddress.Loopback, 0))
        {
            probe.Start();
            Address = $"http://127.0.0.1:{((IPEndPoint)probe.LocalEndpoint).Port}";
        }
        listener.Prefixes.Add(Address + "/");
        listener.Start();
        // Off the caller's synchronisation context: a world that turns no more would never let the last wait end.
        Task.Run(AnswerAll);
    }

    public string Address { get; }

    /// <summary>The paths asked for, in order of arrival.</summary>
    public ConcurrentQueue<string> Requests { get; } = [];

    /// <summary>Holds an answer back until the test lets it go.</summary>
    public Func<string, Task> BeforeAnswer { get; set; } = _ => Task.CompletedTask;

    /// <summary>So many answers break off, as in a tunnel.</summary>
    public int BrokenAnswers { get; set; }

    async Task AnswerAll()
    {
        while (true)
        {
            HttpListenerContext context;
            try
            {
                context = await listener.GetContextAsync();
            }
            catch (Exception closed) when (closed is HttpListenerException or ObjectDisposedException or InvalidOperationException)
            {
                return;
            }
            _ = Answer(context);
        }
    }

    async Task Answer(HttpListenerContext context)
    {
        var path = context.Request.Url!.AbsolutePath;
        Requests.Enqueue(path);
        await BeforeAnswer(path);
        if (BrokenAnswers-- > 0)
        {
            context.Response.ContentLength64 = 1000;
            context.Response.OutputStream.Write("The first"u8);
            context.Response.Abort();
            return;
        }
        var found = files.TryGetValue(path, out var file);
        context.Response.StatusCode = found ? 200 : 404;
        context.Response.Close(file ?? "Not here"u8.ToArray(), willBlock: true);
    }

    public void Dispose() => listener.Close();
}
