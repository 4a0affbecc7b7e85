namespace Corvel.Engine;

/// <summary>Fetches files of the asset system over HTTP.</summary>
static class AssetDownload
{
    static readonly HttpClient Client = new();

    public static bool IsRemote(string url) =>
        url.StartsWith("http://", StringComparison.OrdinalIgnoreCase) || url.StartsWith("https://", StringComparison.OrdinalIgnoreCase);

    public static async Task CopyAsync(string url, Stream target, Action<long, long> report)
    {
        url = Assets.ResolveRequest(url);
        try
        {
            using var response = await Client.GetAsync(url, HttpCompletionOption.ResponseHeadersRead);
            response.EnsureSuccessStatusCode();
            var total = response.Content.Headers.ContentLength ?? 0;
            await using var body = await response.Content.ReadAsStreamAsync();
            var buffer = new byte[64 * 1024];
            long bytes = 0;
            while (await body.ReadAsync(buffer) is > 0 and var count)
            {
                await target.WriteAsync(buffer.AsMemory(0, count));
                bytes += count;
                report(bytes, total);
            }
        }
        catch (Exception exception) when (exception is HttpRequestException or IOException or TaskCanceledException)
        {
            throw new RemoteProviderException($"{url} could not be fetched: {exception.Message}", exception);
        }
    }

    public static async Task<string> ReadTextAsync(string url)
    {
        var body = new MemoryStream();
        await CopyAsync(url, body, static (_, _) => { });
        return System.Text.Encoding.UTF8.GetString(body.ToArray());
    }
}
