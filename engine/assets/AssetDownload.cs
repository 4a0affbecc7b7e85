namespace Corvel.Engine;

using System.Diagnostics;

/// <summary>Fetches files of the asset system from the web.</summary>
static class AssetDownload
{
    /// <summary>So long nothing may come before a download counts as failed.</summary>
    static readonly TimeSpan Patience = TimeSpan.FromSeconds(30);

    static readonly TimeSpan Pause = TimeSpan.FromSeconds(1);

    /// <summary>In bytes, for texts such as catalogs, of which nobody has said how long they are.</summary>
    const long LongestText = 16 * 1024 * 1024;

    static readonly HttpClient Client = new();

    public static bool IsRemote(string url) =>
        url.StartsWith("http://", StringComparison.OrdinalIgnoreCase) || url.StartsWith("https://", StringComparison.OrdinalIgnoreCase);

    /// <summary>Begins again while the line is away for a moment.</summary>
    /// <exception cref="InvalidDataException">More came than the file may have.</exception>
    public static async Task CopyAsync(string url, Stream target, long most, Action<long, long> report)
    {
        url = Assets.ResolveRequest(url);
        if (!Uri.TryCreate(url, UriKind.Absolute, out var address) || !WebAddress.IsSafe(address))
            throw new RemoteProviderException($"{url} is no address from which the game takes anything.");
        var silence = Stopwatch.StartNew();
        while (true)
        {
            target.SetLength(0);
            try
            {
                await TryCopyAsync(address, target, (bytes, total) =>
                {
                    if (bytes > most)
                        throw new InvalidDataException($"{url} goes on after the {most} bytes that it may have.");
                    silence.Restart();
                    report(bytes, total);
                });
                return;
            }
            catch (Exception exception) when (exception is HttpRequestException or IOException or OperationCanceledException)
            {
                // Who answers, if only with an error, will not say anything else in a moment.
                if (exception is HttpRequestException { StatusCode: not null } || silence.Elapsed + Pause > Patience)
                    throw new RemoteProviderException($"{url} could not be fetched: {exception.Message}", exception);
            }
            await Task.Delay(Pause);
        }
    }

    public static async Task<string> ReadTextAsync(string url)
    {
        var body = new MemoryStream();
        await CopyAsync(url, body, LongestText, static (_, _) => { });
        return System.Text.Encoding.UTF8.GetString(body.ToArray());
    }

    static async Task TryCopyAsync(Uri address, Stream target, Action<long, long> report)
    {
        using var patience = new CancellationTokenSource(Patience);
        using var response = await Client.GetAsync(address, HttpCompletionOption.ResponseHeadersRead, patience.Token);
        response.EnsureSuccessStatusCode();
        var total = response.Content.Headers.ContentLength ?? 0;
        await using var body = await response.Content.ReadAsStreamAsync(patience.Token);
        var buffer = new byte[64 * 1024];
        long bytes = 0;
        while (await body.ReadAsync(buffer, patience.Token) is > 0 and var count)
        {
            await target.WriteAsync(buffer.AsMemory(0, count), patience.Token);
            patience.CancelAfter(Patience);
            report(bytes += count, total);
        }
    }
}
