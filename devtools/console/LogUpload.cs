namespace Corvel.DevTools;

using System.IO.Compression;
using System.Net.Http.Headers;
using System.Text;
using Newtonsoft.Json;
using Newtonsoft.Json.Linq;

/// <summary>Sends what the log has said to where those talk who build the game.</summary>
/// <param name="desk">Where files are taken, as "https://channel:token@host/api/files.upload".</param>
public sealed class LogUpload(Uri desk)
{
    /// <summary>Names the desk among the build's settings.</summary>
    public const string Setting = "LogDesk";

    /// <summary>None of them is taken for another when somebody reads it out.</summary>
    const string Signs = "ABCDEFGHIJKLMNOPQRSTUVWXYZ2346789";

    static readonly HttpClient Client = new();

    /// <summary>None where the address, the channel or the token is missing.</summary>
    public static LogUpload? Find()
    {
        if (!BuildConfiguration.Active.TryGetCustomRuntimeSetting<string>(Setting, out var desk) || !Uri.TryCreate(desk, UriKind.Absolute, out var address))
            return null;
        if (address.UserInfo.Split(':') is not [{ Length: > 0 }, { Length: > 0 } token]) return null;
        Secrets.Add(token);
        return new(address);
    }

    /// <param name="isPacked">As a file with all that belongs to it; otherwise the text alone.</param>
    /// <returns>What became of it, for the log.</returns>
    public async Task<LogLine> SendAsync(IReadOnlyList<DebugLogEntry> entries, bool isPacked)
    {
        var id = string.Concat(Enumerable.Range(0, 4).Select(_ => Signs[Random.Shared.Next(Signs.Length)]));
        var title = $"[{id}] Debug log transmit from {AppInfo.Identifier}, v. {AppInfo.Version}. Device {Device.Model}.";
        var (channel, token) = desk.UserInfo.Split(':') is [var first, var second] ? (first, second) : throw new FormatException("The desk names no channel and token.");
        using var form = new MultipartFormDataContent
        {
            { new StringContent(channel), "channels" },
            { new StringContent(title), "title" },
            { new ByteArrayContent(isPacked ? Pack($"{title}\n\n{DebugLog.Write(entries)}") : Encoding.UTF8.GetBytes(DebugLog.Write(entries))), "content" },
        };
        if (isPacked) form.Add(new StringContent($"{AppInfo.Identifier.Replace(' ', '_')}_logs_{id}.zip"), "filename");
        using var request = new HttpRequestMessage(HttpMethod.Post, new UriBuilder(desk) { UserName = "", Password = "" }.Uri) { Content = form };
        request.Headers.Authorization = new AuthenticationHeaderValue("Bearer", token);
        using var response = await Client.SendAsync(request);
        var answer = await response.Content.ReadAsStringAsync();
        return new(Engine.LogLevel.Info, IsTaken(answer) ? $"sent, id {id}" : "send failed", answer);
    }

    static bool IsTaken(string answer)
    {
        try
        {
            return (bool?)JObject.Parse(answer)["ok"] == true;
        }
        catch (JsonException)
        {
            return false;
        }
    }

    static byte[] Pack(string text)
    {
        using var file = new MemoryStream();
        using (var archive = new ZipArchive(file, ZipArchiveMode.Create, leaveOpen: true))
        using (var entry = new StreamWriter(archive.CreateEntry("logs.txt", CompressionLevel.Optimal).Open()))
            entry.Write(text);
        return file.ToArray();
    }
}
